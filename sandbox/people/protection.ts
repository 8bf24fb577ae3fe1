import type { Person } from './person';

/** People whose data is watched. */
export const protectedPeople = (): Person[] => [];
