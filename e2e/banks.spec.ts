import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  button,
  expect,
  expectUsable,
  heading,
  openHome,
  openScreen,
  press,
  type Sandbox,
  sentRequests,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

// Linking banks and cards takes long, and most screens are checked at two sizes.
test.slow();

async function openAccounts(page: Page, sandbox: Sandbox, person = 'ann') {
  await openHome(page, sandbox, person);
  await page.evaluate(() => kivo.links.open('kivo://bank-accounts-and-cards'));
  await waitForScreen(page, 'BankAccountsAndCards');
}

/** Links another account from the list, on the bank's simulated page. */
async function pickBank(page: Page, name: string) {
  await press(page, 'Link another bank account');
  await page.getByRole('button', { name: new RegExp(`^${name}`) }).click();
}

const rows = (page: Page) => page.getByText(/^Balance: \$/);

test('linking a bank shows five steps, adds the account once, and rejects a second attempt', async ({
  page,
  sandbox,
}) => {
  await openAccounts(page, sandbox);
  await expect(rows(page)).toHaveCount(1);
  // Both requests are delayed, because the first and the last step show only while these run.
  for (const operation of ['addAccount', 'getUsersIncomeBills'])
    await sandbox.post('/sandbox/next', { operation, outcome: 'hang', ms: 1500 });
  await pickBank(page, 'Prairie Credit Union');
  for (const step of [
    'Accessing your account',
    'Fetching account details',
    'Verifying account details',
    'Getting recent transactions',
    'Getting historical transactions',
  ])
    await expect(heading(page, step)).toBeVisible();
  await expect(rows(page)).toHaveCount(2);

  await openAccounts(page, sandbox);
  await expect(rows(page)).toHaveCount(2);
  await pickBank(page, 'Prairie Credit Union');
  await expect(heading(page, 'Account already linked')).toBeVisible();
  await press(page, 'Cancel');
  await waitForScreen(page, 'BankAccountsAndCards');
  await expect(rows(page)).toHaveCount(2);
});

/** The banks whose accounts can't simply be linked, with the title and the button of the sheet that they lead to. */
const refusingBanks: [bank: string, title: string, label: string, screen: string][] = [
  ['Riverbend Savings Bank', 'Whoops!', 'Link checking account', 'LinkBankAccount'],
  ['Lantern Credit Union', 'Account already linked by another Kivo user', 'Cancel', 'BankAccountsAndCards'],
  ['Marble Trust', 'Account under review', 'Okay', 'Auth'],
  ['Granite State', 'Sorry', 'Close', 'BankAccountsAndCards'],
  ['Tidewater Bank', 'This is taking longer', 'Notify me', 'Home'],
];

for (const [bank, title, label, screen] of refusingBanks) {
  test(`${bank} ends on "${title}", where "${label}" opens the right screen`, async ({ page, sandbox }) => {
    await openAccounts(page, sandbox);
    await pickBank(page, bank);
    await expect(heading(page, title)).toBeVisible();
    await expectUsable(page, title);
    await press(page, label);
    await waitForScreen(page, screen);
  });
}

test('after a mismatch of names another account can be linked, and be removed', async ({ page, sandbox }) => {
  await openAccounts(page, sandbox);
  await pickBank(page, 'Orchard National Bank');
  await expect(heading(page, 'ID Mismatch')).toBeVisible();
  await expectUsable(page, 'ID Mismatch');
  await press(page, 'Link another account');
  await page.getByRole('button', { name: /^Juniper Bank/ }).click();
  await waitForScreen(page, 'BankAccountsAndCards');
  await expect(rows(page)).toHaveCount(3);
  await expectUsable(page, 'three accounts with long names');
  await sandbox.post('/sandbox/next', { operation: 'removeAccount', outcome: 'lose' });
  await press(page, 'Remove');
  await press(page, 'Yes, Continue');
  await expect(rows(page)).toHaveCount(2);
  await page.waitForTimeout(1000);
  await expect(page.getByText(/error/)).toHaveCount(0);
});

test('an account whose linking got no response shows in the list later, once', async ({ page, sandbox }) => {
  await openAccounts(page, sandbox);
  await sandbox.post('/sandbox/next', { operation: 'addAccount', outcome: 'lose' });
  await pickBank(page, 'Summit Federal');
  await expect(heading(page, 'This is taking longer')).toBeVisible();
  await press(page, 'Notify me');
  await expect(heading(page, 'Good bye for now')).toBeVisible();
  await waitForScreen(page, 'Home');

  await page.evaluate(() => kivo.links.open('kivo://bank-accounts-and-cards'));
  await expect(rows(page)).toHaveCount(2);
  await pickBank(page, 'Summit Federal');
  await expect(heading(page, 'Account already linked')).toBeVisible();
  await press(page, 'Cancel');
  await expect(rows(page)).toHaveCount(2);
});

test('a link doesn’t open the bank’s page by itself, and an error shows if the page can’t open', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await page.evaluate(() => kivo.links.open('kivo://link-bank-account?isAutoPlaid=true'));
  await expect(button(page, 'Link bank to setup account')).toBeVisible();
  expect(await page.evaluate(() => kivo.stores.global.flow)).toBe('wallet');
  await sandbox.post('/sandbox/next', { operation: 'getLinkToken', outcome: 'refuse' });
  await press(page, 'Link bank to setup account');
  await expect(page.getByText(/^We're facing issues in plaid connection/)).toBeVisible();
  await expectUsable(page, 'the bank’s pages don’t open');
  await page.keyboard.press('Escape');
  await press(page, 'Link bank to setup account');
  await page.getByRole('button', { name: 'Close' }).click();
  await waitForScreen(page, 'Home');
});

test('an account shows in the list even if the user left while it was being linked', async ({
  page,
  sandbox,
}) => {
  await openAccounts(page, sandbox);
  await sandbox.post('/sandbox/next', { operation: 'addAccount', outcome: 'hang', ms: 1500 });
  await pickBank(page, 'Summit Federal');
  await expect(heading(page, 'Accessing your account')).toBeVisible();
  await back(page);
  await expect(rows(page)).toHaveCount(1);
  await expect(rows(page)).toHaveCount(2);
});

test('linking an account continues after a gateway’s time-out', async ({ page, sandbox }) => {
  await openAccounts(page, sandbox);
  const lost = { operation: 'addAccount', outcome: 'lose', error: { status: 504 } };
  await sandbox.post('/sandbox/next', lost);
  await pickBank(page, 'Summit Federal');
  await waitForScreen(page, 'BankAccountsAndCards');
  await expect(rows(page)).toHaveCount(2);
});

interface Card {
  number?: string;
  expiry?: string;
}

async function fillCard(page: Page, { number = '4111111111111111', expiry = '0831' }: Card = {}) {
  await page.getByLabel('First Name').fill('Ann');
  await page.getByLabel('Last Name').fill('Lee');
  await page.getByLabel('Card number').fill(number);
  await page.getByLabel('Expiry date').fill(expiry);
  await page.getByLabel('CVV').fill('123');
  const confirmation = page.getByRole('checkbox', { name: /^I confirm/ });
  if (!(await confirmation.isChecked())) await confirmation.click();
}

async function openCards(page: Page, sandbox: Sandbox, person = 'ann') {
  await openAccounts(page, sandbox, person);
  await page.getByRole('tab', { name: 'Cards' }).click();
}

const attachOperation = 'createAttachStripePaymentMethod';

test('a card is added once, only the vault receives its number, and replacing it needs a confirmation', async ({
  page,
  sandbox,
}) => {
  await openCards(page, sandbox);
  await press(page, 'Link another debit card');
  await waitForScreen(page, 'DebitCard');
  await expect(button(page, 'Continue')).toBeDisabled();
  await expectUsable(page, 'the card form');
  await fillCard(page, { expiry: '0820' });
  await press(page, 'Continue');
  await expect(page.getByText('Enter a valid expiry date')).toBeVisible();
  await fillCard(page);
  await button(page, 'Continue').dblclick();
  await expect(heading(page, 'Matching card to bank')).toBeVisible();
  await waitForScreen(page, 'BankAccountsAndCards');
  await expect(page.getByText('VISA 1111')).toBeVisible();
  await expectUsable(page, 'the cards');

  const calls = await sandbox.get<{ endpoint: string }[]>('/sandbox/calls');
  const otherRequests = calls.filter(({ endpoint }) => endpoint !== '/vault/collect');
  expect(JSON.stringify(otherRequests)).not.toMatch(/4111-?1111|08\/31|"123"/);
  const [sent, ...others] = await sentRequests(sandbox, attachOperation);
  expect(others).toEqual([]);
  const alias = /^tok_\w+$/;
  expect(sent?.variables).toMatchObject({
    input: {
      cardNumber: expect.stringMatching(alias),
      cardExp: expect.stringMatching(/^tok_\w+ \/ tok_\w+$/),
      userConsentToReplace: false,
      forRepayment: true,
      cardType: 'debit',
    },
  });

  await press(page, 'Link another debit card');
  await fillCard(page);
  await press(page, 'Continue');
  await expect(heading(page, 'Card previously added')).toBeVisible();
  await expect(page.getByText(/associate this card with Everyday Checking 4821\?$/)).toBeVisible();
  await expectUsable(page, 'a card that is known');
  await press(page, 'No, edit card details');
  await expect(page.getByLabel('Card number')).toHaveValue('4111-1111-1111-1111');
  await press(page, 'Continue');
  await press(page, 'Yes, replace old card');
  await waitForScreen(page, 'BankAccountsAndCards');
  await expect(page.getByText('VISA 1111')).toHaveCount(1);
});

test('adding a card from a link ends on the list of cards, not on the terms of a plan', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await page.evaluate(() => kivo.links.open('kivo://add-debit-card'));
  await waitForScreen(page, 'DebitCard');
  await fillCard(page);
  await press(page, 'Continue');
  await waitForScreen(page, 'BankAccountsAndCards');
  await expect(page.getByText('VISA 1111')).toBeVisible();
});

/** The cards that are rejected, with the title and the button of their sheet, which returns to the form. */
const rejectedCards: [number: string, title: string, label: string][] = [
  ['4100000000001009', 'Invalid debit card', 'Edit Card details'],
  ['4100000000002007', 'Name Mismatch', 'Link another debit card'],
  ['4100000000004003', 'Card not linked', 'Edit card details'],
  ['4100000000005000', 'Card not verified', 'Edit card details'],
  ['5200000000008000', 'Card already added', 'Edit card details'],
];

test('each rejected card shows the reason, and then the form again', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  // Only the app can open the form for a chosen plan. A link with that parameter gets the usual form.
  await page.evaluate(() => kivo.links.open('kivo://add-debit-card?hasChosenPlan=true'));
  await expect(page.getByText('Enter your card details for verification.')).toBeVisible();
  for (const [number, title, label] of rejectedCards) {
    await fillCard(page, { number });
    await press(page, 'Continue');
    await expect(heading(page, title)).toBeVisible();
    await expectUsable(page, title);
    await press(page, label);
  }
  await fillCard(page, { number: '4100000000003005' });
  await press(page, 'Continue');
  await expect(heading(page, 'Unable to proceed')).toBeVisible();
});

test('adding a card can be repeated when its request or its check fails', async ({ page, sandbox }) => {
  await openCards(page, sandbox);
  await press(page, 'Link another debit card');
  await fillCard(page);
  await sandbox.post('/sandbox/next', { operation: attachOperation, outcome: 'fail' });
  await press(page, 'Continue');
  await expect(heading(page, 'Card not linked')).toBeVisible();
  await sandbox.post('/sandbox/next', { operation: 'getCardStatus', outcome: 'refuse' });
  await press(page, 'Try again');
  await expect(heading(page, 'Card added, not checked yet')).toBeVisible();
  await press(page, 'Try again');
  await waitForScreen(page, 'BankAccountsAndCards');
  await expect(page.getByText('VISA 1111')).toBeVisible();
});

test('a card that was added for a withdrawal opens the withdrawal, and going back returns to the form', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await page.evaluate(() => kivo.stores.global.setFlow('WITHDRAW_MONEY'));
  await openScreen(page, 'DebitCard');
  await fillCard(page);
  await sandbox.post('/sandbox/next', { operation: attachOperation, outcome: 'hang', ms: 2000 });
  await press(page, 'Continue');
  await expect(heading(page, 'Matching card to bank')).toBeVisible();
  // Meanwhile the user opens another screen, which ends the withdrawal's flow.
  await page.evaluate(() => kivo.links.open('kivo://bank-accounts-and-cards'));
  await waitForScreen(page, 'BankAccountsAndCards');
  await back(page);
  await waitForScreen(page, 'DisbursalOptions');
  await back(page);
  await waitForScreen(page, 'DebitCard');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the result of removing or adding a card doesn’t change the screen after the user has left', async ({
  page,
  sandbox,
}) => {
  await openCards(page, sandbox, 'rae');
  await sandbox.post('/sandbox/next', { operation: 'removeUserLinkedCard', outcome: 'hang', ms: 1500 });
  await press(page, 'Remove');
  await press(page, 'Yes');
  await back(page);
  await waitForScreen(page, 'Home');
  await openScreen(page, 'DebitCard');
  await fillCard(page, { number: '4100000000003005' });
  await sandbox.post('/sandbox/next', { operation: attachOperation, outcome: 'hang', ms: 1500 });
  await press(page, 'Continue');
  await expect(heading(page, 'Matching card to bank')).toBeVisible();
  await back(page);
  await page.waitForTimeout(3000);
  await waitForScreen(page, 'Home');
});

test('the card of the primary account can be replaced but not removed, even if its request failed first', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  // The list would share the response that Home has just received.
  await page.waitForTimeout(1000);
  await sandbox.post('/sandbox/next', { operation: 'getPrimaryBankAccount', outcome: 'refuse' });
  await page.evaluate(() => kivo.links.open('kivo://bank-accounts-and-cards'));
  await page.getByRole('tab', { name: 'Cards' }).click();
  await press(page, 'Try again');
  await expect(button(page, 'Replace')).toBeVisible();
  await expect(button(page, 'Remove')).toHaveCount(0);
});

test('a card can be removed after a refusal, and the message names its last digits', async ({
  page,
  sandbox,
}) => {
  await openCards(page, sandbox, 'cara');
  await expect(heading(page, 'Link a debit card')).toBeVisible();
  await expectUsable(page, 'no cards');
  await openScreen(page, 'SendBankStatement');
  await expect(page.getByText(/in your bank account\.$/)).toBeVisible();
  await openCards(page, sandbox, 'rae');
  await sandbox.post('/sandbox/next', {
    operation: 'removeUserLinkedCard',
    outcome: 'refuse',
    error: { message: 'Not now.' },
  });
  await sandbox.post('/sandbox/next', { operation: 'removeUserLinkedCard', outcome: 'lose' });
  for (const text of ['Not now.', 'Your debit card ending in 4242 has been removed.']) {
    await press(page, 'Remove');
    await expect(heading(page, 'Remove VISA 4242')).toBeVisible();
    await expectUsable(page, 'the question');
    await press(page, 'Yes');
    await expect(page.getByText(text)).toBeVisible();
  }
  await press(page, 'Done');
  await expect(heading(page, 'Link a debit card')).toBeVisible();
});

test('a bank can’t be unlinked while dues are open', async ({ page, sandbox }) => {
  await openAccounts(page, sandbox, 'wes');
  await expect(button(page, 'Remove')).toHaveCount(0);
  await pickBank(page, 'Prairie Credit Union');
  await expect(rows(page)).toHaveCount(2);
  await page.getByRole('button', { name: 'Remove' }).first().click();
  await expectUsable(page, 'the question');
  await press(page, 'Yes, Continue');
  await waitForScreen(page, 'UnlinkAccount');
  await expect(page.getByText('You need to clear your existing dues')).toBeVisible();
  await expectUsable(page, 'the dues');
  await press(page, 'Clear Dues');
  await waitForScreen(page, 'DuesDetail');
  expect(await sentRequests(sandbox, 'removeAccount')).toEqual([]);
});

test('the primary account can be removed if there is another one, and a refusal shows the reason', async ({
  page,
  sandbox,
}) => {
  await openAccounts(page, sandbox);
  await pickBank(page, 'Prairie Credit Union');
  await expect(rows(page)).toHaveCount(2);
  await sandbox.post('/sandbox/next', {
    operation: 'removeAccount',
    outcome: 'refuse',
    error: { message: 'Your bank is closed today.' },
  });
  await page.getByRole('button', { name: 'Remove' }).first().click();
  await press(page, 'Yes, Continue');
  await expect(page.getByText('Your bank is closed today.')).toBeVisible();
  await press(page, 'Back');
  await expect(rows(page)).toHaveCount(2);

  await sandbox.post('/sandbox/next', { operation: 'removeAccount', outcome: 'lose' });
  await page.getByRole('button', { name: 'Remove' }).first().click();
  await press(page, 'Yes, Continue');
  await expect(page.getByText('Your account is unlinked.')).toBeVisible();
  await press(page, 'Done');
  await waitForScreen(page, 'Home');
  await page.evaluate(() => kivo.links.open('kivo://bank-accounts-and-cards'));
  await expect(rows(page)).toHaveCount(1);
  await expect(page.getByText('Everyday Checking 0093')).toBeVisible();
});

test('a card that failed its check can be verified again, and is confirmed two days later', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'uma');
  await openScreen(page, 'CardStatusFailed');
  await expect(page.getByText('You’ve 2 more attempts left')).toBeVisible();
  await expectUsable(page, 'a failed card');
  await sandbox.post('/sandbox/next', {
    operation: 'reVerifyDebitCard',
    outcome: 'refuse',
    error: { message: 'Not now.' },
  });
  await press(page, 'Verify this card');
  await expect(page.getByText('Not now.')).toBeVisible();
  await sandbox.post('/sandbox/next', { operation: 'reVerifyDebitCard', outcome: 'lose' });
  await press(page, 'Verify this card');
  await waitForScreen(page, 'Home');

  await openScreen(page, 'CardStatusPending', { withdrawalLimit: 10 });
  await expect(page.getByText('Verify your card before you can withdraw')).toBeVisible();
  await expectUsable(page, 'a pending card');
  await press(page, 'Verify debit card');
  await expect(page.getByText(/ending with 4821/)).toBeVisible();
  await expectUsable(page, 'the bank statement');
  await press(page, "Can't find it?");
  await waitForScreen(page, 'CantFindTransactions');
  await expectUsable(page, 'the missing transactions');

  await sandbox.post('/sandbox/clock', { seconds: 2 * 24 * 3600 });
  await openCards(page, sandbox, 'uma');
  await expect(page.getByText('Verified', { exact: true })).toBeVisible();
});

/** Opens the last screen of the sign-up, on which the first bank is linked. */
async function openSignUpEnd(page: Page, sandbox: Sandbox) {
  await openHome(page, sandbox, 'cara');
  await page.evaluate(() => kivo.services.nav.restart('Loose', { screen: 'KycSuccess' }));
}
const linkFirstBank = async (page: Page, name: string) => {
  await press(page, 'Link checking account');
  await page.getByRole('button', { name: new RegExp(`^${name}`) }).click();
};
const back = (page: Page) => page.evaluate(() => kivo.services.nav.pop());
const canGoBack = (page: Page) => page.evaluate(() => kivo.services.nav.canGoBack());

test('after the first bank the qualification runs, then the plans open, and going back isn’t possible', async ({
  page,
  sandbox,
}) => {
  await openSignUpEnd(page, sandbox);
  await sandbox.post('/sandbox/next', { operation: 'evalUserQualification', outcome: 'hang', ms: 6000 });
  await linkFirstBank(page, 'Harbor Bank');
  await waitForScreen(page, 'PuttingTogether');
  await expectUsable(page, 'the qualification run');
  await waitForScreen(page, 'ChoosePlan');
  expect(await sentRequests(sandbox, 'evalUserQualification')).toHaveLength(1);
  expect(await canGoBack(page)).toBe(false);
});

test('after a first bank without income another one can be linked, and a failed qualification repeated', async ({
  page,
  sandbox,
}) => {
  await openSignUpEnd(page, sandbox);
  await linkFirstBank(page, 'Quarry Community Bank');
  await expect(heading(page, 'Missing Income')).toBeVisible();
  await expectUsable(page, 'missing income');
  expect(await canGoBack(page)).toBe(false);
  await expect(button(page, 'Back')).toHaveCount(0);
  await sandbox.post('/sandbox/next', { operation: 'evalUserQualification', outcome: 'fail' });
  await press(page, 'That’s all I’ve got for now');
  await press(page, 'Try again');
  await expect.poll(async () => (await sentRequests(sandbox, 'evalUserQualification')).length).toBe(2);
  await press(page, 'That’s all I’ve got for now');
  await waitForScreen(page, 'ChoosePlan');
  expect(await canGoBack(page)).toBe(false);
});

for (const [operation, outcome, title] of [
  ['getUsersIncomeBills', 'fail', 'We couldn’t finish this'],
  ['addAccount', 'lose', 'This is taking longer'],
] as const)
  test(`leaving "${title}" after the first bank was added opens the plans, not the request for a bank`, async ({
    page,
    sandbox,
  }) => {
    await openSignUpEnd(page, sandbox);
    await sandbox.post('/sandbox/next', { operation, outcome });
    await linkFirstBank(page, 'Harbor Bank');
    await expect(heading(page, title)).toBeVisible();
    await back(page);
    await waitForScreen(page, 'ChoosePlan');
  });

test('a second bank is linked while the first one is still being imported, even if the user has signed out in between', async ({
  page,
  sandbox,
}) => {
  await openSignUpEnd(page, sandbox);
  await linkFirstBank(page, 'Tidewater Bank');
  await expect(heading(page, 'This is taking longer')).toBeVisible();
  await page.evaluate(() => kivo.links.open('kivo://wallet/profile'));
  await press(page, 'Logout');
  await waitForScreen(page, 'Auth');
  await openAccounts(page, sandbox, 'cara');
  await expect(rows(page)).toHaveCount(1);
  await pickBank(page, 'Orchard National Bank');
  // A refused bank can be chosen again: the backend isn't importing that one.
  for (const next of [/^Orchard National Bank/, /^Harbor Bank/]) {
    await expect(heading(page, 'ID Mismatch')).toBeVisible();
    await press(page, 'Link another account');
    await page.getByRole('button', { name: next }).click();
  }
  await expect(rows(page)).toHaveCount(2);
  // After the import the phone no longer keeps the bank for the next sign-in.
  await expect.poll(() => page.evaluate(() => kivo.stores.preference.unfinished)).toEqual([]);
});

test('a new customer who linked their first bank from a link isn’t asked for it again', async ({
  page,
  sandbox,
}) => {
  await openSignUpEnd(page, sandbox);
  await page.evaluate(() => kivo.links.open('kivo://link-bank-account'));
  await press(page, 'Link bank to setup account');
  await page.getByRole('button', { name: /^Harbor Bank/ }).click();
  await waitForScreen(page, 'ChoosePlan');
  await back(page);
  await expect(button(page, 'Remind me later')).toBeVisible();
});

test('a failed qualification can be repeated, and shows when income is missing', async ({
  page,
  sandbox,
}) => {
  const operation = 'evalUserQualification';
  await openHome(page, sandbox, 'dev');
  await sandbox.post('/sandbox/next', { operation, outcome: 'lose' });
  await page.evaluate(() => kivo.links.open('kivo://putting-together?force=true'));
  await expect(heading(page, "We're Sorry")).toBeVisible();
  await press(page, 'Try again');
  await expect(heading(page, 'Missing Income')).toBeVisible();
  const sent = await sentRequests(sandbox, operation);
  expect(sent.map(({ variables }) => variables)).toEqual([{}, {}]);
  await press(page, 'That’s all I’ve got for now');
  await expect
    .poll(async () => (await sentRequests(sandbox, operation)).at(-1)?.variables)
    .toEqual({ force: true });
});

test('the cash screen shows dues and blocks withdrawals until they are paid', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'wes');
  await openScreen(page, 'GetCash');
  await expect(heading(page, 'Pending Dues: $47.47')).toBeVisible();
  await expect(page.getByText('Clear your pending dues of $47.47 to withdraw again.')).toBeVisible();
  await expect(button(page, 'Withdraw')).toBeDisabled();
  await expectUsable(page, 'the cash screen');
  await press(page, 'Return');
  await waitForScreen(page, 'DuesDetail');
});
