import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { consoleErrors, enterPin, expect, openHome, type Sandbox, test, waitForScreen } from './app';

declare const kivo: Testing;

const UNKNOWN = /^We don’t know yet if your money was moved/;

async function open(page: Page, sandbox: Sandbox) {
  await openHome(page, sandbox);
  await page.evaluate(() => kivo.services.nav.push('PostAuth', { screen: 'MovingMoney' as 'Home' }));
  await expect(page.getByText('Balance $48.20')).toBeVisible();
}
const choose = (page: Page, choice: string) =>
  page.getByRole('button', { name: choice, exact: true }).click();
const outcome = (page: Page) => page.getByTestId('outcome');
const balance = (page: Page, amount: string) => expect(page.getByText(`Balance ${amount}`)).toBeVisible();

/** As fast as a browser can: no pause in which a button could be drawn anew. */
const pressTenTimes = (page: Page, ...labels: string[]) =>
  page.evaluate((names) => {
    const buttons = names.map(
      (name) =>
        [...document.querySelectorAll<HTMLElement>(`[aria-label="${name}"], button[value="${name}"]`)].at(
          -1,
        )!,
    );
    for (let press = 0; press < 10; press++) buttons[press % buttons.length]!.click();
  }, labels);

async function movements(sandbox: Sandbox) {
  const calls = await sandbox.get<{ operation: string }[]>('/sandbox/calls');
  return calls.map(({ operation }) => operation).filter((name) => /kivo(Withdrawal|Deposit)/.test(name));
}

const locks = {
  PIN: { asks: 'Enter your PIN to withdraw funds', passes: 'Continue' },
  Phone: { asks: 'Is it you?', passes: 'It is me' },
};
for (const [lock, { asks, passes }] of Object.entries(locks)) {
  test(`${lock}: ten quick presses on two buttons, and on the lock’s, move money once`, async ({
    page,
    sandbox,
  }) => {
    const errors = consoleErrors(page);
    await open(page, sandbox);
    await choose(page, lock);
    await pressTenTimes(page, 'Withdraw $20', 'Add $1');
    await expect(page.getByText(asks)).toBeVisible();
    expect(await movements(sandbox)).toEqual([]);
    if (lock === 'PIN') await page.getByRole('textbox', { name: 'PIN' }).last().fill('8317');
    await pressTenTimes(page, passes);
    await expect(outcome(page)).toHaveText('done');
    await balance(page, '$28.20');
    await waitForScreen(page, 'MovingMoney');
    expect(await movements(sandbox)).toEqual(['kivoWithdrawal']);
    expect(errors).toEqual([]);
  });
}

test('a lock that is left or dismissed moves nothing and frees both buttons', async ({ page, sandbox }) => {
  await open(page, sandbox);
  await choose(page, 'Withdraw $20');
  await enterPin(page, '1111');
  await page.goBack();
  await expect(outcome(page)).toHaveText('notSent');

  await choose(page, 'Phone');
  await choose(page, 'Withdraw $20');
  await choose(page, 'Cancel');
  const alert = page.getByRole('dialog', { name: 'Authenticate' });
  await alert.getByRole('button', { name: 'Unlock' }).click();
  await choose(page, 'Cancel');
  await alert.getByRole('button', { name: 'Cancel' }).click();
  await expect(alert).toBeHidden();
  expect(await movements(sandbox)).toEqual([]);

  await choose(page, 'Add $1');
  await balance(page, '$49.20');
  await choose(page, 'Withdraw $20');
  await choose(page, 'It is me');
  await balance(page, '$29.20');
});

test('whoever closes the app while money moves is told before the next movement', async ({
  page,
  sandbox,
}) => {
  await open(page, sandbox);
  await sandbox.post('/sandbox/next', { operation: 'kivoDeposit', outcome: 'hang', ms: 3000 });
  await choose(page, 'Add $1');
  await expect.poll(() => movements(sandbox)).toEqual(['kivoDeposit']);
  for (const isTold of [true, false]) {
    await page.reload();
    await enterPin(page);
    await waitForScreen(page, 'Home');
    await page.evaluate(() => kivo.services.nav.push('PostAuth', { screen: 'MovingMoney' as 'Home' }));
    await expect(page.getByText(/^Balance/)).toBeVisible();
    await expect(page.getByText(UNKNOWN)).toHaveCount(Number(isTold));
    // Until the fresh balance stands, it would be told once more.
    await expect.poll(() => page.evaluate(() => kivo.stores.session.isMoneySent)).toBe(false);
    await page.evaluate(() => kivo.storage.flush());
  }
});

for (const ending of ['Loses its answer', 'Gateway gives up']) {
  test(`${ending}: the next press works only once the fresh balance stands`, async ({ page, sandbox }) => {
    await open(page, sandbox);
    await sandbox.post('/sandbox/next', { operation: 'fundsSummary', outcome: 'refuse', times: 2 });
    await choose(page, ending);
    await choose(page, 'Add $1');
    await expect(page.getByText(UNKNOWN)).toBeVisible();
    await expect(outcome(page)).toHaveText('unknown');

    // Another page, another button: still held back.
    await choose(page, 'Answers');
    await choose(page, 'Withdraw $20');
    await expect(outcome(page)).toHaveText('notSent');
    await page.goBack();
    await waitForScreen(page, 'Home');
    expect(await movements(sandbox)).toEqual(['kivoDeposit']);

    await page.evaluate(() => kivo.services.nav.push('PostAuth', { screen: 'MovingMoney' as 'Home' }));
    await balance(page, '$49.20');
    await expect(page.getByText(UNKNOWN)).toBeVisible();
    await choose(page, 'Add $1');
    await balance(page, '$50.20');
    await expect(page.getByText(UNKNOWN)).toBeHidden();
    expect(await movements(sandbox)).toEqual(['kivoDeposit', 'kivoDeposit']);
  });
}
