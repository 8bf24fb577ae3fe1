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

const MIN_CENTS = 500;
const MAX_PER_DAY = 5;
const SCRATCHABLE_DAYS = 30;

const start = Date.now();
export const endOf = ({ days }: Campaign): number => start + days * DAY;

/** The contest's days start at midnight in California. */
const calendar = new Intl.DateTimeFormat('en-CA', { timeZone: 'America/Los_Angeles' });
const isSameDay = (one: number, other: number) => calendar.format(one) === calendar.format(other);

/** Stickers that payments have earned. A payment that was returned loses its sticker. */
const validStickers = ({ earned = [] }: Campaign) =>
  earned.filter(({ payment }) => ['waiting', 'arrived'].includes(payment.state));

/** How many stickers of a kind the user has. A kind is locked only if all its stickers are. */
function stickerOf(campaign: Campaign, kind: Kind): Sticker {
  const initial = campaign.stickers[kind];
  const payments = validStickers(campaign).flatMap((one) => (one.kind === kind ? one.payment : []));
  const arrived = payments.filter(({ state }) => state === 'arrived').length;
  const count = arrived + (initial && !initial.lock ? initial.count : 0);
  if (count) return { count, lock: false };
  if (initial?.lock) return initial;
  return payments[0]
    ? { count: payments.length, lock: true, receiverName: payments[0].name }
    : { count: 0, lock: false };
}

const isOpen = ({ count, lock }: Sticker) => count > 0 && !lock;

/** A scratch card expires 30 days after the contest, unless it was scratched before. */
const hasCard = (campaign: Campaign, now: number) =>
  KINDS.every((kind) => isOpen(stickerOf(campaign, kind))) &&
  (!!campaign.won || now < endOf(campaign) + SCRATCHABLE_DAYS * DAY);

/** Missing kinds come first, then locked ones, then the kind with the fewest stickers. */
function nextKind(campaign: Campaign): Kind {
  const priority = (kind: Kind) => {
    const sticker = stickerOf(campaign, kind);
    return isOpen(sticker) ? sticker.count : sticker.count && 0.5;
  };
  return KINDS.toSorted((one, other) => priority(one) - priority(other))[0]!;
}

/** The sticker that the sender of a payment earns, if any: one a day for each receiver, and at most five a day. */
export function earnSticker({ person, now }: Open<Person>, payment: Payment) {
  const campaign = person.offers?.campaign;
  const { receiverMode, cents, phone, state } = payment;
  if (!campaign || now >= endOf(campaign) || receiverMode !== 'CONTACT' || cents < MIN_CENTS)
    return undefined;
  const today = validStickers(campaign).filter((one) => isSameDay(one.payment.at, now));
  if (today.length >= MAX_PER_DAY || today.some((one) => one.payment.phone === phone)) return undefined;
  const kind = nextKind(campaign);
  campaign.earned = [...(campaign.earned ?? []), { kind, payment }];
  return { sticker: kind, lock: state !== 'arrived' };
}

export const campaign = {
  getHalloweenCampaignStats(_: unknown, context: Context) {
    const { person, now } = open(context);
    const contest = person.offers?.campaign;
    if (!contest) return {};
    return {
      ...Object.fromEntries(KINDS.map((kind) => [kind, stickerOf(contest, kind)])),
      // The amount stays secret until the card is scratched.
      ...(hasCard(contest, now) && {
        SCRATCH_CARD: contest.won ? { lock: false, rewardAmount: dollars(contest.won) } : { lock: true },
      }),
    };
  },
  scratchHalloweenCard(_: unknown, context: Context) {
    const { person, ledger, funds, now } = open(context);
    const contest = person.offers?.campaign;
    if (!contest || !hasCard(contest, now)) throw new Refusal('Collect all 5 stickers first.');
    if (contest.won) throw new Refusal('This card was scratched already.', 'SCRATCH_CARD_ALREADY_AWAILED');
    contest.won = contest.prize ?? randomInt(5, 31) * 100;
    const prize = { kind: 'reward', from: SERVICE, to: funds.wallet, name: 'Scratch card' } as const;
    ledger.move({ ...prize, cents: contest.won, at: now });
    return { rewardAmount: dollars(contest.won) };
  },
};
