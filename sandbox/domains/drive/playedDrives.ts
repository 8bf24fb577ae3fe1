// Simulates the SDK that detects drives. A drive only counts if a phone that is set up for its driver picks it up.
import { randomUUID } from 'node:crypto';
import { setTimeout as sleep } from 'node:timers/promises';
import type { Behaviour, Drive } from '../../people/drives';
import type { Person } from '../../people/person';
import type { World } from '../../world';

/** Shorter than the time after which browsers and proxies give up a request. */
const WAIT_MS = 25_000;
/** After each response, a phone needs a moment until it sends its next request. */
const PICK_UP_MS = 1500;
/** The app has this long to report the drive as complete. */
const DRIVE_MS = 8000;

interface SimulatedDrive {
  id: string;
  drive: Omit<Drive, 'id'>;
  isTaken: (isTaken: boolean) => void;
}

/** Phones that wait for a drive, and drives that a phone hasn't confirmed yet, by driver id. */
const phones = new Map<string, (simulated?: SimulatedDrive) => void>();
const underway = new Map<string, SimulatedDrive>();

export function forgetDrives(): void {
  for (const respond of phones.values()) respond();
  phones.clear();
  underway.clear();
}

/** Waits for the driver's next drive. Returns `undefined` if none starts in time. */
export function nextDrive(driverId: string): Promise<{ id: string } | undefined> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => respond(), WAIT_MS);
    function respond(simulated?: SimulatedDrive) {
      clearTimeout(timer);
      if (phones.get(driverId) === respond) phones.delete(driverId);
      resolve(simulated && { id: simulated.id });
    }
    phones.get(driverId)?.();
    phones.set(driverId, respond);
  });
}

const driverOf = (world: World, driverId: string): Person | undefined =>
  world.people.find(({ drive }) => drive?.driver?.id === driverId);

/** The phone confirms a complete drive. Returns whether it counts. */
export function takeDrive(world: World, driverId: string, id: string): boolean {
  const simulated = underway.get(driverId);
  const driving = driverOf(world, driverId)?.drive;
  if (simulated?.id !== id || !driving?.driver?.isActive) return false;
  underway.delete(driverId);
  driving.drives = [{ id, ...simulated.drive }, ...driving.drives];
  simulated.isTaken(true);
  return true;
}

export interface DriveToPlay {
  email?: string;
  miles?: number;
  minutes?: number;
  behaviour?: Behaviour;
}

/** Simulates a drive of a user. Returns whether it was counted. */
export async function playDrive(world: World, { email, ...how }: DriveToPlay): Promise<boolean> {
  const driving = world.people.find(({ detail }) => detail.email === email)?.drive;
  const driver = driving?.driver;
  if (!driver) return false;
  const { miles = 2.4, minutes = 9, behaviour = 'GOOD' } = how;
  if (!phones.has(driver.id)) await sleep(PICK_UP_MS);
  const deliver = phones.get(driver.id);
  if (!deliver) return false;
  // The app remembers the ids of deleted trips and hides them, so a reused id would hide the new trip too.
  const id = randomUUID();
  const startedAt = world.now() - minutes * 60_000;
  return new Promise((resolve) => {
    underway.set(driver.id, { id, drive: { startedAt, minutes, miles, behaviour }, isTaken: resolve });
    deliver(underway.get(driver.id));
    setTimeout(resolve, DRIVE_MS, false);
  });
}
