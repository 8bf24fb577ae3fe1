import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  callAs,
  consoleErrors,
  enterPin,
  expect,
  openSignedIn,
  type Sandbox,
  setLock,
  test,
  waitForScreen,
} from './app';
import {
  chooseBirthDate,
  codeFor,
  enterCode,
  fillIdentity,
  passNotifications,
  proveNewPhone,
} from './signUp';

declare const kivo: Testing;

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' }).last();
const press = (page: Page, name: string | RegExp) => button(page, name).click();
const open = (page: Page, link: string) => page.evaluate((url) => kivo.links.open(`kivo://${url}`), link);

interface FundsSummary {
  walletBalance: number;
  brellaBalance: number;
  accountBalances: number;
  duesData: { amount: number };
}

/** What somebody has: in the wallet, left of the advance, in all linked accounts, and owed. */
async function moneyOf(sandbox: Sandbox, email: string): Promise<number[]> {
  const summary = (await callAs(sandbox, email, '{ fundsSummary }')) as FundsSummary;
  return [summary.walletBalance, summary.brellaBalance, summary.accountBalances, summary.duesData.amount];
}

/** The newest movements as the page of transactions lists them. */
async function expectNewest(page: Page, ...rows: RegExp[]) {
  await open(page, 'transactions');
  await waitForScreen(page, 'Transactions');
  for (const [place, row] of rows.entries())
    await expect(page.getByRole('button', { name: /-?\$[\d,]+\.\d\d$/ }).nth(place)).toHaveText(row);
}

const send = 'mutation ($input: sendMoneyInput) { sendMoney(input: $input) }';

test('who has no account yet gets the money of a link by signing up, and leaves nothing to the next one', async ({
  page,
  sandbox,
}) => {
  const errors = consoleErrors(page);
  const [ann, rosa] = ['ann@kivo.test', 'rosa@mail.test'];
  const { paymentLink } = (await callAs(sandbox, ann, send, {
    ...{ amount: 20, kivoAmount: 20, brellaAmount: 0, otherAmount: 0, method: 'KIVO' },
    ...{ receiverMode: 'PAYMENT_LINK', isPreApproved: true },
  })) as { paymentLink: string };

  await proveNewPhone(page, sandbox, '2125550170', `/?link=${encodeURIComponent(paymentLink)}`);
  await waitForScreen(page, 'DateOfBirth');
  await chooseBirthDate(page, '1991-05-17');
  await press(page, 'Continue');
  await passNotifications(page);
  await fillIdentity(page, rosa);
  await enterCode(page, await codeFor(sandbox, rosa));
  await waitForScreen(page, 'KycSuccess');
  await press(page, 'Link checking account');
  await press(page, /^Harbor Bank/);
  await waitForScreen(page, 'ChoosePlan');
  await page.getByRole('tab', { name: /^Plus/ }).click();
  await press(page, /^Subscribe for/);
  await press(page, 'Allow & Subscribe ');
  await press(page, 'Allow');
  await press(page, 'Agree & Continue');
  await waitForScreen(page, 'DebitCard');
  const card = { 'Card number': '4242424242424242', 'Expiry date': '12/30', CVV: '123' };
  for (const [label, value] of Object.entries({ ...card, 'Name on card': 'Rosa Marsh' }))
    await page.getByLabel(label, { exact: true }).fill(value);
  await page.getByRole('checkbox', { name: /^I confirm/ }).click();
  await press(page, 'Continue');
  await waitForScreen(page, 'Terms');
  await page.getByRole('checkbox', { name: /^I have read/ }).click();
  await press(page, /^I accept and subscribe/);
  await press(page, 'Done');
  await waitForScreen(page, 'Username');
  await page.getByLabel('Kivotag').fill('rosa');
  await press(page, 'Continue');
  await setLock(page, 'PIN');

  await expect(page.getByText('Ann is trying to pay you')).toBeVisible();
  await press(page, 'Done');
  await expect(page.getByText('$20.00', { exact: true }).first()).toBeVisible();
  await expectNewest(page, /^Ann Lee.*\$20\.00$/, /^Kivo plus plan.*-\$2\.47$/);
  await open(page, 'budget/budget-upcoming-bills');
  await expect(page.getByText('Kivo plus plan').last()).toBeVisible();
  expect((await moneyOf(sandbox, ann))[0]).toBe(28.2);

  await open(page, 'wallet/profile');
  await press(page, 'Logout');
  await waitForScreen(page, 'Auth');
  await press(page, 'Get Started');
  await expect(page.getByLabel('Phone number')).toHaveValue('');
  await page.getByLabel('Phone number').fill('2025550101');
  await press(page, 'Send code');
  await enterCode(page, await codeFor(sandbox, '+12025550101'));
  await setLock(page, 'PIN');
  await waitForScreen(page, 'Home');
  await expect(page.getByText('$128.20', { exact: true }).first()).toBeVisible();
  await expect(page.getByText(/Rosa|\$20\.00/)).toHaveCount(0);
  expect(errors).toEqual([]);
});

test('an advance that is sent on holds up payments once it is late, until a card has paid it', async ({
  page,
  sandbox,
}) => {
  const [ann, ben] = ['ann@kivo.test', 'ben@kivo.test'];
  await callAs(sandbox, ann, send, {
    ...{ amount: 50, kivoAmount: 48.2, brellaAmount: 1.8, otherAmount: 0, method: 'KIVO' },
    ...{ receiverMode: 'CONTACT', isPreApproved: true, phone: '2025550102' },
  });
  expect([await moneyOf(sandbox, ann), await moneyOf(sandbox, ben)]).toEqual([
    [0, 98.2, 3326.18, 1.8],
    [98.2, 100, 3326.18, 0],
  ]);

  await sandbox.post('/sandbox/clock', { seconds: 15 * 24 * 3600 });
  await openSignedIn(page, sandbox, ann);
  await press(page, 'Pay');
  await expect(page.getByText(/^Pending dues/)).toBeVisible();
  await open(page, 'repayment');
  await press(page, /^Pay Total/);
  await enterPin(page);
  await page
    .frameLocator('iframe')
    .last()
    .getByRole('button', { name: /MASTERCARD/ })
    .click();
  await press(page, 'Go to home');
  await press(page, 'Okay');
  await expect(button(page, /^Dues/)).toHaveCount(0);
  await expect(page.getByText('$100.00', { exact: true }).first()).toBeVisible();
  await expectNewest(page, /^Dues paid.*-\$1\.80$/, /^Added money by card.*\$1\.80$/);
  await press(page, 'Back');
  await press(page, 'Pay');
  await waitForScreen(page, 'SendTo');
});

test('a new bank takes the place of the old one on every page', async ({ page, sandbox }) => {
  await openSignedIn(page, sandbox);
  await waitForScreen(page, 'Home');
  await open(page, 'budget/home');
  await expect(page.getByText('$3,326.18').first()).toBeVisible();
  await open(page, 'bank-accounts-and-cards');
  await press(page, 'Link another bank account');
  await press(page, /^Prairie Credit Union/);
  await expect(button(page, 'Remove')).toBeVisible();
  await press(page, 'Back');
  await waitForScreen(page, 'PfmHome');
  await expect(page.getByText('$6,700.56').first()).toBeVisible();

  await open(page, 'bank-accounts-and-cards');
  await page.getByRole('button', { name: 'Remove' }).first().click();
  await press(page, 'Yes, Continue');
  await press(page, 'Done');
  await waitForScreen(page, 'Home');
  await press(page, 'Withdraw');
  // Its card went with the old account.
  await waitForScreen(page, 'DebitCard');
  await expect(page.getByText('Everyday Checking 0093', { exact: true })).toBeVisible();
  await expect(page.getByText(/4821/)).toHaveCount(0);
  await open(page, 'budget/home');
  await expect(page.getByText('$3,374.38', { exact: true }).first()).toBeVisible();
});
