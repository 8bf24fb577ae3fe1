// Plays the service that notices drives. A drive counts only when a phone that is set up for its driver takes it.
import { randomUUID } from 'node:crypto';
import { setTimeout as sleep } from 'node:timers/promises';
import type { Behaviour, Drive } from '../../people/drives';
import type { Person } from '../../people/person';
import type { World } from '../../world';

/** Shorter than browsers and proxies wait for an answer. */
const WAIT_MS = 25_000;
/** A phone is gone for a moment between two questions. */
const PICK_UP_MS = 1500;
/** The app plays the drive in its own time. */
const DRIVE_MS = 8000;

interface Played {
  id: string;
  drive: Omit<Drive, 'id'>;
  isTaken: (isTaken: boolean) => void;
}

/** Phones that wait for drives, and drives that are on their way, by the driver's id. */
const phones = new Map<string, (played?: Played) => void>();
const underway = new Map<string, Played>();

export function forgetDrives(): void {
  for (const answer of phones.values()) answer();
  phones.clear();
  underway.clear();
}

/** The next drive of a driver; nothing when none comes for a while. */
export function nextDrive(driverId: string): Promise<{ id: string } | undefined> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => answer(), WAIT_MS);
    function answer(played?: Played) {
      clearTimeout(timer);
      if (phones.get(driverId) === answer) phones.delete(driverId);
      resolve(played && { id: played.id });
    }
    phones.get(driverId)?.();
    phones.set(driverId, answer);
  });
}

const driverOf = (world: World, driverId: string): Person | undefined =>
  world.people.find(({ drive }) => drive?.driver?.id === driverId);

/** The phone has noticed the whole drive. */
export function takeDrive(world: World, driverId: string, id: string): boolean {
  const played = underway.get(driverId);
  const driving = driverOf(world, driverId)?.drive;
  if (played?.id !== id || !driving?.driver?.isActive) return false;
  underway.delete(driverId);
  driving.drives = [{ id, ...played.drive }, ...driving.drives];
  played.isTaken(true);
  return true;
}

export interface DriveToPlay {
  email?: string;
  miles?: number;
  minutes?: number;
  behaviour?: Behaviour;
}

/** Drives as somebody, and tells whether it counted. */
export async function playDrive(world: World, { email, ...how }: DriveToPlay): Promise<boolean> {
  const driving = world.people.find(({ detail }) => detail.email === email)?.drive;
  const driver = driving?.driver;
  if (!driver) return false;
  const { miles = 2.4, minutes = 9, behaviour = 'GOOD' } = how;
  if (!phones.has(driver.id)) await sleep(PICK_UP_MS);
  const deliver = phones.get(driver.id);
  if (!deliver) return false;
  // The app hides a deleted trip by its id: the next one would stay hidden with the same.
  const id = randomUUID();
  const startedAt = world.now() - minutes * 60_000;
  return new Promise((resolve) => {
    underway.set(driver.id, { id, drive: { startedAt, minutes, miles, behaviour }, isTaken: resolve });
    deliver(underway.get(driver.id));
    setTimeout(resolve, DRIVE_MS, false);
  });
}
