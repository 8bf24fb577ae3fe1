import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  breakRequests,
  button,
  consoleErrors,
  enterPin,
  expect,
  expectUsable,
  goHome,
  openHome,
  openScreen,
  PIN,
  payAs,
  press,
  pressTwice,
  requestAs,
  type Sandbox,
  sentRequests,
  tab,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

const expectText = (page: Page, text: string | RegExp) =>
  expect(page.getByText(text, { exact: typeof text === 'string' }).last()).toBeVisible();

const purchases = (sandbox: Sandbox) => sentRequests(sandbox, 'kivoWithdrawal');

/** Opens a gift card in the store and enters the amount. */
async function choose(page: Page, card: string, amount: string) {
  await press(page, card);
  await waitForScreen(page, 'BuyGiftCard');
  await page.getByRole('textbox', { name: 'Amount in dollars' }).fill(amount);
}

test('Ann searches for a gift card, buys it for $25 with her PIN, and opens it', async ({
  page,
  sandbox,
}) => {
  const errors = consoleErrors(page);
  await openHome(page, sandbox);
  await press(page, /^Gift cards/);
  await waitForScreen(page, 'ChooseGiftCard');
  await expect(button(page, 'Harbor View Groceries Gift Card')).toBeVisible();
  await expectUsable(page, 'the store');
  const before = (await sentRequests(sandbox, 'listRewards')).length;
  await page.getByPlaceholder('Search here...').pressSequentially('cof', { delay: 60 });
  await expect(button(page, 'Harbor View Groceries Gift Card')).toHaveCount(0);
  expect(
    (await sentRequests(sandbox, 'listRewards')).slice(before).map(({ variables }) => variables),
  ).toEqual([{ input: { name: 'cof' } }]);

  await choose(page, 'Maple Coffee Gift Card', '4.99');
  await press(page, 'Continue');
  await expectText(page, 'Please enter amount between $5.00 and $500.00');
  await expectUsable(page, 'a wrong amount');
  await page.getByRole('textbox', { name: 'Amount in dollars' }).fill('25.00');
  await press(page, 'Continue');
  await enterPin(page);
  await expectText(page, 'Your $25 gift card is ready. Click below to access your gift card.');
  // The "$" before it is a text of its own.
  await expect(page.getByText('25', { exact: true })).toBeVisible();
  await expectUsable(page, 'the success');
  expect((await purchases(sandbox)).map(({ variables }) => variables)).toEqual([
    { input: { amountToTransfer: '25', availedAsGiftCard: true, productId: 'reward-1' } },
  ]);
  await press(page, 'Redeem gift card');
  await waitForScreen(page, 'MyGiftCardDetailWeb');
  await expect(page.frameLocator('iframe').getByText('$25.00')).toBeVisible();

  await press(page, 'Back');
  await press(page, 'Go to home');
  await waitForScreen(page, 'Home');
  await expectText(page, '$123.20');
  await press(page, /^Gift cards/);
  await tab(page, 'My gift cards').click();
  await expect(button(page, 'Maple Coffee Gift Card, $25, Ready to use')).toBeVisible();
  await expectUsable(page, 'the bought cards');
  expect(errors).toEqual([]);
});

test('a gift card for $60 uses $11.80 of the cash advance, which is explained first', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await openScreen(page, 'ChooseGiftCard');
  await choose(page, 'Maple Coffee Gift Card', '60');
  await press(page, 'Continue');
  await expectText(page, 'Important information about accessing Brella™');
  await press(page, /Agree/);
  await enterPin(page);
  await expectText(page, /^Your \$60 gift card is ready/);
  await expect(button(page, 'Good')).toBeVisible();
  await goHome(page);
  await expect(button(page, /^Dues/)).toContainText('$11.80');
});

test('the advance is explained if another phone has used the balance since the gift card was opened', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await openScreen(page, 'ChooseGiftCard');
  await choose(page, 'Maple Coffee Gift Card', '20');
  await payAs(sandbox, 'ann@kivo.test', 40);
  await press(page, 'Continue');
  await expectText(page, /the withdrawn amount of \$11\.80 is/);

  // The balance falls again while the user enters their PIN.
  await press(page, /Agree/);
  await waitForScreen(page, 'EnterPIN');
  await payAs(sandbox, 'ann@kivo.test', 5);
  await enterPin(page);
  await expectText(page, /the withdrawn amount of \$16\.80 is/);
  expect(await purchases(sandbox)).toEqual([]);
  await press(page, /Agree/);
  await enterPin(page);
  await expectText(page, /^Your \$20 gift card is ready/);
});

test('gift cards that didn’t load appear when the connection is back', async ({ page, context, sandbox }) => {
  await openHome(page, sandbox);
  await sandbox.post('/sandbox/next', { operation: 'listRewards', outcome: 'fail' });
  await openScreen(page, 'ChooseGiftCard');
  await expect(page.getByText('The gift cards didn’t load.')).toBeVisible();
  await context.setOffline(true);
  await context.setOffline(false);
  await expect(button(page, 'Harbor View Groceries Gift Card')).toBeVisible();
});

test('a gift card with three fixed amounts can’t be bought for another one', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await page.route('**/gift-cards/**', (route) => route.abort());
  await openScreen(page, 'ChooseGiftCard');
  // A card whose picture doesn't load shows its name.
  await expectText(page, 'Harbor View Groceries Gift Card');
  await press(page, 'Harbor View Groceries Gift Card');
  await expect(button(page, 'Continue')).toBeDisabled();
  await press(page, 'Choose Amount');
  const amounts = page.getByRole('radio');
  await expect(amounts).toHaveText(['Select', '$10', '$25', '$50']);
  await page.getByRole('radio', { name: '$25' }).click();
  await press(page, 'Continue');
  await enterPin(page);
  await expectText(page, /^Your \$25 gift card is ready/);
});

for (const gap of [40, 150, 250]) {
  test(`double taps ${gap} ms apart buy one gift card`, async ({ page, sandbox }) => {
    await openHome(page, sandbox);
    await pressTwice(page, /^Gift cards/, gap);
    await pressTwice(page, 'Maple Coffee Gift Card', gap);
    await page.getByRole('textbox', { name: 'Amount in dollars' }).fill('60');
    await pressTwice(page, 'Continue', gap);
    await pressTwice(page, /Agree/, gap);
    await page.getByRole('textbox', { name: 'PIN' }).last().fill(PIN);
    await pressTwice(page, 'Continue', gap);
    await expectText(page, /^Your \$60 gift card is ready/);
    expect(await purchases(sandbox)).toHaveLength(1);
    await pressTwice(page, 'Redeem gift card', gap);
    await press(page, 'Back');
    await waitForScreen(page, 'Feedbacks');
  });
}

test('a purchase with a lost response has an unknown outcome, and buys one card', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await openScreen(page, 'ChooseGiftCard');
  await sandbox.post('/sandbox/next', { operation: 'kivoWithdrawal', outcome: 'lose' });
  await choose(page, 'Maple Coffee Gift Card', '25.50');
  await press(page, 'Continue');
  await enterPin(page);
  await expectText(page, /^We don’t know yet if your money was moved/);
  await expectUsable(page, 'the unknown outcome');
  await expect(page.getByText(/gift card is ready/)).toHaveCount(0);
  expect(await purchases(sandbox)).toMatchObject([{ variables: { input: { amountToTransfer: '25.5' } } }]);
  // The list that loaded before the purchase is empty. It must not be shown as the current one.
  await sandbox.post('/sandbox/next', { operation: 'listRewardOrders', outcome: 'refuse' });
  await press(page, 'Back');
  await tab(page, 'My gift cards').click();
  await expectText(page, 'Your gift cards didn’t load.');
  await expect(page.getByText('Buy Gift Card')).toHaveCount(0);
  await press(page, 'Try again');
  await expect(
    page.getByRole('button', { name: 'Maple Coffee Gift Card, $25.50, Ready to use' }),
  ).toHaveCount(1);
});

test('a purchase that ends after the user has left shows in the store, where a link selects the bought cards', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await openScreen(page, 'ChooseGiftCard');
  await sandbox.post('/sandbox/next', { operation: 'kivoWithdrawal', outcome: 'hang', ms: 2500 });
  await choose(page, 'Maple Coffee Gift Card', '25');
  await press(page, 'Continue');
  await enterPin(page);
  await waitForScreen(page, 'BuyGiftCard');
  await press(page, 'Back');
  await waitForScreen(page, 'ChooseGiftCard');
  await page.evaluate(() => kivo.links.open('kivo://giftcards/myGiftcards'));
  await expectText(page, 'Oops! No gift card in sight');
  await expectText(page, 'Your $25 gift card is ready');
  await expect(button(page, /^Maple Coffee Gift Card, \$25/)).toBeVisible();
});

test('each of Petra’s gift cards opens its details', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'petra');
  // Without a link to the new card, its button opens the list of bought cards.
  const params = { screen: 'GiftCardSuccess', amount: 25 } as const;
  await page.evaluate((to) => kivo.services.nav.push('Loose', { screen: 'Feedbacks', params: to }), params);
  // While the list loads, it must not count as empty.
  await sandbox.post('/sandbox/next', { operation: 'listRewardOrders', outcome: 'hang', ms: 2500 });
  await press(page, 'Redeem gift card');
  await waitForScreen(page, 'ChooseGiftCard');
  await expect(button(page, 'Copper Hotels Gift Card, $10, Failed')).toBeVisible();
  await expect(button(page, 'Maple Cinema Gift Card, $15, Pending')).toBeVisible();
  const reported = JSON.stringify(await sandbox.get('/sandbox/outside'));
  expect(reported).toContain('(KA) Opened Gift cards Home screen');
  expect(reported).not.toContain('(KA) Opened No Gift cards');

  await page.goto('/?link=kivo://giftcards/myGiftcards');
  await enterPin(page);
  await waitForScreen(page, 'ChooseGiftCard');
  const texts = {
    'Sunny Side Coffee': ['Voucher Code:', 'Voucher PIN:', 'Amount:', 'Continue to Redeem'],
    'Maple Cinema': ['Amount:', 'Expires and validity:'],
    'Copper Hotels': ['Expires and validity:', 'How to use'],
  };
  for (const [card, labels] of Object.entries(texts)) {
    // A tap on a list that still scrolls only stops it.
    await button(page, new RegExp(`^${card}`)).click({ trial: true });
    await press(page, new RegExp(`^${card}`));
    await waitForScreen(page, 'MyGiftCardDetail');
    for (const label of labels) await expectText(page, label);
    const isCodeShown = (await page.getByText('Voucher Code:').count()) > 0;
    expect(isCodeShown).toBe(labels.includes('Voucher Code:'));
    await expectUsable(page, card);
    await press(page, 'Back');
    await waitForScreen(page, 'ChooseGiftCard');
  }
  await page.getByPlaceholder('Search here...').last().fill('book');
  await expect(page.getByRole('button', { name: /^Maple Cinema/ })).toHaveCount(0);
  await press(page, /^Harbor View Books/);
  await expect(page.frameLocator('iframe').getByText('$50.00')).toBeVisible();
});

test('Iris links another bank for a boost, and withdraws both boosts without dues', async ({
  page,
  sandbox,
}) => {
  const errors = consoleErrors(page);
  await openHome(page, sandbox, 'iris');
  await expectText(page, '$103.00');
  await expectText(page, '+ $3.00 boost');
  await press(page, /^Kivo boost/);
  await waitForScreen(page, 'CashBoostCarousel');
  await press(page, 'Skip');
  await waitForScreen(page, 'CashBoostHome');
  await expectText(page, /^Ends in: 59:\d\d/);
  await expectUsable(page, 'the boosts');
  await press(page, /^Spend less than you earn/);
  await waitForScreen(page, 'KivoPowerPlay');
  await expectText(page, '1/3 completed');
  await press(page, 'About Mega boosts');
  await expect(page.getByRole('dialog', { name: 'About Mega boosts' })).toContainText('3 months in a row');
  await expectUsable(page, 'the hint');
  await press(page, 'Close');
  await expect(page.getByText(/3 months in a row/)).toHaveCount(0);
  await expectUsable(page, 'a boost');
  await press(page, 'Back');
  await press(page, /^Link another bank/);
  await press(page, 'Add new account');
  await press(page, /^Prairie Credit Union/);
  await waitForScreen(page, 'Home');
  await expectText(page, '$108.00');
  await expectText(page, '+ $8.00 boost');

  await press(page, /^Kivo boost/);
  await waitForScreen(page, 'CashBoostHome');
  await press(page, /^Link another bank/);
  await expectText(page, 'Status: Unlocked');
  await press(page, 'Get Cash');
  await press(page, /Bank transfer/);
  await press(page, /EVERYDAY CHECKING/);
  await page.getByRole('textbox', { name: 'Amount in dollars' }).fill('56.20');
  await press(page, 'Continue');
  await press(page, /Agree/);
  const sheet = page.getByRole('dialog', { name: /I am withdrawing/ });
  await sheet.getByRole('button', { name: 'Grocery' }).click();
  await sheet.getByRole('button', { name: 'Continue' }).click();
  await enterPin(page);
  await expectText(page, 'Funds withdrawn');
  await goHome(page);
  await expectText(page, '$100.00');
  await expect(button(page, /^Dues/)).toHaveCount(0);

  await page.evaluate(() => kivo.links.open('kivo://cash-boost'));
  await waitForScreen(page, 'CashBoostHome');
  await tab(page, 'History').click();
  await expect(page.getByRole('button', { name: /, Used$/ })).toHaveCount(3);
  await expectUsable(page, 'the past boosts');
  expect(errors).toEqual([]);
});

test('the store shows the results for the latest text, and a failed search can be repeated', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await openScreen(page, 'ChooseGiftCard');
  await expect(button(page, 'Harbor View Groceries Gift Card')).toBeVisible();
  const field = page.getByPlaceholder('Search here...').first();
  const searches = async () => (await sentRequests(sandbox, 'listRewards')).length;
  const before = await searches();
  await sandbox.post('/sandbox/next', { operation: 'listRewards', outcome: 'hang', ms: 2500 });
  await field.fill('pizza');
  await expect.poll(searches).toBe(before + 1);
  const lateResponse = page.waitForResponse((response) => !!response.request().postData()?.includes('pizza'));
  await field.fill('books');
  await expect(button(page, 'Maple Books Gift Card')).toBeVisible();
  await expect(page.getByRole('button', { name: /Pizza/ })).toHaveCount(0);
  await lateResponse;
  await page.waitForTimeout(300);
  await expect(page.getByRole('button', { name: /Pizza/ })).toHaveCount(0);

  await sandbox.post('/sandbox/next', { operation: 'listRewards', outcome: 'refuse' });
  await field.fill('toys');
  await expectText(page, 'The gift cards didn’t load.');
  await press(page, 'Try again');
  await expect(button(page, 'Maple Toys Gift Card')).toBeVisible();
  await field.fill('nothing like it');
  await expectText(page, 'Sorry, no result found :( You may try another keyword');
  await expect(field).toBeFocused();
});

test('a refused purchase says why, and the same form buys afterwards', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await openScreen(page, 'ChooseGiftCard');
  await choose(page, 'Maple Coffee Gift Card', '200');
  await press(page, 'Continue');
  await press(page, /Agree/);
  await enterPin(page);
  await expectText(page, "You can't withdraw more than available balance");
  await page.getByRole('textbox', { name: 'Amount in dollars' }).fill('20');
  const error = { message: 'Not today.' };
  await sandbox.post('/sandbox/next', { operation: 'kivoWithdrawal', outcome: 'deny', error });
  await press(page, 'Continue');
  await enterPin(page);
  await expectText(page, 'Not today.');
  await press(page, 'Continue');
  await enterPin(page, '1111');
  await page.goBack();
  await waitForScreen(page, 'BuyGiftCard');
  await press(page, 'Continue');
  await enterPin(page);
  await expectText(page, /^Your \$20 gift card is ready/);
  expect(await purchases(sandbox)).toHaveLength(3);
});

test('every kind of boost has a button that opens the right screen', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'iris');
  const buttons = [
    ['Spend less than you earn', 'Review Budget', 'PfmHome'],
    ['Pay your membership', 'Pay Now', 'DuesDetail'],
    ['File your taxes', 'File taxes now', 'TaxLanding'],
    ['Repay your advance', 'Clear Kivo dues', 'DuesDetail'],
    ['No overdraft, $3.00', 'Get Cash', 'DisbursalOptions'],
  ] as const;
  for (const [boost, label, screen] of buttons) {
    await openScreen(page, 'CashBoostHome');
    await button(page, new RegExp(`^${boost.replace('$', '\\$')}`)).click({ trial: true });
    await press(page, new RegExp(`^${boost.replace('$', '\\$')}`));
    await press(page, label);
    await waitForScreen(page, screen);
    await goHome(page);
  }
  await openScreen(page, 'CashBoostHome');
  await expect(button(page, /^File your taxes/)).toBeVisible();
  await sandbox.post('/sandbox/next', { operation: 'getCashboostOffers', outcome: 'refuse', times: 99 });
  // Boosts that have just loaded aren't requested again, so it can take several returns until the refusal shows.
  await expect(async () => {
    await press(page, /^File your taxes/);
    await waitForScreen(page, 'KivoPowerPlay');
    await press(page, 'Back');
    await waitForScreen(page, 'CashBoostHome');
    await expect(page.getByText('Your boosts may have changed since.').last()).toBeVisible({ timeout: 1000 });
  }).toPass({ timeout: 30_000 });
});

test('a boost from the history shows its past record, although it is on offer again', async ({
  page,
  sandbox,
}) => {
  const [offer] = await requestAs<object[]>(sandbox, 'iris@kivo.test', '{ getCashboostOffers }');
  await page.route('**/graphql', (route) =>
    route.request().postData()?.includes('getCashboostHistory')
      ? route.fulfill({ json: { data: { getCashboostHistory: [{ ...offer, status: 'Expired' }] } } })
      : route.fallback(),
  );
  await openHome(page, sandbox, 'iris');
  await openScreen(page, 'CashBoostHome');
  await tab(page, 'History').click();
  await press(page, /, Expired$/);
  await waitForScreen(page, 'KivoPowerPlay');
  // The screen also loads the offers, which must not replace the past record.
  await page.waitForTimeout(1000);
  await expectText(page, 'Status: Expired');
  await expect(button(page, /^(Review Budget|Get Cash)$/)).toHaveCount(0);
});

for (const labels of [['Skip'], ['Next', 'Next', 'Continue']])
  test(`cash back: ${labels.join(', ')} opens the partner’s view over Home`, async ({ page, sandbox }) => {
    await openHome(page, sandbox);
    await page.evaluate(() => kivo.links.open('kivo://cashback-carousel'));
    await waitForScreen(page, 'CashBackCarousel');
    await expectUsable(page, 'the slides');
    for (const label of labels) {
      await press(page, label);
      await page.waitForTimeout(600);
    }
    await expectText(page, 'Cash back isn’t available at the moment.');
    await waitForScreen(page, 'Home');
    expect(await sentRequests(sandbox, 'markCarouselAsExplored')).toMatchObject([
      { variables: { input: { featureName: 'cashback' } } },
    ]);
    const views = () => sandbox.get<{ service: string }[]>('/sandbox/outside?service=rewardsView');
    await expect.poll(views).toMatchObject([{ details: [{ hasToken: true }] }]);
  });

interface RequestCase {
  operation: string;
  user?: string;
  send: (page: Page) => Promise<unknown>;
  /** The error that shows. Without one, the flow must continue despite the failure. */
  error?: string;
  expectDone: (page: Page) => Promise<unknown>;
}

const cases: Record<string, RequestCase> = {
  'the list of gift cards': {
    operation: 'listRewards',
    send: (page) => openScreen(page, 'ChooseGiftCard'),
    error: 'The gift cards didn’t load.',
    expectDone: (page) => expect(button(page, 'Maple Coffee Gift Card')).toBeVisible(),
  },
  'the balance for the store': {
    operation: 'fundsSummary',
    async send(page) {
      // The store would share Home's response during the first half second.
      await page.waitForTimeout(600);
      await openScreen(page, 'ChooseGiftCard');
      // The store must show its cards without waiting for the balance.
      await expect(button(page, 'Maple Coffee Gift Card')).toBeVisible();
    },
    expectDone: (page) => expect(button(page, 'Maple Coffee Gift Card')).toBeVisible(),
  },
  'the list of bought cards': {
    operation: 'listRewardOrders',
    user: 'petra',
    send: (page) => openScreen(page, 'ChooseGiftCard', { selectedTab: 'myGiftcards' }),
    error: 'Your gift cards didn’t load.',
    expectDone: (page) => expect(button(page, /^Maple Cinema/)).toBeVisible(),
  },
  'the amounts of a card': {
    operation: 'getRewardById',
    send: (page) => openScreen(page, 'BuyGiftCard', { data: { id: 'reward-1' } }),
    error: 'This gift card didn’t load.',
    expectDone: (page) => expect(page.getByRole('textbox', { name: 'Amount in dollars' })).toBeVisible(),
  },
  'the list of boosts': {
    operation: 'getCashboostOffers',
    user: 'iris',
    send: (page) => openScreen(page, 'CashBoostHome'),
    error: 'Your boosts didn’t load.',
    expectDone: (page) => expect(button(page, /^File your taxes/)).toBeVisible(),
  },
  'the list of past boosts': {
    operation: 'getCashboostHistory',
    user: 'iris',
    async send(page) {
      await openScreen(page, 'CashBoostHome');
    },
    expectDone: (page) => expect(button(page, /^File your taxes/)).toBeVisible(),
  },
  'the mark that the introduction was seen': {
    operation: 'markCarouselAsExplored',
    user: 'iris',
    async send(page) {
      await openScreen(page, 'CashBoostCarousel');
      await press(page, 'Skip');
    },
    expectDone: (page) => expect(button(page, /^File your taxes/)).toBeVisible(),
  },
};

for (const [name, { operation, user, send, error, expectDone }] of Object.entries(cases))
  test(`the app recovers when ${name} can’t be loaded or saved`, async ({ page, sandbox }) => {
    await page.clock.install();
    for (const outcome of ['refuse', 'hang', 'lose']) {
      await sandbox.post('/sandbox/reset');
      await openHome(page, sandbox, user);
      const before = (await sentRequests(sandbox, operation)).length;
      await sandbox.post('/sandbox/next', { operation, outcome });
      await send(page);
      await expect.poll(async () => (await sentRequests(sandbox, operation)).length).toBeGreaterThan(before);
      if (outcome === 'hang') await page.clock.runFor(31_000);
      if (error) {
        await expectText(page, error);
        await press(page, 'Try again');
      }
      await expectDone(page);
    }
  });

for (const next of ['waits', 'restarts the app', 'returns to the store'])
  test(`a slow purchase whose connection breaks isn’t paid twice, and is reported, if the user ${next}`, async ({
    page,
    sandbox,
  }) => {
    await page.clock.install();
    const finish = await breakRequests(page, 'kivoWithdrawal');
    await openHome(page, sandbox);
    await openScreen(page, 'ChooseGiftCard');
    await choose(page, 'Maple Coffee Gift Card', '10');
    await press(page, 'Continue');
    await enterPin(page);
    await expectText(page, /^We don’t know yet if your money was moved/);
    if (next === 'restarts the app') {
      await page.evaluate(() => kivo.storage.flush());
      await page.reload();
      await enterPin(page);
      await waitForScreen(page, 'Home');
      await openScreen(page, 'ChooseGiftCard');
      await press(page, 'Maple Coffee Gift Card');
      await expectText(page, /^We don’t know yet if your money was moved/);
    }
    await expect(button(page, 'Continue')).toHaveAttribute('aria-busy', 'true');
    if (next === 'returns to the store') {
      await press(page, 'Back');
      await tab(page, 'My gift cards').click();
      await expectText(page, 'Oops! No gift card in sight');
    }

    await finish();
    await page.clock.runFor(30_000);
    await expectText(page, 'Your balance has changed. Please check your transactions before you pay again.');
    if (next === 'returns to the store')
      await expect(button(page, /^Maple Coffee Gift Card, \$10/)).toBeVisible();
    else await expect(button(page, 'Continue')).toHaveAttribute('aria-busy', 'false');
    expect(await purchases(sandbox)).toHaveLength(1);
  });
