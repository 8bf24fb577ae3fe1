import { useEffect, useState } from 'react';
import { appPlatform, installedVersion } from '../../platform/device';
import { checkForUpdate } from '../../platform/updates';
import { requestMetaInfo } from '../../services/requestMetaInfo';
import { stores } from '../../stores/stores';
import { isLowerVersion } from './isLowerVersion';

/** Asks once a launch whether this version may still be used, then whether a newer package waits. */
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
    // Without an answer the app goes on as it is; the next launch asks again.
    check(() => setIsBelowMinimum(true)).catch(() => undefined);
  }, []);
  return isBelowMinimum;
}
