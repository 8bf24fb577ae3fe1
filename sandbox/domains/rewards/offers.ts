import { boostsLeft } from '../../money/boosts';
import { dollars } from '../../money/ledger';
import type { Open } from '../../money/open';
import type { Person } from '../../people/person';
import { endOf } from './campaign';

/** During a Powerplay, paying the plan earns a boost. */
export const isPowerPlayOn = ({ person, now }: Open<Person>): boolean =>
  (person.offers?.boost?.powerPlayEndsAt ?? 0) > now;

/** The fields of the funds summary that describe offers. */
export function offersSummary(state: Open<Person>) {
  const { person, wallet } = state;
  const { boost, campaign, cashBack = 0 } = person.offers ?? {};
  return {
    cashboostDetails: {
      isCashboostAvailable: wallet.boosts.length > 0,
      isNewToCashboost: !!boost?.isNew,
      isPowerPlayOn: isPowerPlayOn(state),
      ...(wallet.boosts.length && { cashboostAmount: dollars(boostsLeft(state)) }),
      ...(isPowerPlayOn(state) && {
        subText: boost!.text,
        powerPlayExpireAt: new Date(boost!.powerPlayEndsAt!).toISOString(),
        powerPlayOfferAmount: 5,
      }),
    },
    cashBackEarned: dollars(cashBack),
    ...(campaign && { halloweenCampaignEndTime: new Date(endOf(campaign)).toISOString() }),
  };
}
