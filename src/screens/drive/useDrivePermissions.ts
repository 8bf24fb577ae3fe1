import { useCallback, useEffect, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { showToast } from '../../components/toast/showToast';
import { useLater } from '../../hooks/useLater';
import { drivePermissions } from '../../platform/telematics/permissions';
import type { DrivePermission } from '../../platform/telematics/types';

const SETTINGS_MS = 3000;

/** The settings open by themselves once: whoever comes back without a change has decided. */
let hasOpenedSettings = false;

/** What the phone doesn't allow, in the order in which it is asked. */
async function findMissing(): Promise<DrivePermission | undefined> {
  if (!(await drivePermissions.check('motion'))) return 'motion';
  hasOpenedSettings = false;
  return (await drivePermissions.check('location')) ? undefined : 'location';
}

/**
 * Follows what the phone allows: at first, and each time that the app comes back to the front. `onGranted` runs as
 * often as all of it is there.
 */
export function useDrivePermissions(onGranted: () => unknown) {
  const [missing, setMissing] = useState<DrivePermission>();
  const [isAsking, setIsAsking] = useState(false);
  const { later } = useLater();
  const latest = useRef(onGranted);
  latest.current = onGranted;
  const checks = useRef(0);

  const check = useCallback(async () => {
    checks.current += 1;
    const own = checks.current;
    const lacking = await findMissing();
    if (own !== checks.current) return undefined;
    setMissing(lacking);
    if (!lacking) latest.current();
    return lacking;
  }, []);

  async function openSettings() {
    await drivePermissions.openSettings().catch(() => undefined);
    await check();
  }

  /** By a button: the system asks, and where it no longer does its settings open. */
  async function allow(kind: DrivePermission) {
    setIsAsking(true);
    const outcome = await drivePermissions.request(kind).catch(() => 'blocked' as const);
    setIsAsking(false);
    if (outcome === 'blocked') await openSettings();
    else await check();
  }

  /** At first motion is asked for without a button. */
  async function begin() {
    if ((await check()) !== 'motion') return;
    setIsAsking(true);
    const outcome = await drivePermissions.request('motion').catch(() => 'blocked' as const);
    setIsAsking(false);
    if (outcome === 'granted') return void check();
    if (hasOpenedSettings) return;
    hasOpenedSettings = true;
    showToast({ type: 'error', message: 'Motion permission is required, redirecting to settings' });
    later(openSettings, SETTINGS_MS);
  }

  useEffect(() => {
    void begin();
    const follow = AppState.addEventListener('change', (state) => state === 'active' && check());
    return () => {
      checks.current += 1;
      follow.remove();
    };
  }, [check]);

  return { missing, isAsking, allow };
}
