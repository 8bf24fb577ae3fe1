export const HOUR = 3600 * 1000;
export const DAY = 24 * HOUR;

/** The day, as all who read a date see it: "2026-03-05". */
export const dayOf = (at: number): string => new Date(at).toISOString().slice(0, 10);
