/**
 * Why the backend refuses a feature: the user has no plan, a plan that is too low or has no identity protection, or has
 * to pay dues first.
 */
export type RefusalKind = 'noPlan' | 'planTooLow' | 'noProtection' | 'unpaidDues';

// The backend sends the reason only as text.
const messages: readonly [RegExp, RefusalKind][] = [
  [/Please subscribe/, 'noPlan'],
  [/take a higher subscription plan/, 'planTooLow'],
  [/You need a Pro/, 'noProtection'],
  [/clear all dues/, 'unpaidDues'],
];

export const refusalKind = (message?: string | null): RefusalKind | undefined =>
  messages.find(([pattern]) => pattern.test(message ?? ''))?.[1];
