import { createStore } from './createStore';

export interface MetaInfo {
  /** Present on every good answer. */
  fetchedAt?: string;
  minAndroidAppVersion?: string;
  miniOSAppVersion?: string;
  subscriptionPlans?: { id: string; name: string; amount: number | string; frequency: string }[];
  planFeatures?: unknown[];
  USStateList?: unknown[];
  screenData?: { explore?: { cards?: unknown[] } };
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
