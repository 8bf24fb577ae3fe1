/** @jest-environment node */
import { testSandbox } from '../test/sandbox';

const timeZone = 'America/Los_Angeles';
const sandbox = testSandbox({ TZ: timeZone });
const dayThere = (date: string) => new Date(date).toLocaleDateString('en-CA', { timeZone });

test('in the evening in Los Angeles, when it is already tomorrow in London, fees have the right local dates', async () => {
  const hours = (29 - new Date().getUTCHours()) % 24;
  const { now } = await sandbox.post('/sandbox/clock', { seconds: hours * 3600 });
  const today = dayThere(now);
  expect(now.slice(0, 10) > today).toBe(true);

  const { send, read } = await sandbox.signIn('orla');
  const subscribe = 'mutation ($input: StripeInput) { createStripeSubscription(input: $input) }';
  await send(subscribe, { subscriptionPlan: 'plus', paymentMethodId: 'card-1' });
  const [fee] = await read(
    'query ($input: GetTransactionsInput) { getTransactions(input: $input) { date } }',
    {
      search: 'Kivo plus plan',
    },
  );
  expect(fee.date.slice(0, 10)).toBe(today);
  expect(dayThere(fee.date)).toBe(today);

  const { subscription } = await send('mutation { manageSubscription }');
  const home = await read('query ($input: GetPfmHomeInput) { getPfmHome(input: $input) }', {
    refDate: today,
  });
  const next = home.upcomingSpends.spends.find(({ name }: { name: string }) => name === 'Kivo plus plan');
  expect(next.date).toBe(dayThere(subscription.nextPaymentDate));
});
