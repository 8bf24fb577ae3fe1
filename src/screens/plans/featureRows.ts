import { SubscriptionType } from '../../constants/enums';
import type { PlanFeature } from '../../stores/meta';
import { inDollars } from '../../utils/money';
import type { AdvanceStatus } from './advanceStatus';

/** Every plan lists its features in this order. */
const KEYS = [
  ...['Brella', 'WalletAdd', 'WalletWithdraw', 'WalletSendMoney', 'BFF', 'Tax', 'Giftcards', 'Cashback'],
  ...['Creditscore', 'IDP', 'SNPL', 'Insurance'],
];
const { BASIC, PLUS, PRO } = SubscriptionType;

const ANY_FEE = '$4/transfer';

export interface FeatureRow {
  key: string;
  title?: string;
  description?: { text: string; isWarning?: boolean; isSmall?: boolean };
  bullets: string[];
  /** `unavailable` links to a screen that explains why. */
  offer: { text: string } | { icon: string } | 'unavailable';
  isDimmed: boolean;
  isLast: boolean;
}

/** The cash advance that a plan includes, in dollars. 0 if the amount isn't known. */
export function getQualifiedAmountValue(plan: string, unlocked: number): number {
  if (plan === PRO) return unlocked;
  return plan === PLUS && unlocked > 0 && unlocked < 100 ? unlocked : 100;
}

function bulletsOf({ itemsList = [], subItemsListDetails }: PlanFeature, fee?: number | string): string[] {
  return itemsList.flatMap((item) => {
    if (item.includes(ANY_FEE) && fee !== undefined)
      return `• ${item.replace(ANY_FEE, `${inDollars(fee)}/transfer`)}`;
    const subItems = subItemsListDetails?.[item] ?? [];
    return [`•  ${item}`, ...subItems.map((detail) => `${' '.repeat(12)}•  ${detail}`)];
  });
}

function descriptionOf(
  key: string,
  plan: string,
  { description }: PlanFeature,
  advance: AdvanceStatus,
): FeatureRow['description'] {
  const amount = getQualifiedAmountValue(plan, advance.unlocked);
  const isPaid = plan === PLUS || plan === PRO;
  // Only the text about the cash advance depends on the user.
  if (key === 'Brella' && advance.isWaitListUpgrade && amount) {
    const text =
      plan === PLUS
        ? `You are qualified for ${inDollars(amount)}. You can access the amount once you choose this plan.`
        : `You’re qualified for ${inDollars(amount)}. By choosing this plan, you can access max ${inDollars(amount)} only.`;
    return { text };
  }
  if (key === 'Brella' && isPaid && advance.isWaitlisted)
    return { text: 'Brella™ is currently unavailable. Learn more', isWarning: true, isSmall: true };
  if (key === 'Brella' && advance.isHeldBack) {
    const text = amount
      ? `You are qualified for ${inDollars(amount)}. However, we can not enable Brella™ for you at the moment.`
      : 'We can not enable Brella™ for you at the moment.';
    return { text, isWarning: true, isSmall: isPaid };
  }
  return description ? { text: description } : undefined;
}

function offerOf(key: string, plan: SubscriptionType, feature: PlanFeature, advance: AdvanceStatus) {
  const { isWaitListUpgrade, isSubscribed, isHeldBack, isWaitlisted, unlocked } = advance;
  if (key === 'Brella' && plan !== BASIC && !isSubscribed && (isHeldBack || isWaitlisted))
    return 'unavailable';
  const { showText = '', showIcon } = feature[plan] ?? {};
  if (showIcon) return { icon: showIcon };
  const amount = getQualifiedAmountValue(plan, unlocked);
  const hasOwnAmount =
    (key === 'Brella' && isWaitListUpgrade) ||
    (showText.includes('Get upto') && isSubscribed && unlocked > 0);
  // The backend's text is misspelled.
  return { text: hasOwnAmount && amount ? inDollars(amount) : showText.replace('upto', 'up to') };
}

/**
 * The rows of one plan. Features that the backend doesn't describe have no row. Neither has the cash advance if the
 * user has the plan without it.
 */
export function featureRows(
  plan: SubscriptionType,
  features: Record<string, PlanFeature | undefined>,
  advance: AdvanceStatus,
  isWithoutAdvance = false,
): FeatureRow[] {
  return KEYS.flatMap((key) => {
    const feature = features[key];
    if (!feature || (key === 'Brella' && isWithoutAdvance)) return [];
    return {
      key,
      title: feature.title,
      description: descriptionOf(key, plan, feature, advance),
      bullets: bulletsOf(feature, feature[plan]?.debitTransferFee),
      offer: offerOf(key, plan, feature, advance),
      isDimmed: key === 'Brella' && plan === BASIC,
      // No divider separates the rows about the wallet.
      isLast: key !== 'WalletAdd' && key !== 'WalletWithdraw',
    };
  });
}
