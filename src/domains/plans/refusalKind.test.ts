import { refusalKind } from './refusalKind';

test.each([
  ['No active subscription found.Please subscribe.', 'noPlan'],
  ['Please subscribe to see your credit score.', 'noPlan'],
  ['Please take a higher subscription plan to avail this feature.', 'planTooLow'],
  ['You need a Pro or Plus plan to protect your identity.', 'noProtection'],
  ['Please clear all dues to see your credit score.', 'unpaidDues'],
  ['Something went wrong', undefined],
  [undefined, undefined],
])('%s: %s', (message, kind) => {
  expect(refusalKind(message)).toBe(kind);
});
