/** @jest-environment node */
import { testSandbox } from '../test/sandbox';

const sandbox = testSandbox();

const isRefused = async (document: string, input: object) => {
  const ann = await sandbox.signIn('ann');
  return !!(await ann.send(document, input)).error;
};

async function isTipDeclined(card: string) {
  const ruth = await sandbox.signIn('ruth');
  const { userId: uniqueIdentifier } = await ruth.read('{ getUser { userId } }');
  const openCheckout = `mutation createTaxStripeCheckoutSession($input: StripeTaxInput) {
    createTaxStripeCheckoutSession(input: $input)
  }`;
  const { url } = await ruth.send(openCheckout, { uniqueIdentifier, tipAmount: 35 });
  const { pathname, search } = new URL(url);
  return (await sandbox.post(pathname + search, Buffer.from(`card=${card}`))).includes('declined');
}

const checkPayment =
  'query verifyVelocityCheck($input: velocityCheckInput) { verifyVelocityCheck(input: $input) }';
const monitor =
  'mutation updateIDPSummary($input: UpdateIDPSummaryInput) { updateIDPSummary(input: $input) }';

test.each([
  ['kind of payment', () => isRefused(checkPayment, { transactionType: 'valueOf', amount: '1' })],
  ['kind of monitored data', () => isRefused(monitor, { param: 'valueOf' })],
  ['card', () => isTipDeclined('valueOf')],
])('the name of an inherited method is not accepted as a %s', async (_, isRejected) => {
  expect(await isRejected()).toBe(true);
});
