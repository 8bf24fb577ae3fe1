import type { SubscriptionType } from '../constants/enums';
import { createStore } from './createStore';

interface ExploreCard {
  id: string;
  title: string;
  description: string;
  logoId: string;
  colour: string;
}

export interface SubscriptionPlan {
  id: string;
  name?: string;
  /** Dollars per `frequency`, such as a month. 0 means a free plan. */
  amount: number | string;
  frequency?: string;
}

interface PlanOffer {
  showText?: string;
  /** Shown instead of the text. */
  showIcon?: string;
  /** Dollars per transfer to a debit card. */
  debitTransferFee?: number | string;
}

/** A feature's description and, under the id of each plan, what that plan offers. */
export type PlanFeature = {
  title?: string;
  description?: string;
  itemsList?: string[];
  /** Keyed by the item of `itemsList` to which they belong. */
  subItemsListDetails?: Record<string, string[]>;
} & { [plan in SubscriptionType]?: PlanOffer };

export interface MetaInfo {
  /** Every successful response has it. */
  fetchedAt?: string;
  minAndroidAppVersion?: string;
  miniOSAppVersion?: string;
  subscriptionPlans?: SubscriptionPlan[];
  /** The first element holds the features by name. Others are ignored. */
  planFeatures?: Record<string, PlanFeature | undefined>[];
  USStateList?: { name: string; abbreviation: string }[];
  screenData?: { explore?: { cards?: ExploreCard[] } };
}

export const meta = createStore(
  {
    isForcedUpdate: undefined as boolean | undefined,
    data: undefined as MetaInfo | undefined,
    lastUpdated: undefined as Date | undefined,

    /** A forced update stays forced until the app restarts, even if a later response no longer asks for it. */
    set(data: MetaInfo, forced?: boolean) {
      this.data = data;
      if (forced === true) this.isForcedUpdate = true;
      this.lastUpdated = new Date();
    },
  },
  { key: 'KivoMeta', fields: ['data', 'lastUpdated'], dates: ['lastUpdated'] },
);
