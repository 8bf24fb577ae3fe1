import { bytesToHex } from '@noble/ciphers/utils.js';
import { deviceRisk } from '../platform/deviceRisk';
import { fraudSignals } from '../platform/fraudSignals';
import { randomBytes } from '../platform/random';
import { submitted } from '../telemetry/events';
import { within } from '../utils/within';

/** Forms that send the fingerprint along wait for it this long. */
const FINGERPRINT_MS = 5000;

let deviceRiskKey = '';

export function initSocure(key: string): void {
  deviceRiskKey = key;
}

/** The session of a fresh device fingerprint; null when there is none. */
export async function getSocureSessionId(context = ''): Promise<string | null> {
  const taken = await within(FINGERPRINT_MS, () => deviceRisk.fingerprint(deviceRiskKey, context));
  if (!taken) return null;
  const { deviceSessionId } = taken;
  const action = '(KA) Got socure session ID';
  submitted(action, { socureSessionId: deviceSessionId });
  return deviceSessionId;
}

function randomUuid(): string {
  const bytes = randomBytes(16);
  bytes[6] = (bytes[6]! & 0x0f) | 0x40;
  bytes[8] = (bytes[8]! & 0x3f) | 0x80;
  return bytesToHex(bytes).replace(/^(.{8})(.{4})(.{4})(.{4})(.{12})$/, '$1-$2-$3-$4-$5');
}

const sardineSessionKey = randomUuid();

/** The same for the whole run of the app. */
export const getSardineSessionKey = (): string => sardineSessionKey;

export async function setupSardine(clientId: string): Promise<void> {
  const sardineResponse = await fraudSignals.setup({
    clientId,
    sessionKey: sardineSessionKey,
    enableClipboardTracking: false,
    environment: 'production',
    flow: 'signup',
  });
  const action = '(KA) Sardine Sdk Initialized';
  submitted(action, { sardineResponse, sardineSessionKey });
}

/** Sends what was learnt of the form so far. */
export async function submitEvent(): Promise<void> {
  const sardineResponse = await fraudSignals.submit();
  const action = '(KA) Sardine Event Submitted';
  submitted(action, { sardineResponse });
}

export const trackTextChange = (field: string, value: string): void =>
  fraudSignals.trackTextChange(field, value);
