import type { Person } from './person';

/** People whose credit has a story. */
export const creditPeople = (): Person[] => [];
