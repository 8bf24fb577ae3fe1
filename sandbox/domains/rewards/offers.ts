import { dollars } from '../../money/ledger';
import { DAY } from '../../money/wallet';
import type { Person } from '../../people/person';

interface Sticker {
  count: number;
  /** Until the receiver has claimed the payment that earned it. */
  lock?: boolean;
  receiverName?: string;
}

/** What we offer to some people besides the usual. Amounts are cents; times count from the sandbox's start. */
export interface Offers {
  boost?: { cents: number; text?: string; isNew?: boolean; powerPlayHours?: number };
  /** Cash back is switched on, and this much has come of it. */
  cashBack?: number;
  campaign?: { days: number; stickers: Record<string, Sticker> };
  /** The cash advance is open before a plan was chosen. */
  isAdvanceOpen?: boolean;
}

const since = Date.now();
const later = (days: number) => new Date(since + days * DAY).toISOString();

/** The part of the summary of funds that tells of offers. */
export function offersSummary({ offers = {} }: Person, now: number) {
  const { boost, campaign, cashBack = 0 } = offers;
  const powerPlayExpireAt = boost?.powerPlayHours && later(boost.powerPlayHours / 24);
  const isPowerPlayOn = !!powerPlayExpireAt && Date.parse(powerPlayExpireAt) > now;
  return {
    cashboostDetails: {
      ...{ isCashboostAvailable: !!boost, isNewToCashboost: !!boost?.isNew, isPowerPlayOn },
      ...(boost && { cashboostAmount: dollars(boost.cents), subText: boost.text }),
      ...(isPowerPlayOn && { powerPlayExpireAt, powerPlayOfferAmount: 5 }),
    },
    cashBackEarned: dollars(cashBack),
    ...(campaign && { halloweenCampaignEndTime: later(campaign.days) }),
  };
}
