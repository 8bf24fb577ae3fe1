import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  button,
  chargeLater,
  consoleErrors,
  currentScreen,
  enterPin,
  expect,
  expectUsable,
  holdRequests,
  openHome,
  openScreen,
  openSignedIn,
  openWithLink,
  payAs,
  press,
  requestAs,
  type Sandbox,
  sentRequests,
  setLock,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

/** Opens the list of contacts, and allows the app to read them. */
async function openContacts(page: Page, sandbox: Sandbox, email?: string) {
  await openSignedIn(page, sandbox, email);
  await waitForScreen(page, 'Home');
  await press(page, 'Pay');
  await waitForScreen(page, 'SendTo');
  await press(page, 'Enable Contacts');
  await press(page, 'Allow');
  await expect(page.getByText('All Contacts')).toBeVisible();
}

const search = (page: Page) => page.getByPlaceholder('Enter @Kivotag, Name or Phone');
const amount = (page: Page) => page.getByRole('textbox', { name: 'Amount in dollars' });
/** The distance between the middle of the amount, including its "$", and the middle of the screen. */
const distanceFromCentre = (page: Page) =>
  amount(page).evaluate((field: HTMLInputElement) => {
    const pen = document.createElement('canvas').getContext('2d')!;
    pen.font = getComputedStyle(field).font;
    const { left } = field.getBoundingClientRect();
    return left + (pen.measureText(field.value).width - pen.measureText('$').width) / 2 - innerWidth / 2;
  });
const paySheet = (page: Page) => page.getByRole('dialog', { name: 'Pay using' });

/** Enters a payment, and opens the sheet that splits it between balance, Brella and card. */
async function payTo(page: Page, name: string, dollars: string) {
  await search(page).fill(name);
  // The first of all contacts. While it is listed, the result of the search can still move the rows under a tap.
  await expect(button(page, /^Abby Quill/)).toHaveCount(0);
  await button(page, new RegExp(`^${name}`)).click();
  await waitForScreen(page, 'EnterAmountNote');
  await amount(page).fill(dollars);
  await press(page, 'Continue');
}

/** Splits the payment between the balance and a card, both in dollars. */
async function splitPayment(page: Page, kivo: string, card: string) {
  await splitField(page, 'Kivo balance').fill(kivo);
  await splitField(page, 'Other').fill(card);
}
const splitField = (page: Page, name: string) => paySheet(page).getByLabel(name, { exact: true });
const chooseCard = (page: Page, card: RegExp) =>
  page.frameLocator('iframe').last().getByRole('button', { name: card }).click();

const MASTERCARD = /MASTERCARD/;
const REFUSED = /gets refused/;

/** The balance of the user's wallet. */
const balanceOf = async (sandbox: Sandbox, email: string): Promise<number> =>
  (await requestAs<{ walletBalance: number }>(sandbox, email, '{ fundsSummary }')).walletBalance;

async function payments(sandbox: Sandbox) {
  const calls = await sandbox.get<{ operation: string; variables: { input: object } }[]>('/sandbox/calls');
  return calls.filter(({ operation }) => operation === 'sendMoney').map(({ variables }) => variables.input);
}

test('Ann finds Ben by his phone number, and pays him $50 from her balance and Brella', async ({
  page,
  sandbox,
}) => {
  await openContacts(page, sandbox);
  const found = page.getByRole('button', { name: /^Ben Ortiz/ });
  await expect(found).toBeVisible();
  await expect(page.getByRole('button', { name: /^Ann Lee/ })).toHaveCount(0);
  await search(page).fill('2025550102');
  await expect(found.first()).toContainText('+12025550102');
  await page.waitForTimeout(1500);
  await found.first().click();
  await waitForScreen(page, 'EnterAmountNote');

  for (const dollars of ['1', '777.77', '50.01']) {
    await amount(page).fill(dollars);
    expect(Math.abs(await distanceFromCentre(page)), dollars).toBeLessThan(1);
  }
  await press(page, 'Continue');
  await expect(page.getByText('Amount limit exceeded')).toBeVisible();
  await press(page, 'Okay, got it');
  await amount(page).fill('50');
  await page.getByLabel('Note').fill('For the tickets');
  await press(page, 'Continue');
  await expect(paySheet(page).getByLabel('Kivo balance', { exact: true })).toHaveValue('48.2');
  await expect(paySheet(page).getByLabel('Brella', { exact: true })).toHaveValue('1.8');
  await button(page, 'Confirm & Pay').dblclick();
  await button(page, 'Agree  &  Continue').dblclick();
  await enterPin(page);
  await expect(page.getByText('$50.00 Sent')).toBeVisible();

  expect(await payments(sandbox)).toMatchObject([
    {
      amount: 50,
      kivoAmount: 48.2,
      brellaAmount: 1.8,
      otherAmount: 0,
      phone: '+12025550102',
      note: 'For the tickets',
    },
  ]);
  expect(await balanceOf(sandbox, 'ben@kivo.test')).toBe(98.2);
  expect(await balanceOf(sandbox, 'ann@kivo.test')).toBe(0);
  await press(page, 'Done');
  await waitForScreen(page, 'Home');
});

test('without contacts on the phone, Ann finds people by their phone number and tag, and pays one', async ({
  page,
  sandbox,
}) => {
  await page.route('**/sandbox/contacts', (route) => route.fulfill({ json: [] }));
  await openHome(page, sandbox);
  await press(page, 'Pay');
  await press(page, 'Enable Contacts');
  await press(page, 'Allow');
  const hint = page.getByText('Find people by their @tag or phone number.');
  await expect(hint).toBeVisible();
  await expectUsable(page, 'an empty list of contacts');
  const field = page.getByPlaceholder('Enter @Kivotag or Phone');
  for (const text of ['Ben', '@']) {
    await field.fill(text);
    await expect(hint).toBeVisible();
  }
  await field.fill('2025550100');
  await expect(page.getByText('Nobody was found.')).toBeVisible();
  await field.fill('202-555-0102');
  await press(page, /^Ben Ortiz/);
  await waitForScreen(page, 'EnterAmountNote');
  await press(page, 'Back');
  await field.fill('@cara');
  await press(page, /^Cara Wong/);
  await waitForScreen(page, 'EnterAmountNote');
  await amount(page).fill('5');
  await press(page, 'Continue');
  await press(page, 'Confirm & Pay');
  await enterPin(page);
  await expect(page.getByText('$5.00 Sent')).toBeVisible();
});

test('screen readers announce that a payment is running, and its result once', async ({ page, sandbox }) => {
  await openContacts(page, sandbox);
  await payTo(page, 'Ben', '20');
  await press(page, 'Confirm & Pay');
  let respond = () => {};
  const isSeen = new Promise<void>((resolve) => {
    respond = resolve;
  });
  await page.route('**/graphql', async (route) => {
    if (route.request().postData()?.includes('sendMoney')) await isSeen;
    await route.continue();
  });
  await enterPin(page);
  const alert = page.getByRole('alert');
  await expect(alert).toHaveText('Sending your payment');
  respond();
  await expect(alert).toHaveText('$20.00 SentThe money is on its way');
  const title = page.getByRole('heading', { name: '$20.00 Sent' });
  await expect(title).toBeVisible();

  await press(page, 'View transaction');
  await expect(title).toBeHidden();
  await page.evaluate(() => kivo.services.nav.pop());
  await expect(title).toBeVisible();
  // Browsers announce an alert each time it appears.
  await expect(alert).toHaveCount(0);
});

test('a payment with $10 by card can continue with another card after a declined one, and is sent once', async ({
  page,
  sandbox,
}) => {
  // A usual size of Android phones.
  await page.setViewportSize({ width: 360, height: 740 });
  await openContacts(page, sandbox);
  await payTo(page, 'Ben', '30');
  await splitPayment(page, '20', '10');
  await expect(paySheet(page).getByText('$30', { exact: true })).toBeInViewport({ ratio: 1 });
  await button(page, 'Confirm & Pay').dblclick();
  await enterPin(page);
  await chooseCard(page, REFUSED);
  await expect(page.getByText('Card declined')).toBeVisible();
  await expect(button(page, /^Send \$20/)).toBeVisible();
  await expectUsable(page, 'declined');
  expect(await payments(sandbox)).toEqual([]);

  await press(page, 'Try with another card');
  await chooseCard(page, MASTERCARD);
  await expect(page.getByText('$30.00 Sent')).toBeVisible();
  expect(await payments(sandbox)).toMatchObject([
    { amount: 30, kivoAmount: 20, otherAmount: 10, phone: '+12025550102' },
  ]);
  expect(await balanceOf(sandbox, 'ann@kivo.test')).toBe(28.2);
  expect(await balanceOf(sandbox, 'ben@kivo.test')).toBe(78.2);
});

test('after a declined card the rest can be sent to the same user, with the same note', async ({
  page,
  sandbox,
}) => {
  await openContacts(page, sandbox);
  await payTo(page, 'Ben', '30');
  await splitPayment(page, '20', '10');
  await page.keyboard.press('Escape');
  await page.getByLabel('Note').fill('For the tickets');
  await press(page, 'Continue');
  await press(page, 'Confirm & Pay');
  await enterPin(page);
  await chooseCard(page, REFUSED);
  await button(page, /^Send \$20/).dblclick();
  await expect(paySheet(page).getByText('$20', { exact: true })).toBeVisible();
  await expect(splitField(page, 'Kivo balance')).toHaveValue('20');
  await press(page, 'Confirm & Pay');
  await enterPin(page);
  await expect(page.getByText('$20.00 Sent')).toBeVisible();
  expect(await payments(sandbox)).toMatchObject([
    { amount: 20, kivoAmount: 20, otherAmount: 0, phone: '+12025550102', note: 'For the tickets' },
  ]);
});

test('after two declined cards the payment is refunded and nothing is sent', async ({ page, sandbox }) => {
  await openContacts(page, sandbox);
  await payTo(page, 'Ben', '30');
  await splitPayment(page, '20', '10');
  await press(page, 'Confirm & Pay');
  await enterPin(page);
  await chooseCard(page, REFUSED);
  await press(page, 'Try with another card');
  await chooseCard(page, REFUSED);
  await expect(page.getByText('Refund initiated')).toBeVisible();
  expect(await payments(sandbox)).toEqual([]);
  expect(await balanceOf(sandbox, 'ann@kivo.test')).toBe(48.2);
});

test('leaving the card page after the card was charged shows that the money is in the balance', async ({
  page,
  sandbox,
}) => {
  await openContacts(page, sandbox);
  await payTo(page, 'Ben', '30');
  await splitPayment(page, '20', '10');
  await press(page, 'Confirm & Pay');
  await enterPin(page);
  await chooseCard(page, MASTERCARD);
  await expect(page.frameLocator('iframe').getByText('Thank you')).toBeVisible();
  await press(page, 'Back');
  await expect(
    paySheet(page).getByText(/\$10.00 that you paid by card is in your Kivo balance/),
  ).toBeVisible();
  await expect(splitField(page, 'Kivo balance')).toHaveValue('30');
  await press(page, 'Confirm & Pay');
  await enterPin(page);
  await expect(page.getByText('$30.00 Sent')).toBeVisible();
  expect(await payments(sandbox)).toMatchObject([{ amount: 30, kivoAmount: 30, otherAmount: 0 }]);
  expect(await balanceOf(sandbox, 'ann@kivo.test')).toBe(28.2);
});

/** Starts a payment of $30, and opens the page on which $10 of it are paid by card. */
async function openCardPage(page: Page, sandbox: Sandbox) {
  await openContacts(page, sandbox);
  await payTo(page, 'Ben', '30');
  await splitPayment(page, '20', '10');
  await press(page, 'Confirm & Pay');
  await enterPin(page);
  await expect(page.frameLocator('iframe').getByRole('button', { name: MASTERCARD })).toBeVisible();
}

test('while a payment by card is open, a withdrawal shows that it has to wait', async ({ page, sandbox }) => {
  await openCardPage(page, sandbox);
  await pushLink(sandbox, 'kivo://withdraw');
  await press(page, /Bank transfer/);
  await press(page, /EVERYDAY CHECKING/);
  await expect(page.getByText(/^Your payment by card is still open/)).toBeVisible();
  while ((await currentScreen(page)) !== 'OtherPayment') await press(page, 'Back');
  await chooseCard(page, MASTERCARD);
  await expect(page.getByText('$30.00 Sent')).toBeVisible();
});

for (const leavesEarly of [false, true])
  test(`if the session expires on the card page${leavesEarly ? ' and the user goes back at once' : ''}, a message says that the money is in the balance`, async ({
    page,
    sandbox,
  }) => {
    await openCardPage(page, sandbox);
    await sandbox.post('/sandbox/clock', { seconds: 3600 });
    await chooseCard(page, MASTERCARD);
    if (leavesEarly) {
      await expect(page.frameLocator('iframe').getByText('Thank you')).toBeVisible();
      await press(page, 'Back');
    }
    const notSent = 'The $10.00 that you paid by card is in your Kivo balance. It was not sent.';
    await expect(
      page.getByText(`Your session has ended. Please sign in again. ${notSent}`).last(),
    ).toBeVisible();
    await waitForScreen(page, 'Auth');
    expect(await balanceOf(sandbox, 'ann@kivo.test')).toBeCloseTo(58.2, 5);
    expect(await balanceOf(sandbox, 'ben@kivo.test')).toBe(48.2);
  });

const UNKNOWN = /^We don’t know yet if your money was moved/;

/** Failed payments: the message, and the balances of both users afterwards. */
const failures = [
  { outcome: 'refuse', message: 'Not today.', ann: 48.2, ben: 48.2 },
  { outcome: 'deny', message: 'Not today.', ann: 48.2, ben: 48.2 },
  { outcome: 'lose', message: UNKNOWN, ann: 18.2, ben: 78.2 },
  { outcome: 'hang', message: UNKNOWN, ann: 48.2, ben: 48.2 },
];
for (const { outcome, message, ann, ben } of failures) {
  for (const card of [0, 10]) {
    test(`a payment whose outcome is "${outcome}" shows a message and is sent once, with $${card} by card`, async ({
      page,
      sandbox,
    }) => {
      test.slow();
      await openContacts(page, sandbox);
      await payTo(page, 'Ben', '30');
      if (card) await splitPayment(page, '20', '10');
      const error = { message: 'Not today.' };
      await sandbox.post('/sandbox/next', { operation: 'sendMoney', outcome, error });
      await press(page, 'Confirm & Pay');
      await enterPin(page);
      if (card) await chooseCard(page, MASTERCARD);
      await expect(page.getByText(message).last()).toBeVisible({ timeout: 60_000 });
      if (!card && outcome === 'lose') {
        // The notice stays while the user enters another amount.
        await expect(button(page, 'Continue')).toHaveAttribute('aria-busy', 'false');
        await amount(page).fill('');
        await amount(page).fill('5');
        await expect(page.getByText(message)).toBeVisible();
      }
      if (card && outcome === 'refuse')
        await expect(page.getByText(/by card is in your Kivo balance. It was not sent/)).toBeVisible();
      expect(await payments(sandbox)).toHaveLength(1);
      if (card && outcome === 'hang') {
        // The card was charged already. Its money is in the balance, so the card must not be charged again.
        await press(page, 'Continue');
        await expect(splitField(page, 'Kivo balance')).toHaveValue('30');
      }

      await page.reload();
      await enterPin(page);
      await waitForScreen(page, 'Home');
      const balance = ann + card;
      await expect(page.getByText(`$${balance.toFixed(2)}`, { exact: true }).last()).toBeVisible();
      expect(await balanceOf(sandbox, 'ann@kivo.test')).toBeCloseTo(balance, 5);
      expect(await balanceOf(sandbox, 'ben@kivo.test')).toBe(ben);
    });
  }
}

test('if the limits refuse a payment, its sheet opens again with the reason until the amounts change', async ({
  page,
  sandbox,
}) => {
  await openContacts(page, sandbox);
  await payTo(page, 'Ben', '50');
  const refuse = (message: string) =>
    sandbox.post('/sandbox/next', {
      operation: 'verifyVelocityCheck',
      outcome: 'refuse',
      error: { message },
    });
  await refuse('Too much for today.');
  await press(page, 'Confirm & Pay');
  await press(page, 'Agree  &  Continue');
  await enterPin(page);
  await expect(paySheet(page).getByText(/^Too much for today\./)).toBeVisible();
  await expect(paySheet(page).getByRole('link')).toBeVisible();
  await page.waitForTimeout(2000);
  await expect(paySheet(page).getByText(/^Too much for today\./)).toBeVisible();
  await expect(splitField(page, 'Brella')).toHaveValue('1.8');

  // Changed amounts remove the message. If the balance is high enough, Brella can't be used.
  await splitField(page, 'Brella').fill('0');
  await expect(paySheet(page).getByText(/^Too much/)).toBeHidden();
  await expect(splitField(page, 'Other')).toHaveValue('1.8');
  await press(page, 'More: Brella');
  await splitField(page, 'Other').fill('0');
  await expect(button(page, 'Confirm & Pay')).toBeEnabled();
  await splitField(page, 'Kivo balance').fill('10');
  await expect(paySheet(page).getByText(/^You can not use more than \$0 from Brella/)).toBeVisible();
  await expect(button(page, 'Confirm & Pay')).toBeDisabled();

  await splitField(page, 'Brella').fill('0');
  await refuse('Too much for today.');
  await press(page, 'Confirm & Pay');
  await enterPin(page);
  await expect(paySheet(page).getByText(/^Too much/)).toBeVisible();
  // A sheet ignores touches for a moment after it has opened.
  await page.waitForTimeout(400);
  await page.mouse.click(200, 10);
  await amount(page).fill('5');
  await press(page, 'Continue');
  await expect(splitField(page, 'Kivo balance')).toHaveValue('5');
  await expect(paySheet(page).getByText(/^Too much/)).toBeHidden();
  expect(await payments(sandbox)).toEqual([]);
});

/** Opens a link in the running app, as a pressed push message does. */
const pushLink = (sandbox: Sandbox, url: string) =>
  sandbox.post('/sandbox/push', { isPressed: true, data: { url } });

test('if a link interrupts a payment, its result still shows, and the next payment starts empty', async ({
  page,
  sandbox,
}) => {
  async function payAgain(name: string) {
    await press(page, 'Pay');
    await expect(page.getByText('All Contacts')).toBeVisible();
    await payTo(page, name, '30');
  }
  await openContacts(page, sandbox);
  await payTo(page, 'Ben', '30');
  for (const card of [REFUSED, MASTERCARD]) {
    await splitPayment(page, '20', '10');
    await press(page, 'Confirm & Pay');
    await enterPin(page);
    await chooseCard(page, card);
    const end = page.frameLocator('iframe').getByText('Thank you');
    await expect(card === REFUSED ? page.getByText('Card declined') : end).toBeVisible();
    await pushLink(sandbox, 'kivo://home');
    await waitForScreen(page, 'Home');
    if (card === MASTERCARD)
      await expect(
        page.getByText(/^The \$10.00 that you paid by card is in your Kivo balance/),
      ).toBeVisible();
    await payAgain('Cara');
    await expect(page.getByText('Card declined')).toBeHidden();
  }
  await sandbox.post('/sandbox/next', { operation: 'sendMoney', outcome: 'hang', ms: 3000 });
  await press(page, 'Confirm & Pay');
  await enterPin(page);
  await expect.poll(async () => (await payments(sandbox)).length).toBe(1);
  await pushLink(sandbox, 'kivo://home');
  await waitForScreen(page, 'Home');
  await expect(page.getByText('$30.00 Sent')).toBeVisible();
  expect(await balanceOf(sandbox, 'ann@kivo.test')).toBe(28.2);
});

test('a payment that the user leaves before its card page opens is not sent, and charges no card', async ({
  page,
  sandbox,
}) => {
  await openContacts(page, sandbox);
  await payTo(page, 'Ben', '30');
  await splitPayment(page, '20', '10');
  await sandbox.post('/sandbox/next', { operation: 'verifyVelocityCheck', outcome: 'hang', ms: 6000 });
  await press(page, 'Confirm & Pay');
  await enterPin(page);
  await waitForScreen(page, 'EnterAmountNote');
  await pushLink(sandbox, 'kivo://home');
  await waitForScreen(page, 'Home');
  await expect(page.getByText(/^Your payment was not sent, because you left it/)).toBeVisible();
  expect(await currentScreen(page)).toBe('Home');
  expect(await payments(sandbox)).toEqual([]);
});

/** Payments that end while another screen covers theirs: the request that is running then, and the message. */
const coveredPayments = [
  { running: 'verifyVelocityCheck', card: true, message: /^Your payment was not sent, because you left it/ },
  { running: 'sendMoney', card: false, message: '$30.00 Sent' },
  { running: 'sendMoney', card: false, outcome: 'lose', message: UNKNOWN },
  {
    running: 'sendMoney',
    card: true,
    outcome: 'refuse',
    message: /^Not today\. The \$10\.00 that you paid by card is in your Kivo balance/,
  },
];
for (const { running, card, outcome, message } of coveredPayments)
  test(`a payment ${card ? 'with' : 'without'} a card that ends under another screen during ${running} is reported on Home${outcome ? ` (${outcome})` : ''}`, async ({
    page,
    sandbox,
  }) => {
    await openContacts(page, sandbox);
    await payTo(page, 'Ben', '30');
    if (card) await splitPayment(page, '20', '10');
    const { isSent, release } = await holdRequests(page, running);
    const error = { message: 'Not today.' };
    if (outcome) await sandbox.post('/sandbox/next', { operation: running, outcome, error });
    await press(page, 'Confirm & Pay');
    await enterPin(page);
    if (card && running === 'sendMoney') await chooseCard(page, MASTERCARD);
    await isSent;
    await pushLink(sandbox, 'kivo://transactions');
    await waitForScreen(page, 'Transactions');
    release();
    await page.waitForFunction(() => [null, 'checked'].includes(kivo.stores.session.moneyState));
    expect(await currentScreen(page)).toBe('Transactions');
    await pushLink(sandbox, 'kivo://home');
    await waitForScreen(page, 'Home');
    await expect(page.getByText(message)).toHaveCount(1);
  });

test('a declined card concerns only its own payment', async ({ page, sandbox }) => {
  await openCardPage(page, sandbox);
  await chooseCard(page, REFUSED);
  await expect(page.getByText('Card declined')).toBeVisible();
  await page.evaluate(() => {
    const contact = { displayName: 'Hugo', destination: { phone: '(202) 555-0195' } };
    kivo.services.nav.push('PostAuth', { screen: 'EnterAmountSendMoney', params: { contact } });
  });
  await waitForScreen(page, 'EnterAmountSendMoney');
  await amount(page).last().fill('5');
  await press(page, 'Continue');
  // It asks for the PIN as usual.
  await press(page, 'Confirm & Pay');
  await enterPin(page);
  await expect(page.getByText('$5.00 Sent')).toBeVisible();
});

for (const moment of ['before', 'after'])
  test(`a card that was charged after the user had left its page isn’t charged again, if the balance loads ${moment} the next confirmation`, async ({
    page,
    sandbox,
  }) => {
    await openCardPage(page, sandbox);
    const showBalance = await chargeLater(page, sandbox);
    await press(page, 'Continue');
    if (moment === 'before') {
      showBalance();
      await expect(paySheet(page).getByText(/58\.2/)).toBeVisible();
    }
    await press(page, 'Confirm & Pay');
    showBalance();
    await enterPin(page);
    await expect(paySheet(page).getByText(/^Your balance has changed\. .* you pay\.$/)).toBeVisible();
    await expect(splitField(page, 'Kivo balance')).toHaveValue('30');
    expect(await currentScreen(page)).toBe('EnterAmountNote');
  });

for (const response of ['arrives', 'is lost', 'is lost after the user has left'])
  test(`after a payment was cancelled and the response ${response}, no screen says that its money is on its way`, async ({
    page,
    sandbox,
  }) => {
    await openContacts(page, sandbox);
    await payTo(page, 'Hugo', '5');
    await press(page, 'Confirm & Pay');
    await enterPin(page);
    await press(page, 'View transaction');
    await press(page, 'Cancel Payment');
    const { isSent, release } = await holdRequests(page, 'cancelSendMoney');
    if (response !== 'arrives')
      await sandbox.post('/sandbox/next', { operation: 'cancelSendMoney', outcome: 'lose' });
    await press(page, 'Cancel payment');
    await isSent;
    if (response.endsWith('left')) await page.evaluate(() => kivo.services.nav.pop());
    release();
    await expect(page.getByText(response.endsWith('left') ? UNKNOWN : 'Payment cancelled')).toBeVisible();
    if (response === 'is lost') await press(page, 'Close');
    await waitForScreen(page, 'Home');
    await expect(page.getByText('The money is on its way')).toHaveCount(0);
  });

test('a new contact can be paid, and a refused amount shows the reason', async ({ page, sandbox }) => {
  test.slow();
  await openHome(page, sandbox);
  await page.evaluate(() => {
    const contact = { displayName: '(202) 555-0195', destination: { phone: '(202) 555-0195' } };
    kivo.services.nav.push('PostAuth', { screen: 'NewContactName', params: { contact } });
  });
  await expectUsable(page, 'new contact');
  await page.getByLabel('First name').fill('Hugo');
  await press(page, 'Continue');
  await waitForScreen(page, 'EnterAmountSendMoney');
  await amount(page).fill('20');
  const error = { message: 'Too much for today.' };
  await sandbox.post('/sandbox/next', { operation: 'verifyVelocityCheck', outcome: 'refuse', error });
  await press(page, 'Continue');
  await expect(page.getByText(/^Too much for today\./)).toBeVisible();
  await expectUsable(page, 'refused amount');
  await press(page, 'Continue');
  await press(page, 'Confirm & Pay');
  await enterPin(page);
  await expect(page.getByText('$20.00 Sent')).toBeVisible();
  expect(await payments(sandbox)).toMatchObject([{ amount: 20, name: 'Hugo', phone: '2025550195' }]);
});

test('waiting payments are requested one per start, and can be approved from Home and declined by link', async ({
  page,
  sandbox,
}) => {
  test.slow();
  const [yan, xia] = ['yan@kivo.test', 'xia@kivo.test'];
  const before = await balanceOf(sandbox, yan);
  for (const dollars of ['20', '6']) {
    await openSignedIn(page, sandbox, yan);
    await expect(page.getByText('Xia is trying to pay you')).toBeVisible();
    await button(page, 'Accept Payment').dblclick();
    await expect(page.getByText(`has been sent request for Payment of $${dollars}.`)).toBeVisible();
    await press(page, 'Got it');
    await expect(page.getByText('Xia is trying to pay you')).toBeHidden();
  }

  await openSignedIn(page, sandbox, xia);
  const had = await balanceOf(sandbox, xia);
  await expect(page.getByText('Yan waits for your $20')).toBeVisible();
  const banner = page
    .getByText('Yan waits for your $20')
    .locator('..')
    .getByRole('button', { name: 'Review' });
  await banner.click();
  await expect(page.getByText('From Yan Moreau')).toBeVisible();
  await button(page, 'Approve').dblclick();
  await expect(page.getByText('Payment approved success')).toBeVisible();
  expect(await balanceOf(sandbox, yan)).toBeCloseTo(before + 20, 5);

  type Sent = { url?: string }[];
  const sent: Sent = await requestAs(sandbox, xia, '{ userNotifications }');
  const links = sent.flatMap(({ url = '' }) => (url.includes('moneyApprovalRequest') ? url : []));
  await pushLink(sandbox, links[0]!);
  await expect(page.getByText('From Yan Moreau')).toBeVisible();
  await press(page, 'Decline');
  await press(page, 'Decline payment');
  await expect(page.getByText('Payment declined success')).toBeVisible();
  expect(await balanceOf(sandbox, yan)).toBeCloseTo(before + 20, 5);
  expect(await balanceOf(sandbox, xia)).toBeCloseTo(had + 6, 5);

  // The link opens its sheet each time, although this request can't be approved any more.
  await pushLink(sandbox, links[0]!);
  await expect(page.getByText('From Yan Moreau')).toBeVisible();
  await press(page, 'Approve');
  await expect(page.getByText('Payment approve failed')).toBeVisible();
  expect(await balanceOf(sandbox, yan)).toBeCloseTo(before + 20, 5);
});

test('the message about a lost response is fully visible on a small phone', async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  /** The end of the text must be visible without scrolling, and not be covered. */
  const expectReadable = (text: RegExp) =>
    expect
      .poll(() =>
        page
          .getByText(text)
          .last()
          .evaluate((element) => {
            const { left, bottom } = element.getBoundingClientRect();
            return element.contains(document.elementFromPoint(left + 2, bottom - 2));
          }),
      )
      .toBe(true);
  await openSignedIn(page, sandbox, 'yan@kivo.test');
  await expect(page.getByText('Xia is trying to pay you')).toBeVisible();
  await sandbox.post('/sandbox/next', { operation: 'requestSendMoneyApproval', outcome: 'lose' });
  await press(page, 'Accept Payment');
  await expectReadable(/^We got no answer/);

  await openHome(page, sandbox, 'xia');
  await page
    .getByText('Yan waits for your $20')
    .locator('..')
    .getByRole('button', { name: 'Review' })
    .click();
  await sandbox.post('/sandbox/next', { operation: 'approveSendMoney', outcome: 'lose' });
  await press(page, 'Approve');
  await expectReadable(UNKNOWN);
});

test('a payment link can be claimed once, and after 72 hours the money returns to its sender', async ({
  page,
  sandbox,
}) => {
  const paymentLink = await payAs(sandbox, 'ann@kivo.test', 20);
  await sandbox.post('/sandbox/next', { operation: 'receiveMoneyViaEmailSMS', outcome: 'fail' });
  await openWithLink(page, sandbox, 'ben', paymentLink);
  await expect(page.getByText(/^We are facing some technical error/)).toBeVisible();
  await pushLink(sandbox, paymentLink);
  await expect(page.getByText('Ann is trying to pay you')).toBeVisible();
  await press(page, 'Done');
  expect(await balanceOf(sandbox, 'ben@kivo.test')).toBe(68.2);
  for (const _ of [1, 2]) await pushLink(sandbox, paymentLink);
  await expect(page.getByText('Your received PaymentLink got expired')).toBeVisible();
  expect(await balanceOf(sandbox, 'ben@kivo.test')).toBe(68.2);

  const unclaimedLink = await payAs(sandbox, 'ann@kivo.test', 20);
  expect(await balanceOf(sandbox, 'ann@kivo.test')).toBe(8.2);
  await sandbox.post('/sandbox/clock', { seconds: 72 * 3600 });
  await openWithLink(page, sandbox, 'ben', unclaimedLink);
  await expect(page.getByText('Your received PaymentLink got expired')).toBeVisible();
  expect(await balanceOf(sandbox, 'ben@kivo.test')).toBe(68.2);
  expect(await balanceOf(sandbox, 'ann@kivo.test')).toBe(28.2);
});

test('a payment link isn’t reported as expired if the sender approved a request that got no response', async ({
  page,
  sandbox,
}) => {
  const nora = 'nora@kivo.test';
  const before = await balanceOf(sandbox, nora);
  const paymentLink = await payAs(sandbox, 'ann@kivo.test', 7, { isPreApproved: false });
  await openWithLink(page, sandbox, 'nora', paymentLink);
  await sandbox.post('/sandbox/next', { operation: 'requestSendMoneyApproval', outcome: 'lose' });
  await press(page, 'Accept Payment');
  await expect(page.getByText(/^We got no answer/)).toBeVisible();

  const [request] = await requestAs<{ url: string }[]>(sandbox, 'ann@kivo.test', '{ userNotifications }');
  const approve = 'mutation ($input: TransferApprovalInput) { approveSendMoney(input: $input) }';
  await requestAs(sandbox, 'ann@kivo.test', approve, { transferActivityId: request!.url.split('/').at(-1) });
  expect(await balanceOf(sandbox, nora)).toBeCloseTo(before + 7, 5);
  await page.evaluate(() => void document.dispatchEvent(new Event('visibilitychange')));
  await expect.poll(() => page.evaluate(() => kivo.stores.global.paymentLinks)).toEqual([]);
  // A message would be visible by now.
  await page.waitForTimeout(500);
  await expect(page.getByText('Your received PaymentLink got expired')).toBeHidden();
});

test('every payment link is claimed, whether opened before the PIN, during another one or before a restart', async ({
  page,
  sandbox,
}) => {
  test.slow();
  const [first, second, third] = [
    await payAs(sandbox, 'ann@kivo.test', 9),
    await payAs(sandbox, 'ann@kivo.test', 12),
    await payAs(sandbox, 'ann@kivo.test', 5),
  ];
  async function expectReceived(...amounts: string[]) {
    for (const amount of amounts) {
      const sheet = page.getByRole('dialog', { name: 'Ann is trying to pay you' });
      await expect(sheet.getByText(amount, { exact: true })).toBeVisible();
      await press(sheet, 'Done');
    }
    await expect(page.getByText('Ann is trying to pay you')).toBeHidden();
  }
  const before = await balanceOf(sandbox, 'xia@kivo.test');
  await page.clock.install();
  await openSignedIn(page, sandbox, 'xia@kivo.test', { isLocked: true });
  await pushLink(sandbox, first);
  await pushLink(sandbox, second);
  await enterPin(page);
  await expectReceived('$9.00', '$12.00');
  expect(await balanceOf(sandbox, 'xia@kivo.test')).toBeCloseTo(before + 21, 5);

  // The link has to wait while Xia's own money moves, and then the app is closed.
  await sandbox.post('/sandbox/next', { operation: 'kivoDeposit', outcome: 'hang' });
  await openScreen(page, 'MovingMoney');
  await press(page, 'Add $1');
  await pushLink(sandbox, third);
  await expect.poll(async () => (await sentRequests(sandbox, 'receiveMoneyViaEmailSMS')).length).toBe(3);
  await page.evaluate(() => kivo.storage.flush());
  await page.reload();
  await enterPin(page);
  await waitForScreen(page, 'Home');
  // The link still has to wait: the backend may need up to 30 seconds for her own money.
  await page.clock.runFor(30_000);
  await expectReceived('$5.00');
  expect(await sentRequests(sandbox, 'receiveMoney')).toHaveLength(3);
  // The notice about her own money must still show.
  await openScreen(page, 'MovingMoney');
  await expect(page.getByText(UNKNOWN)).toBeVisible();
});

test('a payment link that was opened while the lock is being set up is claimed afterwards', async ({
  page,
  sandbox,
}) => {
  const cara = 'cara@kivo.test';
  const before = await balanceOf(sandbox, cara);
  const paymentLink = await payAs(sandbox, 'ann@kivo.test', 20);
  await openSignedIn(page, sandbox, cara, { isLocked: true });
  await page.evaluate(async () => {
    kivo.stores.settings.setKivoPINEnabled(false);
    await kivo.storage.flush();
  });
  await page.reload();
  await waitForScreen(page, 'BiometricRegister');
  await pushLink(sandbox, paymentLink);
  await setLock(page, 'PIN');
  await expect(page.getByText('Ann is trying to pay you')).toBeVisible();
  expect(await balanceOf(sandbox, cara)).toBeCloseTo(before + 20);
});

test('users with many recent recipients can still reach their contacts', async ({ page, sandbox }) => {
  const getRecentTransfers = Array.from({ length: 34 }, (_, index) => ({
    name: `Friend ${index + 1}`,
    varnHandle: `friend${index + 1}`,
  }));
  await page.route('**/graphql', (route) =>
    route.request().postData()?.includes('getRecentTransfers')
      ? route.fulfill({ json: { data: { getRecentTransfers } } })
      : route.fallback(),
  );
  await openContacts(page, sandbox, 'nora@kivo.test');
  for (const [width, height] of [
    [390, 844],
    [320, 568],
  ] as const) {
    await page.setViewportSize({ width, height });
    await press(page, 'more');
    // A trial fails if something else covers the row.
    await button(page, /Abby Quill/).click({ trial: true });
    await press(page, 'less');
  }
  // A search needs the room.
  await press(page, 'more');
  await page.getByPlaceholder('Enter @Kivotag, Name or Phone').fill('Abby');
  await expect(button(page, 'more')).toBeVisible();
  await press(page, 'more');
  await press(page, /Friend 34$/);
  await waitForScreen(page, 'EnterAmountNote');
});

test('choosing a contact, an amount and its split is accessible', async ({ page, sandbox }) => {
  test.slow();
  const errors = consoleErrors(page);
  await openContacts(page, sandbox, 'nora@kivo.test');
  await expect(page.getByText('Recents')).toBeVisible();
  await expectUsable(page, 'contacts');
  await press(page, 'more');
  await expect(button(page, 'Ulla Blom')).toBeVisible();
  await search(page).fill('@zzz');
  await expect(page.getByLabel('Searching')).toBeVisible();
  await expect(page.getByText('Nobody was found.')).toBeVisible();
  await search(page).fill('Greta');
  await press(page, /^Greta Olsen/);
  await expect(page.getByText('Select account to send')).toBeVisible();
  await expectUsable(page, 'numbers');
  await press(page, /^202-555-0197/);
  await waitForScreen(page, 'EnterAmountNote');
  await amount(page).fill('50');
  await expectUsable(page, 'amount');
  await press(page, 'Continue');
  await expectUsable(page, 'split');
  await press(page, 'Confirm & Pay');
  await expectUsable(page, 'explainer');
  expect(errors).toEqual([]);
});

test('receiving, requesting and reviewing payments is accessible', async ({ page, sandbox }) => {
  test.slow();
  await openSignedIn(page, sandbox, 'yan@kivo.test');
  await expect(page.getByText('Xia is trying to pay you')).toBeVisible();
  await expectUsable(page, 'receipt');
  await openSignedIn(page, sandbox, 'xia@kivo.test');
  await press(page, 'Review');
  await expect(page.getByText('From Yan Moreau')).toBeVisible();
  await expectUsable(page, 'request');
  await press(page, 'Decline');
  await expectUsable(page, 'decline');
  // After a lost response the payment is declined. Another try must say so.
  await sandbox.post('/sandbox/next', { operation: 'sendMoneyDecline', outcome: 'lose' });
  await press(page, 'Decline payment');
  await expect(page.getByText(UNKNOWN)).toBeInViewport({ ratio: 1 });
  await expect(page.getByText(/^Are you sure you want to cancel/)).toBeInViewport({ ratio: 1 });
  await press(page, 'Decline payment');
  await expect(page.getByText('This payment was declined already.')).toBeVisible();

  const amounts = { amountKivo: '12.5', totalAmountToBeSent: '12.5' };
  await page.evaluate((given) => {
    const contactInfo = { givenName: 'Ben', displayName: 'Ben Ortiz' };
    const params = {
      receiverMode: 'CONTACT',
      contactInfo,
      selectedDestinationPhone: '(202) 555-0102',
      amount: given,
    } as const;
    kivo.services.nav.push('PostAuth', { screen: 'AddNote', params });
  }, amounts);
  await page.getByPlaceholder('Write a note').fill('Dinner');
  await expectUsable(page, 'note');
  await press(page, 'Continue');
  await page.getByRole('radio', { name: 'Transport' }).click();
  await expectUsable(page, 'tag');
  await press(page, 'Continue');
  await expectUsable(page, 'yes or no');
  await press(page, 'Yes');
  await waitForScreen(page, 'SendMoneyOverview');
  await expectUsable(page, 'review');
  await button(page, /^Send/).dblclick();
  await enterPin(page);
  await expect(page.getByText('$12.50 Sent')).toBeVisible();
  expect(await payments(sandbox)).toMatchObject([
    { amount: 12.5, purposeCategory: 'Transport', isPreApproved: true, phone: '2025550102', note: 'Dinner' },
  ]);
});
