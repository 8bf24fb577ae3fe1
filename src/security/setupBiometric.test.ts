import { biometrics } from '../platform/biometrics';
import { stores } from '../stores/stores';
import { setupBiometric } from './setupBiometric';

test('only one unlock runs at a time, and an action that never ends doesn’t block the next one', async () => {
  stores.settings.setBiometricEnabled(true);
  jest.spyOn(biometrics, 'check').mockResolvedValue({ available: true, biometryType: 'FaceID' });
  const promptResults: ((isPassed: boolean) => void)[] = [];
  const prompt = jest
    .spyOn(biometrics, 'prompt')
    .mockImplementation(() => new Promise((resolve) => promptResults.push(resolve)));
  const settled = () => new Promise(setImmediate);

  const pay = jest.fn(() => new Promise(() => undefined));
  setupBiometric({ onSuccess: pay });
  setupBiometric({ onSuccess: pay });
  await settled();
  expect(prompt).toHaveBeenCalledTimes(1);
  promptResults[0]!(true);
  await settled();
  expect(pay).toHaveBeenCalledTimes(1);

  const onFailure = jest.fn();
  setupBiometric({ onSuccess: pay, onFailure });
  await settled();
  promptResults[1]!(false);
  await settled();
  expect(onFailure.mock.calls).toEqual([['dismissed']]);
  expect(pay).toHaveBeenCalledTimes(1);
});
