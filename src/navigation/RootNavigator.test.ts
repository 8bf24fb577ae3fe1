import { stores } from '../stores/stores';
import { chooseRoot } from './RootNavigator';

const { session } = stores;
const update = (isMandatory: boolean) => ({
  OTAUpdatePayload: { id: 'p2', isMandatory, url: '', signature: '' },
});
const signedIn = { isAuthenticated: true };
const withoutLock = { isBlockedForBiometricRegistration: true };

test.each([
  ['splash', 'a mandatory update waits for the splash', update(true), false],
  ['update', 'and follows it', update(true), true],
  ['update', 'it comes before the lock', { ...signedIn, ...withoutLock, ...update(true) }, true],
  ['lock', 'an optional one does not', { ...signedIn, ...withoutLock, ...update(false) }, true],
  ['signedIn', 'nobody signed in sees the splash', signedIn, false],
  [
    'signedIn',
    'an update once closed stays closed',
    { ...signedIn, ...update(true), didUserIgnoreOtaUpdate: true },
    true,
  ],
  ['signedOut', 'otherwise the landing', {}, true],
])('%s: %s', (root, _, state, isSplashOver) => {
  expect(chooseRoot({ ...session, ...state }, isSplashOver, false)).toBe(root);
});
