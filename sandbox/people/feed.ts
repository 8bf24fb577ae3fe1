import type { Person } from './person';

/** People whose feed has more to tell than most. */
export const feedPeople = (): Person[] => [];
