import type { MixpanelFlow, ProcessFlow } from '../constants/enums';
import { createStore, withSetters } from './createStore';
import { session } from './session';
import { user } from './user';

const inFlow = {
  flow: null as ProcessFlow | null,
  mixpanelFlow: null as MixpanelFlow | null,
  updateTransactionSuccess: false,
  depositoryAccountsInDebitCard: undefined as readonly Record<string, unknown>[] | null | undefined,
  currentVarnToKivoStep: 0,
};

/** What a sign-out leaves alone: the same person finds it again. */
const lasting = {
  feature: null as string | null,
  sourceAccountIdToUnlink: '',
  taxFlow: 'CLASSIC',
  iterableCampaignId: null as string | null,
  tncAccepted: '',
  cameFromVarnToKivo: false,
  deepLink: undefined as string | undefined,
  nid: '' as string | null,
};

/** Whose each lasting value is, by the id of whoever was signed in when it came. */
const owners = new Map<string, string | null | undefined>();
const noteOwner = (name: string) =>
  void owners.set(name, session.isAuthenticated ? user.detail?.userId : undefined);

export const global = createStore({
  ...withSetters(inFlow),
  ...withSetters(lasting, noteOwner),

  clearVarnToKivoFlowSteps() {
    this.currentVarnToKivoStep = 0;
  },
  clear() {
    Object.assign(this, inFlow, { depositoryAccountsInDebitCard: null });
  },
  /**
   * Somebody has signed in. What came for another person goes; what came for nobody in particular is theirs now. A new
   * person has no id yet.
   */
  handOver(userId?: string) {
    for (const [name, value] of Object.entries(lasting)) {
      const owner = owners.get(name);
      if (owner && owner !== userId) Object.assign(this, { [name]: value });
      owners.set(name, userId);
    }
  },
});
