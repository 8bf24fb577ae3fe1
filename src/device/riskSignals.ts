import { bytesToHex } from '@noble/ciphers/utils.js';
import { deviceRisk } from '../platform/deviceRisk';
import { fraudSignals } from '../platform/fraudSignals';
import { randomBytes } from '../platform/random';
import { submitted } from '../telemetry/events';
import { within } from '../utils/within';

/** Forms that send a fingerprint wait for it no longer than this. */
const FINGERPRINT_MS = 5000;

let deviceRiskKey = '';

export function initSocure(key: string): void {
  deviceRiskKey = key;
}

/** Takes a new device fingerprint and returns its session id, or `null` if that fails. */
export async function getSocureSessionId(context = ''): Promise<string | null> {
  const fingerprint = await within(FINGERPRINT_MS, () => deviceRisk.fingerprint(deviceRiskKey, context));
  if (!fingerprint) return null;
  const { deviceSessionId } = fingerprint;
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

/** Stays the same until the app restarts. */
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

/** Sends the signals that were collected from the form so far. */
export async function submitEvent(): Promise<void> {
  const sardineResponse = await fraudSignals.submit();
  const action = '(KA) Sardine Event Submitted';
  submitted(action, { sardineResponse });
}

export const trackTextChange = (field: string, value: string): void =>
  fraudSignals.trackTextChange(field, value);
