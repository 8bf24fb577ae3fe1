import { useCallback, useEffect, useRef, useState } from 'react';
import { AppState } from 'react-native';
import type { Receiver } from '../../domains/payments/receiver';
import { contacts } from '../../platform/contacts';
import type { ContactsPermission } from '../../platform/contacts/types';
import { appPlatform } from '../../platform/device';
import { links } from '../../platform/links';
import { stores } from '../../stores/stores';
import { captureException } from '../../telemetry/crashReporting';
import { clicked } from '../../telemetry/events';
import { payableContacts } from './contacts';

type Reading = 'loading' | 'refused' | 'failed' | 'ready';

/** The phone's contacts, once the user has allowed access to them. */
export function useContacts() {
  const [state, setState] = useState<Reading>('loading');
  const [all, setAll] = useState<readonly Receiver[]>([]);
  const hasRead = useRef(false);

  const read = useCallback(async () => {
    // While contacts are loaded again, the list stays on the screen.
    if (!hasRead.current) setState('loading');
    try {
      setAll(payableContacts(await contacts.getAll(), stores.user.detail?.phoneNumber));
      hasRead.current = true;
      setState('ready');
    } catch (error) {
      captureException(error);
      if (!hasRead.current) setState('failed');
    }
  }, []);

  const applyPermission = useCallback(
    (permission: ContactsPermission) => {
      if (permission === 'granted') return read();
      hasRead.current = false;
      setState('refused');
    },
    [read],
  );

  useEffect(() => {
    async function begin() {
      const permission = await contacts.checkPermission();
      const needsPrompt = permission === 'undetermined' && appPlatform === 'ios';
      await applyPermission(needsPrompt ? await contacts.requestPermission() : permission);
    }
    begin().catch(() => setState('refused'));
    let before = AppState.currentState;
    const returns = AppState.addEventListener('change', (now) => {
      const isBack = now === 'active' && before !== 'active';
      before = now;
      if (isBack) contacts.checkPermission().then(applyPermission, () => undefined);
    });
    return () => returns.remove();
  }, [applyPermission]);

  /** A user who has refused permanently can only allow access in the phone's settings. */
  async function enable() {
    if ((await contacts.checkPermission()) === 'denied')
      return links.openAppSettings().catch(() => undefined);
    if (appPlatform === 'ios') clicked('(KA) Send & Receive Opened Enable Contacts screen');
    await applyPermission(await contacts.requestPermission());
  }

  return { state, all, read, enable };
}
