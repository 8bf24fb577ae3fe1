import type { Page, Request } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  button,
  enterPin,
  expect,
  openHome,
  openLink,
  openScreen,
  payAs,
  press,
  requestAs,
  type Sandbox,
  sentRequests,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

const bankButton = (page: Page) => page.getByRole('button', { name: /^Harbor Bank/ });

async function addCard(page: Page, number = '4111111111111111') {
  await waitForScreen(page, 'DebitCard');
  await page.getByRole('checkbox', { name: /^I confirm/ }).waitFor();
  const fields = {
    'First Name': 'Una',
    'Last Name': 'Lee',
    'Name on card': 'Una Lee',
    'Card number': number,
  };
  for (const [name, value] of Object.entries({ ...fields, 'Expiry date': '0831', CVV: '123' })) {
    const field = page.getByLabel(name, { exact: true });
    // The form has one field for the name when a plan is paid with the card, otherwise two.
    if (await field.count()) await field.fill(value);
  }
  await page.getByRole('checkbox', { name: /^I confirm/ }).click();
  await press(page, 'Continue');
}

const subscribeOperation = 'createStripeSubscription';

test('Uma replaces the card that failed, and pays nothing for it', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'uma');
  await press(page, 'Add another card');
  await addCard(page);
  await expect(page.getByText('Your debit card was added.')).toBeVisible();
  await waitForScreen(page, 'Home');
  expect(await sentRequests(sandbox, subscribeOperation)).toEqual([]);
  await openLink(page, 'bank-accounts-and-cards');
  await page.getByRole('tab', { name: 'Cards' }).click();
  await expect(page.getByText('VISA 1111')).toBeVisible();
});

test('Nils chooses Plus, adds his first card, and gets the terms of Plus', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'nils');
  // An unfinished set-up of the budget must not affect the subscription.
  await page.evaluate(() => kivo.stores.global.setFlow('new_pfm'));
  await openLink(page, 'choose-plan');
  await page.getByRole('tab', { name: /^Plus/ }).click();
  await press(page, /^Subscribe for/);
  await press(page, 'Allow & Subscribe ');
  await press(page, 'Allow');
  const notice = button(page, 'Agree & Continue');
  await notice.or(page.getByLabel('Card number')).last().waitFor();
  if (await notice.isVisible()) await notice.click();
  await addCard(page);
  await waitForScreen(page, 'Terms');
  await expect(button(page, 'I accept and subscribe ($2.47/mo)')).toBeVisible();
});

const isTokenRequest = (request: Request) => !!request.postData()?.includes('getLinkToken');

/** Goes back while the token for the bank's page is loading. */
async function cancelLinking(page: Page, sandbox: Sandbox, opener: string, ms: number) {
  await sandbox.post('/sandbox/next', { operation: 'getLinkToken', outcome: 'hang', ms });
  const tokenRequest = page.waitForRequest(isTokenRequest);
  await press(page, opener);
  await tokenRequest;
  await page.goBack();
}

test('the bank’s page doesn’t open after the user has left the screen that requested it', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'ann');
  await openLink(page, 'bank-accounts-and-cards');
  const lateResponse = page.waitForResponse((response) => isTokenRequest(response.request()));
  await cancelLinking(page, sandbox, 'Link another bank account', 8000);
  await waitForScreen(page, 'Home');
  await lateResponse;
  await page.waitForTimeout(1000);
  await expect(bankButton(page)).toHaveCount(0);

  await openLink(page, 'bank-accounts-and-cards');
  await press(page, 'Link another bank account');
  await expect(bankButton(page)).toHaveCount(1);
});

test('the sign-in for a disconnected bank waits for Home while another screen is open', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'lea');
  const operation = 'getPlaidLinkTokenForUpdate';
  await sandbox.post('/sandbox/next', { operation, outcome: 'hang', ms: 4000 });
  const lateResponse = page.waitForResponse(
    (response) => !!response.request().postData()?.includes(operation),
  );
  await press(page, 'Reconnect bank');
  await openLink(page, 'transactions');
  await waitForScreen(page, 'Transactions');
  await lateResponse;
  await page.waitForTimeout(1000);
  await expect(page.getByText('Sign in to your bank')).toHaveCount(0);
  await page.evaluate(() => kivo.services.nav.pop());
  await expect(page.getByText('Sign in to your bank').last()).toBeVisible();
});

test('cancelling the bank’s page during a sign-up returns to the sign-up', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'cara');
  await page.evaluate(() => kivo.services.nav.restart('Loose', { screen: 'KycSuccess' }));
  await cancelLinking(page, sandbox, 'Link checking account', 4000);
  await waitForScreen(page, 'KycSuccess');
});

const attachOperation = 'createAttachStripePaymentMethod';

async function openCards(page: Page) {
  await openLink(page, 'bank-accounts-and-cards');
  await page.getByRole('tab', { name: 'Cards' }).click();
}

test('a card that was added after the user had left the form shows in the list', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'ann');
  await openCards(page);
  await sandbox.post('/sandbox/next', { operation: attachOperation, outcome: 'hang', ms: 3000 });
  await press(page, 'Link another debit card');
  await addCard(page);
  await expect(page.getByRole('heading', { name: 'Matching card to bank' })).toBeVisible();
  await page.evaluate(() => kivo.services.nav.pop());
  await waitForScreen(page, 'BankAccountsAndCards');
  await expect(page.getByText('VISA 4242')).toBeVisible();
  await expect(page.getByText('VISA 1111')).toBeVisible();
});

test('after a lost response the app checks whether the card was added, and doesn’t add it twice', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'ann');
  await openCards(page);
  await press(page, 'Link another debit card');
  await sandbox.post('/sandbox/next', { operation: attachOperation, outcome: 'lose' });
  await addCard(page);
  await waitForScreen(page, 'BankAccountsAndCards');
  await expect(page.getByText('VISA 1111')).toBeVisible();
  expect(await sentRequests(sandbox, attachOperation)).toHaveLength(1);
});

test('a link that needs a bank and a card lets the user add them first', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'cara');
  await openLink(page, 'withdraw/instant-transfer');
  await press(page, 'Link a bank account');
  await press(page, 'Link bank to setup account');
  await bankButton(page).click();
  await waitForScreen(page, 'DisbursalDestination');
  await page.evaluate(() => kivo.services.nav.pop());
  await waitForScreen(page, 'Home');

  await sandbox.post('/sandbox/reset');
  await openHome(page, sandbox, 'cara');
  await openLink(page, 'add-debit-card');
  await press(page, 'Link a bank account');
  await bankButton(page).click();
  await addCard(page);
  await waitForScreen(page, 'BankAccountsAndCards');
  await expect(page.getByText('VISA 1111')).toBeVisible();
});

test('a withdrawal to a debit card first lets the user add a card', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'nils');
  await openLink(page, 'withdraw');
  await press(page, /Debit card/);
  await expect(page.getByText('You have no debit card yet')).toBeVisible();
  await press(page, 'Link a debit card');
  await addCard(page);
  await waitForScreen(page, 'DisbursalDestination');
  await expect(button(page, /VISA 1111/)).toBeVisible();
  await page.evaluate(() => kivo.services.nav.pop());
  await waitForScreen(page, 'DisbursalOptions');
});

test('Vic, whose bank isn’t supported, links another one and a card, and can withdraw', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'vic');
  await press(page, 'Withdraw');
  await press(page, 'Link another bank');
  await bankButton(page).click();
  await waitForScreen(page, 'BankAccountsAndCards');
  await openHome(page, sandbox, 'vic');
  await press(page, 'Withdraw');
  await addCard(page);
  await waitForScreen(page, 'DisbursalOptions');
  await press(page, /Bank transfer/);
  await press(page, /EVERYDAY CHECKING/);
  await expect(page.getByText('Available $148.20')).toBeVisible();
});

test('Rex can drag the warning about his bank away, or link it again', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'rex');
  const warning = page.getByRole('dialog', { name: 'Account Disconnected' });
  await expect(warning).toBeVisible();
  // A sheet ignores touches for a moment after it has opened.
  await page.waitForTimeout(600);
  const { x, y, width } = (await warning.boundingBox())!;
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...heights: number[]) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: heights.map((height) => ({ x: x + width / 2, y: height })),
    });
  await touch('touchStart', y + 12);
  for (const moved of [20, 200, 500]) await touch('touchMove', y + 12 + moved);
  await touch('touchEnd');
  await expect(warning).toHaveCount(0);
  await openHome(page, sandbox, 'rex');
  await press(page, 'Reconnect bank');
  await press(page, 'Link bank to setup account');
  const [{ name }] = await requestAs<[{ name: string }]>(sandbox, 'rex@kivo.test', '{ getUserInstitutions }');
  await page.getByRole('button', { name: new RegExp(`^${name}`) }).click();
  await waitForScreen(page, 'BankAccountsAndCards');
  await openHome(page, sandbox, 'rex');
  await expect(page.getByText('Available now')).toBeVisible();
  await page.waitForTimeout(2000);
  await expect(button(page, 'Reconnect bank')).toHaveCount(0);
});

test('Tia can’t send money while she is under review, by button or link, even if her balances load late', async ({
  page,
  sandbox,
}) => {
  await sandbox.post('/sandbox/next', { operation: 'fundsSummary', outcome: 'hang', ms: 9000 });
  await sandbox.post('/sandbox/next', { operation: 'fundsSummary', outcome: 'hang', ms: 9000 });
  await openHome(page, sandbox, 'tia');
  await press(page, 'Pay');
  await waitForScreen(page, 'AccountReviewBlocker');
  await press(page, 'Back');
  await waitForScreen(page, 'Home');
  await openLink(page, 'send-money');
  await waitForScreen(page, 'AccountReviewBlocker');
  await page.evaluate(() => kivo.services.nav.pop());
  await waitForScreen(page, 'Home');
  // Campaigns open this screen directly.
  await openScreen(page, 'SendTo');
  await waitForScreen(page, 'AccountReviewBlocker');
});

test('a link to withdrawals shows the reason to users who can’t withdraw', async ({ page, sandbox }) => {
  const cases: [user: string, link: string, option: RegExp, screen: string][] = [
    ['tia', 'withdraw', /Bank transfer/, 'AccountReviewBlocker'],
    ['abby', 'withdraw/instant-transfer', /EVERYDAY CHECKING/, 'Feedbacks'],
    ['cleo', 'withdraw', /Gift card/, 'CardStatusPending'],
    ['vic', 'withdraw', /Bank transfer/, 'LinkBankAccount'],
  ];
  for (const [user, link, option, screen] of cases) {
    await openHome(page, sandbox, user);
    await openLink(page, link);
    await press(page, option);
    await waitForScreen(page, screen);
  }
});

test('a link to send money shows pending dues first, and without dues keeps the typed amount', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'wes');
  await openLink(page, 'send-money');
  await expect(page.getByRole('heading', { name: 'Pending dues!' })).toBeVisible();
  await press(page, 'Okay, got it');
  await waitForScreen(page, 'Home');
  await openHome(page, sandbox, 'ann');
  await openLink(page, 'send-money');
  await page.getByLabel('Amount in dollars').fill('5');
  await press(page, 'Continue');
  await waitForScreen(page, 'SendTo');
  await press(page, 'Enable Contacts');
  await press(page, 'Allow');
  await press(page, /^Ben Ortiz/);
  await waitForScreen(page, 'EnterAmountNote');
  await expect(page.getByLabel('Amount in dollars').last()).toHaveValue('5');
});

test('a link to the budget requires a bank, and then opens the right tab', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'cara');
  await openLink(page, 'budget');
  await waitForScreen(page, 'LinkBankAccount');
  await page.evaluate(() => kivo.services.nav.pop());
  await waitForScreen(page, 'Home');
  await openHome(page, sandbox, 'rae');
  await openLink(page, 'budget/budget-insights');
  await expect(page.getByRole('tab', { name: /^Insights/, selected: true })).toBeVisible();
});

test('after a payment was accepted, its link opens the next one, or shows an error', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'yan');
  const sheet = page.getByRole('dialog', { name: 'Xia is trying to pay you' });
  await expect(sheet).toContainText('20');
  await press(page, 'Accept Payment');
  await press(page, 'Got it');
  await sandbox.post('/sandbox/next', { operation: 'fetchRecentMoneyReceipts', outcome: 'refuse' });
  const link = 'home/approvalPendingByReceiver/1';
  await openLink(page, link);
  await expect(page.getByRole('alert').last()).toBeVisible();
  await openLink(page, link);
  await expect(sheet).toContainText('6');
  await expect(sheet).not.toContainText('20');
});

test('a payment that needs no approval is shown to its receiver once', async ({ page, sandbox }) => {
  const { varnHandle: kivoTag } = await requestAs<{
    varnHandle: string;
  }>(sandbox, 'cyra@kivo.test', '{ getUser { varnHandle } }');
  await payAs(sandbox, 'ann@kivo.test', 5, { kivoTag, name: 'Cyra' });
  await openHome(page, sandbox, 'cyra');
  const sheet = page.getByRole('dialog', { name: 'Ann is trying to pay you' });
  await expect(sheet).toContainText('5');
  await press(page, 'Done');
  await expect(sheet).toHaveCount(0);
  await page.reload();
  await enterPin(page);
  await expect(page.getByText('Available now')).toBeVisible();
  await page.waitForTimeout(2000);
  await expect(sheet).toHaveCount(0);
});

test('Enzo subscribes without the cash advance, and adds it later from Home', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'enzo');
  await press(page, 'Subscribe');
  await page.getByRole('tab', { name: /^Pro/ }).click();
  await press(page, /^Subscribe for/);
  await press(page, 'Allow & Subscribe ');
  await press(page, 'Allow');
  const notice = button(page, 'Agree & Continue');
  await notice.or(page.getByRole('checkbox')).last().waitFor();
  if (await notice.isVisible()) await notice.click();
  await page.getByRole('checkbox').click();
  await press(page, /^I accept and subscribe/);
  await press(page, 'Done');
  await waitForScreen(page, 'Home');
  await press(page, /^Brella You are on waitlist!/);
  await press(page, 'Skip');
  await waitForScreen(page, 'ChoosePlan');
  await press(page, /^Subscribe for/);
  await page.getByRole('checkbox').last().click();
  await press(page, /^I accept and subscribe/);
  await press(page, 'Done');
  await waitForScreen(page, 'Home');
  await expect(button(page, /^Brella Access cash for emergencies \$100\.00/)).toBeVisible();
  // The cash advance was added to his plan, without a second subscription.
  expect(await sentRequests(sandbox, subscribeOperation)).toHaveLength(1);
});
