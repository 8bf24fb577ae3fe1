import type { AuthenticationResult, SignedInUser } from '../operations/authResponses';
import { type BiometryType, biometrics, type SensorCheck } from '../platform/biometrics';
import { appPlatform } from '../platform/device';
import { links } from '../platform/links';
import { services } from '../services/services';
import { stores } from '../stores/stores';
import { opened } from '../telemetry/events';
import { PushEvent } from '../telemetry/PushEvent';
import { loginWithDevice } from './loginWithDevice';

export const sensorTextMapping: Record<BiometryType, string> = {
  Biometrics: 'Enhanced Security',
  TouchID: 'Touch ID',
  FaceID: 'Face ID',
};

const SENSOR_PICTURE = 'kivo-app/images/biometric-touchid.svg';
export const sensorImageMapping: Record<BiometryType, string> = {
  Biometrics: SENSOR_PICTURE,
  TouchID: SENSOR_PICTURE,
  FaceID: SENSOR_PICTURE,
};

/** Why the protected action didn't run. */
export type LockedReason =
  /** The biometric prompt was dismissed or failed. */
  | 'dismissed'
  /** The PIN screen was closed without the right PIN. */
  | 'left'
  /** The phone has no biometrics set up, so its settings were opened. */
  | 'no sensor'
  /** The app has no lock yet, so the screen to choose one was opened. */
  | 'no lock'
  /** Another unlock is in progress. */
  | 'busy'
  /** The reasons of `loginWithDevice`. */
  | 'offline'
  | 'refused';

export interface Gate {
  /** Called once after the unlock. With `withDeviceAutoLogin`, it gets the new tokens and the user. */
  onSuccess: (tokens?: AuthenticationResult, userDetail?: SignedInUser) => unknown;
  /** Called once if `onSuccess` isn't. */
  onFailure?: (reason: LockedReason) => unknown;
  /** After the unlock, sign in with `loginWithDevice`. */
  withDeviceAutoLogin?: boolean;
  /** If the app has no lock, show the biometric prompt instead of the choice of locks. */
  skipRegistration?: boolean;
  /** The flow that needs the unlock. The PIN screen shows a text for it. */
  moduleName?: string;
}

export async function getAvailableSensor(): Promise<SensorCheck> {
  const sensor = await biometrics.check();
  const action = '(KA) Detecting BiometricSensor';
  PushEvent({ category: 'debug', action, label: action, additionalData: { ...sensor } });
  return sensor;
}

/** Opens the system's screen to add a fingerprint or face, or the main settings on phones without that screen. */
export async function goToAndroidBiometricSettings(): Promise<void> {
  const open = async (
    page: string,
    action: '(KA) Opening Biometric settings' | '(KA) Opening device settings',
  ) => {
    await links.openAndroidSettings(page);
    opened(action);
  };
  await open('android.settings.BIOMETRIC_ENROLL', '(KA) Opening Biometric settings').catch(() =>
    open('android.settings.SETTINGS', '(KA) Opening device settings'),
  );
}

export const openSensorSettings = (): Promise<void> =>
  appPlatform === 'android' ? goToAndroidBiometricSettings() : links.openAppSettings();

/** Runs the protected action, or returns why it couldn't. */
async function runAction({ withDeviceAutoLogin, onSuccess }: Gate): Promise<LockedReason | undefined> {
  const login = withDeviceAutoLogin ? await loginWithDevice() : undefined;
  if (typeof login === 'string') return login;
  await onSuccess(login?.tokens, login?.userDetail);
  return undefined;
}

/** Shows the biometric prompt. Returns a reason if it wasn't passed. */
async function promptBiometrics(): Promise<LockedReason | undefined> {
  const { settings } = stores;
  const { biometryType } = await getAvailableSensor().catch((): SensorCheck => ({ available: false }));
  if (!biometryType) {
    await openSensorSettings().catch(() => undefined);
    return 'no sensor';
  }
  const isPassed = await biometrics.prompt(`Confirm ${sensorTextMapping[biometryType]}`).catch(() => false);
  if (!settings.biometricEnabled) settings.setBiometricEnabled(true);
  return isPassed ? undefined : 'dismissed';
}

let isPrompting = false;
let pendingGate: Gate | undefined;

/**
 * Returns what the PIN screen has to run after the right PIN, and clears it. `undefined` if no gate is waiting for the
 * PIN.
 */
export function takeUnlockAction(): (() => Promise<void>) | undefined {
  const gate = pendingGate;
  pendingGate = undefined;
  if (!gate) return undefined;
  return async () => {
    const reason = await runAction(gate);
    if (reason) await gate.onFailure?.(reason);
  };
}

/**
 * Protects the app and every money movement with the app's PIN or, without one, with biometrics. Only one gate is open
 * at a time, so a double tap doesn't run an action twice.
 */
export async function setupBiometric(gate: Gate): Promise<void> {
  const { kivoPIN, kivoPINEnabled, biometricEnabled } = stores.settings;
  const { nav } = services;
  if (isPrompting || pendingGate || nav.front() === 'EnterPIN') return void gate.onFailure?.('busy');
  if (kivoPIN && kivoPINEnabled) {
    pendingGate = gate;
    const params = { moduleName: gate.moduleName, PINScreenType: 'enter', isGate: true } as const;
    nav.push('Loose', { screen: 'EnterPIN', params });
    await nav.whenClosed();
    if (pendingGate !== gate) return;
    pendingGate = undefined;
    return void gate.onFailure?.('left');
  }
  if (!kivoPINEnabled && !biometricEnabled && !gate.skipRegistration) {
    nav.push('Loose', { screen: 'BiometricRegister', params: { allowBack: true } });
    return void gate.onFailure?.('no lock');
  }
  isPrompting = true;
  const failure = await promptBiometrics().finally(() => {
    isPrompting = false;
  });
  // `isPrompting` is already false here, so that a slow action doesn't block the next unlock.
  const reason = failure ?? (await runAction(gate));
  if (reason) await gate.onFailure?.(reason);
}
