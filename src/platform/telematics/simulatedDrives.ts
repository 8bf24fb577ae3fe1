import { config } from '../../config/config';
import { sleep } from '../../utils/records';
import type { DriveEvent } from '.';
import { drivePermissions } from './permissions';

const RETRY_MS = 3000;
/** The time between the start and the end of a drive, long enough for the app to show both. */
const DRIVE_MS = 2500;

async function isRecordingAllowed(): Promise<boolean> {
  const granted = await Promise.all([drivePermissions.check('location'), drivePermissions.check('motion')]);
  return granted.every(Boolean);
}

const addressOf = (driverId: string, what = 'drives') =>
  `${config.outsideUrl}/${what}?driver=${encodeURIComponent(driverId)}`;

/** The service only accepts drives of registered drivers. */
export async function register(driverId: string): Promise<void> {
  const response = await fetch(addressOf(driverId, 'driver'), { method: 'POST' });
  if (!response.ok) throw new Error('The telematics service refused the driver');
}

/**
 * The SDK that records drives isn't included, so the sandbox simulates them. A drive only counts if this phone is set
 * up for its driver, has the permissions, and reports the drive to the service.
 */
export async function followDrives(
  driverId: string,
  isSetUp: () => boolean,
  emit: (event: DriveEvent) => void,
): Promise<void> {
  const address = addressOf(driverId);
  while (isSetUp()) {
    try {
      const response = await fetch(address);
      if (!response.ok) throw new Error('No service');
      if (response.status !== 200 || !isSetUp() || !(await isRecordingAllowed())) continue;
      const { id } = (await response.json()) as { id: string };
      emit({ kind: 'on-drive-start', driveId: id });
      await sleep(DRIVE_MS);
      if (!isSetUp()) return;
      await fetch(address, { method: 'POST', body: JSON.stringify({ id }) });
      emit({ kind: 'on-drive-end', driveId: id });
      emit({ kind: 'on-drive-analyzed', driveId: id });
    } catch {
      await sleep(RETRY_MS);
    }
  }
}
