import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  button,
  consoleErrors,
  enterPin,
  expect,
  expectUsable,
  goHome,
  openHome,
  openScreen,
  PIN,
  press,
  pressTwice,
  type Sandbox,
  sentRequests,
  tab,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

const shown = (page: Page, text: string | RegExp) =>
  expect(page.getByText(text, { exact: typeof text === 'string' }).last()).toBeVisible();

const purchases = (sandbox: Sandbox) => sentRequests(sandbox, 'kivoWithdrawal');

/** From the store to a card's amount. */
async function choose(page: Page, card: string, amount: string) {
  await press(page, card);
  await waitForScreen(page, 'BuyGiftCard');
  await page.getByRole('textbox', { name: 'Amount in dollars' }).fill(amount);
}

test('Ann finds a gift card, buys it for $25 with her PIN, and has it', async ({ page, sandbox }) => {
  const errors = consoleErrors(page);
  await openHome(page, sandbox);
  await press(page, /^Gift cards/);
  await waitForScreen(page, 'ChooseGiftCard');
  await expect(button(page, 'Maple Groceries Gift Card')).toBeVisible();
  await expectUsable(page, 'the store');
  const before = (await sentRequests(sandbox, 'listRewards')).length;
  await page.getByPlaceholder('Search here...').pressSequentially('cof', { delay: 60 });
  await expect(button(page, 'Maple Groceries Gift Card')).toHaveCount(0);
  expect(
    (await sentRequests(sandbox, 'listRewards')).slice(before).map(({ variables }) => variables),
  ).toEqual([{ input: { name: 'cof' } }]);

  await choose(page, 'Maple Coffee Gift Card', '4.99');
  await press(page, 'Continue');
  await shown(page, 'Please enter amount between $5.00 and $500.00');
  await expectUsable(page, 'a wrong amount');
  await page.getByRole('textbox', { name: 'Amount in dollars' }).fill('25.00');
  await press(page, 'Continue');
  await enterPin(page);
  await shown(page, 'Your $25 gift card is ready. Click below to access your gift card.');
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
  await shown(page, '$123.20');
  await press(page, /^Gift cards/);
  await tab(page, 'My gift cards').click();
  await expect(button(page, 'Maple Coffee Gift Card, $25, Ready to use')).toBeVisible();
  await expectUsable(page, 'the own cards');
  expect(errors).toEqual([]);
});

test('$60 explains Brella first, ends with thumbs, and leaves dues of $11.80', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await openScreen(page, 'ChooseGiftCard');
  await choose(page, 'Maple Coffee Gift Card', '60');
  await press(page, 'Continue');
  await shown(page, 'Important information about accessing Brella™');
  await press(page, /Agree/);
  await enterPin(page);
  await shown(page, /^Your \$60 gift card is ready/);
  await expect(button(page, 'Good')).toBeVisible();
  await goHome(page);
  await expect(button(page, /^Dues/)).toContainText('$11.80');
});

test('gift cards that didn’t load come with the connection', async ({ page, context, sandbox }) => {
  await openHome(page, sandbox);
  await sandbox.post('/sandbox/next', { operation: 'listRewards', outcome: 'fail' });
  await openScreen(page, 'ChooseGiftCard');
  await expect(page.getByText('The gift cards didn’t load.')).toBeVisible();
  await context.setOffline(true);
  await context.setOffline(false);
  await expect(button(page, 'Maple Groceries Gift Card')).toBeVisible();
});

test('a card of three amounts sells nothing else', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await page.route('**/gift-cards/**', (route) => route.abort());
  await openScreen(page, 'ChooseGiftCard');
  // Where its picture doesn't come, a card is known by its name.
  await shown(page, 'Maple Pizza Gift Card');
  await press(page, 'Maple Pizza Gift Card');
  await expect(button(page, 'Continue')).toBeDisabled();
  await press(page, 'Choose Amount');
  const amounts = page.getByRole('radio');
  await expect(amounts).toHaveText(['Select', '$10', '$25', '$50']);
  await page.getByRole('radio', { name: '$25' }).click();
  await press(page, 'Continue');
  await enterPin(page);
  await shown(page, /^Your \$25 gift card is ready/);
});

for (const gap of [40, 150, 250]) {
  test(`taps that come twice within ${gap} ms buy one gift card`, async ({ page, sandbox }) => {
    await openHome(page, sandbox);
    await pressTwice(page, /^Gift cards/, gap);
    await pressTwice(page, 'Maple Coffee Gift Card', gap);
    await page.getByRole('textbox', { name: 'Amount in dollars' }).fill('60');
    await pressTwice(page, 'Continue', gap);
    await pressTwice(page, /Agree/, gap);
    await page.getByRole('textbox', { name: 'PIN' }).last().fill(PIN);
    await pressTwice(page, 'Continue', gap);
    await shown(page, /^Your \$60 gift card is ready/);
    expect(await purchases(sandbox)).toHaveLength(1);
    await pressTwice(page, 'Redeem gift card', gap);
    await press(page, 'Back');
    await waitForScreen(page, 'Feedbacks');
  });
}

test('after a lost answer nobody knows yet, and there is one card', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await openScreen(page, 'ChooseGiftCard');
  await sandbox.post('/sandbox/next', { operation: 'kivoWithdrawal', outcome: 'lose' });
  await choose(page, 'Maple Coffee Gift Card', '25.50');
  await press(page, 'Continue');
  await enterPin(page);
  await shown(page, /^We don’t know yet if your money was moved/);
  await expectUsable(page, 'the doubt');
  await expect(page.getByText(/gift card is ready/)).toHaveCount(0);
  expect(await purchases(sandbox)).toMatchObject([{ variables: { input: { amountToTransfer: '25.5' } } }]);
  // None had been bought before, and that says nothing now.
  await sandbox.post('/sandbox/next', { operation: 'listRewardOrders', outcome: 'refuse' });
  await press(page, 'Back');
  await tab(page, 'My gift cards').click();
  await shown(page, 'Your gift cards didn’t load.');
  await expect(page.getByText('Buy Gift Card')).toHaveCount(0);
  await press(page, 'Try again');
  await expect(
    page.getByRole('button', { name: 'Maple Coffee Gift Card, $25.50, Ready to use' }),
  ).toHaveCount(1);
});

test('whoever leaves before the answer finds the card in the store, where a link turns to it', async ({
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
  await shown(page, 'Oops! No gift card in sight');
  await shown(page, 'Your $25 gift card is ready');
  await expect(button(page, /^Maple Coffee Gift Card, \$25/)).toBeVisible();
});

test('each of Petra’s gift cards opens its page', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'petra');
  // A purchase that names no page for its card.
  const params = { screen: 'GiftCardSuccess', amount: 25 };
  await page.evaluate((to) => kivo.services.nav.push('Loose', { screen: 'Feedbacks', params: to }), params);
  // That they come late doesn't mean that there are none.
  await sandbox.post('/sandbox/next', { operation: 'listRewardOrders', outcome: 'hang', ms: 2500 });
  await press(page, 'Redeem gift card');
  await waitForScreen(page, 'ChooseGiftCard');
  await expect(button(page, 'Copper Hotels Gift Card, $10, Failed')).toBeVisible();
  await expect(button(page, 'Maple Cinema Gift Card, $15, Pending')).toBeVisible();
  const told = JSON.stringify(await sandbox.get('/sandbox/outside'));
  expect(told).toContain('(KA) Opened Gift cards Home screen');
  expect(told).not.toContain('(KA) Opened No Gift cards');

  await page.goto('/?link=kivo://giftcards/myGiftcards');
  await enterPin(page);
  await waitForScreen(page, 'ChooseGiftCard');
  const texts = {
    'Sunny Side Coffee': ['Voucher Code:', 'Voucher PIN:', 'Amount:', 'Continue to Redeem'],
    'Maple Cinema': ['Amount:', 'Expires and validity:'],
    'Copper Hotels': ['Expires and validity:', 'How to use'],
  };
  for (const [card, labels] of Object.entries(texts)) {
    // A tap while the list still scrolls only stops it.
    await button(page, new RegExp(`^${card}`)).click({ trial: true });
    await press(page, new RegExp(`^${card}`));
    await waitForScreen(page, 'MyGiftCardDetail');
    for (const label of labels) await shown(page, label);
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

test('Iris links another bank for a boost, and draws both boosts without owing anything', async ({
  page,
  sandbox,
}) => {
  const errors = consoleErrors(page);
  await openHome(page, sandbox, 'iris');
  await shown(page, '$103.00');
  await shown(page, '+ $3.00 boost');
  await press(page, /^Kivo boost/);
  await waitForScreen(page, 'CashBoostCarousel');
  await press(page, 'Skip');
  await waitForScreen(page, 'CashBoostHome');
  await shown(page, /^Ends in: 59:\d\d/);
  await expectUsable(page, 'the boosts');
  await press(page, /^Spend less than you earn/);
  await waitForScreen(page, 'KivoPowerPlay');
  await shown(page, '1/3 completed');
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
  await shown(page, '$108.00');
  await shown(page, '+ $8.00 boost');

  await press(page, /^Kivo boost/);
  await waitForScreen(page, 'CashBoostHome');
  await press(page, /^Link another bank/);
  await shown(page, 'Status: Unlocked');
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
  await shown(page, 'Funds withdrawn');
  await goHome(page);
  await shown(page, '$100.00');
  await expect(button(page, /^Dues/)).toHaveCount(0);

  await page.evaluate(() => kivo.links.open('kivo://cash-boost'));
  await waitForScreen(page, 'CashBoostHome');
  await tab(page, 'History').click();
  await expect(page.getByRole('button', { name: /, Used$/ })).toHaveCount(3);
  await expectUsable(page, 'the past boosts');
  expect(errors).toEqual([]);
});

test('the latest text decides what the store shows, and a search that fails can be tried again', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await openScreen(page, 'ChooseGiftCard');
  await expect(button(page, 'Maple Groceries Gift Card')).toBeVisible();
  const field = page.getByPlaceholder('Search here...').first();
  const searches = async () => (await sentRequests(sandbox, 'listRewards')).length;
  const before = await searches();
  await sandbox.post('/sandbox/next', { operation: 'listRewards', outcome: 'hang', ms: 2500 });
  await field.fill('pizza');
  await expect.poll(searches).toBe(before + 1);
  const late = page.waitForResponse((answer) => !!answer.request().postData()?.includes('pizza'));
  await field.fill('books');
  await expect(button(page, 'Maple Books Gift Card')).toBeVisible();
  await expect(page.getByRole('button', { name: /Pizza/ })).toHaveCount(0);
  await late;
  await page.waitForTimeout(300);
  await expect(page.getByRole('button', { name: /Pizza/ })).toHaveCount(0);

  await sandbox.post('/sandbox/next', { operation: 'listRewards', outcome: 'refuse' });
  await field.fill('toys');
  await shown(page, 'The gift cards didn’t load.');
  await press(page, 'Try again');
  await expect(button(page, 'Maple Toys Gift Card')).toBeVisible();
  await field.fill('nothing like it');
  await shown(page, 'Sorry, no result found :( You may try another keyword');
  await expect(field).toBeFocused();
});

test('a refused purchase says why, and the same form buys afterwards', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await openScreen(page, 'ChooseGiftCard');
  await choose(page, 'Maple Coffee Gift Card', '200');
  await press(page, 'Continue');
  await press(page, /Agree/);
  await enterPin(page);
  await shown(page, "You can't withdraw more than available balance");
  await page.getByRole('textbox', { name: 'Amount in dollars' }).fill('20');
  await press(page, 'Continue');
  await enterPin(page, '1111');
  await page.goBack();
  await waitForScreen(page, 'BuyGiftCard');
  await press(page, 'Continue');
  await enterPin(page);
  await shown(page, /^Your \$20 gift card is ready/);
  expect(await purchases(sandbox)).toHaveLength(2);
});

test('every condition of a boost has its button and its page', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'iris');
  const ways = [
    ['Spend less than you earn', 'Review Budget', 'PfmHome'],
    ['Pay your membership', 'Pay Now', 'DuesDetail'],
    ['File your taxes', 'File taxes now', 'TaxLanding'],
    ['Repay your advance', 'Clear Kivo dues', 'DuesDetail'],
    ['No overdraft, $3.00', 'Get Cash', 'DisbursalOptions'],
  ] as const;
  for (const [boost, label, screen] of ways) {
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
  // Boosts that have only just come aren't asked for again: the first return after that tells.
  await expect(async () => {
    await press(page, /^File your taxes/);
    await waitForScreen(page, 'KivoPowerPlay');
    await press(page, 'Back');
    await waitForScreen(page, 'CashBoostHome');
    await expect(page.getByText('Your boosts may have changed since.').last()).toBeVisible({ timeout: 1000 });
  }).toPass({ timeout: 30_000 });
});

for (const way of [['Skip'], ['Next', 'Next', 'Continue']])
  test(`cash back: ${way.join(', ')} leads home and into the partner’s view`, async ({ page, sandbox }) => {
    await openHome(page, sandbox);
    await page.evaluate(() => kivo.links.open('kivo://cashback-carousel'));
    await waitForScreen(page, 'CashBackCarousel');
    await expectUsable(page, 'the slides');
    for (const label of way) {
      await press(page, label);
      await page.waitForTimeout(600);
    }
    await shown(page, 'The partner’s rewards view is not included in this build.');
    await waitForScreen(page, 'Home');
    expect(await sentRequests(sandbox, 'markCarouselAsExplored')).toMatchObject([
      { variables: { input: { featureName: 'cashback' } } },
    ]);
    const views = () => sandbox.get<{ service: string }[]>('/sandbox/outside?service=rewardsView');
    await expect.poll(views).toMatchObject([{ details: [{ hasToken: true }] }]);
  });

interface Call {
  operation: string;
  person?: string;
  way: (page: Page) => Promise<unknown>;
  /** What stands there when nothing came; without it somebody is led on all the same. */
  told?: string;
  arrived: (page: Page) => Promise<unknown>;
}

const calls: Record<string, Call> = {
  'the cards on sale': {
    operation: 'listRewards',
    way: (page) => openScreen(page, 'ChooseGiftCard'),
    told: 'The gift cards didn’t load.',
    arrived: (page) => expect(button(page, 'Maple Coffee Gift Card')).toBeVisible(),
  },
  'the balance behind the store': {
    operation: 'fundsSummary',
    async way(page) {
      // Home's own answer counts for half a second.
      await page.waitForTimeout(600);
      await openScreen(page, 'ChooseGiftCard');
      // Nor does the store wait for the next one.
      await expect(button(page, 'Maple Coffee Gift Card')).toBeVisible();
    },
    arrived: (page) => expect(button(page, 'Maple Coffee Gift Card')).toBeVisible(),
  },
  'the bought cards': {
    operation: 'listRewardOrders',
    person: 'petra',
    way: (page) => openScreen(page, 'ChooseGiftCard', { selectedTab: 'myGiftcards' }),
    told: 'Your gift cards didn’t load.',
    arrived: (page) => expect(button(page, /^Maple Cinema/)).toBeVisible(),
  },
  'the amounts of a card': {
    operation: 'getRewardById',
    way: (page) => openScreen(page, 'BuyGiftCard', { data: { id: 'reward-1' } }),
    told: 'This gift card didn’t load.',
    arrived: (page) => expect(page.getByRole('textbox', { name: 'Amount in dollars' })).toBeVisible(),
  },
  'the offered boosts': {
    operation: 'getCashboostOffers',
    person: 'iris',
    way: (page) => openScreen(page, 'CashBoostHome'),
    told: 'Your boosts didn’t load.',
    arrived: (page) => expect(button(page, /^File your taxes/)).toBeVisible(),
  },
  'the past boosts': {
    operation: 'getCashboostHistory',
    person: 'iris',
    async way(page) {
      await openScreen(page, 'CashBoostHome');
    },
    arrived: (page) => expect(button(page, /^File your taxes/)).toBeVisible(),
  },
  'the note that the slides were seen': {
    operation: 'markCarouselAsExplored',
    person: 'iris',
    async way(page) {
      await openScreen(page, 'CashBoostCarousel');
      await press(page, 'Skip');
    },
    arrived: (page) => expect(button(page, /^File your taxes/)).toBeVisible(),
  },
};

for (const [name, { operation, person, way, told, arrived }] of Object.entries(calls))
  test(`${name}: refused, hanging or lost, there is a way on`, async ({ page, sandbox }) => {
    await page.clock.install();
    for (const outcome of ['refuse', 'hang', 'lose']) {
      await sandbox.post('/sandbox/reset');
      await openHome(page, sandbox, person);
      const before = (await sentRequests(sandbox, operation)).length;
      await sandbox.post('/sandbox/next', { operation, outcome });
      await way(page);
      await expect.poll(async () => (await sentRequests(sandbox, operation)).length).toBeGreaterThan(before);
      if (outcome === 'hang') await page.clock.runFor(31_000);
      if (told) {
        await shown(page, told);
        await press(page, 'Try again');
      }
      await arrived(page);
    }
  });
