import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { accessibilityFaults } from './accessibility';
import {
  button,
  consoleErrors,
  expect,
  expectUsable,
  heading,
  openHome,
  openScreen,
  openSignedIn,
  press,
  requestAs,
  type Sandbox,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

const accept = /^I accept and subscribe/;

async function openChooser(page: Page, sandbox: Sandbox, person: string, flow: string | null = null) {
  await openHome(page, sandbox, person);
  await page.evaluate((name) => {
    kivo.stores.global.setFlow(name as 'brella');
    kivo.services.nav.push('PostAuth', { screen: 'ChoosePlan' });
  }, flow);
  await expect(page.getByRole('tab', { selected: true })).toBeVisible();
}

async function allow(page: Page) {
  await press(page, 'Allow & Subscribe ');
  await press(page, 'Allow');
}

/** From the chooser to the terms, ticked. */
async function comeToTerms(page: Page, sandbox: Sandbox, person: string) {
  await openChooser(page, sandbox, person);
  await page.getByRole('tab', { name: /^Plus/ }).click();
  await press(page, /^Subscribe for/);
  await allow(page);
  await press(page, 'Agree & Continue');
  await waitForScreen(page, 'Terms');
  await expect(button(page, accept)).toBeDisabled();
  await page.getByRole('checkbox').click();
  await expect(button(page, accept)).toHaveAttribute('aria-busy', 'false');
}

async function sentBy(sandbox: Sandbox, operation = 'createStripeSubscription') {
  const calls = await sandbox.get<{ operation: string }[]>('/sandbox/calls');
  return calls.filter((call) => call.operation === operation).length;
}

/** The person's plan and the fees taken for it, as the backend has them. */
async function planOf(sandbox: Sandbox, person: string) {
  const email = `${person}@kivo.test`;
  const user = await requestAs<{ subscriptionPlan: string }>(
    sandbox,
    email,
    '{ getUser { subscriptionPlan } }',
  );
  const fees = await requestAs<{ amount: number }[]>(
    sandbox,
    email,
    '{ getTransactions(input: { search: "plan" }) { amount } }',
  );
  return [user.subscriptionPlan, ...fees.map(({ amount }) => amount)];
}

test('Rae compares, takes Plus, and pays once however fast she taps', async ({ page, sandbox }) => {
  const errors = consoleErrors(page);
  await openSignedIn(page, sandbox, 'rae@kivo.test');
  await press(page, 'Subscribe');
  await expect(page.getByRole('tab', { name: /^Pro/, selected: true })).toBeVisible();
  await page.getByRole('tab', { name: /^Plus/ }).click();
  await press(page, 'Subscribe for  $2.47/mo');
  await allow(page);
  await expect(heading(page, 'Update regarding Brella™')).toBeVisible();
  await press(page, 'Agree & Continue');
  await page.getByRole('checkbox').click();
  await button(page, 'I accept and subscribe ($2.47/mo)').dblclick();
  await expect(page.getByText('You have successfully subscribed to plus plan at $2.47/mo.')).toBeVisible();
  expect(await sentBy(sandbox)).toBe(1);
  expect(await planOf(sandbox, 'rae')).toEqual(['plus', -2.47]);
  // Not to the terms of what is paid already.
  await page.goBack();
  await waitForScreen(page, 'Home');
  await expect(button(page, 'More')).toBeVisible();

  await openHome(page, sandbox, 'rae');
  await expect(button(page, 'Subscribe')).toHaveCount(0);
  await page.evaluate(() => kivo.links.open('kivo://subscription'));
  await expect(page.getByText('Active', { exact: true })).toBeVisible();
  await expect(page.getByText('$2.47/month', { exact: true })).toBeVisible();
  await expect(heading(page, 'Your plan includes')).toBeVisible();
  expect(errors).toEqual([]);
});

test('no page that a link opens over the success leads back to the terms that are paid', async ({
  page,
  sandbox,
}) => {
  await comeToTerms(page, sandbox, 'rae');
  await press(page, accept);
  await expect(heading(page, 'Success')).toBeVisible();
  await page.evaluate(() => kivo.links.open('kivo://transactions'));
  await waitForScreen(page, 'Transactions');
  await press(page, 'Back');
  await expect(heading(page, 'Success')).toBeVisible();
  // She has a lock, and chooses none after her first plan.
  await page.evaluate(() => kivo.stores.global.setFlow('NEW_BANK_ACCOUNT_ONBOARDING'));
  await press(page, 'Done');
  await waitForScreen(page, 'Home');
});

test('Orla is asked first when her account holds less than the fee; her first answer counts', async ({
  page,
  sandbox,
}) => {
  await comeToTerms(page, sandbox, 'orla');
  const question = page.getByRole('dialog', { name: 'Insufficient balance' });
  const [later, goOn] = ['I’ll subscribe later', 'Continue to subscribe'];
  const pressBoth = (names: string[]) =>
    question.evaluate((dialog, labels) => {
      const buttons = [...dialog.querySelectorAll<HTMLElement>('[role=button]')];
      for (const label of labels) buttons.find((one) => one.textContent === label)!.click();
    }, names);

  await press(page, accept);
  await expect(question).toContainText('Available balance : $1.80');
  await pressBoth([later, goOn]);
  await expect(question).toBeHidden();
  expect(await planOf(sandbox, 'orla')).toEqual([null]);

  await press(page, accept);
  await expect(question).toBeVisible();
  await page.waitForTimeout(400);
  await pressBoth([goOn, goOn, later, goOn]);
  await expect(heading(page, 'Success')).toBeVisible();
  expect(await sentBy(sandbox)).toBe(1);
  expect(await planOf(sandbox, 'orla')).toEqual(['plus', -2.47]);
});

test('a subscription that is refused, or whose answer gets lost, costs nothing twice', async ({
  page,
  sandbox,
}) => {
  const operation = 'createStripeSubscription';
  await comeToTerms(page, sandbox, 'rae');
  await sandbox.post('/sandbox/next', { operation, outcome: 'refuse' });
  await press(page, accept);
  await expect(heading(page, 'Woops!!')).toBeVisible();
  expect(await planOf(sandbox, 'rae')).toEqual([null]);
  await press(page, 'Okay');

  // Nor can the record be read then: only another press finds out.
  await sandbox.post('/sandbox/next', { operation, outcome: 'lose' });
  await sandbox.post('/sandbox/next', { operation: 'getUser', outcome: 'fail' });
  await press(page, accept);
  await expect(page.getByText(/^We don’t know yet/)).toBeVisible();
  await press(page, accept);
  await expect(heading(page, 'Success')).toBeVisible();
  expect(await planOf(sandbox, 'rae')).toEqual(['plus', -2.47]);
});

test('without an answer the wait ends after half a minute, and says so', async ({ page, sandbox }) => {
  await page.clock.install();
  await comeToTerms(page, sandbox, 'rae');
  await sandbox.post('/sandbox/next', { operation: 'createStripeSubscription', outcome: 'hang' });
  await press(page, accept);
  await expect(button(page, accept)).toHaveAttribute('aria-busy', 'true');
  await page.clock.runFor(31_000);
  await expect(page.getByText(/^We don’t know yet/)).toBeVisible();
  await expect(button(page, accept)).toHaveAttribute('aria-busy', 'false');
});

test('whoever has left the terms hears of the subscription too', async ({ page, sandbox }) => {
  await comeToTerms(page, sandbox, 'rae');
  await page.route('**/graphql', async (route) => {
    if (route.request().postData()?.includes('createStripeSubscription')) await page.waitForTimeout(1500);
    await route.continue();
  });
  await press(page, accept);
  await page.goBack();
  await expect(page.getByText('You have successfully subscribed.')).toBeVisible();
  await waitForScreen(page, 'Home');
});

test('plans that don’t come keep nobody', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'rae');
  await sandbox.post('/sandbox/next', { operation: 'getUser', outcome: 'hang', times: 3 });
  await page.evaluate(() => kivo.links.open('kivo://choose-plan'));
  await button(page, 'Close').click({ timeout: 5000 });
  await waitForScreen(page, 'Home');
});

test('each page, notice and sheet is accessible on small phones too', async ({ page, sandbox }) => {
  test.setTimeout(300_000);
  await openChooser(page, sandbox, 'orla');
  await expectUsable(page, 'the chooser');
  await page.getByRole('tab', { name: /^Plus/ }).click();
  await press(page, /^Subscribe for/);
  await expectUsable(page, 'the question for notifications');
  await allow(page);
  await expect(heading(page, 'Update regarding Brella™')).toBeVisible();
  await expectUsable(page, 'the notice');
  await press(page, 'Agree & Continue');
  await page.getByRole('checkbox').click();
  await expectUsable(page, 'the terms');
  await press(page, accept);
  await expect(heading(page, 'Insufficient balance')).toBeVisible();
  await expectUsable(page, 'the insufficient balance');
  await sandbox.post('/sandbox/next', { operation: 'createStripeSubscription', outcome: 'refuse' });
  await press(page, 'Continue to subscribe');
  await expect(heading(page, 'Woops!!')).toBeVisible();
  await expectUsable(page, 'the refusal');
  for (const [stack, screen, text] of [
    ['PostAuth', 'Subscription', 'Status'],
    ['PostAuth', 'IDPUpgradePlan', 'Subscribe to access'],
    ['Loose', 'FreeTrial', 'Try 1 month for free'],
  ] as const) {
    await page.evaluate(
      ([path, name]) => kivo.services.nav.push(path as 'PostAuth', { screen: name as 'Subscription' }),
      [stack, screen],
    );
    await expect(page.getByText(text, { exact: true }).last()).toBeVisible();
    await expectUsable(page, screen);
  }
});

test('Ann is on Plus: nothing tells her that she got Pro, or pays no more', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await page.evaluate(() => kivo.links.open('kivo://choose-plan?isOnboarding=1'));
  await expect(button(page, 'Close')).toBeVisible();
  await page.getByRole('tab', { name: /^Basic/ }).click();
  await press(page, 'Subscribe for  Free');
  await expect(page.getByText('$2.47/month', { exact: true })).toBeVisible();
  await press(page, 'Back');
  await page.getByRole('tab', { name: /^Pro/ }).click();
  await press(page, 'Subscribe for  $9.97/mo');
  await allow(page);
  await waitForScreen(page, 'Terms');
  await page.getByRole('checkbox').click();
  await press(page, accept);
  await expect(page.getByText('You already have the Plus plan. Nothing was changed.')).toBeVisible();
  expect(await planOf(sandbox, 'ann')).toEqual(['plus']);

  // Plans are changed on the website, which the page about hers leads to.
  await openScreen(page, 'Account');
  await press(page, /^\$ 2.47\/month/);
  await waitForScreen(page, 'Subscription');
  const change = 'mutation c($input: UserInput) { changeSubscription(input: $input) }';
  await requestAs(sandbox, 'ann@kivo.test', change, { subscriptionPlan: 'pro' });
  await press(page, 'Back');
  await expect(button(page, /^\$ 9.97\/month/)).toBeVisible();
});

/** Home's banner tells Zane of his new plan, and what it unlocked. So does a message with the same link. */
async function followBanner(page: Page, sandbox: Sandbox, isByMessage = false) {
  await openSignedIn(page, sandbox, 'zane@kivo.test');
  if (isByMessage) {
    await waitForScreen(page, 'Home');
    await page.evaluate(() => kivo.links.open('kivo://putting-together/upgrade'));
  } else await press(page, 'See the amount');
  await press(page, 'View plans');
  await expect(page.getByRole('tab', { name: /^Plus/, selected: true })).toBeVisible();
}

test('Zane may have more than Plus gives: he keeps it, or moves up once', async ({ page, sandbox }) => {
  await followBanner(page, sandbox);
  await press(page, 'Continue');
  await expect(heading(page, 'Plan details')).toBeVisible();
  await press(page, 'Agree & continue');
  await waitForScreen(page, 'Home');
  await expect(button(page, /^Brella.*\$50\.00/)).toBeVisible();
  await expect(button(page, 'See the amount')).toHaveCount(0);

  await sandbox.post('/sandbox/reset');
  await followBanner(page, sandbox, true);
  await page.getByRole('tab', { name: /^Pro/ }).click();
  await press(page, 'Subscribe for $9.97/mo');
  await page.getByRole('checkbox').click();
  await sandbox.post('/sandbox/next', { operation: 'changeSubscription', outcome: 'lose' });
  await button(page, accept).dblclick();
  await expect(page.getByText('You can access Brella now')).toBeVisible();
  expect(await sentBy(sandbox, 'changeSubscription')).toBe(1);
  expect(await planOf(sandbox, 'zane')).toEqual(['pro']);
  await press(page, 'Done');
  await expect(button(page, /^Brella.*\$51\.00/)).toBeVisible();
});

test('Ivo pays for Plus: for the cash advance he needs no second plan', async ({ page, sandbox }) => {
  await openChooser(page, sandbox, 'ivo', 'BRELLA_WITH_ULS_3');
  await page.getByRole('tab', { name: /^Plus/ }).click();
  await press(page, /^Subscribe for/);
  await allow(page);
  await page.getByRole('checkbox').click();
  await press(page, accept);
  await expect(page.getByText('You can access Brella now')).toBeVisible();
  expect(await planOf(sandbox, 'ivo')).toEqual(['plus']);
  await press(page, 'Done');
  await expect(button(page, /^Brella.*\$100\.00/)).toBeVisible();
});

test('Sam gets Basic for free; Plus tells him first what he won’t get', async ({ page, sandbox }) => {
  await openChooser(page, sandbox, 'sam');
  await expect(page.getByRole('tab', { name: /^Basic/, selected: true })).toBeVisible();
  await page.getByRole('tab', { name: /^Plus/ }).click();
  await press(page, 'Subscribe for  $2.47/mo');
  await expect(page.getByText(/^You are currently not eligible for Brella™/)).toBeVisible();
  // The first touches of a sheet count for nothing.
  await page.waitForTimeout(400);
  await page.mouse.click(200, 10);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.getByRole('tab', { name: /^Basic/ }).click();
  await press(page, 'Subscribe for  Free');

  // Without messages there is no plan.
  await press(page, 'Continue without subscription');
  await expect(heading(page, 'Allow notifications')).toHaveCount(0);
  await press(page, 'Subscribe for  Free');
  await allow(page);
  await expect(page.getByText('You have successfully subscribed to Basic plan for free.')).toBeVisible();
  expect(await sentBy(sandbox)).toBe(0);
});

test('whoever has agreed to a plan without the cash advance isn’t asked again once messages are allowed', async ({
  page,
  sandbox,
}) => {
  await openChooser(page, sandbox, 'sam');
  await page.getByRole('tab', { name: /^Plus/ }).click();
  await press(page, /^Subscribe for/);
  await press(page, 'Agree & Continue');
  await allow(page);
  await waitForScreen(page, 'Terms');
});

for (const { name, link, isWithoutBank } of [
  { name: 'Nils Egan', link: 'kivo://wallet/profile', isWithoutBank: false },
  { name: 'Yuri Vance', link: 'kivo://wallet/profile', isWithoutBank: true },
  { name: 'Yuri Vance', link: 'kivo://choose-plan', isWithoutBank: true },
]) {
  test(`from ${link} ${name} comes to a plan by way of what is missing`, async ({ page, sandbox }) => {
    const [firstName = '', lastName = ''] = name.split(' ');
    const person = firstName.toLowerCase();
    await openHome(page, sandbox, person);
    await page.evaluate((address) => kivo.links.open(address), link);
    if (link.endsWith('profile')) await press(page, /^Available plans/);
    await page.getByRole('tab', { name: /^Plus/ }).click();
    await press(page, /^Subscribe for/);
    await allow(page);
    await press(page, 'Agree & Continue');
    if (isWithoutBank) {
      await waitForScreen(page, 'LinkBankAccount');
      await press(page, 'Link bank to setup account');
      await press(page, /^Harbor Bank/);
    }
    await waitForScreen(page, 'DebitCard');
    const card = { 'Card number': '4242424242424242', 'Expiry date': '12/30', CVV: '123' };
    // Straight from a new bank the card is asked for as everywhere else.
    const names = isWithoutBank
      ? { 'First Name': firstName, 'Last Name': lastName }
      : { 'Name on card': name };
    for (const [label, value] of Object.entries({ ...card, ...names }))
      await page.getByLabel(label, { exact: true }).fill(value);
    await page.getByRole('checkbox', { name: /^I confirm/ }).click();
    await press(page, 'Continue');
    await waitForScreen(page, 'Terms');
    await page.getByRole('checkbox', { name: /^I have read/ }).click();
    await press(page, accept);
    await expect(heading(page, 'Success')).toBeVisible();
    expect(await planOf(sandbox, person)).toEqual(['plus', -2.47]);
  });
}

test('a thumb up leads to the plans or on for free, a thumb down to thanks', async ({ page }) => {
  await page.goto('/?gallery=paywall');
  await press(page, 'Trial of PFM');
  await expect(page.getByRole('dialog', { name: 'Enjoying this feature?' })).toBeVisible();
  expect(await accessibilityFaults(page)).toEqual([]);
  await press(page, 'Thumbs up');
  const liked = page.getByRole('dialog', { name: 'We’re glad that you liked it' });
  await expect(liked).toContainText('This is available for free till Mar 05.');
  await press(page, 'Continue for free till Mar 05');
  await expect(liked).toBeHidden();

  await press(page, 'Trial of Feed');
  await press(page, 'Thumbs down');
  await expect(page.getByText('Thanks for your feedback.')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});
