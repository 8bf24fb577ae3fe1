import { config } from '../../config/config';
import { sleep } from '../../utils/records';
import type { DriveEvent } from '.';
import { drivePermissions } from './permissions';

const AGAIN_MS = 3000;
/** Between the start and the end of a drive: each is seen by itself. */
const DRIVE_MS = 2500;

async function mayNotice(): Promise<boolean> {
  const granted = await Promise.all([drivePermissions.check('location'), drivePermissions.check('motion')]);
  return granted.every(Boolean);
}

const addressOf = (driverId: string, what = 'drives') =>
  `${config.outsideUrl}/${what}?driver=${encodeURIComponent(driverId)}`;

/** The service has to know a driver before it notices their drives. */
export async function register(driverId: string): Promise<void> {
  const answer = await fetch(addressOf(driverId, 'driver'), { method: 'POST' });
  if (!answer.ok) throw new Error('The telematics service refused the driver');
}

/**
 * The kit that notices drives isn't part of this project: the sandbox plays them. One counts when this phone notices
 * the drives of its driver, may do so, and tells the service about it.
 */
export async function followDrives(
  driverId: string,
  isSetUp: () => boolean,
  emit: (event: DriveEvent) => void,
): Promise<void> {
  const address = addressOf(driverId);
  while (isSetUp()) {
    try {
      const answer = await fetch(address);
      if (!answer.ok) throw new Error('No service');
      if (answer.status !== 200 || !isSetUp() || !(await mayNotice())) continue;
      const { id } = (await answer.json()) as { id: string };
      emit({ kind: 'on-drive-start', driveId: id });
      await sleep(DRIVE_MS);
      if (!isSetUp()) return;
      await fetch(address, { method: 'POST', body: JSON.stringify({ id }) });
      emit({ kind: 'on-drive-end', driveId: id });
      emit({ kind: 'on-drive-analyzed', driveId: id });
    } catch {
      await sleep(AGAIN_MS);
    }
  }
}
