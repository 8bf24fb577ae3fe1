import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  consoleErrors,
  enterPin,
  expect,
  holdRequests,
  openHome,
  openScreen,
  type Sandbox,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

const UNKNOWN = /^We don’t know yet if your money was moved/;

async function open(page: Page, sandbox: Sandbox) {
  await openHome(page, sandbox);
  await openScreen(page, 'MovingMoney');
  await expect(page.getByText('Balance $48.20')).toBeVisible();
}
const choose = (page: Page, choice: string) =>
  page.getByRole('button', { name: choice, exact: true }).click();
const outcome = (page: Page) => page.getByTestId('outcome');
const balance = (page: Page, amount: string) => expect(page.getByText(`Balance ${amount}`)).toBeVisible();

/** Presses all within one task of the browser, so that no button can render as disabled in between. */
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
  PIN: { prompt: 'Enter your PIN to withdraw funds', confirm: 'Continue' },
  Phone: { prompt: 'Is it you?', confirm: 'It is me' },
};
for (const [lock, { prompt, confirm }] of Object.entries(locks)) {
  test(`${lock}: ten quick presses on two buttons, and ten on the lock’s button, move money once`, async ({
    page,
    sandbox,
  }) => {
    const errors = consoleErrors(page);
    await open(page, sandbox);
    await choose(page, lock);
    await pressTenTimes(page, 'Withdraw $20', 'Add $1');
    await expect(page.getByText(prompt)).toBeVisible();
    expect(await movements(sandbox)).toEqual([]);
    if (lock === 'PIN') await page.getByRole('textbox', { name: 'PIN' }).last().fill('8317');
    await pressTenTimes(page, confirm);
    await expect(outcome(page)).toHaveText('done');
    await balance(page, '$28.20');
    await waitForScreen(page, 'MovingMoney');
    expect(await movements(sandbox)).toEqual(['kivoWithdrawal']);
    expect(errors).toEqual([]);
  });
}

test('leaving or cancelling the lock moves no money, and both buttons work again', async ({
  page,
  sandbox,
}) => {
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

for (const isExpired of [false, true])
  test(`if the app was closed while money moved, a notice says so ${isExpired ? 'after the next sign-in of the same user' : 'at the next start'}, once`, async ({
    page,
    sandbox,
  }) => {
    async function restart() {
      await page.evaluate(() => kivo.storage.flush());
      await page.reload();
      await enterPin(page);
    }
    async function expectNotice(isExpected: boolean) {
      await waitForScreen(page, 'Home');
      await openScreen(page, 'MovingMoney');
      await expect(page.getByText(/^Balance \$/)).toBeVisible();
      await expect(page.getByText(UNKNOWN)).toHaveCount(Number(isExpected));
      // The notice would show again if the app closed before the new balance has loaded. If the balance is still the
      // same, the app waits until the backend must be done.
      await page.clock.runFor(30_000);
      const isUnfinished = () => {
        const { preference, user } = kivo.stores;
        return !!preference.unfinishedOf(user.detail?.userId).isMoneySent;
      };
      await expect.poll(() => page.evaluate(isUnfinished)).toBe(false);
    }

    await page.clock.install();
    await open(page, sandbox);
    await sandbox.post('/sandbox/next', { operation: 'kivoDeposit', outcome: 'hang', ms: 3000 });
    await choose(page, 'Add $1');
    await expect.poll(() => movements(sandbox)).toEqual(['kivoDeposit']);
    if (isExpired) await sandbox.post('/sandbox/clock', { seconds: 3601 });
    await restart();
    if (isExpired) {
      await waitForScreen(page, 'Auth');
      await openHome(page, sandbox, 'iris');
      await expectNotice(false);
      await openHome(page, sandbox);
    }
    await expectNotice(true);
    await restart();
    await expectNotice(false);
  });

for (const ending of ['Loses its answer', 'Gateway gives up']) {
  test(`${ending}: no money moves again until the new balance has loaded`, async ({ page, sandbox }) => {
    await open(page, sandbox);
    await sandbox.post('/sandbox/next', { operation: 'fundsSummary', outcome: 'refuse', times: 2 });
    await choose(page, ending);
    await choose(page, 'Add $1');
    await expect(page.getByText(UNKNOWN)).toBeVisible();
    await expect(outcome(page)).toHaveText('unknown');

    // Other buttons are blocked as well.
    await choose(page, 'Answers');
    await choose(page, 'Withdraw $20');
    await expect(outcome(page)).toHaveText('notSent');
    await page.goBack();
    await waitForScreen(page, 'Home');
    expect(await movements(sandbox)).toEqual(['kivoDeposit']);

    await openScreen(page, 'MovingMoney');
    await balance(page, '$49.20');
    await expect(page.getByText(UNKNOWN)).toBeVisible();
    await choose(page, 'Add $1');
    await balance(page, '$50.20');
    await expect(page.getByText(UNKNOWN)).toBeHidden();
    expect(await movements(sandbox)).toEqual(['kivoDeposit', 'kivoDeposit']);
  });
}

test('screens without a button also show the notice about an unknown outcome: while they load, after an error, and without dues', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  const screens = [
    { screen: 'DuesDetail', text: 'You have no dues' },
    { screen: 'DisbursalNoDueDate', text: 'What does first arrival of cash refer to?' },
    { screen: 'SendMoneyOverview', text: /^This amount can’t be sent/ },
    { screen: 'BuyGiftCard', operation: 'getRewardById', text: 'This gift card didn’t load.' },
    { screen: 'TransactionDetails', operation: 'getTransactionById', text: /^We couldn’t load this/ },
  ];
  for (const { screen, operation, text } of screens) {
    const request = operation ? await holdRequests(page, operation) : undefined;
    if (operation) await sandbox.post('/sandbox/next', { operation, outcome: 'fail' });
    await page.evaluate((name) => {
      const { session } = kivo.stores;
      session.setMoneyState('checked');
      const { nav } = kivo.services;
      if (name === 'TransactionDetails') nav.push(name, {});
      else nav.push('PostAuth', { screen: name as 'DuesDetail' });
    }, screen);
    await waitForScreen(page, screen);
    const notice = page.getByText(UNKNOWN).last();
    await expect(notice, screen).toBeInViewport({ ratio: 1 });
    await request?.isSent;
    request?.release();
    await expect(page.getByText(text).last(), screen).toBeVisible();
    await expect(notice, screen).toBeInViewport({ ratio: 1 });
    await page.evaluate(() => kivo.services.nav.pop());
    await waitForScreen(page, 'Home');
    await page.unroute('**/graphql');
  }
});
