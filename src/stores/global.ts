import type { MixpanelFlow, ProcessFlow } from '../constants/enums';
import { createStore, withSetters } from './createStore';

const inFlow = {
  flow: null as ProcessFlow | null,
  mixpanelFlow: null as MixpanelFlow | null,
  updateTransactionSuccess: false,
  currentIdentityStep: 0,
  selectedEmailIndex: -1,
  enteredEmailVerifyIdentity: '',
  pendingUpdateFieldVerifyIdentity: '',
  depositoryAccountsInDebitCard: undefined as readonly Record<string, unknown>[] | null | undefined,
  currentVarnToKivoStep: 0,
};

const identity = { kycDetailsVerifyIdentity: {} as Record<string, unknown> };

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
  ...identity,

  setKYCDetailsVerifyIdentity(details: Record<string, unknown>) {
    this.kycDetailsVerifyIdentity = details;
  },
  clearVarnToKivoFlowSteps() {
    this.currentVarnToKivoStep = 0;
  },
  clear() {
    Object.assign(this, inFlow, identity, { depositoryAccountsInDebitCard: null });
  },
});
