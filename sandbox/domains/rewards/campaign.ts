import { randomInt } from 'node:crypto';
import { type Context, open } from '../../context';
import { dollars } from '../../money/ledger';
import type { Open } from '../../money/open';
import type { Payment } from '../../money/payments';
import { SERVICE } from '../../money/wallet';
import type { Campaign, Person, Sticker } from '../../people/person';
import { Refusal } from '../../refusal';
import { DAY } from '../../time';

const KINDS = ['PUMPKIN', 'GHOST', 'BAT', 'WITCH', 'CASTLE'] as const;
type Kind = (typeof KINDS)[number];

const LEAST_CENTS = 500;
const MOST_A_DAY = 5;
const SCRATCHABLE_DAYS = 30;

const since = Date.now();
export const endOf = ({ days }: Campaign): number => since + days * DAY;

/** The contest's days begin where it is held. */
const calendar = new Intl.DateTimeFormat('en-CA', { timeZone: 'America/Los_Angeles' });
const isSameDay = (one: number, other: number) => calendar.format(one) === calendar.format(other);

/** What payments have earned. Money that came back takes its sticker along. */
const standing = ({ earned = [] }: Campaign) =>
  earned.filter(({ payment }) => ['waiting', 'arrived'].includes(payment.state));

/** How many of a kind somebody has. Only while none of them is open the kind counts as locked. */
function stickerOf(campaign: Campaign, kind: Kind): Sticker {
  const before = campaign.stickers[kind];
  const payments = standing(campaign).flatMap((one) => (one.kind === kind ? one.payment : []));
  const arrived = payments.filter(({ state }) => state === 'arrived').length;
  const count = arrived + (before && !before.lock ? before.count : 0);
  if (count) return { count, lock: false };
  if (before?.lock) return before;
  return payments[0]
    ? { count: payments.length, lock: true, receiverName: payments[0].name }
    : { count: 0, lock: false };
}

const isOpen = ({ count, lock }: Sticker) => count > 0 && !lock;

/** A card that nobody scratches is lost some time after the contest. */
const hasCard = (campaign: Campaign, now: number) =>
  KINDS.every((kind) => isOpen(stickerOf(campaign, kind))) &&
  (!!campaign.won || now < endOf(campaign) + SCRATCHABLE_DAYS * DAY);

/** A kind that is missing, else one that is locked, else the one that there are fewest of. */
function nextKind(campaign: Campaign): Kind {
  const need = (kind: Kind) => {
    const sticker = stickerOf(campaign, kind);
    return isOpen(sticker) ? sticker.count : sticker.count && 0.5;
  };
  return KINDS.toSorted((one, other) => need(one) - need(other))[0]!;
}

/** The sticker that a payment brings its sender, if any: one a day for each receiver. */
export function earnSticker({ person, now }: Open<Person>, payment: Payment) {
  const campaign = person.offers?.campaign;
  const { receiverMode, cents, phone, state } = payment;
  if (!campaign || now >= endOf(campaign) || receiverMode !== 'CONTACT' || cents < LEAST_CENTS)
    return undefined;
  const today = standing(campaign).filter((one) => isSameDay(one.payment.at, now));
  if (today.length >= MOST_A_DAY || today.some((one) => one.payment.phone === phone)) return undefined;
  const kind = nextKind(campaign);
  campaign.earned = [...(campaign.earned ?? []), { kind, payment }];
  return { sticker: kind, lock: state !== 'arrived' };
}

export const campaign = {
  getHalloweenCampaignStats(_: unknown, context: Context) {
    const { person, now } = open(context);
    const own = person.offers?.campaign;
    if (!own) return {};
    return {
      ...Object.fromEntries(KINDS.map((kind) => [kind, stickerOf(own, kind)])),
      // What is under it isn't told before.
      ...(hasCard(own, now) && {
        SCRATCH_CARD: own.won ? { lock: false, rewardAmount: dollars(own.won) } : { lock: true },
      }),
    };
  },
  scratchHalloweenCard(_: unknown, context: Context) {
    const { person, ledger, funds, now } = open(context);
    const own = person.offers?.campaign;
    if (!own || !hasCard(own, now)) throw new Refusal('Collect all 5 stickers first.');
    if (own.won) throw new Refusal('This card was scratched already.', 'SCRATCH_CARD_ALREADY_AWAILED');
    own.won = own.prize ?? randomInt(5, 31) * 100;
    const prize = { kind: 'reward', from: SERVICE, to: funds.wallet, name: 'Scratch card' } as const;
    ledger.move({ ...prize, cents: own.won, at: now });
    return { rewardAmount: dollars(own.won) };
  },
};
