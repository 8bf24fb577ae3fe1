import { DAY } from '../time';
/** Ratings of a drive, with the names that the app expects. */
export const behaviours = ['EXCELLENT', 'GOOD', 'AVERAGE', 'POOR'] as const;
export type Behaviour = (typeof behaviours)[number];

export interface Drive {
  id: string;
  startedAt: number;
  minutes: number;
  miles: number;
  behaviour: Behaviour;
  /** The phone lost its location during the drive. */
  isUnplaced?: boolean;
}

/** A user's state in the driving programme, or in its sign-up. */
export interface Driving {
  /** The sign-up page that the user reached last. */
  page?: string;
  /** Drives count only for an active driver. */
  driver?: { id: string; isActive: boolean };
  drives: Drive[];
}

/** Latest first. */
export function drivesOf(
  driverId: string,
  ...drives: [daysAgo: number, miles: number, minutes: number, behaviour: Behaviour][]
): Driving {
  return {
    driver: { id: driverId, isActive: true },
    drives: drives.map(([daysAgo, miles, minutes, behaviour], index) => ({
      id: `${driverId}-${drives.length - index}`,
      startedAt: Date.now() - daysAgo * DAY,
      miles,
      minutes,
      behaviour,
    })),
  };
}
