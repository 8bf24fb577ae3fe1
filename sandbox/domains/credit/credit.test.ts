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
