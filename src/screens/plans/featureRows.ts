import { SubscriptionType } from '../../constants/enums';
import type { PlanFeature } from '../../stores/meta';
import { inDollars } from '../../utils/money';
import type { Standing } from './standing';

/** In the order in which every plan shows them. */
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
  /** What the plan offers of it; "unavailable" leads to the reason. */
  offer: { text: string } | { icon: string } | 'unavailable';
  isDimmed: boolean;
  isLast: boolean;
}

/** How much of the cash advance a plan gives, in dollars; 0 while nobody knows. */
export function getQualifiedAmountValue(plan: string, unlocked: number): number {
  if (plan === PRO) return unlocked;
  return plan === PLUS && unlocked > 0 && unlocked < 100 ? unlocked : 100;
}

function bulletsOf({ itemsList = [], subItemsListDetails }: PlanFeature, fee?: number | string): string[] {
  return itemsList.flatMap((item) => {
    if (item.includes(ANY_FEE) && fee !== undefined)
      return `• ${item.replace(ANY_FEE, `${inDollars(fee)}/transfer`)}`;
    const under = subItemsListDetails?.[item] ?? [];
    return [`•  ${item}`, ...under.map((detail) => `${' '.repeat(12)}•  ${detail}`)];
  });
}

function descriptionOf(
  key: string,
  plan: string,
  { description }: PlanFeature,
  standing: Standing,
): FeatureRow['description'] {
  const amount = getQualifiedAmountValue(plan, standing.unlocked);
  const isPaid = plan === PLUS || plan === PRO;
  // The other features cost and give what they always did.
  if (key === 'Brella' && standing.isWaitListUpgrade && amount) {
    const text =
      plan === PLUS
        ? `You are qualified for ${inDollars(amount)}. You can access the amount once you choose this plan.`
        : `You’re qualified for ${inDollars(amount)}. By choosing this plan, you can access max ${inDollars(amount)} only.`;
    return { text };
  }
  if (key === 'Brella' && isPaid && standing.isWaitlisted)
    return { text: 'Brella™ is currently unavailable. Learn more', isWarning: true, isSmall: true };
  if (key === 'Brella' && standing.isHeldBack) {
    const text = amount
      ? `You are qualified for ${inDollars(amount)}. However, we can not enable Brella™ for you at the moment.`
      : 'We can not enable Brella™ for you at the moment.';
    return { text, isWarning: true, isSmall: isPaid };
  }
  return description ? { text: description } : undefined;
}

function offerOf(key: string, plan: SubscriptionType, feature: PlanFeature, standing: Standing) {
  const { isWaitListUpgrade, isSubscribed, isHeldBack, isWaitlisted, unlocked } = standing;
  if (key === 'Brella' && plan !== BASIC && !isSubscribed && (isHeldBack || isWaitlisted))
    return 'unavailable';
  const { showText = '', showIcon } = feature[plan] ?? {};
  if (showIcon) return { icon: showIcon };
  const amount = getQualifiedAmountValue(plan, unlocked);
  const isOwn =
    (key === 'Brella' && isWaitListUpgrade) ||
    (showText.includes('Get upto') && isSubscribed && unlocked > 0);
  return { text: isOwn && amount ? inDollars(amount) : showText };
}

/**
 * What a plan offers the person, row by row. A feature that the service doesn't describe has none, nor has the cash
 * advance for somebody who pays for the plan without it.
 */
export function featureRows(
  plan: SubscriptionType,
  features: Record<string, PlanFeature | undefined>,
  standing: Standing,
  isWithoutAdvance = false,
): FeatureRow[] {
  return KEYS.flatMap((key) => {
    const feature = features[key];
    if (!feature || (key === 'Brella' && isWithoutAdvance)) return [];
    return {
      key,
      title: feature.title,
      description: descriptionOf(key, plan, feature, standing),
      bullets: bulletsOf(feature, feature[plan]?.debitTransferFee),
      offer: offerOf(key, plan, feature, standing),
      isDimmed: key === 'Brella' && plan === BASIC,
      // The wallet's rows belong together.
      isLast: key !== 'WalletAdd' && key !== 'WalletWithdraw',
    };
  });
}
