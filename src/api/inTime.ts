import { within } from '../utils/within';

const ANSWER_MS = 30_000;

/**
 * The answer of a call that has to end: one that stays out counts as a lost connection. Only for calls that may be
 * sent again, so never around a payment.
 */
export const inTime = <T>(call: Promise<T>): Promise<T | undefined> => within(ANSWER_MS, () => call);
