import { telematics } from '../../platform/telematics';
import { SecureStaticEnv } from '../../stores/secureEnv';
import { stores } from '../../stores/stores';
import { within } from '../../utils/within';

const SETUP_MS = 8000;

/** Starts recording this driver's trips on the phone. Returns whether that succeeded. */
export async function recordDrives(driverId: string): Promise<boolean> {
  const { secureEnv } = stores;
  const isSetUp = await within(SETUP_MS, async () => {
    // The keys are missing if the app was started without a connection.
    if (!secureEnv.envs) await SecureStaticEnv.load?.();
    await telematics.setup({ driverId, sdkKey: secureEnv.envs?.ZENDRIVE_SDK_KEY ?? '' });
    return true;
  });
  return isSetUp === true;
}
