import { testCards } from '../../cards';
import { type Context, type Input, open } from '../../context';
import { type Open, setCardStatus, updateCards } from '../../money/open';
import { type Card, SERVICE, type Wallet } from '../../money/wallet';
import { Refusal } from '../../refusal';

interface CardInput {
  cardId: string;
  cardNumber: string;
  cardExp: string;
  accountId: string;
  paymentMethodId: string;
  userConsentToReplace: boolean;
  /** The card is an additional one. Otherwise it replaces the account's card. */
  forRepayment: boolean;
}

const CARD_TRIES = 3;
const INVALID = ['INVALID_DEBIT_CARD', 'Please enter a valid debit card number.'] as const;

export const cardRecord = ({ id, accountId, brand, lastFour, status }: Card) => ({
  _id: id,
  paymentMethodId: id,
  linkedAccountId: accountId,
  brand,
  lastFour,
  cardType: 'debit',
  imageId: brand,
  accountLinkStatus: status,
  isExpired: false,
});

function brandOf(number: string): string | undefined {
  if (!/^\d{13,19}$/.test(number)) return undefined;
  const sum = [...number].reverse().reduce((all, digit, index) => {
    const value = Number(digit) * (index % 2 ? 2 : 1);
    return all + (value > 9 ? value - 9 : value);
  }, 0);
  if (sum % 10 !== 0) return undefined;
  return number.startsWith('4') ? 'visa' : 'mastercard';
}

/** Verifying a card shows up in the bank account as a small debit and a credit. */
function bookCardCheck({ ledger, now: at }: Open, account: string) {
  const test = { kind: 'bank', at, name: 'Kivo card check', category: 'Transfer' } as const;
  ledger.move({ ...test, from: account, to: SERVICE, cents: 55 });
  ledger.move({ ...test, from: SERVICE, to: account, cents: 65 });
}

function cardOf(wallet: Wallet, id: string | undefined): Card {
  const card = wallet.cards.find((other) => other.id === id);
  if (!card) throw new Refusal('This card is not linked.');
  return card;
}

export const cards = {
  getUserLinkedCards: (_: unknown, context: Context) => open(context).wallet.cards.map(cardRecord),
  getCardStatus: ({ input }: Input<CardInput>, context: Context) => ({
    accountLinkStatus: cardOf(open(context).wallet, input?.paymentMethodId).status,
  }),
  createAttachStripePaymentMethod({ input }: Input<CardInput>, context: Context) {
    const state = open(context);
    const { wallet } = state;
    const { world } = context;
    const plain = world.reveal(input?.cardNumber ?? '').replace(/[ -]/g, '');
    const expiry = (input?.cardExp ?? '').split(' / ').map((part) => world.reveal(part));
    const brand = brandOf(plain);
    const account = wallet.accounts.find(({ id }) => id === input?.accountId);
    const { refusal, isForeign, status = 'pending' } = testCards[plain] ?? {};
    const [code, message] = refusal ?? INVALID;
    if (!brand || !account || refusal || !/^(0[1-9]|1[0-2]),\d\d$/.test(expiry.join()))
      throw new Refusal(message, code);
    const number = world.alias(plain);
    const duplicate = wallet.cards.find((card) => world.reveal(card.number) === plain);
    if ((duplicate || isForeign) && !input?.userConsentToReplace)
      return { success: false, duplicateCardFound: true, linkedToAccountId: duplicate?.accountId ?? 'gone' };
    const id = `card-${number.slice(-8)}`;
    const failures = status === 'failed' ? 1 : 0;
    const card = {
      id,
      accountId: account.id,
      number,
      brand,
      lastFour: plain.slice(-4),
      status,
      failures,
      checkedSince: status === 'pending' ? state.now : undefined,
    };
    bookCardCheck(state, account.id);
    const replaced = input?.forRepayment
      ? undefined
      : wallet.cards.find(({ accountId }) => accountId === account.id);
    wallet.cards = [...wallet.cards.filter((old) => old !== duplicate && old !== replaced), card];
    updateCards(state);
    return { success: true, ...cardRecord(card) };
  },
  removeUserLinkedCard({ input }: Input<CardInput>, context: Context) {
    const state = open(context);
    const card = cardOf(state.wallet, input?.paymentMethodId);
    state.wallet.cards = state.wallet.cards.filter((other) => other !== card);
    updateCards(state);
    return { success: true };
  },
  /** The card is pending until the bank has responded. */
  reVerifyDebitCard({ input }: Input<CardInput>, context: Context) {
    const state = open(context);
    const card = cardOf(state.wallet, input?.cardId);
    if (card.status !== 'failed' || (card.failures ?? 0) >= CARD_TRIES)
      throw new Refusal('This card can not be verified again.');
    setCardStatus(state, card, 'pending', state.now);
    return { success: true };
  },
};
