import { NativeModules } from 'react-native';
import { authenticate } from './prove';

const finish = (mobile: object) => ({
  status: true,
  message: JSON.stringify({ data: { proveAuthFinish: { authId: 'a1', subjects: { mobile } } } }),
});
const failed = { status: false, mobileNumber: null };

test('the proof of a phone always has an outcome, and only a failed one is forgotten', async () => {
  await expect(authenticate()).resolves.toEqual(failed);

  const unregisterDevice = jest.fn(async () => undefined);
  const getMyPromise = jest.fn();
  NativeModules.ProveManagerModule = { getMyPromise, unregisterDevice };
  const outcomes: [answer: unknown, outcome: object, forgotten: number][] = [
    [{ status: false }, { ...failed, authId: '', flow: 'error' }, 0],
    [
      JSON.stringify(finish({ success: { claim: { mobileNumber: '+12025550101' } } })),
      { status: true, mobileNumber: '+12025550101', authId: 'a1', flow: 'success' },
      0,
    ],
    [finish({ error: { code: 10002 } }), { ...failed, authId: 'a1', flow: 'instantLink' }, 0],
    [finish({ error: { code: 99 } }), { ...failed, authId: 'a1', flow: 'error' }, 1],
  ];
  for (const [answer, outcome, forgotten] of outcomes) {
    getMyPromise.mockResolvedValueOnce(answer);
    await expect(authenticate()).resolves.toEqual(outcome);
    expect(unregisterDevice).toHaveBeenCalledTimes(forgotten);
  }
  delete NativeModules.ProveManagerModule;
});
