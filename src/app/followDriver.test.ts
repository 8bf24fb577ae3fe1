import { telematics } from '../platform/telematics';
import { stores } from '../stores/stores';
import { followDriver } from './followDriver';

jest.mock('../platform/connectivity', () => ({ isConnected: async () => true }));

const { session, user, secureEnv } = stores;
let hasAnswer = true;

function signIn(userId: string, isDriver: boolean) {
  session.setTokens('access', 'refresh', `${userId}-token`, 3600);
  session.setIsAuthenticated(true);
  user.setUserDetail({ userId, featuresExplored: { zendrive: isDriver } });
}
function signOut() {
  user.clear();
  session.clear();
}

test('drives count for whoever is here; the last driver’s do until somebody else signs in', async () => {
  secureEnv.set({ ZENDRIVE_SDK_KEY: 'key' });
  global.fetch = (async (_: string, { headers }: { headers: Record<string, string> }) => {
    if (!hasAnswer) throw new Error('No answer');
    const driverId = `driver of ${headers.Authorization}`;
    return new Response(JSON.stringify({ data: { getKivodriverStatus: { driverId } } }));
  }) as unknown as typeof fetch;
  const calls: string[] = [];
  jest.spyOn(telematics, 'setup').mockImplementation(async ({ driverId }) => void calls.push(driverId));
  jest.spyOn(telematics, 'teardown').mockImplementation(async () => void calls.push('nobody'));
  const taken = async () => {
    await new Promise((resolve) => setTimeout(resolve, 50));
    return calls.splice(0);
  };

  signIn('ann', false);
  const stop = followDriver();
  user.setUserDetail({ featuresExplored: { zendrive: true } });
  expect(await taken()).toEqual(['driver of ann-token']);
  signOut();
  expect(await taken()).toEqual([]);
  signIn('bob', false);
  expect(await taken()).toEqual(['nobody']);
  signOut();
  hasAnswer = false;
  signIn('cara', true);
  expect(await taken()).toEqual(['nobody']);
  stop();
});
