import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  allowDriving,
  button,
  consoleErrors,
  enterPin,
  expect,
  openHome,
  openLink,
  openScreen,
  openSignedIn,
  openWithLink,
  payAs,
  press,
  requestAs,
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

interface FundsSummary {
  walletBalance: number;
  brellaBalance: number;
  accountBalances: number;
  duesData: { amount: number };
}

/** A user's amounts: wallet, available cash advance, all linked accounts, dues. */
async function balancesOf(sandbox: Sandbox, email: string): Promise<number[]> {
  const summary = await requestAs<FundsSummary>(sandbox, email, '{ fundsSummary }');
  return [summary.walletBalance, summary.brellaBalance, summary.accountBalances, summary.duesData.amount];
}

/** Checks the first rows of the transactions, newest first. */
async function expectNewest(page: Page, ...rows: RegExp[]) {
  await openLink(page, 'transactions');
  await waitForScreen(page, 'Transactions');
  for (const [index, row] of rows.entries())
    await expect(page.getByRole('button', { name: /-?\$[\d,]+\.\d\d$/ }).nth(index)).toHaveText(row);
}

test('a new user claims a payment link by signing up, and the next user on the phone sees nothing of it', async ({
  page,
  sandbox,
}) => {
  const errors = consoleErrors(page);
  const [ann, rosa] = ['ann@kivo.test', 'rosa@mail.test'];
  const paymentLink = await payAs(sandbox, ann, 20);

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
  await expect(button(page, /^Brella Access cash for emergencies \$100\.00/)).toBeVisible();
  await press(page, /^Notifications/);
  await press(page, /^Brella is available now/);
  await waitForScreen(page, 'DisbursalOptions');
  await expectNewest(page, /^Ann Lee.*\$20\.00$/, /^Kivo plus plan.*-\$2\.47$/);
  await openLink(page, 'budget/budget-upcoming-bills');
  await expect(page.getByText('Kivo plus plan').last()).toBeVisible();
  expect((await balancesOf(sandbox, ann))[0]).toBe(28.2);

  await openLink(page, 'wallet/profile');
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

test('an advance that was sent to a friend is overdue if money is missing in the bank, and blocks payments until it is repaid by card', async ({
  page,
  sandbox,
}) => {
  const [vera, ben] = ['vera@kivo.test', 'ben@kivo.test'];
  await payAs(sandbox, vera, 50, { brella: 1.8, phone: '2025550102' });
  expect([await balancesOf(sandbox, vera), await balancesOf(sandbox, ben)]).toEqual([
    [0, 98.2, 1, 1.8],
    [98.2, 100, 3326.18, 0],
  ]);

  await sandbox.post('/sandbox/clock', { seconds: 15 * 24 * 3600 });
  await openSignedIn(page, sandbox, vera);
  await press(page, 'Pay');
  await expect(page.getByText(/^Pending dues/)).toBeVisible();
  await expectNewest(page, /^Ben Ortiz.*-\$50\.00$/);
  await press(page, /^Ben Ortiz/);
  await expect(page.getByText('Brella Used').locator('..')).toHaveText(/\$1\.80$/);
  await page.evaluate(() => kivo.services.nav.pop());
  await openLink(page, 'repayment');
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

test('after a bank was replaced, every screen shows the new one', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await openLink(page, 'budget/home');
  await expect(page.getByText('$3,326.18').first()).toBeVisible();
  await openLink(page, 'bank-accounts-and-cards');
  await press(page, 'Link another bank account');
  await press(page, /^Prairie Credit Union/);
  await expect(button(page, 'Remove')).toBeVisible();
  await press(page, 'Back');
  await waitForScreen(page, 'PfmHome');
  await expect(page.getByText('$6,700.56').first()).toBeVisible();

  await openLink(page, 'bank-accounts-and-cards');
  await page.getByRole('button', { name: 'Remove' }).first().click();
  await press(page, 'Yes, Continue');
  await press(page, 'Done');
  await waitForScreen(page, 'Home');
  await press(page, 'Withdraw');
  // The debit card was removed with its account, so a new one is required.
  await waitForScreen(page, 'DebitCard');
  await expect(page.getByText('Everyday Checking 0093', { exact: true })).toBeVisible();
  await expect(page.getByText(/4821/)).toHaveCount(0);
  await openLink(page, 'budget/home');
  await expect(page.getByText('$3,374.38', { exact: true }).first()).toBeVisible();
});

/** Files a tax return on the partner's page. */
async function fileTaxes(page: Page) {
  await openScreen(page, 'ColumnTax');
  const partner = page.frameLocator('iframe[title="Tax filing"]').last();
  await partner.getByRole('button', { name: 'Sign and file' }).click();
  await waitForScreen(page, 'TaxCongratulations');
}

test('a late response with balances from before the tax return doesn’t hide its boost', async ({
  page,
  sandbox,
}) => {
  let deliver = () => {};
  const isFiled = new Promise<void>((resolve) => (deliver = resolve));
  let isFirst = true;
  await page.route('**/graphql', async (route) => {
    if (!isFirst || !route.request().postData()?.includes('fundsSummary')) return route.fallback();
    isFirst = false;
    const response = await route.fetch();
    await isFiled;
    return route.fulfill({ response });
  });
  await openSignedIn(page, sandbox, 'ann@kivo.test');
  await waitForScreen(page, 'Home');
  await fileTaxes(page);
  await openLink(page, 'home');
  deliver();
  await expect(page.getByText('+ $50.00 boost', { exact: true })).toBeVisible();
});

test('a withdrawal uses the boost for a tax return before the advance, and only the advance is owed', async ({
  page,
  sandbox,
}) => {
  const ann = 'ann@kivo.test';
  await openSignedIn(page, sandbox, ann);
  await waitForScreen(page, 'Home');
  await fileTaxes(page);
  await openLink(page, 'home');
  await expect(page.getByText('$198.20', { exact: true })).toBeVisible();
  await expect(page.getByText('+ $50.00 boost')).toBeVisible();
  await expect(page.getByText(/tax return is nearly done/)).toHaveCount(0);

  await press(page, 'Withdraw');
  await press(page, /^Bank transfer/);
  await press(page, /EVERYDAY CHECKING/);
  await page.getByRole('textbox', { name: 'Amount in dollars' }).last().fill('118.20');
  await press(page, 'Continue');
  await expect(page.getByText(/the withdrawn amount of \$20 is automatically used/)).toBeVisible();
  await press(page, /^Agree/);
  const purpose = page.getByRole('dialog', { name: 'I am withdrawing $118.20' });
  await purpose.getByRole('button', { name: 'Grocery' }).click();
  await purpose.getByRole('button', { name: 'Continue' }).click();
  await enterPin(page);
  await press(page, 'Good');
  await waitForScreen(page, 'Home');

  expect(await balancesOf(sandbox, ann)).toEqual([0, 80, 3444.38, 20]);
  await expect(page.getByText('$80.00', { exact: true }).first()).toBeVisible();
  await expect(page.getByText(/^\+ .*boost$/)).toHaveCount(0);
  await expectNewest(
    page,
    /^From Kivo.*\D\$118\.20$/,
    /^To checking.*-\$118\.20$/,
    /^Cash advance.*\$20\.00$/,
    /^Kivo boost.*\$50\.00$/,
  );
  await openLink(page, 'budget/home');
  await expect(page.getByText('$3,444.38', { exact: true }).first()).toBeVisible();
  await openLink(page, 'repayment');
  await expect(button(page, 'Pay Total $20.00')).toBeVisible();
  // The dues are paid while another screen covers their list.
  await press(page, 'Help');
  await waitForScreen(page, 'HelpAndSupport');
  const pay = 'mutation ($input: LoanPaymentInput) { makeLoanRepayments(input: $input) }';
  await requestAs(sandbox, ann, pay, { amount: 20 });
  await press(page, 'Back');
  await expect(page.getByText('You have no dues')).toBeVisible();
});

test('from a card of the feed to credit alerts, help and chat, and back to the same card', async ({
  page,
  sandbox,
}) => {
  await openWithLink(page, sandbox, 'odette', 'kivo://feed');
  await waitForScreen(page, 'Feed');
  const title = page.getByText('Your credit score went up', { exact: true });
  const details = title.locator('xpath=following::*[text()="See details"][1]');
  await page.mouse.move(200, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    await expect(details).toBeInViewport({ timeout: 400 });
  }).toPass({ intervals: [50] });
  await details.click();
  await press(page, /^Credit alerts/);
  await expect(page.getByText('Balance Decrease')).toBeVisible();
  await press(page, 'Help');
  await expect(page.getByText('What is an alert?')).toBeVisible();
  const chat = page.waitForEvent('popup');
  await press(page, /^Chat with us/);
  await (await chat).close();
  for (const screen of ['CreditAlerts', 'MonitorCredit', 'Feed']) {
    await press(page, 'Back');
    await waitForScreen(page, screen);
  }
  await expect(details).toBeInViewport();
});

test('after leaving the driving programme, all its entry points start the registration again', async ({
  page,
  sandbox,
}) => {
  const odette = 'odette@kivo.test';
  await requestAs(sandbox, odette, 'mutation { createKivodriver }');
  await requestAs(sandbox, odette, 'mutation { activateKivodriver }');
  await openSignedIn(page, sandbox, odette);
  await waitForScreen(page, 'Home');
  await allowDriving(page);
  await openLink(page, 'kivo-drive-home');
  await expect(page.getByText(/^Drive at least 1 mile/)).toBeVisible();
  await press(page, 'Help');
  await press(page, 'Leave program');
  await page.getByRole('dialog').getByRole('button', { name: 'Leave', exact: true }).click();
  await waitForScreen(page, 'Home');
  await press(page, /^Car insurance/);
  await press(page, 'Start driving');
  await waitForScreen(page, 'ZendriveCarousel');
  await openLink(page, 'primaryCard/kind-insurance_quote');
  await press(page, 'See details');
  await waitForScreen(page, 'InsuranceMyQuote');
});

const DAY = 24 * 3600;

test('a month later all screens agree about the plan, the boost, the contest and the credit report', async ({
  page,
  sandbox,
}) => {
  const skye = 'skye@kivo.test';
  const textAt = async (link: string, text: RegExp) => {
    await openLink(page, link);
    const found = page.getByText(text).last();
    await expect(found).toBeVisible();
    return found.innerText();
  };
  const [card] = await requestAs<{ _id: string }[]>(sandbox, skye, '{ getPrimaryCards }');
  const date = new Date(Date.now() + 10 * DAY * 1000).toISOString().replace(/\.\d+/, '');
  const remind = 'mutation ($input: RemindLaterInput) { remindLater(input: $input) { success } }';
  await requestAs(sandbox, skye, remind, { cardId: card!._id, date });
  await openSignedIn(page, sandbox, skye);
  await waitForScreen(page, 'Home');
  await fileTaxes(page);
  await openLink(page, 'home');
  for (const text of ['Trick or Treat! contest', '+ $50.00 boost', '$198.20'])
    await expect(page.getByText(text, { exact: true })).toBeVisible();
  const reportDate = await textAt('monitor-credit', /^Last updated/);

  const { now } = await sandbox.post<{ now: string }>('/sandbox/clock', { seconds: 31 * DAY });
  await page.clock.install({ time: new Date(now) });
  await openSignedIn(page, sandbox, skye);
  await waitForScreen(page, 'Home');
  await expect(page.getByText('$148.20', { exact: true })).toBeVisible();
  await expect(page.getByText(/Trick or Treat|\$50\.00/)).toHaveCount(0);
  expect(await textAt('monitor-credit', /^Last updated/)).not.toBe(reportDate);
  await openLink(page, 'cash-boost');
  await expect(page.getByText('File your taxes')).toHaveCount(0);
  await openLink(page, 'halloween');
  await expect(page.getByRole('timer')).toHaveText('Ends in 00:00:00');

  // 31 days can contain one or two fees, depending on the day when the plan renews.
  await openLink(page, 'transactions');
  const fees = page.getByRole('button', { name: /^Kivo plus plan.*-\$2\.47$/ });
  await expect(fees.first()).toBeVisible();
  const [, , inBank] = await balancesOf(sandbox, skye);
  expect(inBank).toBeCloseTo(3326.18 - 2.47 * (await fees.count()), 2);
  await openLink(page, 'budget/home');
  await expect(page.getByText(`$${inBank!.toLocaleString('en-US')}`, { exact: true }).first()).toBeVisible();
  await openLink(page, 'budget/budget-upcoming-bills');
  await expect(page.getByText('Kivo plus plan').last()).toBeVisible();
  const renewal = await textAt('subscription', /^[A-Z][a-z]{2} \d{1,2}, \d{4}$/);
  await press(page, 'Back');
  await expect(page.getByText(renewal.replace(',', ''), { exact: true })).toBeVisible();

  await openLink(page, 'wallet/notifications');
  await press(page, /^Your reminder/);
  await waitForScreen(page, 'PrimaryCardSheet');
  await expect(page.getByText(/See /).last()).toBeVisible();
});

test('after Ann has logged out, Ben finds none of her data on the same phone', async ({ page, sandbox }) => {
  test.slow();
  const links = [
    ...[
      'feed',
      'explore',
      'monitor-credit',
      'monitor-credit/debt-analysis',
      'cash-boost',
      'identity-protect',
    ],
    ...['wallet/notifications', 'wallet/profile', 'tax-landing', 'budget/home', 'transactions', 'giftcards'],
    ...[
      'kivo-drive-home',
      'bank-accounts-and-cards',
      'insurance-onboard',
      'repayment',
      'subscription',
      'home',
    ],
  ];
  const annsData = /\bAnn\b|ann@kivo|\bann\b|user-01|2025550101|555-0101|\b1 Main St|\$1,235|\$5,?432/;
  const readAllScreens = async () => {
    const read: string[] = [];
    const visibleText = () => page.locator('#root').innerText();
    for (const link of links) {
      const previous = await visibleText();
      await openLink(page, link);
      await expect.poll(visibleText, { message: link }).not.toBe(previous);
      await expect(page.getByLabel(/^Loading/).filter({ visible: true })).toHaveCount(0);
      const income = page.getByPlaceholder('Monthly income');
      read.push(await visibleText());
      if (await income.count()) read.push(await income.inputValue());
    }
    return read.join('\n');
  };
  await openHome(page, sandbox);
  await allowDriving(page);
  await fileTaxes(page);
  expect(await readAllScreens()).toMatch(annsData);
  const token = await page.evaluate(() => kivo.stores.session.idToken);
  await openLink(page, 'wallet/profile');
  await press(page, 'Logout');
  await waitForScreen(page, 'Auth');

  const requestsWithAnnsToken: string[] = [];
  page.on('request', (request) => {
    if (request.headers().authorization === token)
      requestsWithAnnsToken.push(request.postData() ?? request.url());
  });
  const stored = await page.evaluate(() => {
    const seen = new Set<unknown>();
    return JSON.stringify(kivo.stores, (_, value) => {
      if (typeof value !== 'object' || !value) return value;
      if (seen.has(value)) return undefined;
      seen.add(value);
      return value;
    });
  });
  expect(stored).not.toMatch(annsData);
  await press(page, 'Get Started');
  await page.getByLabel('Phone number').fill('2025550102');
  await press(page, 'Send code');
  await enterCode(page, await codeFor(sandbox, '+12025550102'));
  await setLock(page, 'PIN');
  await waitForScreen(page, 'Home');
  expect(await readAllScreens()).not.toMatch(annsData);
  expect(requestsWithAnnsToken).toEqual([]);
});
