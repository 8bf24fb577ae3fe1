import { phonePossession } from '../platform/phonePossession';
import { opened } from '../telemetry/events';

interface ProveOutcome {
  /** True only when the phone was confirmed. */
  status: boolean;
  mobileNumber: string | null;
  /** Of this attempt, at the service. */
  authId?: string;
  flow?: 'success' | 'instantLink' | 'error';
}

interface Finish {
  data: {
    proveAuthFinish: {
      authId: string;
      subjects: { mobile?: { success?: { claim: { mobileNumber: string } }; error?: { code: number } } };
    };
  };
}

/** With these the person can still be sent a link. */
const LINK_CODES = [10001, 10002, 10003];

/** Makes the service forget this phone. */
export async function unregisterDevice(onDone?: () => void): Promise<void> {
  await phonePossession().unregisterDevice();
  onDone?.();
  opened('(KA) Proveauth Unregistered device');
}

/** Asks the phone's carrier whose number this is. Never fails: the outcome says what came of it. */
export async function authenticate(): Promise<ProveOutcome> {
  try {
    const sent = await phonePossession().getMyPromise();
    const answer = (typeof sent === 'string' ? JSON.parse(sent) : sent) as {
      status?: boolean;
      message: string;
    };
    if (!answer.status) return { status: false, mobileNumber: null, authId: '', flow: 'error' };
    const { authId, subjects } = (JSON.parse(answer.message) as Finish).data.proveAuthFinish;
    const { success, error } = subjects.mobile ?? {};
    if (success) return { status: true, mobileNumber: success.claim.mobileNumber, authId, flow: 'success' };
    const flow = LINK_CODES.includes(Number(error?.code)) ? 'instantLink' : 'error';
    if (flow === 'error') await unregisterDevice().catch(() => undefined);
    return { status: false, mobileNumber: null, authId, flow };
  } catch {
    return { status: false, mobileNumber: null };
  }
}
