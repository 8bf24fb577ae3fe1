import { telematics } from '../../platform/telematics';
import { SecureStaticEnv } from '../../stores/secureEnv';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { within } from '../../utils/within';

const SETUP_MS = 8000;

/** Starts recording this driver's trips on the phone. Returns whether that succeeded. */
export async function recordDrives(driverId: string): Promise<boolean> {
  const { secureEnv } = stores;
  const isSameUser = watchUser();
  const isSetUp = await within(SETUP_MS, async () => {
    // The keys are missing if the app was started without a connection.
    if (!secureEnv.envs) await SecureStaticEnv.load?.();
    // The user may have signed out while the keys were loading. Their drives must no longer be recorded.
    if (!isSameUser()) return false;
    await telematics.setup({ driverId, sdkKey: secureEnv.envs?.ZENDRIVE_SDK_KEY ?? '' });
    return true;
  });
  return isSetUp === true;
}
