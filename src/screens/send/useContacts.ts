import { useCallback, useEffect, useRef, useState } from 'react';
import { AppState } from 'react-native';
import type { Receiver } from '../../domains/payments/receiver';
import { contacts } from '../../platform/contacts';
import type { ContactsPermission } from '../../platform/contacts/types';
import { appPlatform } from '../../platform/device';
import { links } from '../../platform/links';
import { captureException } from '../../telemetry/crashReporting';
import { clicked } from '../../telemetry/events';
import { payableContacts } from './contacts';

type Reading = 'loading' | 'refused' | 'failed' | 'ready';

/** The people in the phone's address book, as soon as they may be read. */
export function useContacts() {
  const [state, setState] = useState<Reading>('loading');
  const [all, setAll] = useState<readonly Receiver[]>([]);
  const hasRead = useRef(false);

  const read = useCallback(async () => {
    // What is shown stays while it is read anew.
    if (!hasRead.current) setState('loading');
    try {
      setAll(payableContacts(await contacts.getAll()));
      hasRead.current = true;
      setState('ready');
    } catch (error) {
      captureException(error);
      if (!hasRead.current) setState('failed');
    }
  }, []);

  const follow = useCallback(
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
      const isAsked = permission === 'undetermined' && appPlatform === 'ios';
      await follow(isAsked ? await contacts.requestPermission() : permission);
    }
    begin().catch(() => setState('refused'));
    let before = AppState.currentState;
    const returns = AppState.addEventListener('change', (now) => {
      const isBack = now === 'active' && before !== 'active';
      before = now;
      if (isBack) contacts.checkPermission().then(follow, () => undefined);
    });
    return () => returns.remove();
  }, [follow]);

  /** Whoever refused for good can only change it in the phone's settings. */
  async function enable() {
    if ((await contacts.checkPermission()) === 'denied')
      return links.openAppSettings().catch(() => undefined);
    if (appPlatform === 'ios') clicked('(KA) Send & Receive Opened Enable Contacts screen');
    await follow(await contacts.requestPermission());
  }

  return { state, all, read, enable };
}
