import { NativeModules } from 'react-native';
import { authenticate } from './prove';

const finish = (mobile: object) => ({
  status: true,
  message: JSON.stringify({ data: { proveAuthFinish: { authId: 'a1', subjects: { mobile } } } }),
});
const failed = { status: false, mobileNumber: null };

test('verifying a phone always resolves, and only an error unregisters the device', async () => {
  await expect(authenticate()).resolves.toEqual(failed);

  const unregisterDevice = jest.fn(async () => undefined);
  const getMyPromise = jest.fn();
  NativeModules.ProveManagerModule = { getMyPromise, unregisterDevice };
  const outcomes: [response: unknown, outcome: object, forgotten: number][] = [
    [{ status: false }, { ...failed, authId: '', flow: 'error' }, 0],
    [
      JSON.stringify(finish({ success: { claim: { mobileNumber: '+12025550101' } } })),
      { status: true, mobileNumber: '+12025550101', authId: 'a1', flow: 'success' },
      0,
    ],
    [finish({ error: { code: 10002 } }), { ...failed, authId: 'a1', flow: 'instantLink' }, 0],
    [finish({ error: { code: 99 } }), { ...failed, authId: 'a1', flow: 'error' }, 1],
  ];
  for (const [response, outcome, forgotten] of outcomes) {
    getMyPromise.mockResolvedValueOnce(response);
    await expect(authenticate()).resolves.toEqual(outcome);
    expect(unregisterDevice).toHaveBeenCalledTimes(forgotten);
  }
  delete NativeModules.ProveManagerModule;
});
