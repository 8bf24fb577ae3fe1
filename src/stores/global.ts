import type { MixpanelFlow, ProcessFlow } from '../constants/enums';
import { createStore, withSetters } from './createStore';

const inFlow = {
  flow: null as ProcessFlow | null,
  mixpanelFlow: null as MixpanelFlow | null,
  updateTransactionSuccess: false,
  depositoryAccountsInDebitCard: undefined as readonly Record<string, unknown>[] | null | undefined,
  currentVarnToKivoStep: 0,
};

/** What a sign-out leaves alone. */
const lasting = {
  feature: null as string | null,
  bypassPushNotificationCheck: false,
  sourceAccountIdToUnlink: '',
  taxFlow: 'CLASSIC',
  iterableCampaignId: null as string | null,
  tncAccepted: '',
  cameFromVarnToKivo: false,
  deepLink: undefined as string | undefined,
  nid: '' as string | null,
};

export const global = createStore({
  ...withSetters({ ...inFlow, ...lasting }),

  clearVarnToKivoFlowSteps() {
    this.currentVarnToKivoStep = 0;
  },
  clear() {
    Object.assign(this, inFlow, { depositoryAccountsInDebitCard: null });
  },
});
