import type { Testing } from '../src/app/testing';
import { expect, openHome, test, waitForScreen } from './app';

declare const kivo: Testing;

test('a push message shows in the open app, and pressing it opens its link once', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  const ids = { campaignId: 'spring', templateId: 't1', messageId: 'm1' };
  await sandbox.post('/sandbox/push', {
    notification: { title: 'A safer way to drive', body: 'See how you did this week.' },
    data: { itbl: { ...ids, defaultAction: { type: 'openUrl', data: 'kivo://bank-accounts-and-cards' } } },
  });
  const notice = page.getByRole('alert').filter({ hasText: 'A safer way to drive' });
  await notice.getByRole('button', { name: 'See how you did this week.' }).click();
  await waitForScreen(page, 'BankAccountsAndCards');
  await expect(notice).toHaveCount(0);

  await page.evaluate(() => kivo.getUser());
  const calls = await sandbox.get<{ operation: string; headers: Record<string, string> }[]>('/sandbox/calls');
  expect(calls.at(-1)!.headers.campaignid).toBe('spring');
  await expect
    .poll(async () => {
      const calls = await sandbox.get<{ call: string }[]>('/sandbox/outside?service=marketing');
      return calls.filter(({ call }) => call === 'trackPushOpen').length;
    })
    .toBe(1);
});

test('a push message that was pressed outside of the app opens its link', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await sandbox.post('/sandbox/push', { isPressed: true, data: { url: 'kivo://bank-accounts-and-cards' } });
  await waitForScreen(page, 'BankAccountsAndCards');
});
