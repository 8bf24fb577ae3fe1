import { DAY } from '../time';
/** How somebody drove, as the app names it. */
export const behaviours = ['EXCELLENT', 'GOOD', 'AVERAGE', 'POOR'] as const;
export type Behaviour = (typeof behaviours)[number];

export interface Drive {
  id: string;
  startedAt: number;
  minutes: number;
  miles: number;
  behaviour: Behaviour;
  /** The phone lost its place on the way. */
  isUnplaced?: boolean;
}

/** Somebody in the driving programme, or on the way into it. */
export interface Driving {
  /** The page that they came to. */
  page?: string;
  /** One who was never activated doesn't drive for us yet. */
  driver?: { id: string; isActive: boolean };
  drives: Drive[];
}

/** Drives in the past, the newest first: how many days ago, miles, minutes, how. */
export function drivesOf(
  driverId: string,
  ...drives: [daysAgo: number, miles: number, minutes: number, behaviour: Behaviour][]
): Driving {
  return {
    driver: { id: driverId, isActive: true },
    drives: drives.map(([daysAgo, miles, minutes, behaviour], place) => ({
      id: `${driverId}-${drives.length - place}`,
      startedAt: Date.now() - daysAgo * DAY,
      miles,
      minutes,
      behaviour,
    })),
  };
}
