import { telematics } from '../platform/telematics';
import { stores } from '../stores/stores';

/** Ends the recording of drives on this phone. Until that is done the record says so, and the next start tries again. */
export async function stopNoticingDrives(): Promise<void> {
  stores.settings.setIsDriverLeft(true);
  await telematics.teardown();
  stores.settings.setIsDriverLeft(false);
}
