import type { Person } from './person';

/** People who have begun to file their taxes. */
export const taxPeople = (): Person[] => [];
