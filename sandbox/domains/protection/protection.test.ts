/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const summary = '{ getIDPSummary }';
const alerts = '{ getIDPAlerts }';
const add = 'mutation updateIDPSummary($input: UpdateIDPSummaryInput) { updateIDPSummary(input: $input) }';
const remove = `mutation removeIDPMonitoring($input: RemoveIDPMonitoringInput) {
  removeIDPMonitoring(input: $input) { success }
}`;
const seen =
  'mutation markAlertSeen($input: MarkAlertSeenInput) { markAlertSeen(input: $input) { success } }';

const sandbox = testSandbox();
let token: string;
beforeEach(async () => {
  token = await sandbox.tokenOf('ann@kivo.test');
});

const send = (document: string, input: unknown) => sandbox.send(document, input, { token });
const monitored = async () => (await sandbox.read(token, summary)).infoMonitored;

test('a new member’s profile is monitored, and adding the same data again changes nothing', async () => {
  const before = await monitored();
  const address = { address1: '1 Main St', city: 'Austin', state: 'TX', zip: '78701' };
  expect(before).toMatchObject({
    address: [{ id: expect.any(String), ...address }],
    emailAddress: [{ emailAddress: 'ann@kivo.test', content: [{ isNew: true }] }],
    phoneNumber: [{ phoneNumber: '+12025550101' }],
    bankAccount: null,
    creditCard: null,
    ssn: null,
    driverLicense: null,
    passport: null,
    medicalId: null,
  });
  const again = { param: 'address', ...address, address2: null, firstName: 'Ann', lastName: 'Lee' };
  expect((await send(add, again)).infoMonitored).toEqual(before);
});

test.each([
  ['ssn', { ssn: '512-34-6789' }, 'ssn', { ssn: '•••••6789', firstName: 'Ann' }],
  ['driverlicense', { licenseNumber: 'D1234567' }, 'driverLicense', { licenseNumber: '••••4567' }],
  ['passport', { passportNumber: 'X12345678' }, 'passport', { passportNumber: '•••••5678' }],
  ['medicalid', { medicalId: '1EG4TE5MK73' }, 'medicalId', { medicalID: '•••••••MK73' }],
  [
    'creditcard',
    { cardNumber: '4242 4242 4242 4242', cardExpiry: '12 / 30', cardCvv: '123' },
    'creditCard',
    { accountNumber: '••••••••••••4242', isCreditCard: true },
  ],
  [
    'bankaccount',
    { accountNumber: '000123456789', routingNumber: '111000025' },
    'bankAccount',
    { accountNumber: '••••••••6789', routingNumber: '•••••0025' },
  ],
] as const)(
  'a %s is added by alias, shown by its end only, and can be removed',
  async (param, typed, group, shown) => {
    const aliases = await sandbox.post('/vault/collect', typed);
    for (const _ of ['first', 'again']) {
      expect(await send(add, { param, ...aliases })).toMatchObject({ success: true });
      expect((await monitored())[group]).toMatchObject([shown]);
    }
    const vault = await sandbox.post(
      '/vault/graphql',
      { query: `{ getIDPSummary getIDPAlerts }` },
      { Authorization: token },
    );
    for (const value of Object.values<string>(typed))
      expect(JSON.stringify(vault)).not.toContain(value.replace(/[ -]/g, ''));

    const [{ id: monitorId }] = (await monitored())[group];
    expect(await send(remove, { monitorId })).toMatchObject({ success: true });
    expect((await monitored())[group]).toBeNull();
    expect((await send(remove, { monitorId })).error).toBeTruthy();
  },
);

test('invalid data is refused, also in a list with valid data', async () => {
  const before = await monitored();
  const bad = [
    {},
    { param: 'pet' },
    { param: 'ssn' },
    { param: 'ssn', ssn: '12' },
    { param: 'email', emailAddress: 'ann' },
  ];
  for (const input of bad) expect((await send(add, input)).error?.extensions?.code).toBe('INVALID_DATA');
  const several = 'mutation ($input: ArrayIDPparams) { modifyIDPparameters(input: $input) }';
  const good = { param: 'passport', passportNumber: 'X12345678' };
  expect((await send(several, { parameters: [good, { param: 'ssn' }] })).error).toBeTruthy();
  expect(await monitored()).toEqual(before);
  expect((await send(several, { parameters: [good] })).infoMonitored.passport).toHaveLength(1);
});

test('an opened alert stays read, and a new one sends a notification', async () => {
  await send(add, { param: 'ssn', ssn: '512346789' });
  const [first, ...others] = await sandbox.read(token, alerts);
  expect(first).toMatchObject({
    seen: false,
    alertSubType: 'SSN',
    alertDetails: { class: 'SSN', createdAt: expect.any(String), properties: { ssn: '•••••6789' } },
  });
  expect(others.map((alert: { alertSubType: string }) => alert.alertSubType)).toEqual([
    'PIM',
    'Darkweb',
    'COA',
  ]);
  const [news] = await sandbox.read(token, '{ userNotifications }');
  expect(news).toMatchObject({ title: 'New identity alert', status: 'unread' });

  expect(await send(seen, { id: first._id })).toMatchObject({ success: true });
  expect(await sandbox.read(token, alerts)).toEqual([{ ...first, seen: true }, ...others]);
  expect((await monitored()).ssn[0].content).toMatchObject([{ id: first._id, isNew: false }]);
  expect((await send(seen, { id: 'alert-99' })).error).toBeTruthy();
});

test('identity protection requires a paid plan', async () => {
  const change = 'mutation changeSubscription($input: UserInput) { changeSubscription(input: $input) }';
  await send(change, { subscriptionPlan: 'basic' });
  for (const query of [summary, alerts])
    expect((await send(query, undefined)).error?.message).toMatch('You need a Pro');
  await send(change, { subscriptionPlan: 'pro' });
  expect(await monitored()).toBeTruthy();
});
