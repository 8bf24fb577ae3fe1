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
  name: string;
  /** Dollars a `frequency`; 0 is free. */
  amount: number | string;
  frequency: string;
}

interface PlanOffer {
  showText?: string;
  /** In the place of the text. */
  showIcon?: string;
  /** Dollars for each transfer to a debit card. */
  debitTransferFee?: number | string;
}

/** What a feature is, and under the id of each plan what that plan offers of it. */
export type PlanFeature = {
  title?: string;
  description?: string;
  itemsList?: string[];
  /** By the item that they stand under. */
  subItemsListDetails?: Record<string, string[]>;
} & { [plan in SubscriptionType]?: PlanOffer };

export interface MetaInfo {
  /** Present on every good answer. */
  fetchedAt?: string;
  minAndroidAppVersion?: string;
  miniOSAppVersion?: string;
  subscriptionPlans?: SubscriptionPlan[];
  /** Only the first one is read: the features by their keys. */
  planFeatures?: Record<string, PlanFeature | undefined>[];
  USStateList?: { name: string; abbreviation: string }[];
  screenData?: { explore?: { cards?: ExploreCard[] } };
}

export const meta = createStore(
  {
    isForcedUpdate: undefined as boolean | undefined,
    data: undefined as MetaInfo | undefined,
    lastUpdated: undefined as Date | undefined,

    /** A forced update stays one for the rest of the run, whatever later answers say. */
    set(data: MetaInfo, forced?: boolean) {
      this.data = data;
      if (forced === true) this.isForcedUpdate = true;
      this.lastUpdated = new Date();
    },
  },
  { key: 'KivoMeta', fields: ['data', 'lastUpdated'], dates: ['lastUpdated'] },
);
