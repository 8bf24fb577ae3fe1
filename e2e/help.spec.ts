import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  button,
  enterPin,
  expect,
  openHome,
  openScreen,
  openSignedIn,
  sentRequests,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

async function openChat(page: Page): Promise<Page> {
  let window: Page | undefined;
  // The app ignores a press right after the last one, as the second half of a double tap.
  await expect(async () => {
    const opened = page.waitForEvent('popup', { timeout: 1000 });
    const press = page
      .getByRole('button', { name: /^Chat with us/ })
      .last()
      .click();
    [window] = await Promise.all([opened, press]);
  }).toPass();
  return window!;
}

test('each screen has its own questions, and a second visit shows them from the cache', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  const withdrawQuestion = button(page, 'How much can I withdraw?');
  await openScreen(page, 'WithdrawAmount');
  await button(page, 'Help').click();
  await expect(withdrawQuestion).toHaveAttribute('aria-expanded', 'true');
  await expect(button(page, 'When does a withdrawal arrive?')).toHaveAttribute('aria-expanded', 'false');
  await expect(page.getByText('No bank transfers on holidays')).toBeVisible();
  await button(page, 'Back').click();

  await openScreen(page, 'AccountReviewBlocker');
  await button(page, 'Help').click();
  await expect(button(page, 'How do I reach somebody at Kivo?')).toBeVisible();
  await button(page, 'Back').click();
  await button(page, 'Back').click();

  await sandbox.post('/sandbox/next', { operation: '/api/faqs', outcome: 'hang' });
  await button(page, 'Help').click();
  await expect(withdrawQuestion).toBeVisible();
});

for (const outcome of ['refuse', 'hang']) {
  test(`when the questions don’t load (${outcome}), the chat still works, and "Try again" loads them`, async ({
    page,
    sandbox,
  }) => {
    await page.clock.install();
    await openHome(page, sandbox);
    for (const operation of ['/api/faqs', '/api/apps']) {
      await sandbox.post('/sandbox/next', { operation, outcome });
    }
    await openScreen(page, 'WithdrawAmount');
    await button(page, 'Help').click();
    const chat = await openChat(page);
    await chat.getByLabel('Message').fill('How much can I withdraw today?');
    await chat.getByRole('button', { name: 'Send' }).click();
    await expect(chat.getByRole('list', { name: 'Conversation' })).toContainText(
      'The amount next to Available',
    );
    await chat.close();
    if (outcome === 'hang') await page.clock.runFor(31_000);
    await expect(page.getByText('We couldn’t load the questions.')).toBeVisible();
    await button(page, 'Try again').click();
    await expect(button(page, 'How much can I withdraw?')).toBeVisible();
  });
}

test('the next user on the phone doesn’t see the last one’s chat', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await openScreen(page, 'Account');
  await button(page, 'Help and support').click();
  const first = await openChat(page);
  await first.getByLabel('Message').fill('My name is Ann');
  await first.getByRole('button', { name: 'Send' }).click();
  await expect(first.getByText('My name is Ann')).toBeVisible();
  await first.close();
  const reopened = await openChat(page);
  await expect(reopened.getByText('My name is Ann')).toBeVisible();
  await reopened.close();

  await button(page, 'Back').click();
  await button(page, 'Logout').click();
  await waitForScreen(page, 'Auth');
  await openHome(page, sandbox, 'ramon');
  await openScreen(page, 'Account');
  await button(page, 'Help and support').click();
  const nextUsersChat = await openChat(page);
  await expect(nextUsersChat.getByText('Hello! What can we do for you?')).toBeVisible();
  await expect(nextUsersChat.getByText('My name is Ann')).toHaveCount(0);
});

test('after the session has expired, the chat waits for its user, who may not have read the answer yet', async ({
  page,
  sandbox,
}) => {
  async function openHelp(name: string) {
    await openHome(page, sandbox, name);
    await openScreen(page, 'Account');
    await button(page, 'Help and support').click();
    return openChat(page);
  }
  const chat = await openHelp('ann');
  await chat.getByLabel('Message').fill('My name is Ann');
  await chat.getByRole('button', { name: 'Send' }).click();
  await expect(chat.getByText('My name is Ann')).toBeVisible();
  await chat.close();
  const expire = async () => {
    await sandbox.post('/sandbox/clock', { seconds: 3601 });
    await page.reload();
    await enterPin(page);
    await waitForScreen(page, 'Auth');
  };

  await expire();
  await page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'HelpAndSupport' }));
  await button(page, /^Chat with us/).click();
  await expect(page.getByText(/^Please write to /)).toBeVisible();
  expect(page.context().pages()).toHaveLength(1);

  const sameUsersChat = await openHelp('ann');
  await expect(sameUsersChat.getByText('My name is Ann')).toBeVisible();
  await sameUsersChat.close();

  await expire();
  const nextUsersChat = await openHelp('ramon');
  await expect(nextUsersChat.getByText('Hello! What can we do for you?')).toBeVisible();
  await expect(nextUsersChat.getByText('My name is Ann')).toHaveCount(0);
});

test('before the PIN the help shows an email address instead of opening the chat', async ({
  page,
  sandbox,
}) => {
  await openSignedIn(page, sandbox, 'ann@kivo.test', { isLocked: true });
  await button(page, 'Help').click();
  await page
    .getByRole('button', { name: /^Chat with us/ })
    .last()
    .click();
  await expect(page.getByText(/^Please write to /)).toBeVisible();
  expect(page.context().pages()).toHaveLength(1);
});

test('a driver leaves the programme from its help screen, and recording ends once the backend has confirmed', async ({
  page,
  sandbox,
}) => {
  const teardowns = async () =>
    (await sandbox.get<{ call: string }[]>('/sandbox/outside?service=telematics')).filter(
      ({ call }) => call === 'teardown',
    ).length;
  const leave = async () => {
    await button(page, 'Leave program').click();
    await page.getByRole('dialog').getByRole('button', { name: 'Leave', exact: true }).click();
  };
  const link = 'kivo://help-and-support-from-zendrive/KivoDrive';
  await openHome(page, sandbox, 'ramon');
  await page.evaluate((url) => kivo.links.open(url), link);
  await expect(page.getByText('What are my driving performance indicators?')).toBeVisible();
  await expect(page.getByText('No bank transfers on holidays')).toHaveCount(0);

  const operation = 'deactivateKivodriver';
  await sandbox.post('/sandbox/next', { operation, outcome: 'refuse', error: { message: 'Not today' } });
  await leave();
  await expect(page.getByText('Not today')).toBeVisible();
  expect(await teardowns()).toBe(0);

  await sandbox.post('/sandbox/next', { operation, outcome: 'lose' });
  await leave();
  await waitForScreen(page, 'Home');
  await expect.poll(teardowns).toBe(1);
  expect(
    await page.evaluate(() => kivo.services.nav.n.getRootState()?.routes.map(({ name }) => name)),
  ).toEqual(['App']);
  expect(await sentRequests(sandbox, operation)).toHaveLength(2);
});

test('signed out, the drivers’ help has no button to leave the programme', async ({ page }) => {
  await page.goto('/');
  await waitForScreen(page, 'Auth');
  await page.evaluate(() => kivo.links.open('kivo://help-and-support-from-zendrive/fromZendrive'));
  await expect(page.getByText('What factors determine my driving score?')).toBeVisible();
  await expect(page.getByText('Leave program')).toHaveCount(0);
});
