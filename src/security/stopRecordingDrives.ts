import { telematics } from '../platform/telematics';
import { stores } from '../stores/stores';

/**
 * Stops the recording of drives on this phone. `isDriverLeft` stays true until that has succeeded, so that the next
 * start tries again.
 */
export async function stopRecordingDrives(): Promise<void> {
  stores.settings.setIsDriverLeft(true);
  await telematics.teardown();
  stores.settings.setIsDriverLeft(false);
}
