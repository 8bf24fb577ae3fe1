import type { Person } from './person';

/** People with boosts and gift cards. */
export const rewardedPeople = (): Person[] => [];
