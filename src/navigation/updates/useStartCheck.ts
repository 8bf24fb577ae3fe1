import { useEffect, useState } from 'react';
import { appPlatform, installedVersion } from '../../platform/device';
import { checkForUpdate } from '../../platform/updates';
import { requestMetaInfo } from '../../services/requestMetaInfo';
import { stores } from '../../stores/stores';
import { isLowerVersion } from './isLowerVersion';

/** Checks at each start whether this version is still supported, and if so, whether an update is available. */
async function check(onBelowMinimum: () => void): Promise<void> {
  const { meta, session } = stores;
  const data = (await requestMetaInfo())?.data;
  if (data?.fetchedAt) meta.set(data, false);
  const minimum = appPlatform === 'ios' ? data?.miniOSAppVersion : data?.minAndroidAppVersion;
  if (data && minimum && isLowerVersion(installedVersion, minimum)) {
    meta.set(data, true);
    onBelowMinimum();
    return;
  }
  session.setOTAUpdatePayload(await checkForUpdate());
}

export function useStartCheck(): boolean {
  const [isBelowMinimum, setIsBelowMinimum] = useState(false);
  useEffect(() => {
    // If the request fails, the app continues with this version. The next start checks again.
    check(() => setIsBelowMinimum(true)).catch(() => undefined);
  }, []);
  return isBelowMinimum;
}
