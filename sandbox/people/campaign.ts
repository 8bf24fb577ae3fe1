import type { Person } from './person';

/** People who collect stickers. */
export const campaignPeople = (): Person[] => [];
