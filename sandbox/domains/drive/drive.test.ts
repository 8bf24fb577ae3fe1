/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';
import { tripOf } from './trips';

const sandbox = testSandbox();

const status = '{ getKivodriverStatus }';
const screenQuery = '{ getKivodriveUser }';
const trips = 'query getKivodriverTrips($input: JSON) { getKivodriverTrips(input: $input) }';
const mutation = (name: string) => `mutation { ${name} }`;
const remove = 'mutation deleteKivodriverTrip($input: JSON) { deleteKivodriverTrip(input: $input) }';
const saveScreen =
  'mutation updateKivodriveUserScreen($input: JSON) { updateKivodriveUserScreen(input: $input) }';

test('a user becomes a driver once, stays one on every screen, and starts over after leaving', async () => {
  const ann = await sandbox.signIn('ann');
  expect(await ann.read(screenQuery)).toEqual({ screen: 'EXPLAINER' });
  expect((await ann.send(mutation('activateKivodriver'))).error?.message).toMatch(/no driver/);
  const { currentDriver } = await ann.read(mutation('createKivodriver'));
  expect(await ann.read(mutation('createKivodriver'))).toEqual({});
  expect(await ann.read(status)).toEqual({});
  await ann.read(mutation('activateKivodriver'));
  await ann.send(saveScreen, { screen: 'KIVODRIVE' });
  expect(await ann.read(screenQuery)).toEqual({ screen: 'HOMEPAGE', currentDriver });
  expect(await ann.read(status)).toMatchObject({ driverId: currentDriver.id, metrics: { distanceMiles: 0 } });
  expect(await ann.read('{ getUser { featuresExplored } }')).toEqual({
    featuresExplored: { zendrive: true },
  });
  await ann.read(mutation('deactivateKivodriver'));
  expect(await ann.read(screenQuery)).toEqual({ screen: 'EXPLAINER' });
  expect((await ann.send(saveScreen, { screen: 'HOMEPAGE' })).error).toBeDefined();
});

test('a deleted trip no longer counts for the score and the miles; a trip of last week can’t be deleted', async () => {
  const dario = await sandbox.signIn('dario');
  const before = await dario.read(status);
  const [latest, , oldest] = (await dario.read(trips, { limit: 50 })).trips;
  expect(await dario.read(remove, { tripId: oldest.tripId })).toEqual({ status: false });
  expect(await dario.read(remove, { tripId: latest.tripId })).toEqual({ status: true });
  const after = await dario.read(status);
  expect(after.metrics.tripsCount).toBe(2);
  expect(after.metrics.distanceMiles).toBeCloseTo(before.metrics.distanceMiles - latest.distance, 1);
  expect(after.metrics.kivodriveScore).toBeLessThan(before.metrics.kivodriveScore);
});

test('a drive after a deleted one gets a new id', async () => {
  const dario = await sandbox.signIn('dario');
  const { driverId } = await dario.read(status);
  const phone = `/outside/drives?driver=${driverId}`;
  const ids: string[] = [];
  for (let drive = 0; drive < 2; drive += 1) {
    const noticed = sandbox.get(phone);
    const played = sandbox.post('/sandbox/drive', { email: 'dario@kivo.test' });
    const { id } = await noticed;
    await sandbox.post(phone, { id });
    expect(await played).toEqual({ isCounted: true });
    await dario.read(remove, { tripId: id });
    ids.push(id);
  }
  expect(ids[1]).not.toBe(ids[0]);
});

test.each(['driver-dario-2', '0b9f6c1e-52f4-4d0a-9c3e-5f1489847409'])(
  'the trip %s has a believable address, and miles with two decimals',
  (id) => {
    const drive = { id, startedAt: 0, minutes: 34, miles: 12.3456, behaviour: 'GOOD' } as const;
    const { distance, endAddress } = tripOf(drive, '');
    expect(distance).toBe(12.35);
    expect(endAddress).toMatch(/^\d{3,4} \D/);
  },
);

test('an offer appears after 30 days and 300 miles; states without the programme have no drivers', async () => {
  const hugo = await sandbox.signIn('hugo');
  expect(await hugo.read(status)).toMatchObject({
    metrics: { progressPercentage: 100, offerAvailable: true },
    adUnit: { adUnit: { insurerName: 'Fairway Mutual' } },
  });
  expect((await hugo.read(trips, { limit: 50 })).trips).toHaveLength(50);
  const inga = await sandbox.signIn('inga');
  expect(await inga.read('{ getKivodriveSupportedStateDetails }')).toEqual({ isSupportedState: false });
  expect(await inga.read(screenQuery)).toEqual({ screen: 'NOT_AVAILABLE' });
  expect(await inga.read(mutation('createKivodriver'))).toEqual({});
});
