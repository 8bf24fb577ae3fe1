import { biometrics } from '../platform/biometrics';
import { stores } from '../stores/stores';
import { setupBiometric } from './setupBiometric';

test('the phone’s lock opens for one action at a time, and an action that never ends keeps none out', async () => {
  stores.settings.setBiometricEnabled(true);
  jest.spyOn(biometrics, 'check').mockResolvedValue({ available: true, biometryType: 'FaceID' });
  const answers: ((isPassed: boolean) => void)[] = [];
  const prompt = jest
    .spyOn(biometrics, 'prompt')
    .mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  const settled = () => new Promise(setImmediate);

  const pay = jest.fn(() => new Promise(() => undefined));
  setupBiometric({ onSuccess: pay });
  setupBiometric({ onSuccess: pay });
  await settled();
  expect(prompt).toHaveBeenCalledTimes(1);
  answers[0]!(true);
  await settled();
  expect(pay).toHaveBeenCalledTimes(1);

  const onFailure = jest.fn();
  setupBiometric({ onSuccess: pay, onFailure });
  await settled();
  answers[1]!(false);
  await settled();
  expect(onFailure.mock.calls).toEqual([['dismissed']]);
  expect(pay).toHaveBeenCalledTimes(1);
});
