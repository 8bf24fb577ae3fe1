/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const sandbox = testSandbox();
const call = (name: string) => `mutation ${name}($input: StripeTaxInput) { ${name}(input: $input) }`;

test('only a paid tip counts; saving one jurisdiction keeps the others; users can only file their own taxes', async () => {
  const token = await sandbox.tokenOf('ruth@kivo.test');
  const identity = { uniqueIdentifier: (await sandbox.read(token, '{ getUser { userId } }')).userId };
  const send = (name: string, input: object) => sandbox.send(call(name), input, { token });
  const filing = () => send('initializeTaxFiling', identity);

  expect((await send('updatePaymentStatus', { ...identity, tipAmount: 35 })).error).toBeTruthy();
  const { url } = await send('createTaxStripeCheckoutSession', { ...identity, tipAmount: 35 });
  expect((await send('updatePaymentStatus', { ...identity, tipAmount: 35 })).error).toBeTruthy();
  expect(await filing()).toMatchObject({ paymentStatus: null, tipAmount: 0 });
  expect(new URL(url).pathname).toBe('/tax/checkout');

  const keep = (jurisdictionOverrideData: object) => send('updateTaxUserData', { jurisdictionOverrideData });
  await keep({ federal_US: { taxStatus: 'owe', paidAmount: '3' } });
  await keep({ 'state-CA_CA': { taxStatus: 'refund' } });
  await keep({ federal_US: { taxStatus: 'refund' } });
  expect((await filing()).jurisdictionOverrideData).toEqual({
    federal_US: { taxStatus: 'refund' },
    'state-CA_CA': { taxStatus: 'refund' },
  });
  expect((await send('getColumnTaxReturn', { uniqueIdentifier: 'user-01' })).error).toBeTruthy();
});
