/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const DAY = 24 * 3600;
const sandbox = testSandbox();

async function reportOf(name: string) {
  const { read } = await sandbox.signIn(name);
  const summary = await read('{ getCreditScoreSummary }');
  const alerts = await read('{ getCreditAlerts }');
  const { scoreHistory } = summary.creditProgress;
  return { of: summary.lastUpdatedAt, scores: scoreHistory.length, last: scoreHistory[0].createdAt, alerts };
}

test('a credit report stays the same until the next monthly one is added to the history', async () => {
  const first = await reportOf('ann');
  expect(first.last).toBe(first.of);
  await sandbox.post('/sandbox/clock', { seconds: 20 * DAY });
  expect(await reportOf('ann')).toEqual(first);
  await sandbox.post('/sandbox/clock', { seconds: 11 * DAY });
  const next = await reportOf('ann');
  expect(next).toEqual({ of: next.last, last: next.of, scores: first.scores + 1, alerts: first.alerts });
  expect(Date.parse(next.of) - Date.parse(first.of)).toBeGreaterThan(27 * DAY * 1000);
});

test('a cash advance hides the credit score only once it is overdue', async () => {
  const withdraw = 'mutation w($input: TransferInput) { kivoWithdrawal(input: $input) }';
  const vera = await sandbox.signIn('vera');
  const giftCard = { amountToTransfer: '50', availedAsGiftCard: true, productId: 'reward-1' };
  expect(await vera.send(withdraw, giftCard)).toMatchObject({ success: true });
  expect(await vera.send('{ getCreditScoreSummary }')).toHaveProperty('creditProgress');
  await sandbox.post('/sandbox/clock', { seconds: 15 * DAY });
  const { error } = await (await sandbox.signIn('vera')).send('{ getCreditScoreSummary }');
  expect(error?.message).toBe('Please clear all dues to see your credit score.');
});
