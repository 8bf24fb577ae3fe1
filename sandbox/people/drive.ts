import type { Person } from './person';

/** People who drive for a score, or ask for insurance quotes. */
export const drivingPeople = (): Person[] => [];
