import { telematics } from '../../platform/telematics';
import { SecureStaticEnv } from '../../stores/secureEnv';
import { stores } from '../../stores/stores';
import { within } from '../../utils/within';

const SETUP_MS = 8000;

/** Makes this phone notice a driver's drives, and tells whether it does. */
export async function noticeDrives(driverId: string): Promise<boolean> {
  const { secureEnv } = stores;
  const isSetUp = await within(SETUP_MS, async () => {
    // A start without a connection has brought no keys.
    if (!secureEnv.envs) await SecureStaticEnv.load?.();
    await telematics.setup({ driverId, sdkKey: secureEnv.envs?.ZENDRIVE_SDK_KEY ?? '' });
    return true;
  });
  return isSetUp === true;
}
