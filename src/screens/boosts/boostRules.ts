import type { ScreenOf } from '../../constants/routes';
import type { BoostOffer } from '../../operations/rewardResponses';
import { lookUp } from '../../utils/records';

type BoostStatus = 'Used' | 'Expired' | 'Unlocked' | 'Locked';

/** The status for the app's own rules. The screens show the status text of the backend instead. */
export function getCardStatus({ isUnlocked, isAvailable }: BoostOffer, history: boolean): BoostStatus {
  if (history) return isUnlocked ? 'Used' : 'Expired';
  return isAvailable && isUnlocked ? 'Unlocked' : 'Locked';
}

/** Whether to show the steps of a Mega boost, its failure, or nothing. */
export function megaBoostState(boost: BoostOffer, history: boolean): 'progress' | 'failed' | undefined {
  if (getCardStatus(boost, history) === 'Expired' && boost.streakBroken) return 'failed';
  const { showMegaBoostCounter, maxStreakRequired, currentStreak = 0 } = boost;
  return showMegaBoostCounter && maxStreakRequired && maxStreakRequired >= currentStreak
    ? 'progress'
    : undefined;
}

/** The remaining amount of an unlocked boost, or the full amount of any other. */
export const amountOnTile = ({ status, availableAmount, offerAmount }: BoostOffer): number =>
  (status === 'Unlocked' ? availableAmount : offerAmount) ?? 0;

interface CallToAction {
  label: string;
  screen: ScreenOf<'PostAuth'>;
}

const budget: CallToAction = { label: 'Review Budget', screen: 'PfmHome' };
const getCash: CallToAction = { label: 'Get Cash', screen: 'DisbursalOptions' };

/** The button and the screen for the condition of a locked boost, by `offerKey`. */
const conditions: Record<string, CallToAction> = {
  'Spends less than Income': budget,
  'No Overdraft or NSF': budget,
  'No auto-debit failures': budget,
  bankfees_boost: budget,
  cashflow_boost: budget,
  debit_boost: budget,
  subscription_boost: { label: 'Pay Now', screen: 'DuesDetail' },
  account_boost: { label: 'Add new account', screen: 'LinkBankAccount' },
  tax_boost: { label: 'File taxes now', screen: 'TaxLanding' },
  brella_boost: { label: 'Clear Kivo dues', screen: 'DuesDetail' },
};

/** A locked boost opens the screen for its condition. All others open the cash advance. */
export const callToAction = ({ offerKey = '', status }: BoostOffer): CallToAction =>
  (status === 'Locked' && lookUp(conditions, offerKey)) || getCash;
