import { AppState } from 'react-native';
import { telematics } from '../platform/telematics';
import { endSession, signOut } from '../security/useSignOut';
import { stores } from '../stores/stores';
import { followDriver } from './followDriver';

let setConnected: (isConnected: boolean) => void;
jest.mock('../platform/connectivity', () => ({
  isConnected: async () => true,
  onConnectivity(listener: typeof setConnected) {
    setConnected = listener;
    return () => undefined;
  },
}));

const { session, user, secureEnv } = stores;
let isBackendUp = true;
let hasLeft = false;

function signIn(userId: string, isDriver: boolean) {
  session.setTokens('access', 'refresh', `${userId}-token`, 3600);
  session.setIsAuthenticated(true);
  user.setUserDetail({ userId, featuresExplored: { zendrive: isDriver } });
}

test('drives are recorded for the signed-in user, and after an expired session until another user signs in', async () => {
  secureEnv.set({ ZENDRIVE_SDK_KEY: 'key' });
  global.fetch = (async (_: string, { headers }: { headers: Record<string, string> }) => {
    if (!isBackendUp) throw new Error('No answer');
    const driverId = hasLeft ? undefined : `driver of ${headers.Authorization}`;
    return new Response(JSON.stringify({ data: { getKivodriverStatus: { driverId } } }));
  }) as unknown as typeof fetch;
  const calls: string[] = [];
  let recorded = 'nobody';
  const record = (who: string) => {
    recorded = who;
    calls.push(who);
  };
  jest.spyOn(telematics, 'setup').mockImplementation(async ({ driverId }) => record(driverId));
  jest.spyOn(telematics, 'teardown').mockImplementation(async () => record('nobody'));
  jest.spyOn(telematics, 'isRecording').mockImplementation(() => recorded !== 'nobody');
  let returnToApp: (state: 'active') => void = () => undefined;
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    returnToApp = listener;
    return { remove: () => undefined } as ReturnType<typeof AppState.addEventListener>;
  });
  const newCalls = async () => {
    await new Promise((resolve) => setTimeout(resolve, 50));
    return calls.splice(0);
  };

  // Builds that can't record drives never try.
  signIn('ann', false);
  const stopNothing = followDriver();
  user.setUserDetail({ featuresExplored: { zendrive: true } });
  returnToApp('active');
  expect(await newCalls()).toEqual([]);
  stopNothing();

  jest.spyOn(telematics, 'canRecord').mockReturnValue(true);
  signIn('ann', false);
  const stop = followDriver();
  user.setUserDetail({ featuresExplored: { zendrive: true } });
  expect(await newCalls()).toEqual(['driver of ann-token']);
  await signOut();
  expect(await newCalls()).toEqual(['nobody']);
  signIn('ann', true);
  expect(await newCalls()).toEqual(['driver of ann-token']);
  await endSession('ann-token');
  expect(await newCalls()).toEqual([]);
  signIn('bob', false);
  expect(await newCalls()).toEqual(['nobody']);
  await endSession('bob-token');
  isBackendUp = false;
  signIn('cara', true);
  expect(await newCalls()).toEqual(['nobody']);

  // Failed steps are repeated when the connection or the app comes back, until they succeed.
  setConnected(true);
  expect(await newCalls()).toEqual([]);
  isBackendUp = true;
  setConnected(false);
  expect(await newCalls()).toEqual([]);
  returnToApp('active');
  expect(await newCalls()).toEqual(['driver of cara-token']);
  setConnected(true);
  expect(await newCalls()).toEqual([]);

  // While this phone was in the background, the user may have left the program on another one.
  hasLeft = true;
  returnToApp('active');
  expect(await newCalls()).toEqual(['nobody']);

  // The same if their new record arrives first, and no longer says that they are a driver.
  hasLeft = false;
  signIn('dan', true);
  expect(await newCalls()).toEqual(['nobody', 'driver of dan-token']);
  hasLeft = true;
  signIn('dan', false);
  expect(await newCalls()).toEqual(['nobody']);
  stop();
});
