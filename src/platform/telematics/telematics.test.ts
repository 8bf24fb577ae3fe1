import { telematics } from '.';

test('a slow set-up brings no driver back who was let go meanwhile', async () => {
  const ann = { driverId: 'ann', sdkKey: 'key' };
  const isSetUp = telematics.setup(ann);
  await telematics.teardown();
  await isSetUp;
  expect(telematics.isNoticing()).toBe(false);
  await telematics.setup(ann);
  expect(telematics.isNoticing()).toBe(true);
});
