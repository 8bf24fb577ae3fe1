import type { Person } from './person';

/** People whose account has something to show: a photo, messages, a programme to leave. */
export const accountPeople = (): Person[] => [];
