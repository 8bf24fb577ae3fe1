import type { Page, Route } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { accessibilityFaults } from './accessibility';
import {
  breakRequests,
  button,
  consoleErrors,
  expect,
  expectUsable,
  goHome,
  heading,
  holdRequests,
  openHome,
  openScreen,
  openSignedIn,
  press,
  requestAs,
  type Sandbox,
  tab,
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

/** Chooses Plus, opens its terms and ticks their checkbox. */
async function openTerms(page: Page, sandbox: Sandbox, person: string) {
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

async function countRequests(sandbox: Sandbox, operation = 'createStripeSubscription') {
  const calls = await sandbox.get<{ operation: string }[]>('/sandbox/calls');
  return calls.filter((call) => call.operation === operation).length;
}

/** The backend's record of the user's plan, followed by the fees that were taken for it. */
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

test('Rae compares plans, subscribes to Plus, and pays once although she taps twice', async ({
  page,
  sandbox,
}) => {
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
  expect(await countRequests(sandbox)).toBe(1);
  expect(await planOf(sandbox, 'rae')).toEqual(['plus', -2.47]);
  // Going back must not return to the terms of a plan that is already paid.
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

test('after a subscription, going back from a link’s screen doesn’t return to the terms', async ({
  page,
  sandbox,
}) => {
  await openTerms(page, sandbox, 'rae');
  await press(page, accept);
  await expect(heading(page, 'Success')).toBeVisible();
  await page.evaluate(() => kivo.links.open('kivo://transactions'));
  await waitForScreen(page, 'Transactions');
  await press(page, 'Back');
  await expect(heading(page, 'Success')).toBeVisible();
  // Rae already has a lock, so this flow must not require one.
  await page.evaluate(() => kivo.stores.global.setFlow('NEW_BANK_ACCOUNT_ONBOARDING'));
  await press(page, 'Done');
  await waitForScreen(page, 'Home');
});

test('Orla has to confirm a fee above her balance, and only her first press counts', async ({
  page,
  sandbox,
}) => {
  await openTerms(page, sandbox, 'orla');
  const question = page.getByRole('dialog', { name: 'Insufficient balance' });
  const [later, subscribe] = ['I’ll subscribe later', 'Continue to subscribe'];
  const pressAll = (names: string[]) =>
    question.evaluate((dialog, labels) => {
      const buttons = [...dialog.querySelectorAll<HTMLElement>('[role=button]')];
      for (const label of labels) buttons.find((one) => one.textContent === label)!.click();
    }, names);

  await press(page, accept);
  await expect(question).toContainText('Available balance : $1.80');
  await pressAll([later, subscribe]);
  await expect(question).toBeHidden();
  expect(await planOf(sandbox, 'orla')).toEqual([null]);

  await press(page, accept);
  await expect(question).toBeVisible();
  await page.waitForTimeout(400);
  await pressAll([subscribe, subscribe, later, subscribe]);
  await expect(heading(page, 'Success')).toBeVisible();
  expect(await countRequests(sandbox)).toBe(1);
  expect(await planOf(sandbox, 'orla')).toEqual(['plus', -2.47]);
});

test('users who leave the terms while the price is checked learn that nothing was ordered', async ({
  page,
  sandbox,
}) => {
  await openTerms(page, sandbox, 'orla');
  const releasePrices = await holdPrices(page);
  await press(page, accept);
  await press(page, 'Back');
  await waitForScreen(page, 'Home');
  releasePrices();
  await expect(page.getByText(/so nothing was ordered\.$/)).toBeVisible();
  expect(await planOf(sandbox, 'orla')).toEqual([null]);
});

test('a subscription is paid once, also after a refusal and a lost response', async ({ page, sandbox }) => {
  const operation = 'createStripeSubscription';
  await openTerms(page, sandbox, 'rae');
  await sandbox.post('/sandbox/next', { operation, outcome: 'refuse' });
  await press(page, accept);
  await expect(heading(page, 'Woops!!')).toBeVisible();
  expect(await planOf(sandbox, 'rae')).toEqual([null]);
  await press(page, 'Okay');

  // The user's record can't be read either, so only another press shows that the plan is paid.
  await sandbox.post('/sandbox/next', { operation, outcome: 'lose' });
  await sandbox.post('/sandbox/next', { operation: 'getUser', outcome: 'fail' });
  await press(page, accept);
  await expect(page.getByText(/^We don’t know yet/)).toBeVisible();
  await press(page, accept);
  await expect(heading(page, 'Success')).toBeVisible();
  expect(await planOf(sandbox, 'rae')).toEqual(['plus', -2.47]);
});

test('a subscription without a response ends after half a minute with an unknown outcome', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await openTerms(page, sandbox, 'rae');
  await sandbox.post('/sandbox/next', { operation: 'createStripeSubscription', outcome: 'hang' });
  await press(page, accept);
  await expect(button(page, accept)).toHaveAttribute('aria-busy', 'true');
  await page.clock.runFor(31_000);
  await expect(page.getByText(/^We don’t know yet/)).toBeVisible();
  await expect(button(page, accept)).toHaveAttribute('aria-busy', 'false');
});

test('a plan that the backend confirms without `success` isn’t reported as refused', async ({
  page,
  sandbox,
}) => {
  await page.route('**/graphql', async (route) => {
    const { operationName: name } = route.request().postDataJSON();
    if (!['createStripeSubscription', 'changeSubscription'].includes(name)) return route.continue();
    await route.fulfill({ response: await route.fetch(), json: { data: { [name]: {} } } });
  });
  await openTerms(page, sandbox, 'rae');
  await press(page, accept);
  await expect(page.getByText('You have successfully subscribed to plus plan at $2.47/mo.')).toBeVisible();

  await openUpgrade(page, sandbox, true);
  await page.getByRole('tab', { name: /^Pro/ }).click();
  await press(page, 'Subscribe for $9.97/mo');
  await page.getByRole('checkbox').click();
  await press(page, accept);
  await expect(page.getByText('You can access Brella now')).toBeVisible();
});

test('a price that has changed since it loaded is shown before it is charged', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'rae');
  await page.evaluate(() => {
    const { meta } = kivo.stores;
    const plans = meta.data!.subscriptionPlans!.map((plan) => ({ ...plan, amount: 1.97 }));
    meta.set({ ...meta.data, subscriptionPlans: plans });
    kivo.services.nav.push('PostAuth', { screen: 'ChoosePlan' });
  });
  await page.getByRole('tab', { name: 'Plus ($2.47/mo)' }).click();
  await press(page, 'Subscribe for  $2.47/mo');
  await allow(page);
  await press(page, 'Agree & Continue');
  await waitForScreen(page, 'Terms');

  // The price rises while the terms are open.
  await page.evaluate(() => kivo.stores.session.setSelectedSubscription('plus', '1.97'));
  const checkbox = page.getByRole('checkbox');
  await checkbox.click();
  await press(page, 'I accept and subscribe ($1.97/mo)');
  await expect(page.getByText(/^The price of this plan has changed/)).toBeVisible();
  await expect(checkbox).not.toBeChecked();
  expect(await planOf(sandbox, 'rae')).toEqual([null]);
  await checkbox.click();
  await press(page, 'I accept and subscribe ($2.47/mo)');
  await expect(page.getByText('You have successfully subscribed to plus plan at $2.47/mo.')).toBeVisible();
  expect(await planOf(sandbox, 'rae')).toEqual(['plus', -2.47]);
});

test('the terms also check a price that comes from the user’s record', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'ann');
  await openScreen(page, 'Terms');
  await page.getByRole('checkbox').click();
  const plus = { id: 'plus', name: 'Plus', amount: 2.97, frequency: 'month' };
  await sandbox.post('/sandbox/meta', { subscriptionPlans: [plus] });
  await press(page, 'I accept and subscribe ($2.47/mo)');
  await expect(page.getByText(/^The price of this plan has changed/)).toBeVisible();
  await expect(button(page, 'I accept and subscribe ($2.97/mo)')).toBeDisabled();
  expect(await countRequests(sandbox)).toBe(0);
});

test('an upgrade that needs no terms isn’t charged at a price that has changed either', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'ivo');
  await page.evaluate(() => {
    kivo.stores.global.setFlow('BRELLA_WITH_ULS_3');
    kivo.services.nav.push('PostAuth', { screen: 'ChoosePlan', params: { isUpgrade: true } });
  });
  await page.getByRole('tab', { name: 'Pro ($9.97/mo)' }).click();
  const pro = { id: 'pro', name: 'Pro', amount: 12.97, frequency: 'month' };
  const plans = await page.evaluate(() => kivo.stores.meta.data!.subscriptionPlans!.slice(0, 2));
  await sandbox.post('/sandbox/meta', { subscriptionPlans: [...plans, pro] });
  await press(page, 'Upgrade to  $9.97/mo');
  await expect(page.getByText(/^The price of this plan has changed/)).toBeVisible();
  expect(await countRequests(sandbox, 'changeSubscription')).toBe(0);
  await press(page, 'Upgrade to  $12.97/mo');
  await expect(page.getByText('You can now access Brella')).toBeVisible();
});

/** Opens the plans for an upgrade that needs no terms, and selects one of them. */
async function chooseUpgrade(page: Page, plan: RegExp) {
  await page.evaluate(() => {
    kivo.stores.global.setFlow('BRELLA_WITH_ULS_3');
    kivo.services.nav.push('PostAuth', { screen: 'ChoosePlan', params: { isUpgrade: true } });
  });
  await tab(page, plan).click();
  await expect(button(page, /^Upgrade to/)).toBeVisible();
}

/** Holds back the next request for the current prices until the returned function is called. */
async function holdPrices(page: Page) {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  const hold = async (route: Route) => {
    await released;
    await route.continue();
  };
  await page.route('**/getMetaInfoV2', hold, { times: 1 });
  return release;
}

test('while the price of a plan is being checked, no other plan can be ordered', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'ivo');
  await chooseUpgrade(page, /^Pro/);
  const releasePrices = await holdPrices(page);
  // If the prices take too long, the order is sent without them. It must not end before the next plan is chosen.
  const order = await holdRequests(page, 'changeSubscription');
  await press(page, 'Upgrade to  $9.97/mo');
  await press(page, 'Close');
  await waitForScreen(page, 'Home');
  await chooseUpgrade(page, /^Plus/);
  // A screen ignores touches for a moment after it has opened.
  await page.waitForTimeout(600);
  await press(page, 'Upgrade to  $2.47/mo');
  releasePrices();
  order.release();
  await expect(page.getByText('You can now access Brella')).toBeVisible();
  await expect(button(page, 'Upgrade to  $2.47/mo')).toHaveAttribute('aria-busy', 'false');
  expect(await countRequests(sandbox, 'changeSubscription')).toBe(1);
  expect(await planOf(sandbox, 'ivo')).toEqual(['pro']);
});

test('the new price of an order that was left doesn’t replace the plan that was selected since', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'ivo');
  await chooseUpgrade(page, /^Pro/);
  const pro = { id: 'pro', name: 'Pro', amount: 12.97, frequency: 'month' };
  const plans = await page.evaluate(() => kivo.stores.meta.data!.subscriptionPlans!.slice(0, 2));
  await sandbox.post('/sandbox/meta', { subscriptionPlans: [...plans, pro] });
  const releasePrices = await holdPrices(page);
  await press(page, 'Upgrade to  $9.97/mo');
  await goHome(page);
  await page.evaluate(() => kivo.stores.session.setSelectedSubscription('plus', '2.47'));
  releasePrices();
  await expect(page.getByText(/^The price of this plan has changed/)).toBeVisible();
  expect(await page.evaluate(() => kivo.stores.session.selectedSubscription)).toMatchObject({ plan: 'plus' });
});

test('a trial stays free if the user goes Home while its price is being checked', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'rae');
  await page.evaluate(() =>
    kivo.services.nav.push('Loose', { screen: 'FreeTrial', params: { feature: 'idp' } }),
  );
  await press(page, 'Get Started');
  await waitForScreen(page, 'Terms');
  await page.getByRole('checkbox').click();
  const releasePrices = await holdPrices(page);
  await press(page, accept);
  await goHome(page);
  releasePrices();
  await expect(page.getByText('You have successfully subscribed.')).toBeVisible();
  expect(await planOf(sandbox, 'rae')).toEqual(['plus']);
});

test('a plan that was changed elsewhere isn’t replaced by one whose page was open before', async ({
  page,
  sandbox,
}) => {
  const change = 'mutation c($input: UserInput) { changeSubscription(input: $input) }';
  await openChooser(page, sandbox, 'ivo', 'BRELLA_WITH_ULS_3');
  await page.getByRole('tab', { name: /^Plus/ }).click();
  await press(page, /^Subscribe for/);
  await allow(page);
  await page.getByRole('checkbox').click();
  await requestAs(sandbox, 'ivo@kivo.test', change, { subscriptionPlan: 'pro' });
  // The app loads the new record when the user returns from the website. The terms are still those of Plus.
  await page.evaluate(() => kivo.stores.user.setUserDetail({ subscriptionPlan: 'pro' }));
  await press(page, accept);
  await expect(page.getByText(/^Your plan has changed/)).toBeVisible();
  await expect(button(page, accept)).toHaveAttribute('aria-busy', 'false');
  expect(await planOf(sandbox, 'ivo')).toEqual(['pro']);
});

test('with an expired session, a change of plan leads to the sign-in instead of an error at each attempt', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'ivo');
  await chooseUpgrade(page, /^Pro/);
  await sandbox.post('/sandbox/clock', { seconds: 3601 });
  await press(page, 'Upgrade to  $9.97/mo');
  await expect(page.getByText('Your session has ended. Please sign in again.')).toBeVisible();
  expect(await planOf(sandbox, 'ivo')).toEqual(['plus']);
});

test('after a refused subscription, the terms show the card that has replaced the old one', async ({
  page,
  sandbox,
}) => {
  await openTerms(page, sandbox, 'rae');
  const send = <T>(query: string, input?: object) => requestAs<T>(sandbox, 'rae@kivo.test', query, input);
  const { _id: accountId } = await send<{ _id: string }>('{ getPrimaryBankAccount }');
  const attach = 'mutation ($input: StripeInput) { createAttachStripePaymentMethod(input: $input) }';
  await send(attach, { accountId, cardNumber: '5555555555554444', cardExp: '12 / 30' });
  await press(page, accept);
  await expect(page.getByText('Please add the debit card that pays your plan.')).toBeVisible();
  await expect(page.getByText('MASTERCARD 4444')).toBeVisible();
  await press(page, 'Okay');
  await press(page, accept);
  await expect(heading(page, 'Success')).toBeVisible();
});

test('a slow subscription whose connection breaks opens its success screen when the backend is done', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await openTerms(page, sandbox, 'rae');
  const finish = await breakRequests(page, 'createStripeSubscription');
  await press(page, accept);
  await expect(page.getByText(/^We don’t know yet/)).toBeVisible();
  await expect(button(page, accept)).toHaveAttribute('aria-busy', 'true');
  await finish();
  await page.clock.runFor(30_000);
  await expect(heading(page, 'Success')).toBeVisible();
  expect(await planOf(sandbox, 'rae')).toEqual(['plus', -2.47]);
});

test('the success message shows even if the user has left the terms', async ({ page, sandbox }) => {
  await openTerms(page, sandbox, 'rae');
  await page.route('**/graphql', async (route) => {
    if (route.request().postData()?.includes('createStripeSubscription')) await page.waitForTimeout(1500);
    await route.continue();
  });
  await press(page, accept);
  await page.goBack();
  await expect(page.getByText('You have successfully subscribed.')).toBeVisible();
  await waitForScreen(page, 'Home');
});

test('the plans can be closed while they are loading', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'rae');
  await sandbox.post('/sandbox/next', { operation: 'getUser', outcome: 'hang', times: 3 });
  await page.evaluate(() => kivo.links.open('kivo://choose-plan'));
  await button(page, 'Close').click({ timeout: 5000 });
  await waitForScreen(page, 'Home');
});

test('all screens and sheets about plans are accessible on small phones', async ({ page, sandbox }) => {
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

test('Ann, who has Plus, can’t change to Basic or Pro in the app, and no message claims that she did', async ({
  page,
  sandbox,
}) => {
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

  // Plans are changed on the website. The app must show the change when it is in front again.
  await openScreen(page, 'Account');
  await press(page, /^\$ 2.47\/month/);
  await waitForScreen(page, 'Subscription');
  // Account would share a response that is still on its way or has just arrived.
  await expect(page.getByText('Next renewal')).toBeVisible();
  await page.waitForTimeout(600);
  const change = 'mutation c($input: UserInput) { changeSubscription(input: $input) }';
  await requestAs(sandbox, 'ann@kivo.test', change, { subscriptionPlan: 'pro' });
  await press(page, 'Back');
  await expect(button(page, /^\$ 9.97\/month/)).toBeVisible();
});

/** Opens the plans that Zane's upgrade offers, from Home's banner or by the link of a push message. */
async function openUpgrade(page: Page, sandbox: Sandbox, isByLink = false) {
  await openSignedIn(page, sandbox, 'zane@kivo.test');
  if (isByLink) {
    await waitForScreen(page, 'Home');
    await page.evaluate(() => kivo.links.open('kivo://putting-together/upgrade'));
  } else await press(page, 'See the amount');
  await press(page, 'View plans');
  await expect(page.getByRole('tab', { name: /^Plus/, selected: true })).toBeVisible();
}

test('Zane can keep Plus or upgrade to Pro, which happens once', async ({ page, sandbox }) => {
  await openUpgrade(page, sandbox);
  await press(page, 'Continue');
  await expect(heading(page, 'Plan details')).toBeVisible();
  await press(page, 'Agree & continue');
  await waitForScreen(page, 'Home');
  await expect(button(page, /^Brella.*\$50\.00/)).toBeVisible();
  await expect(button(page, 'See the amount')).toHaveCount(0);

  await sandbox.post('/sandbox/reset');
  await openUpgrade(page, sandbox, true);
  await page.getByRole('tab', { name: /^Pro/ }).click();
  await press(page, 'Subscribe for $9.97/mo');
  await page.getByRole('checkbox').click();
  await sandbox.post('/sandbox/next', { operation: 'changeSubscription', outcome: 'lose' });
  await button(page, accept).dblclick();
  await expect(page.getByText('You can access Brella now')).toBeVisible();
  expect(await countRequests(sandbox, 'changeSubscription')).toBe(1);
  expect(await planOf(sandbox, 'zane')).toEqual(['pro']);
  await press(page, 'Done');
  await expect(button(page, /^Brella.*\$51\.00/)).toBeVisible();
});

test('a change of plan whose response was lost is reported as soon as the user’s record loads', async ({
  page,
  sandbox,
}) => {
  await openUpgrade(page, sandbox, true);
  await page.getByRole('tab', { name: /^Pro/ }).click();
  await press(page, 'Subscribe for $9.97/mo');
  await page.getByRole('checkbox').click();
  const order = await holdRequests(page, 'changeSubscription');
  await press(page, accept);
  await order.isSent;
  await sandbox.post('/sandbox/next', { operation: 'changeSubscription', outcome: 'lose' });
  await sandbox.post('/sandbox/next', { operation: 'getUser', outcome: 'fail' });
  order.release();
  await expect(page.getByText(/^We don’t know yet/).last()).toBeVisible();
  await press(page, accept);
  await expect(page.getByText('You can access Brella now')).toBeVisible();
  expect(await countRequests(sandbox, 'changeSubscription')).toBe(1);
});

test('Ivo, who pays for Plus, gets the cash advance without a second subscription', async ({
  page,
  sandbox,
}) => {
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

test('Sam gets Basic for free, and Plus warns him that it comes without Brella', async ({
  page,
  sandbox,
}) => {
  await openChooser(page, sandbox, 'sam');
  await expect(page.getByRole('tab', { name: /^Basic/, selected: true })).toBeVisible();
  await page.getByRole('tab', { name: /^Plus/ }).click();
  await press(page, 'Subscribe for  $2.47/mo');
  await expect(page.getByText(/^You are currently not eligible for Brella™/)).toBeVisible();
  // A sheet ignores touches for a moment after it has opened.
  await page.waitForTimeout(400);
  await page.mouse.click(200, 10);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.getByRole('tab', { name: /^Basic/ }).click();
  await press(page, 'Subscribe for  Free');

  // Without notifications no plan is subscribed.
  await press(page, 'Continue without subscription');
  await expect(heading(page, 'Allow notifications')).toHaveCount(0);
  await press(page, 'Subscribe for  Free');
  await allow(page);
  await expect(page.getByText('You have successfully subscribed to Basic plan for free.')).toBeVisible();
  expect(await countRequests(sandbox)).toBe(0);
});

test('Sam, who has subscribed to Plus on another phone, doesn’t read that he has Basic for free', async ({
  page,
  sandbox,
}) => {
  await openChooser(page, sandbox, 'sam');
  await expect(page.getByRole('tab', { name: /^Basic/, selected: true })).toBeVisible();
  const send = <T>(query: string, input?: object) => requestAs<T>(sandbox, 'sam@kivo.test', query, input);
  const [card] = await send<{ paymentMethodId: string }[]>('{ getUserLinkedCards }');
  const subscribe = 'mutation ($input: StripeInput) { createStripeSubscription(input: $input) }';
  await send(subscribe, { subscriptionPlan: 'plus', paymentMethodId: card!.paymentMethodId });
  await press(page, 'Subscribe for  Free');
  await allow(page);
  await waitForScreen(page, 'Subscription');
  await expect(page.getByText('$2.47/month', { exact: true })).toBeVisible();
});

test('Dora, who has Basic, reads which plan she has paid, although the offered plans change with it', async ({
  page,
  sandbox,
}) => {
  await openChooser(page, sandbox, 'dora');
  await page.getByRole('tab', { name: /^Plus/ }).click();
  // Users who add a debit card on the way have the plans beneath the terms.
  await openScreen(page, 'Terms');
  await page.getByRole('checkbox').click();
  await press(page, accept);
  await expect(heading(page, 'Success')).toBeVisible();
  await page.waitForFunction(() => kivo.stores.user.detail?.subscriptionPlan === 'plus');
  await expect(page.getByText('You have successfully subscribed to plus plan at $2.47/mo.')).toBeVisible();
});

test('the warning about a plan without the cash advance shows once, not again after notifications were allowed', async ({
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
  test(`${name} subscribes from ${link} after adding the missing card${isWithoutBank ? ' and bank' : ''}`, async ({
    page,
    sandbox,
  }) => {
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
    // After a bank was linked, the card's form has two fields for the name.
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

test('after a thumb up the trial can continue for free, and a thumb down is acknowledged', async ({
  page,
}) => {
  await page.goto('/?gallery=paywall');
  await press(page, 'Trial of PFM');
  await expect(page.getByRole('dialog', { name: 'Enjoying this feature?' })).toBeVisible();
  expect(await accessibilityFaults(page)).toEqual([]);
  await press(page, 'Thumbs up');
  const thanks = page.getByRole('dialog', { name: 'We’re glad that you liked it' });
  await expect(thanks).toContainText('This is available for free till Mar 05.');
  await press(page, 'Continue for free till Mar 05');
  await expect(thanks).toBeHidden();

  await press(page, 'Trial of Feed');
  await press(page, 'Thumbs down');
  await expect(page.getByText('Thanks for your feedback.')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});
