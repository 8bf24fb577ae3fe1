/*
 * Tests the details page of feed cards: its three tabs, its errors and retries, and the ways into
 * it and back out. Cards are fetched from the sandbox as the user, then either handed to the
 * screen as a parameter or reached through the feed, the budget or a link. The tests then look
 * inside the panel of one tab, since the same texts and buttons can exist elsewhere on the page.
 * Requests counted in the sandbox show whether a double tap or a return loaded something again.
 */
import type { Locator, Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import type { PrimaryCard } from '../src/operations/feedResponses';
import { accessibilityFaults } from './accessibility';
import {
  button,
  consoleErrors,
  expect,
  openHome,
  openScreen,
  openWithLink,
  press,
  requestAs,
  type Sandbox,
  sentRequests,
  tab,
  test,
  waitForScreen,
} from './app';

/**
 * A type declaration without a value. The object lives in the browser page, so it can be used just
 * inside `page.evaluate`; in the test process the name would throw a ReferenceError.
 */
declare const kivo: Testing;

const ALL = 'query q($input: GetPrimaryCardInput) { getPrimaryCards(input: $input) }';
const MARK_EXPLORED =
  'mutation m($input: MarkFeatureAsExploredInput) { markCarouselAsExplored(input: $input) }';
const expectSelected = (page: Page, name: string) =>
  expect(tab(page, name)).toHaveAttribute('aria-selected', 'true');
/**
 * Takes the last match, because details opened earlier may still be in the page under the current
 * ones. The locator is looked up anew at each use, so it can be kept in a variable while screens
 * change.
 */
const panel = (page: Page, name: string) => page.getByRole('tabpanel', { name, exact: true }).last();

const cardsOf = (sandbox: Sandbox, name: string): Promise<PrimaryCard[]> =>
  requestAs(sandbox, `${name}@kivo.test`, ALL, { limit: 50 });

/** Opens the details of the user's newest card of this kind. */
async function openCardPage(page: Page, sandbox: Sandbox, name: string, cardKey: string) {
  // The first match counts as the newest, which relies on the sandbox listing new cards first. The
  // user must have a card of this kind: `!` quiets the compiler but checks nothing.
  const card = (await cardsOf(sandbox, name)).find((one) => one.cardKey === cardKey)!;
  await openHome(page, sandbox, name);
  await openScreen(page, 'SecondaryCard', { card, flowName: 'Feed' });
  return card;
}

/**
 * Writes amounts as the app shows them, for example 1234.5 as $1,234.50.
 */
const dollars = (amount: number) => amount.toLocaleString('en-US', { style: 'currency', currency: 'USD' });

test('Paige’s overdraft card opens the coming days, with the missing amount in red on the right day', async ({
  page,
  sandbox,
}) => {
  const card = await openCardPage(page, sandbox, 'paige', 'overdraft_likely');
  // The expected amount and date are read from the card, so the page has to agree with the card
  // that led to it.
  const { heroAmount = 0, heroDate = '' } = card.primaryCardInfo!;
  await expectSelected(page, 'Impact');
  await expect(page.getByText(heroDate, { exact: true })).toBeVisible();
  const days = panel(page, 'Impact');
  await expect(days.getByText('Tomorrow')).toHaveCount(1);
  const missing = days.getByText(dollars(heroAmount), { exact: true }).first();
  // The browser reports computed colours in the form rgb(…), so a hex value wouldn't match here.
  await expect(missing).toHaveCSS('color', 'rgb(192, 32, 33)');
  await expect(days.getByText('$565.20').first()).toHaveCSS('color', 'rgb(0, 0, 0)');
  const [request] = await sentRequests(sandbox, 'getSecondaryCardImpact');
  expect(request!.variables.input).toMatchObject({ sourceAccountId: card.sourceAccountId });
});

test('a category with $150 spent of $100 is over its limit, and opens its transactions', async ({
  page,
  sandbox,
}) => {
  await openCardPage(page, sandbox, 'mabel', 'spent');
  const shopping = button(panel(page, 'Details'), /^Shopping/);
  await expect(shopping).toContainText('over limit');
  await expect(shopping).toContainText('$150.00');
  // $150 of $100 is 150 percent, but the bar stops at 100. The text and the red colour carry the
  // excess.
  await expect(shopping.getByRole('progressbar')).toHaveAttribute('aria-valuenow', '100');
  await expect(shopping.getByRole('progressbar').locator('div')).toHaveCSS(
    'background-color',
    'rgb(241, 62, 67)',
  );
  await shopping.click();
  await waitForScreen(page, 'CategoryDetails');
  // These two add up to the $150 shown for the category.
  await expect(page.getByText('-$90.00')).toBeVisible();
  await expect(page.getByText('-$60.00')).toBeVisible();
});

// Makes one test per outcome. With "hang" no answer comes, so those runs also have to move the
// clock until the app gives up.
for (const outcome of ['refuse', 'fail', 'lose', 'hang'] as const) {
  test(`when requests end with "${outcome}", each part of the screen shows an error and can be loaded again`, async ({
    page,
    sandbox,
  }) => {
    test.slow();
    const retryButton = (on: Page | Locator) => button(on, 'Try again');
    // Must come before the app opens, so that the app's timers run on the clock that `runFor`
    // moves.
    await page.clock.install();
    const failNext = (operation: string) => sandbox.post('/sandbox/next', { operation, outcome });
    // Each operation fails once. The first retry therefore brings the card back while the other
    // two parts still meet their own failure.
    for (const one of ['getSecondaryCard', 'getUpcomingSpends', 'getSecondaryCardImpact'])
      await failNext(one);
    await openCardPage(page, sandbox, 'paige', 'income_deposited');
    if (outcome === 'hang') {
      // Wait until the request is out before moving the clock; time that passes earlier wouldn't
      // count towards its time limit.
      await expect.poll(async () => (await sentRequests(sandbox, 'getSecondaryCard')).length).toBe(1);
      await page.clock.runFor(31_000);
    }
    await expect(page.getByText('This page didn’t load.')).toBeVisible();
    await retryButton(page).click();

    // The bills and the coming days still fail.
    await expect(panel(page, 'Details').getByText('Brightside Payroll').first()).toBeVisible();
    if (outcome === 'hang') await page.clock.runFor(6000);
    await expect(page.getByRole('heading', { name: 'Money came in' })).toBeVisible();
    await tab(page, 'Impact').click();
    const impact = panel(page, 'Impact');
    await expect(impact.getByText('Your balance went up')).toBeVisible();
    if (outcome === 'hang') await page.clock.runFor(31_000);
    await expect(impact.getByText('The coming days didn’t load.')).toBeVisible();
    // Searched inside the panel, as other parts of the screen can have a button with the same
    // text.
    await retryButton(impact).click();
    await page.clock.runFor(1000);
    await expect(impact.getByText('Tomorrow')).toBeVisible();
  });
}

test('the advice to allow notifications disappears once they are allowed, and unsafe links don’t open', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'paige');
  const [card] = (await cardsOf(sandbox, 'paige')).filter((one) => one.cardKey === 'overdraft_fee_charged');
  const open = () => openScreen(page, 'SecondaryCard', { card, flowName: 'Feed' });
  await open();
  await expectSelected(page, 'Recommendations');
  const rows = panel(page, 'Recommendations');
  await press(rows, /^Turn on your notifications/);
  await waitForScreen(page, 'PushNotification');
  await press(page, /^Allow|^Enable|^Yes/);
  await press(page, 'Allow');
  await waitForScreen(page, 'SecondaryCard');
  await expectSelected(page, 'Recommendations');
  await expect(rows.getByText('Turn on your notifications')).toHaveCount(0);

  // The app's own record is gone, so it must check the phone's permission.
  await page.evaluate(() => kivo.stores.settings.setNotificationPermissionGranted(false));
  await page.route('**/graphql', async (route) => {
    // The opening bracket matters: without it `getSecondaryCardImpact` would match too. Other
    // requests pass unchanged.
    if (!route.request().postData()?.includes('getSecondaryCard(')) return route.continue();
    // Fetches the real answer and swaps a single link in it for a script that would set the page's
    // title to "Taken". The rest of the card stays as the sandbox sent it.
    const response = await route.fetch();
    const text = (await response.text()).replace('kivo://budget/home', 'javascript:document.title=`Taken`');
    return route.fulfill({ response, body: text });
  });
  await open();
  await expect(rows.getByText('Look at the days ahead')).toBeVisible();
  await expect(rows.getByText('Turn on your notifications')).toHaveCount(0);
  await press(rows, /^Look at the days ahead/);
  // Pressing this row also shows that the row before it left the user on the same panel.
  await press(rows, /^Take cash out/);
  await waitForScreen(page, 'DisbursalOptions');
  expect(await page.title()).not.toBe('Taken');
});

const back = (page: Page) => press(page, 'Back');
/** The second tap comes while the screen of the first one is still opening. */
const tapTwice = (target: Locator) => target.dblclick({ delay: 20 });

test('a double tap on a card’s button opens one screen, and going back returns to the card', async ({
  page,
  sandbox,
}) => {
  // Done before the page opens, so that the feed finds both marks on its first load.
  for (const featureName of ['feed', 'feed-loader'])
    await requestAs(sandbox, 'paige@kivo.test', MARK_EXPLORED, { featureName });
  await openWithLink(page, sandbox, 'paige', 'kivo://feed');
  await waitForScreen(page, 'Feed');
  const fee = button(page, 'Avoid the next fee');
  // Scrolls 400 pixels a turn until the button is in view. The pointer is placed over the feed
  // first, because the wheel acts on what lies under it, and the short timeout lets a failed turn
  // give way to the next quickly.
  await expect(async () => {
    await page.mouse.move(200, 500);
    await page.mouse.wheel(0, 400);
    await expect(fee).toBeInViewport({ timeout: 300 });
  }).toPass();
  await tapTwice(fee);
  await waitForScreen(page, 'SecondaryCard');
  await expectSelected(page, 'Recommendations');
  await tapTwice(button(panel(page, 'Recommendations'), /^Look at the days ahead/));
  await waitForScreen(page, 'PfmHome');
  // One step back must be enough. Had the double tap opened two budget screens, the second would
  // still be showing.
  await back(page);
  await waitForScreen(page, 'SecondaryCard');
  await expectSelected(page, 'Recommendations');
  await back(page);
  await waitForScreen(page, 'Feed');
  await expect(fee).toBeInViewport();
  // Neither the second tap nor the return from the budget may request the details again.
  expect(await sentRequests(sandbox, 'getSecondaryCard')).toHaveLength(1);
});

test('going back from a card’s details returns to the budget, or to the card that a link opened', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'paige');
  await openScreen(page, 'PfmHome');
  await press(page, /OVERDRAFT LIKELY/);
  await button(page.getByRole('dialog'), /Overdraft likely/).click();
  await press(page, 'See the days ahead');
  await waitForScreen(page, 'SecondaryCard');
  await expectSelected(page, 'Impact');
  await back(page);
  await waitForScreen(page, 'PfmHome');
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // The same from the tab Insights. A web page opens once.
  await tab(page, 'Insights').click();
  await press(page, 'See what it is for');
  await waitForScreen(page, 'SecondaryCard');
  await tab(page, 'Recommendations').click();
  // Set on the context, since the web page opens in a new tab that a route on `page` wouldn't
  // cover. The fixed body keeps the test off the network.
  await page.context().route('https://www.usajobs.gov/**', (route) => route.fulfill({ body: 'Jobs' }));
  await tapTwice(button(panel(page, 'Recommendations'), /^Earn something/));
  await expect.poll(() => page.context().pages().length).toBe(2);
  await page.bringToFront();
  await back(page);
  await waitForScreen(page, 'PfmHome');
  await expectSelected(page, 'Insights');
  // Counted again at the end: a second tab that opened late would make it three.
  expect(page.context().pages()).toHaveLength(2);

  const [{ _id }] = (await cardsOf(sandbox, 'paige')) as [PrimaryCard];
  await openWithLink(page, sandbox, 'paige', `kivo://primaryCard/${_id}`);
  await waitForScreen(page, 'PrimaryCardSheet');
  await press(page, 'See the days ahead');
  await waitForScreen(page, 'SecondaryCard');
  await expectSelected(page, 'Impact');
  await back(page);
  await waitForScreen(page, 'PrimaryCardSheet');
});

test('the card about leaked data opens its alert, which counts as seen from then on', async ({
  page,
  sandbox,
}) => {
  const [card] = (await cardsOf(sandbox, 'odette')).filter(({ cardTypeId }) => cardTypeId === 'pc10');
  await openWithLink(page, sandbox, 'odette', `kivo://primaryCard/${card!._id}`);
  await press(page, 'See details');
  await waitForScreen(page, 'AllIDPAlerts');
  await press(page, /^Dark Web Monitoring Alert/);
  await waitForScreen(page, 'ProtectDetailData');
  // The alert must not count as new on the protection screen either.
  await expect.poll(() => sentRequests(sandbox, 'markAlertSeen')).toHaveLength(1);
});

/** Types of cards without details. They open credit monitoring, alerts or a partner's page. */
const hasNoDetails = /^(pc8|pc9|pc10|ad.)$/;

test('the details of each kind of card are accessible on a small phone', async ({ page, sandbox }) => {
  test.slow();
  await page.setViewportSize({ width: 320, height: 568 });
  const errors = consoleErrors(page);
  await openHome(page, sandbox, 'odette');
  const seen = new Set<string>();
  // A later card replaces an earlier one with the same key, which leaves one card of each kind.
  const kinds = new Map((await cardsOf(sandbox, 'odette')).map((card) => [card.cardKey, card]));
  for (const card of kinds.values()) {
    // The pattern covers the whole type: `ad.` takes ad and exactly one more character, so ad1 is
    // skipped but ad12 isn't, and pc1 isn't mistaken for pc10.
    if (hasNoDetails.test(card.cardTypeId!)) continue;
    await openScreen(page, 'SecondaryCard', { card, flowName: 'Feed' });
    for (const name of ['Details', 'Impact', 'Recommendations']) {
      await tab(page, name).click();
      // Waits until the panel has all but fully arrived, so that neither its text nor the
      // accessibility check is taken halfway through a change of tabs.
      await expect(panel(page, name)).toBeInViewport({ ratio: 0.99 });
      // Many cards have the same texts, which need only one check.
      const text = await panel(page, name).innerText();
      // A soft expectation records the fault under the card's key and tab and goes on, so one run
      // reports on the remaining cards too.
      if (!seen.has(text))
        expect.soft(await accessibilityFaults(page), `${card.cardKey}, ${name}`).toEqual([]);
      seen.add(text);
    }
    // Returns to Home before the next card, so that details don't pile up and `panel` finds those
    // of the current card.
    await page.evaluate(() => kivo.services.nav.pop());
    await waitForScreen(page, 'Home');
  }
  expect(errors).toEqual([]);
});
