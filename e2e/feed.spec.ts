import { readFile } from 'node:fs/promises';
import type { Locator, Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  button,
  expect,
  expectUsable,
  heading,
  openLink,
  openScreen,
  openWithLink,
  press,
  requestAs,
  type Sandbox,
  sentRequests,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

const firstButton = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first();
const cards = (page: Page) => page.getByTestId(/^card-/);

async function openFeed(page: Page, sandbox: Sandbox, name: string) {
  await openWithLink(page, sandbox, name, 'kivo://feed');
  await waitForScreen(page, 'Feed');
}

/** Opens the feed without its introduction. */
async function openKnownFeed(page: Page, sandbox: Sandbox, name: string) {
  for (const featureName of ['feed', 'feed-loader'])
    await requestAs(
      sandbox,
      `${name}@kivo.test`,
      'mutation m($input: MarkFeatureAsExploredInput) { markCarouselAsExplored(input: $input) }',
      { featureName },
    );
  await openFeed(page, sandbox, name);
  await expect(cards(page).first()).toBeVisible();
}

/**
 * Scrolls down until `isThere` holds, and returns the ids of all cards on the way. They are collected step by step,
 * because the feed renders only the cards near the visible part.
 */
async function scrollTo(page: Page, isThere: () => Promise<boolean>): Promise<Set<string>> {
  const seen = new Set<string>();
  await page.mouse.move(200, 500);
  await expect(async () => {
    for (const card of await cards(page).all())
      seen.add((await card.getAttribute('data-testid', { timeout: 500 }).catch(() => '')) ?? '');
    if (!(await isThere())) {
      await page.mouse.wheel(0, 500);
      throw new Error('Further down');
    }
  }).toPass({ intervals: [60], timeout: 60_000 });
  seen.delete('');
  return seen;
}
const isInView = (elements: Locator) =>
  elements.evaluateAll((all) => all.some((element) => element.getBoundingClientRect().top < innerHeight));
const end = (page: Page) => page.getByText('You’ve reached the end');

test('Ann skips the introduction, waits for her feed once, and reads all 20 cards', async ({
  page,
  sandbox,
}) => {
  await sandbox.post('/sandbox/next', { operation: 'markCarouselAsExplored', outcome: 'hang', times: 2 });
  await openFeed(page, sandbox, 'ann');
  await expect(page.getByText('Introducing an interactive feed')).toBeVisible();
  await button(page, 'Skip').click();
  await expect(heading(page, 'Creating your feed')).toBeVisible();
  await expect(cards(page).first()).toBeVisible();
  expect((await scrollTo(page, () => isInView(end(page)))).size).toBe(20);

  // The backend has stored that she saw the introduction, so the feed opens at once.
  for (const name of ['feed', 'feed-loader'])
    await requestAs(
      sandbox,
      'ann@kivo.test',
      'mutation m($input: MarkFeatureAsExploredInput) { markCarouselAsExplored(input: $input) }',
      { featureName: name },
    );
  await openFeed(page, sandbox, 'ann');
  await expect(cards(page).first()).toBeVisible({ timeout: 4000 });
  await expect(heading(page, 'Creating your feed')).toHaveCount(0);
});

for (const outcome of ['fail', 'lose', 'hang'] as const) {
  test(`Paige’s 41 cards load once each, although the second request first ends with "${outcome}"`, async ({
    page,
    sandbox,
  }) => {
    test.slow();
    await openKnownFeed(page, sandbox, 'paige');
    await sandbox.post('/sandbox/next', { operation: 'getPrimaryCards', outcome });
    const retryButton = button(page, 'Try again');
    const first = await scrollTo(page, () => isInView(retryButton));
    expect(first.size).toBe(20);
    await retryButton.click();
    const rest = await scrollTo(page, () => isInView(end(page)));
    expect(new Set([...first, ...rest]).size).toBe(41);
  });
}

test('a session that expires while the feed is open leads to the sign-in', async ({ page, sandbox }) => {
  await openKnownFeed(page, sandbox, 'odette');
  await sandbox.post('/sandbox/clock', { seconds: 7200 });
  await button(page, 'Bookmarked cards only').click();
  await waitForScreen(page, 'Auth');
});

test('a kind of card that is switched off leaves the open feed, and returns when it is switched on', async ({
  page,
  sandbox,
}) => {
  await openKnownFeed(page, sandbox, 'ann');
  const purchase = page.getByTestId((await cards(page).first().getAttribute('data-testid'))!);
  for (const isOn of [false, true]) {
    await openScreen(page, 'BudgetSettings');
    await press(page, 'Feed');
    // The user is back at the feed before the change is saved.
    await sandbox.post('/sandbox/next', { operation: 'updatePfmSettings', outcome: 'hang', ms: 2000 });
    await page.getByRole('switch', { name: 'Spending' }).click();
    await press(page, 'Back');
    await press(page, 'Back');
    await waitForScreen(page, 'Feed');
    await expect(purchase).toHaveCount(isOn ? 1 : 0);
  }
});

test('a feed that the backend is still creating appears by itself', async ({ page, sandbox }) => {
  await openFeed(page, sandbox, 'tomas');
  await expect(heading(page, 'Creating your feed')).toBeVisible();
  await sandbox.post('/sandbox/clock', { seconds: 31 });
  await expect(cards(page).first()).toBeVisible();
});

/** The user's reactions to a card, as the backend has stored them. */
const storedReactions = async (sandbox: Sandbox, name: string, cardId: string) =>
  (
    await requestAs<{ isHelpful?: boolean; isBookmarked?: boolean; userNotes?: string[] }[]>(
      sandbox,
      `${name}@kivo.test`,
      'query q($input: GetPrimaryCardInput) { getPrimaryCards(input: $input) }',
      { cardId },
    )
  )[0]!;

test('likes, bookmarks and notes show what the backend has stored, wherever the card appears', async ({
  page,
  sandbox,
}) => {
  test.slow();
  await openKnownFeed(page, sandbox, 'paige');
  await page.evaluate(() => {
    const { preference } = kivo.stores;
    preference.setViewedFeedCardLikeBottomSheet();
    preference.setViewedFeedCardBookMarkBottomSheet();
  });
  const card = cards(page).nth(1);
  const testId = (await card.getAttribute('data-testid'))!;
  const id = testId.replace('card-', '');
  const sameCard = page.getByTestId(testId);
  const press = (name: string) => sameCard.getByRole('button', { name, exact: true }).click();
  const isOn = (name: string) => sameCard.getByRole('button', { name, exact: true, pressed: true });
  // A screen ignores touches for a moment after it has opened.
  await button(page, 'Bookmarked cards only').click({ trial: true });
  // Taps must work even before the list has stopped scrolling.
  const takesTaps = sameCard.getByRole('button', { name: 'Like', exact: true }).evaluate(async (like) => {
    const scrolled = new Promise((done) =>
      document.addEventListener(
        'scroll',
        () => requestAnimationFrame(() => requestAnimationFrame(done)),
        true,
      ),
    );
    like.scrollIntoView({ block: 'center' });
    await scrolled;
    const { x, y, width, height } = like.getBoundingClientRect();
    return like.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  });
  expect(await takesTaps).toBe(true);

  // After a refusal each reaction is reverted, and the note's text stays in its field.
  for (const operation of ['helpfulCard', 'bookmarkCard', 'addNoteToCard'])
    await sandbox.post('/sandbox/next', { operation, outcome: 'refuse' });
  await press('Like');
  await expect(page.getByText('Your reaction wasn’t saved. Please try again.')).toBeVisible();
  await expect(isOn('Like')).toHaveCount(0);
  await press('Bookmark');
  await expect(isOn('Bookmark')).toHaveCount(0);
  const note = sameCard.getByRole('textbox', { name: 'Note' });
  await note.fill('  Ask Ben ');
  await press('Done');
  await expect(note).toHaveValue('Ask Ben');

  // After a lost response each reaction stays, because the backend has stored it.
  for (const operation of ['helpfulCard', 'bookmarkCard', 'addNoteToCard'])
    await sandbox.post('/sandbox/next', { operation, outcome: 'lose' });
  await press('Done');
  await press('Like');
  await press('Bookmark');
  await expect(sameCard.getByText('Ask Ben')).toHaveCount(1);
  await expect
    .poll(() => storedReactions(sandbox, 'paige', id))
    .toMatchObject({ isHelpful: true, isBookmarked: true, userNotes: ['Ask Ben'] });
  await expect(isOn('Like')).toBeVisible();

  // After five quick taps the card must show what the backend has stored.
  for (let left = 5; left > 0; left--)
    await sameCard.getByRole('button', { name: 'Like', exact: true }).dispatchEvent('click');
  await expect.poll(async () => (await storedReactions(sandbox, 'paige', id)).isHelpful).toBe(false);
  await expect(isOn('Like')).toHaveCount(0);
  await press('Like');

  // The reactions show after scrolling away and back, among the budget's insights, and after a restart.
  const expectAll = async () => {
    await expect(isOn('Like').last()).toBeVisible();
    await expect(isOn('Bookmark').last()).toBeVisible();
    await expect(sameCard.getByText('Ask Ben').last()).toBeVisible();
  };
  await page.mouse.move(200, 500);
  // A card with the focus stays rendered, so move the focus to another one.
  await cards(page).nth(2).getByRole('textbox', { name: 'Note' }).focus();
  await page.mouse.wheel(0, 6000);
  await expect(sameCard).toHaveCount(0);
  await page.mouse.wheel(0, -7000);
  await expectAll();
  await page.evaluate(() => kivo.links.open('kivo://budget/budget-insights'));
  await waitForScreen(page, 'PfmHome');
  await expectAll();
  await openFeed(page, sandbox, 'paige');
  await expectAll();
});

test('after three of 25 bookmarks were removed, the other 22 can all be reached', async ({
  page,
  sandbox,
}) => {
  test.slow();
  await openKnownFeed(page, sandbox, 'odette');
  await sandbox.post('/sandbox/next', { operation: 'getBookmarkedCards', outcome: 'refuse' });
  await button(page, 'Bookmarked cards only').click();
  await expect(page.getByText('Your bookmarks didn’t load.')).toBeVisible();
  await button(page, 'Try again').click();
  await expect(cards(page).first()).toBeVisible();
  for (let left = 3; left > 0; left--) {
    const first = (await cards(page).first().getAttribute('data-testid'))!;
    await page.getByTestId(first).getByRole('button', { name: 'Bookmark', exact: true }).click();
    await expect(page.getByTestId(first)).toHaveCount(0);
  }
  expect((await scrollTo(page, () => isInView(end(page)))).size).toBe(22);
  await page.mouse.wheel(0, -30_000);
  await sandbox.post('/sandbox/next', { operation: 'getPrimaryCards', outcome: 'fail' });
  await button(page, 'Bookmarked cards only').click();
  await expect(page.getByText('Your feed didn’t load.')).toBeVisible();
  // The feed loads again by itself when the connection is back.
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  const first = page.getByTestId('card-kind-weekly_spends');
  await expect(first).toBeVisible();

  // The list of bookmarks must wait for a bookmark that is still being saved.
  await sandbox.post('/sandbox/next', { operation: 'bookmarkCard', outcome: 'hang', ms: 2000 });
  await button(first, 'Bookmark').click();
  await button(page, 'Got it').click();
  await button(page, 'Bookmarked cards only').click();
  await expect(page.getByTestId('card-kind-savingAreNotEnough')).toBeVisible();
  await expect(first).toBeVisible();
});

test.describe('at 3 pm in Los Angeles', () => {
  test.use({ timezoneId: 'America/Los_Angeles' });

  test('a reminder starts with a time that it accepts and is sent in UTC, and its success closes no screen that was opened since', async ({
    page,
    sandbox,
  }) => {
    await openKnownFeed(page, sandbox, 'ann');
    // The sandbox refuses reminders in the past.
    const year = new Date().getFullYear() + 1;
    await page.clock.setFixedTime(new Date(`${year}-03-02T23:00:00Z`));
    await firstButton(page, 'More about this card').click();
    await button(page, 'Remind me later').click();
    await waitForScreen(page, 'SetReminder');
    await sandbox.post('/sandbox/next', {
      operation: 'remindLater',
      outcome: 'refuse',
      error: { message: 'Not now' },
    });
    await button(page, 'Set reminder').click();
    await expect(page.getByText('Not now')).toBeVisible();
    await page.clock.setFixedTime(new Date(`${year}-03-03T01:30:00Z`));
    await button(page, 'Set reminder').click();
    await expect(page.getByText('This time has passed. Please choose a later one.')).toBeVisible();
    await button(page, /^Select date/).click();
    await button(page, `Mar 3, ${year}`).click();
    await button(page, /^Select time/).click();
    await button(page, 'AM').click();
    await button(page, '9 AM').click();
    await button(page, '00 minutes').click();
    await button(page, 'Set 9:00 AM').click();
    await button(page, 'Set reminder').click();
    await expect(page.getByText("We'll remind you")).toBeVisible();
    await page.goBack();
    await waitForScreen(page, 'Feed');
    await page.evaluate(() => kivo.services.nav.push('PostAuth', { screen: 'Account' }));
    await waitForScreen(page, 'Account');
    await page.waitForTimeout(1200);
    await waitForScreen(page, 'Account');
    const calls = await sentRequests(sandbox, 'remindLater');
    expect(calls.map(({ variables }) => variables.input?.date)).toEqual([
      `${year}-03-03T01:00:00Z`,
      `${year}-03-03T17:00:00Z`,
    ]);
  });
});

test('a report keeps its text after a refusal, and going back closes its open list first', async ({
  page,
  sandbox,
}) => {
  await openKnownFeed(page, sandbox, 'ann');
  await firstButton(page, 'More about this card').click();
  await button(page, 'Report').click();
  await waitForScreen(page, 'Report');
  await page.getByRole('textbox', { name: 'Comments' }).fill('That was my sister');
  const list = page.getByRole('dialog', { name: 'Choose from options' });
  await button(page, /^Choose from options/).click();
  await expect(list).toBeVisible();
  await page.goBack();
  await expect(list).toHaveCount(0);
  await waitForScreen(page, 'Report');
  await button(page, /^Choose from options/).click();
  await expect(list).toBeVisible();
  await openLink(page, 'settings');
  await waitForScreen(page, 'Settings');
  await expect(list).toHaveCount(0);
  await page.goBack();
  await waitForScreen(page, 'Report');
  await sandbox.post('/sandbox/next', {
    operation: 'reportCard',
    outcome: 'refuse',
    error: { message: 'Not now' },
  });
  await button(page, 'Submit').click();
  await expect(page.getByText('Not now')).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Comments' })).toHaveValue('That was my sister');
  await button(page, 'Submit').click();
  await expect(page.getByText('Your report has been submitted.')).toBeVisible();
  await waitForScreen(page, 'Feed');
});

for (const [item, send, message] of [
  ['Report', 'Submit', 'Your report didn’t get through. Please try again.'],
  ['Remind me later', 'Set reminder', 'The reminder wasn’t set. Please try again.'],
] as const) {
  test(`an error of "${item}" shows even if the user has left its screen`, async ({ page, sandbox }) => {
    await page.clock.install();
    await openKnownFeed(page, sandbox, 'ann');
    await firstButton(page, 'More about this card').click();
    await button(page, item).click();
    await button(page, send).waitFor();
    await page.clock.runFor(1000);
    const operation = item === 'Report' ? 'reportCard' : 'remindLater';
    await sandbox.post('/sandbox/next', { operation, outcome: 'hang' });
    await button(page, send).click();
    await expect.poll(async () => (await sentRequests(sandbox, operation)).length).toBe(1);
    await page.goBack();
    await waitForScreen(page, 'Feed');
    await page.clock.runFor(31_000);
    await expect(page.getByText(message)).toBeVisible();
  });
}

test('a card is shared as a complete picture, on small phones too', async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await openKnownFeed(page, sandbox, 'odette');
  const downloading = page.waitForEvent('download');
  await firstButton(page, 'Share').click();
  const picture = await downloading;
  expect(picture.suggestedFilename()).toBe('insight.jpg');
  const data = (await readFile(await picture.path())).toString('base64');
  const { width, corner } = await page.evaluate(async (text) => {
    const image = new Image();
    image.src = `data:image/jpeg;base64,${text}`;
    await image.decode();
    const pen = document.createElement('canvas').getContext('2d')!;
    pen.drawImage(image, 0, 0);
    return { width: image.width, corner: pen.getImageData(0, 0, 1, 1).data[0] };
  }, data);
  expect(width).toBe(700);
  // Parts that the picture doesn't cover would be black.
  expect(corner).toBeGreaterThan(240);
});

test('during a free trial the app asks for an opinion after the fifth card, but never on another screen', async ({
  page,
  sandbox,
}) => {
  test.slow();
  await openFeed(page, sandbox, 'nadja');
  await expect(cards(page).first()).toBeVisible();
  const question = page.getByText('Enjoying this feature?');
  await page.waitForTimeout(6000);
  await expect(question).toHaveCount(0);
  await page.mouse.move(200, 500);
  for (let left = 8; left > 0; left--) {
    await page.mouse.wheel(0, 350);
    await page.waitForTimeout(400);
  }
  await page.evaluate(() => kivo.services.nav.push('PostAuth', { screen: 'Account' }));
  await page.waitForTimeout(6000);
  await expect(question).toHaveCount(0);
  await page.goBack();
  await expect(question).toBeVisible();
});

test('Dev links a bank from the introduction, and returns to a feed with cards', async ({
  page,
  sandbox,
}) => {
  test.slow();
  await openFeed(page, sandbox, 'dev');
  await button(page, 'Link Bank to get Started').click();
  await waitForScreen(page, 'LinkBankAccount');
  await button(page, 'Link bank to setup account').click();
  await button(page, /^Prairie Credit Union/).click();
  await waitForScreen(page, 'Feed');
  await expect(cards(page).first()).toBeVisible();
});

test('the feed shows cards after a bank was linked on another screen', async ({ page, sandbox }) => {
  test.slow();
  await openFeed(page, sandbox, 'dev');
  await button(page, 'Link Bank to get Started').click();
  await waitForScreen(page, 'LinkBankAccount');
  await page.goBack();
  await waitForScreen(page, 'Feed');
  await page.evaluate(() => kivo.links.open('kivo://bank-accounts-and-cards'));
  await waitForScreen(page, 'BankAccountsAndCards');
  await button(page, /^Link/).click();
  await button(page, /^Prairie Credit Union/).click();
  await expect
    .poll(() => requestAs(sandbox, 'dev@kivo.test', '{ getUserInstitutions }'), { timeout: 60_000 })
    .toHaveLength(1);
  await page.evaluate(() => kivo.links.open('kivo://feed'));
  await waitForScreen(page, 'Feed');
  await expect(cards(page).first()).toBeVisible();
});

test('the feed and the screens that its cards open are accessible, on small phones too', async ({
  page,
  sandbox,
}) => {
  test.slow();
  await openKnownFeed(page, sandbox, 'odette');
  const more = firstButton(page, 'More about this card');
  for (const [row, screen] of [
    ['Remind me later', 'SetReminder'],
    ['Report', 'Report'],
  ] as const) {
    await more.click();
    await expect(button(page, row)).toBeVisible();
    if (screen === 'Report') await expectUsable(page, 'the menu');
    await button(page, row).click();
    await waitForScreen(page, screen);
    await expectUsable(page, screen);
    await page.goBack();
    await waitForScreen(page, 'Feed');
  }
  await page.mouse.move(200, 300);
  for (let part = 1; part <= 9; part++) {
    await expectUsable(page, `part ${part} of the feed`);
    await page.mouse.wheel(0, 2200);
  }
});
