import { parseAddress } from '../../utils/parseAddress';

type Amount = number | string;

export interface OtherPaymentParams {
  /** Decides what the page asks for, and what follows. */
  comingFrom: 'Send Money' | 'Add Money' | 'Return Funds';
  depositAmount: Amount;
  paymentMethodId: string;
  /** Of a payment to somebody: all of it, and the parts by card, out of the wallet and out of the advance. */
  sendAmount: string;
  otherAmount: Amount;
  kivoAmount: Amount;
  brellaAmount: Amount;
  noOfTimesUserTriedWithNewCard: number;
  totalAmountToPay: Amount;
}

type Params = Partial<OtherPaymentParams>;

export const amountPaid = ({ totalAmountToPay, sendAmount, depositAmount }: Params): Amount =>
  totalAmountToPay ?? sendAmount ?? depositAmount ?? 0;

/** In this order; what is missing is left out. */
function queryOf({ comingFrom, otherAmount, depositAmount, paymentMethodId }: Params) {
  const paymentType = 'deposit';
  if (comingFrom === 'Send Money') return { paymentType, comingFrom: 'sendMoney', amount: otherAmount };
  if (comingFrom !== 'Add Money' && comingFrom !== 'Return Funds') return {};
  const isReturningDues = comingFrom === 'Return Funds' || undefined;
  return { paymentType, amount: depositAmount, paymentMethodId, isReturningDues };
}

/** Where the person pays by card. The app never sees the card. */
export function paymentAddress(root: string, referralCode: string, params: Params): string {
  const query = Object.entries(queryOf(params)).flatMap(([name, value]) =>
    value === undefined ? [] : `${name}=${encodeURIComponent(value)}`,
  );
  const page = `${root}app/pay/${encodeURIComponent(referralCode)}/`;
  return query.length ? `${page}?${query.join('&')}` : page;
}

export interface CardPayment {
  transferId?: string;
  /** Flagged for a high risk, and given back. */
  isRefunded: boolean;
  amount: string;
  card: string;
}

/** "pay.kivo.example" and "www.kivo.example" are of one domain. An address in numbers stands for itself. */
const domainOf = (host: string) => (/[a-z]$/i.test(host) ? host.split('.').slice(-2).join('.') : host);

/**
 * What a loaded page says of the payment, if it is the one that ends it: its path says so, on the payment service's
 * own domain. Banks that check a card carry that address in their query.
 */
export function readPayment(address: string, root: string): CardPayment | undefined {
  const [page, home] = [parseAddress(address), parseAddress(root)];
  if (!page?.pathname.includes('pay-success') || page.protocol !== home?.protocol) return undefined;
  if (domainOf(page.hostname) !== domainOf(home.hostname)) return undefined;
  const said = (name: string) => page.searchParams.get(name) || undefined;
  const [brand, last4] = [said('cardBrand'), said('cardLast4')];
  return {
    transferId: said('transferId') ?? said('session_id'),
    isRefunded: !!said('inReview'),
    amount: said('amount') ?? '',
    card: brand && last4 ? `${brand} ${last4}` : 'Card',
  };
}
