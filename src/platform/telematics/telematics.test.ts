import { telematics } from '.';

test('a teardown during a slow set-up ends the recording', async () => {
  const ann = { driverId: 'ann', sdkKey: 'key' };
  const isSetUp = telematics.setup(ann);
  await telematics.teardown();
  await isSetUp;
  expect(telematics.isRecording()).toBe(false);
  await telematics.setup(ann);
  expect(telematics.isRecording()).toBe(true);
});
