import { renderSVG } from 'uqr';
import { type Context, caller, type Input, open } from '../../context';
import { advanceLeft } from '../../money/boosts';
import { centsOf, dollars, type Entry, transactionIdOf } from '../../money/ledger';
import type { Open } from '../../money/open';
import {
  canReceive,
  fullName,
  type Payment,
  paidInByCard,
  pay,
  paymentsIn,
  type ReceiverMode,
} from '../../money/payments';
import type { Person } from '../../people/person';
import { toPng } from '../../pictures/png';
import { Refusal } from '../../refusal';
import type { World } from '../../world';
import { earnSticker } from '../rewards/campaign';

const MODES: readonly string[] = ['CONTACT', 'PAYMENT_LINK', 'QR_CODE'];

interface SendInput {
  amount: number;
  method: string;
  purposeCategory: string;
  isPreApproved: boolean;
  receiverMode: ReceiverMode;
  kivoAmount: number | null;
  brellaAmount: number | null;
  otherAmount: number | null;
  name: string;
  kivoTag: string;
  phone: string;
  note: string;
}

/** This link opens the app on the payment. */
const host = process.env.EXPO_PUBLIC_LINK_APP_HOST || 'app.kivo.example';
export const linkOf = ({ id }: Payment) => `https://${host}/snr/home?nid=${id}`;

/** A QR code as a PNG, because Android shows only raster images from `data:` addresses. */
export const codeOf = async (payment: Payment): Promise<string> =>
  `data:image/png;base64,${await toPng(renderSVG(linkOf(payment), { border: 2 }), 600)}`;

function partOf(amount: number | null | undefined): number {
  const cents = amount ? centsOf(amount) : 0;
  if (cents === undefined) throw new Refusal('Please enter a valid amount.');
  return cents;
}

/**
 * Checks that the sender has the money. A part that is paid by card was added to the wallet before: its ledger entry is
 * returned.
 */
function checkFunds(state: Open, walletPart: number, advance: number, card: number): Entry | undefined {
  const { ledger, funds } = state;
  if (ledger.balance(funds.held)) throw new Refusal('Your account is under review.');
  if (walletPart + card > ledger.balance(funds.wallet)) throw new Refusal('Your Kivo balance is too low.');
  if (advance > advanceLeft(state)) throw new Refusal('Your cash advance does not cover this.');
  const topUp = paidInByCard(state).findLast(({ kind, cents }) => kind === 'topUpToSend' && cents === card);
  if (card && !topUp) throw new Refusal('The payment by card did not arrive.');
  return topUp;
}

function withTag(world: World, tag: string): Person {
  const found = world.people.find(({ detail }) => detail.varnHandle?.toLowerCase() === tag.toLowerCase());
  if (!found) throw new Refusal('Nobody here has this tag.');
  return found;
}

/** Finds the receiver by tag or phone number. If no user has the number, only the number is returned. */
function findReceiver(world: World, { kivoTag, phone }: Partial<SendInput>) {
  if (kivoTag) return { person: withTag(world, kivoTag) };
  if (!phone) throw new Refusal('Please choose who gets the money.');
  if (!/^(\+1)?\d{10}$/.test(phone)) throw new Refusal('This is no phone number in the United States.');
  return { person: world.find(phone), phone: world.phone(phone) };
}

export const sending = {
  async sendMoney({ input }: Input<SendInput>, context: Context) {
    const state = open(context);
    const { amount, method, receiverMode, isPreApproved, name, note, purposeCategory } = input ?? {};
    if (method !== 'KIVO' || !receiverMode || !MODES.includes(receiverMode) || isPreApproved === undefined)
      throw new Refusal('This payment is not complete.');
    const [walletPart, advance, card] = [
      partOf(input?.kivoAmount),
      partOf(input?.brellaAmount),
      partOf(input?.otherAmount),
    ] as const;
    const cents = partOf(amount);
    if (!cents || walletPart + advance + card !== cents)
      throw new Refusal('The parts of this payment do not add up to its amount.');

    const isContact = receiverMode === 'CONTACT';
    const { person, phone } = isContact ? findReceiver(context.world, input ?? {}) : {};
    if (person === state.person) throw new Refusal('You can not pay yourself.');
    const topUp = checkFunds(state, walletPart, advance, card);
    const payment = pay(state, {
      receiverMode,
      isPreApproved,
      cents,
      advance,
      topUp,
      note: note || undefined,
      receiver: person && canReceive(person) ? person : undefined,
      phone: phone ?? person?.detail.phoneNumber ?? undefined,
      name: isContact
        ? person
          ? fullName(person)
          : name || phone!
        : receiverMode === 'QR_CODE'
          ? 'Payment by QR code'
          : 'Payment by link',
      purpose: purposeCategory || 'OTHER',
    });
    return {
      status: payment.state === 'arrived' ? 'send_processed' : 'send_initiated',
      kivoSendTransactionId: transactionIdOf(payment.out, state.funds.wallet),
      isPreApproved,
      amount: dollars(cents),
      ...earnSticker(state, payment),
      paymentLink: receiverMode === 'PAYMENT_LINK' ? linkOf(payment) : undefined,
      qrcode: receiverMode === 'QR_CODE' ? await codeOf(payment) : undefined,
    };
  },

  searchKivoTag({ input }: Input<{ varnHandle: string; phoneNumber: string }>, context: Context) {
    const user = caller(context);
    const { varnHandle, phoneNumber } = input ?? {};
    const { people } = context.world;
    const person = varnHandle
      ? people.find(({ detail }) => detail.varnHandle?.toLowerCase() === varnHandle.toLowerCase())
      : phoneNumber && people.find(({ detail }) => detail.phoneNumber === phoneNumber);
    if (!person || person === user || !canReceive(person))
      return { success: false, message: 'Nobody here has this tag or number.' };
    const { detail } = person;
    return { success: true, varnHandle: detail.varnHandle, userDetails: { ...detail, id: detail.userId } };
  },

  /** The users whom this user has paid, latest first. */
  getRecentTransfers(_: unknown, context: Context) {
    const { ledger, person } = open(context);
    const receivers = paymentsIn(ledger)
      .filter(({ sender, receiverMode }) => sender === person && receiverMode === 'CONTACT')
      .toReversed()
      .flatMap(({ receiver }) => receiver ?? []);
    return [...new Set(receivers)].map((receiver) => {
      const { varnHandle, email, phoneNumber, profileImage, defaultProfileImageId } = receiver.detail;
      const picture = { profileImage, defaultProfileImageId };
      return { name: fullName(receiver), varnHandle, email, phoneNumber, ...picture };
    });
  },
};
