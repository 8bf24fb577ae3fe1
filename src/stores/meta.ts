import { createStore } from './createStore';

interface ExploreCard {
  id: string;
  title: string;
  description: string;
  logoId: string;
  colour: string;
}

export interface MetaInfo {
  /** Present on every good answer. */
  fetchedAt?: string;
  minAndroidAppVersion?: string;
  miniOSAppVersion?: string;
  subscriptionPlans?: { id: string; name: string; amount: number | string; frequency: string }[];
  planFeatures?: unknown[];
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
