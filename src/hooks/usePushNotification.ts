import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { AppState } from 'react-native';
import type { ScreenOf, StackName } from '../constants/routes';
import { links } from '../platform/links';
import { openHeldLink } from '../push/heldLink';
import { checkNotificationPermissions, requestNotificationPermissions } from '../push/push';
import { services } from '../services/services';
import { stores } from '../stores/stores';
import { PushEvent } from '../telemetry/PushEvent';

export interface NextRoute {
  path: StackName;
  screen: ScreenOf<StackName>;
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

/** What a page does that asks for the permission to send messages, and how it goes on once it is given. */
export function usePushNotification(nextRoute?: NextRoute, onGranted?: () => void) {
  const [loading, setLoading] = useState(true);
  const bottomSheetModalRef = useRef<Sheet>(null);
  const [isPassed, setIsPassed] = useState(false);
  const isInFront = useIsFocused();

  // Moves on after a moment, but never a page that was opened over this one.
  useEffect(() => {
    const { nav } = services;
    if (!isPassed || !isInFront || !nextRoute || stores.global.bypassPushNotificationCheck) return;
    if (nav.front() === nextRoute.screen) return;
    const timer = setTimeout(() => {
      nav.replace(nextRoute.path, { screen: nextRoute.screen as never });
      openHeldLink();
    }, LEAVE_MS);
    return () => clearTimeout(timer);
  }, [isPassed, isInFront]);

  async function read(): Promise<boolean> {
    const { status } = await checkNotificationPermissions();
    if (status === 'granted') stores.settings.setNotificationPermissionGranted(true);
    return status === 'granted';
  }

  useEffect(() => {
    let previous = AppState.currentState;
    // A page that can't learn about the permission asks for it.
    read().then(
      (isGranted) => (isGranted ? setIsPassed(true) : setLoading(false)),
      () => setLoading(false),
    );
    const subscription = AppState.addEventListener('change', async (state) => {
      const isBack = /inactive|background/.test(previous) && state === 'active';
      previous = state;
      if (!isBack || !(await read().catch(() => false))) return;
      bottomSheetModalRef.current?.dismiss();
      setIsPassed(true);
    });
    return () => subscription.remove();
  }, []);

  async function handleAllowPushNotificationPrimary() {
    const { status } = await requestNotificationPermissions();
    if (status === 'granted') {
      reportAllowed('PN Permissions Screen');
      onGranted?.();
    } else if (status === 'blocked') await links.openAppSettings();
    else bottomSheetModalRef.current?.present();
  }

  async function handleAllowPushNotificationInBottomSheet() {
    const { status } = await requestNotificationPermissions();
    if (status !== 'granted') return links.openAppSettings();
    reportAllowed('PN Permissions Log out Bottomsheet');
    bottomSheetModalRef.current?.dismiss();
    onGranted?.();
  }

  return {
    loading,
    handleAllowPushNotificationPrimary,
    handleAllowPushNotificationInBottomSheet,
    bottomSheetModalRef,
  };
}
