import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  button,
  consoleErrors,
  cutLabels,
  expect,
  expectUsable,
  heading,
  openHome,
  openScreen,
  press,
  requestAs,
  type Sandbox,
  sentRequests,
  tab,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

// Linking a bank takes long, and most screens are checked at two sizes.
test.slow();

test('Sam’s review shows the introduction once, and then cards with his own amounts', async ({
  page,
  sandbox,
}) => {
  const errors = consoleErrors(page);
  await openHome(page, sandbox, 'sam');
  await press(page, /Brella.*Review/s);
  await expect(page.getByText('Understand the financial gaps')).toBeVisible();
  await expectUsable(page, 'the slides');
  await press(page, 'Back');
  await waitForScreen(page, 'Home');
  await press(page, /Brella.*Review/s);
  for (const next of ['Next', 'Next', 'Continue']) {
    await press(page, next);
    await page.waitForTimeout(600);
  }
  await waitForScreen(page, 'CheatSheet');
  await expect(tab(page, /^To do/)).toHaveAttribute('aria-selected', 'true');
  // A restaurant, a bill and a loan. The monthly sums depend on the day of the month.
  for (const figure of ['$34.60', '$69', '$150'])
    await expect(page.getByText(figure, { exact: true }).first()).toBeVisible();
  await expectUsable(page, 'the cards to do');
  await tab(page, /^Done/).click();
  await expect(page.getByText('Your accounts go back far enough.')).toBeVisible();
  await expectUsable(page, 'the cards that are done');

  await press(page, 'Back');
  await waitForScreen(page, 'Home');
  await openHome(page, sandbox, 'sam');
  await press(page, /Brella.*Review/s);
  await waitForScreen(page, 'CheatSheet');
  expect(await sentRequests(sandbox, 'markCarouselAsExplored')).toHaveLength(1);
  expect(errors).toEqual([]);
});

test('Sam ticks all his income, and then qualifies for the plans', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'sam');
  await openScreen(page, 'ReviewStatement');
  await expect(button(page, 'Continue')).toBeDisabled();
  await expectUsable(page, 'the review');
  // Rows that the search hides stay ticked.
  for (const name of ['Quickshift', 'Harper']) {
    await page.getByRole('textbox', { name: 'Search' }).last().fill(name);
    const rows = page.getByRole('checkbox', { name: new RegExp(`^${name}`) });
    await expect(
      page
        .getByRole('checkbox', { name: /^(?!Q).*/ })
        .or(rows)
        .first(),
    ).toBeVisible();
    await expect(rows).toHaveCount(2);
    for (const row of await rows.all()) await row.click();
  }
  await sandbox.post('/sandbox/next', { operation: 'userIncomeReview', outcome: 'refuse' });
  await press(page, 'Continue');
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(page.getByRole('checkbox', { name: /^Harper/, checked: true })).toHaveCount(2);
  await press(page, 'Continue');
  await expect(heading(page, 'Select bills')).toBeVisible();
  // A message that is fading out would fail the contrast check.
  await expect(page.getByRole('alert')).toHaveCount(0);
  const [, saved] = await sentRequests(sandbox, 'userIncomeReview');
  expect(saved?.variables).toMatchObject({ input: { incomeTransactions: { length: 4 } } });

  await page
    .getByRole('checkbox', { name: /^Oakview/ })
    .first()
    .click();
  await expectUsable(page, 'the bills');
  for (const next of ['Select subscriptions', 'Any other expenses']) {
    await press(page, 'Continue');
    await expect(heading(page, next)).toBeVisible();
    await expectUsable(page, next);
  }
  await press(page, 'Continue');
  await waitForScreen(page, 'ChoosePlan');
});

test('Sam cancels linking a bank and returns to the card, and a linked bank starts a new evaluation', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'sam');
  await openScreen(page, 'CheatSheet');
  await tab(page, /^Done/).click();
  await press(page, 'Add another bank account');
  await press(page, 'Close');
  await waitForScreen(page, 'CheatSheet');
  await expect(page.getByText('Your accounts go back far enough.')).toBeVisible();
  await press(page, 'Add another bank account');
  await press(page, /^Prairie Credit Union/);
  await waitForScreen(page, 'PuttingTogether');
  await waitForScreen(page, 'ChoosePlan');
  expect(await sentRequests(sandbox, 'addAccount')).toHaveLength(1);
});

test('Dev, who has no income, gets to the cheat sheet', async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await openHome(page, sandbox, 'dev');
  await page.evaluate(() => kivo.links.open('kivo://putting-together'));
  await expect(heading(page, 'Missing Income')).toBeVisible();
  await press(page, 'That’s all I’ve got for now');
  await waitForScreen(page, 'CheatSheetCarousel');
  await press(page, 'Skip');
  await waitForScreen(page, 'CheatSheet');
  await expect(tab(page, /^To do/)).toBeVisible();
  // The labels of the last card's buttons must fit on a small phone.
  await page.mouse.move(160, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    await expect(button(page, 'View history')).toBeInViewport({ timeout: 300 });
  }).toPass({ timeout: 20_000 });
  expect(await cutLabels(page)).toEqual([]);
});

test('the cheat sheet has room for amounts in thousands', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'ann');
  await openScreen(page, 'CheatSheet');
  await expect(page.getByText(/^\$\d\.\dK$/).first()).toBeVisible();
  await expectUsable(page, 'thousands');
});

/** Users who were moved to a higher plan, their unlocked amount, the button's label, and the screen that it opens. */
const upgrades = [
  ['remy', '50', 'Access funds', 'DisbursalOptions'],
  ['xena', '1,200', 'Access funds', 'DisbursalOptions'],
  ['zane', '51', 'View plans', 'ChoosePlan'],
] as const;

for (const [user, amount, label, screen] of upgrades) {
  test(`the banner offers "${label}" to ${user}`, async ({ page, sandbox }) => {
    await openHome(page, sandbox, user);
    await press(page, 'See the amount');
    await waitForScreen(page, 'QualificationLanding');
    await expect(button(page, label)).toBeVisible();
    await expect(page.getByText(amount, { exact: true }).first()).toBeVisible();
    await expectUsable(page, 'the amount');
    await press(page, 'Learn More');
    await expect(heading(page, 'How does this work?')).toBeVisible();
    await expectUsable(page, 'how it works');
    await press(page, 'Back');
    if (label === 'Access funds') {
      await sandbox.post('/sandbox/next', { operation: 'fundsSummary', outcome: 'refuse' });
      await press(page, label);
      await expect(page.getByRole('alert')).toBeVisible();
    }
    await press(page, label);
    await waitForScreen(page, screen);
    const seen = label === 'Access funds';
    await expect
      .poll(() => page.evaluate(() => !!kivo.stores.user.detail?.subscriptionChangeModalSeen))
      .toBe(seen);
  });
}

/** Opens the unlocked amount of a user who can add the cash advance to their plan. */
async function openUnlockedAmount(page: Page, sandbox: Sandbox, user?: string) {
  await openHome(page, sandbox, user);
  await page.evaluate(() => {
    kivo.stores.global.setFlow('BRELLA_WITH_ULS_3');
    kivo.services.nav.push('PostAuth', { screen: 'QualificationLanding' });
  });
}

// Tova's record has the former name of the Pro plan.
for (const [user, subscriptionPlan] of [
  ['ivo', 'plus'],
  ['tova', 'pro'],
]) {
  test(`${user} adds the cash advance to the ${subscriptionPlan} plan`, async ({ page, sandbox }) => {
    await openUnlockedAmount(page, sandbox, user);
    await press(page, 'Continue');
    await expect(page.getByText('You can now access Brella')).toBeVisible();
    const [change] = await sentRequests(sandbox, 'changeSubscription');
    expect(change?.variables).toEqual({ input: { subscriptionPlan, availBrella: true } });
  });
}

test('Ivo, who has moved to the free plan on the website, doesn’t get a paid one again by “Continue”', async ({
  page,
  sandbox,
}) => {
  await openUnlockedAmount(page, sandbox, 'ivo');
  await expect(button(page, 'Continue')).toBeVisible();
  await sandbox.post('/sandbox/next', { operation: 'getUser', outcome: 'refuse' });
  await press(page, 'Continue');
  await expect(page.getByRole('alert')).toBeVisible();
  const change = 'mutation ($input: UserInput) { changeSubscription(input: $input) }';
  await requestAs(sandbox, 'ivo@kivo.test', change, { subscriptionPlan: 'basic' });
  await press(page, 'Continue');
  await expect(button(page, 'Upgrade to access funds')).toBeVisible();
  expect(await sentRequests(sandbox, 'changeSubscription')).toHaveLength(1);
});

test('a cheat sheet that didn’t load can be loaded again', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'oda');
  const operation = 'evalUserQualification';
  await sandbox.post('/sandbox/next', { operation, outcome: 'refuse' });
  await openScreen(page, 'CheatSheet', { returnScreen: 'none' });
  await expect(page.getByText('Your cheat sheet didn’t load.')).toBeVisible();
  await sandbox.post('/sandbox/next', { operation, outcome: 'lose' });
  await press(page, 'Try again');
  await expect(button(page, 'Try again')).toHaveAttribute('aria-busy', 'false');
  await press(page, 'Try again');
  // No rule applies to Oda, which the app shows as an error above the cards.
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await press(page, 'Back');
  await waitForScreen(page, 'CheatSheet');
  await press(page, 'Back');
  await waitForScreen(page, 'Home');
});

test('going back right after "Skip" stays on Home, and the introduction ends at the cheat sheet for wait-listed users', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'sam');
  await openScreen(page, 'BrellaCarousel');
  await expect(button(page, 'Skip')).toBeVisible();
  await page.waitForTimeout(400);
  // Both presses run in one script, so that a slow machine can't delay the second one.
  await page.evaluate(() => {
    for (const name of ['Skip', 'Back']) {
      const named = [...document.querySelectorAll<HTMLElement>('[role=button], button')].filter(
        (each) => (each.getAttribute('aria-label') ?? each.textContent) === name,
      );
      named.at(-1)?.click();
    }
  });
  await waitForScreen(page, 'Home');
  await page.waitForTimeout(1500);
  await waitForScreen(page, 'Home');

  // The app doesn't wait until the backend has stored that the introduction was seen.
  await sandbox.post('/sandbox/next', { operation: 'markCarouselAsExplored', outcome: 'hang' });
  await openScreen(page, 'BrellaCarousel');
  await expectUsable(page, 'the intro');
  await press(page, 'Skip');
  await waitForScreen(page, 'CheatSheetCarousel');
});

test('“Brella unavailable” opens the cheat sheet, and a score that can’t be saved doesn’t stop the user', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'sam');
  await openScreen(page, 'CheatSheetBrellaUnavailable', { selectedPlan: 'pro' });
  await expect(page.getByText('Brella™ unavailable')).toBeVisible();
  await expectUsable(page, 'Brella unavailable');
  await press(page, 'View next steps');
  await expect(tab(page, /^To do/)).toBeVisible();
  await press(page, 'Back');
  await waitForScreen(page, 'Home');

  await openScreen(page, 'AllowAccess');
  await expectUsable(page, 'the permissions');
  await sandbox.post('/sandbox/next', { operation: 'saveProsperasScore', outcome: 'fail' });
  await press(page, 'Allow Permissions');
  await waitForScreen(page, 'CheatSheetCarousel');
  const [saved] = await sentRequests(sandbox, 'saveProsperasScore');
  expect(saved?.variables).toEqual({
    input: { score: 612.5, scoreId: '4711', probability: 0.18, prosperasResponse: {} },
  });
});

interface RequestCase {
  operation: string;
  /** "sam" by default. */
  user?: string;
  /** Opens the screen and does what sends the request. */
  send: (page: Page) => Promise<unknown>;
  /** The error and the button to try again. Without them, the flow must continue despite the failure. */
  error?: { message: string | RegExp; retry: string };
  expectDone: (page: Page) => Promise<unknown>;
}

const tickFirst = (page: Page) => page.getByRole('checkbox').first().click();
const anyMessage = /Refused|Some error occurred/;

const cases: Record<string, RequestCase> = {
  'the transactions to review': {
    operation: 'getUsersIncomeBills',
    send: (page) => openScreen(page, 'ReviewStatement'),
    error: { message: 'Your transactions didn’t load.', retry: 'Try again' },
    expectDone: (page) => expect(page.getByRole('checkbox', { name: /^Harper/ }).first()).toBeVisible(),
  },
  'the income that was ticked': {
    operation: 'userIncomeReview',
    send: async (page) => {
      await openScreen(page, 'ReviewStatement');
      await tickFirst(page);
      await press(page, 'Continue');
    },
    error: { message: anyMessage, retry: 'Continue' },
    expectDone: (page) => expect(heading(page, 'Select bills')).toBeVisible(),
  },
  'the bills that were ticked': {
    operation: 'userBillsReview',
    send: async (page) => {
      await openScreen(page, 'ReviewStatement', { step: 1 });
      await tickFirst(page);
      await press(page, 'Continue');
    },
    error: { message: anyMessage, retry: 'Continue' },
    expectDone: (page) => expect(heading(page, 'Select subscriptions')).toBeVisible(),
  },
  'the decision about the advance': {
    operation: 'evalUserQualification',
    send: (page) => openScreen(page, 'PuttingTogether'),
    error: { message: "We're Sorry", retry: 'Try again' },
    expectDone: (page) => waitForScreen(page, 'CheatSheetCarousel'),
  },
  'the user’s record after the decision': {
    operation: 'getUser',
    send: (page) => openScreen(page, 'PuttingTogether'),
    expectDone: (page) => waitForScreen(page, 'CheatSheetCarousel'),
  },
  'the cheat sheet': {
    operation: 'evalUserQualification',
    send: (page) => openScreen(page, 'CheatSheet'),
    error: { message: 'Your cheat sheet didn’t load.', retry: 'Try again' },
    expectDone: (page) => expect(tab(page, /^To do/)).toBeVisible(),
  },
  'the balance to withdraw': {
    operation: 'fundsSummary',
    user: 'remy',
    send: async (page) => {
      await press(page, 'See the amount');
      await press(page, 'Access funds');
    },
    error: { message: anyMessage, retry: 'Access funds' },
    expectDone: (page) => waitForScreen(page, 'DisbursalOptions'),
  },
  'the mark that the amount was seen': {
    operation: 'updateUser',
    user: 'remy',
    send: async (page) => {
      await press(page, 'See the amount');
      await press(page, 'Access funds');
    },
    expectDone: (page) => waitForScreen(page, 'DisbursalOptions'),
  },
  'the score from the phone’s data': {
    operation: 'saveProsperasScore',
    send: async (page) => {
      await openScreen(page, 'AllowAccess');
      await press(page, 'Allow Permissions');
    },
    expectDone: (page) => waitForScreen(page, 'CheatSheetCarousel'),
  },
  'the mark that the introduction was seen': {
    operation: 'markCarouselAsExplored',
    send: async (page) => {
      await openScreen(page, 'CheatSheetCarousel');
      await press(page, 'Skip');
    },
    expectDone: (page) => expect(tab(page, /^To do/)).toBeVisible(),
  },
};

for (const [name, { operation, user = 'sam', send, error, expectDone }] of Object.entries(cases)) {
  test(`the app recovers when ${name} can’t be loaded or saved`, async ({ page, sandbox }) => {
    await page.clock.install();
    for (const outcome of ['refuse', 'hang', 'lose']) {
      await sandbox.post('/sandbox/reset');
      await openHome(page, sandbox, user);
      const before = (await sentRequests(sandbox, operation)).length;
      await sandbox.post('/sandbox/next', { operation, outcome });
      await send(page);
      await expect.poll(async () => (await sentRequests(sandbox, operation)).length).toBeGreaterThan(before);
      // Requests that the flow doesn't depend on have a shorter time limit.
      if (outcome === 'hang') await page.clock.runFor(error ? 31_000 : 16_000);
      if (error) {
        await expect(page.getByText(error.message).last()).toBeVisible();
        await expect(page.locator('[aria-busy=true]')).toHaveCount(0);
        await press(page, error.retry);
      }
      await expectDone(page);
    }
  });
}
