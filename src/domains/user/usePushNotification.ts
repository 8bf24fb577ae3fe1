import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { AppState } from 'react-native';
import type { NextPage } from '../../constants/routes';
import { links } from '../../platform/links';
import { openHeldLink } from '../../push/heldLink';
import { checkNotificationPermissions, requestNotificationPermissions } from '../../push/push';
import { services } from '../../services/services';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { PushEvent } from '../../telemetry/PushEvent';

/** Closes a screen that asked for the permission. Users who opened it by a link go back to where they were. */
export function leaveFor(next: NextPage | 'back'): void {
  const { nav } = services;
  if (next === 'back') nav.pop();
  else {
    const { path, ...page } = next;
    nav.replace(path, page);
  }
}

interface Sheet {
  present(): void;
  dismiss(): void;
}

const LEAVE_MS = 2000;

function reportAllowed(position: string) {
  const action = '(KA) Clicked Allow Push Notifications';
  const event = { category: 'clicked', action, label: action, additionalData: { position } } as const;
  PushEvent(event, { iterable: true });
}

/** For screens that ask for the permission to send push messages. They close by themselves when it is granted. */
export function usePushNotification(nextRoute?: NextPage | 'back', onGranted?: () => void) {
  const { nav } = useServices();
  const [loading, setLoading] = useState(true);
  const bottomSheetModalRef = useRef<Sheet>(null);
  const [isGranted, setIsGranted] = useState(false);
  const isInFront = useIsFocused();

  // Closes the screen after a moment, but not while another screen covers it.
  useEffect(() => {
    if (!isGranted || !isInFront || !nextRoute) return;
    if (nextRoute !== 'back' && nav.front() === nextRoute.screen) return;
    const timer = setTimeout(() => {
      leaveFor(nextRoute);
      openHeldLink();
    }, LEAVE_MS);
    return () => clearTimeout(timer);
  }, [isGranted, isInFront]);

  function finish() {
    stores.settings.setNotificationPermissionGranted(true);
    bottomSheetModalRef.current?.dismiss();
    setIsGranted(true);
  }

  /** If the permission can't be read, it counts as denied, so the screen asks for it. */
  async function check(): Promise<boolean> {
    const { status } = await checkNotificationPermissions().catch(() => ({ status: 'denied' }));
    if (status === 'granted') finish();
    return status === 'granted';
  }

  useEffect(() => {
    let previous = AppState.currentState;
    check().then((isGranted) => setLoading(isGranted));
    const subscription = AppState.addEventListener('change', (state) => {
      if (/inactive|background/.test(previous) && state === 'active') check();
      previous = state;
    });
    return () => subscription.remove();
  }, []);

  async function requestPermission(position: string) {
    const { status } = await requestNotificationPermissions();
    if (status === 'granted') {
      reportAllowed(position);
      // On some systems the permission dialog doesn't put the app in the background, so the listener above doesn't run.
      finish();
      onGranted?.();
    }
    return status;
  }

  async function handleAllowPushNotificationPrimary() {
    const status = await requestPermission('PN Permissions Screen');
    if (status === 'blocked') await links.openAppSettings();
    else if (status === 'denied') bottomSheetModalRef.current?.present();
  }

  async function handleAllowPushNotificationInBottomSheet() {
    const status = await requestPermission('PN Permissions Log out Bottomsheet');
    if (status !== 'granted') await links.openAppSettings();
  }

  return {
    loading,
    handleAllowPushNotificationPrimary,
    handleAllowPushNotificationInBottomSheet,
    bottomSheetModalRef,
  };
}
