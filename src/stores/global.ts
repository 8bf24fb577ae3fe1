import type { MixpanelFlow, ProcessFlow } from '../constants/enums';
import { createStore, withSetters } from './createStore';
import { session } from './session';
import { user } from './user';

const flowFields = {
  flow: null as ProcessFlow | null,
  mixpanelFlow: null as MixpanelFlow | null,
  updateTransactionSuccess: false,
  depositoryAccountsInDebitCard: undefined as readonly Record<string, unknown>[] | null | undefined,
  currentVarnToKivoStep: 0,
};

/** Kept at sign-out, so that the same user finds them at the next sign-in. `handOver` drops them for another user. */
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

/** For each field of `lasting`, the id of the user who was signed in when it was set. */
const owners = new Map<string, string | null | undefined>();
const setOwner = (name: string) =>
  void owners.set(name, session.isAuthenticated ? user.detail?.userId : undefined);

export const global = createStore({
  ...withSetters(flowFields),
  ...withSetters(lasting, setOwner),

  clearVarnToKivoFlowSteps() {
    this.currentVarnToKivoStep = 0;
  },
  clear() {
    Object.assign(this, flowFields, { depositoryAccountsInDebitCard: null });
  },
  /**
   * Called when a user signs in or starts a sign-up, which has no user id yet. Drops the values of other users. Values
   * that were set while nobody was signed in now belong to this user.
   */
  handOver(userId?: string) {
    for (const [name, value] of Object.entries(lasting)) {
      const owner = owners.get(name);
      if (owner && owner !== userId) Object.assign(this, { [name]: value });
      owners.set(name, userId);
    }
  },
});
