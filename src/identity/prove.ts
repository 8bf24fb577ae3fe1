import { phonePossession } from '../platform/phonePossession';
import { opened } from '../telemetry/events';

interface ProveOutcome {
  /** True only if the carrier has confirmed the phone number. */
  status: boolean;
  mobileNumber: string | null;
  /** The service's id for this attempt. */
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

/** After these errors the service can still verify the phone by a link. */
const LINK_CODES = [10001, 10002, 10003];

export async function unregisterDevice(onDone?: () => void): Promise<void> {
  await phonePossession().unregisterDevice();
  onDone?.();
  opened('(KA) Proveauth Unregistered device');
}

/** Verifies the phone's number with its carrier. Always resolves, never rejects. */
export async function authenticate(): Promise<ProveOutcome> {
  try {
    const result = await phonePossession().getMyPromise();
    const response = (typeof result === 'string' ? JSON.parse(result) : result) as {
      status?: boolean;
      message: string;
    };
    if (!response.status) return { status: false, mobileNumber: null, authId: '', flow: 'error' };
    const { authId, subjects } = (JSON.parse(response.message) as Finish).data.proveAuthFinish;
    const { success, error } = subjects.mobile ?? {};
    if (success) return { status: true, mobileNumber: success.claim.mobileNumber, authId, flow: 'success' };
    const flow = LINK_CODES.includes(Number(error?.code)) ? 'instantLink' : 'error';
    if (flow === 'error') await unregisterDevice().catch(() => undefined);
    return { status: false, mobileNumber: null, authId, flow };
  } catch {
    return { status: false, mobileNumber: null };
  }
}
