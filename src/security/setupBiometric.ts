import type { AuthenticationResult, SignedInUser } from '../operations/answers';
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

/** Why the protected action was not carried out. */
export type LockedReason =
  /** The phone's lock was not passed. */
  | 'dismissed'
  /** The PIN page was left without the right PIN. */
  | 'left'
  /** The phone has no lock to ask for: its settings are open. */
  | 'no sensor'
  /** The app has no lock yet: the choice of locks is open. */
  | 'no lock'
  /** Another gate is open. */
  | 'busy'
  /** The phone could not sign in by itself. */
  | 'offline'
  | 'refused';

export interface Gate {
  /** Runs once, after a successful unlock; with the tokens and the person when the phone signed in by itself. */
  onSuccess: (tokens?: AuthenticationResult, userDetail?: SignedInUser) => unknown;
  /** Runs once, whenever `onSuccess` does not. */
  onFailure?: (reason: LockedReason) => unknown;
  /** Sign in by the phone alone after the unlock. */
  withDeviceAutoLogin?: boolean;
  /** Without any lock: prompt all the same, rather than offer a choice of locks. */
  skipRegistration?: boolean;
  /** The flow that asks; the PIN page words itself for it. */
  moduleName?: string;
}

export async function getAvailableSensor(): Promise<SensorCheck> {
  const sensor = await biometrics.check();
  const action = '(KA) Detecting BiometricSensor';
  PushEvent({ category: 'debug', action, label: action, additionalData: { ...sensor } });
  return sensor;
}

/** The system page on which a person enrols a finger or a face. */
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

/** Carries the protected action out; gives the reason when it couldn't. */
async function unlocked({ withDeviceAutoLogin, onSuccess }: Gate): Promise<LockedReason | undefined> {
  const login = withDeviceAutoLogin ? await loginWithDevice() : undefined;
  if (typeof login === 'string') return login;
  await onSuccess(login?.tokens, login?.userDetail);
  return undefined;
}

/** Shows the phone's own lock; gives the reason when it wasn't passed. */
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
let waiting: Gate | undefined;

/** What the right PIN leads to, handed over once; nothing when no gate asked for it. */
export function takeUnlockAction(): (() => Promise<void>) | undefined {
  const gate = waiting;
  waiting = undefined;
  if (!gate) return undefined;
  return async () => {
    const reason = await unlocked(gate);
    if (reason) await gate.onFailure?.(reason);
  };
}

/**
 * Stands before the app and before every movement of money: the app's PIN when there is one, else the phone's own
 * lock. One gate at a time: a second tap while it is open changes nothing.
 */
export async function setupBiometric(gate: Gate): Promise<void> {
  const { kivoPIN, kivoPINEnabled, biometricEnabled } = stores.settings;
  const { nav } = services;
  if (isPrompting || waiting || nav.front() === 'EnterPIN') return void gate.onFailure?.('busy');
  if (kivoPIN && kivoPINEnabled) {
    waiting = gate;
    const params = { moduleName: gate.moduleName, PINScreenType: 'enter', isGate: true } as const;
    nav.push('Loose', { screen: 'EnterPIN', params });
    await nav.whenClosed();
    if (waiting !== gate) return;
    waiting = undefined;
    return void gate.onFailure?.('left');
  }
  if (!kivoPINEnabled && !biometricEnabled && !gate.skipRegistration) {
    nav.push('Loose', { screen: 'BiometricRegister', params: { allowBack: true } });
    return void gate.onFailure?.('no lock');
  }
  isPrompting = true;
  const locked = await promptBiometrics().finally(() => {
    isPrompting = false;
  });
  // The gate is free again: for another try, and however long the action takes.
  const reason = locked ?? (await unlocked(gate));
  if (reason) await gate.onFailure?.(reason);
}
