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
  sentRequests,
  tab,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

// Banks take their time, and each page on the way is looked at in two sizes.
test.slow();

test('Sam reviews what is missing: the slides come once, the cards carry his own figures', async ({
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
  await expect(tab(page, 'To do (8)')).toHaveAttribute('aria-selected', 'true');
  for (const figure of ['$890', '$215', '$820', '79%'])
    await expect(page.getByText(figure, { exact: true }).first()).toBeVisible();
  await expectUsable(page, 'the cards to do');
  await tab(page, 'Done (5)').click();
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

test('Sam ticks all his income, and the next decision leads to the plans', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'sam');
  await openScreen(page, 'ReviewStatement');
  await expect(button(page, 'Continue')).toBeDisabled();
  await expectUsable(page, 'the review');
  // What the search hides stays ticked.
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
  // What is fading away can't be read.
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

test('Sam leaves a bank and is back at the card; with Prairie Credit Union he is evaluated anew', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'sam');
  await openScreen(page, 'CheatSheet');
  await tab(page, 'Done (5)').click();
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

test('Dev has no income; without more he comes to the cheat sheet', async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await openHome(page, sandbox, 'dev');
  await page.evaluate(() => kivo.links.open('kivo://putting-together'));
  await expect(heading(page, 'Missing Income')).toBeVisible();
  await press(page, 'That’s all I’ve got for now');
  await waitForScreen(page, 'CheatSheetCarousel');
  await press(page, 'Skip');
  await waitForScreen(page, 'CheatSheet');
  await expect(tab(page, /^To do/)).toBeVisible();
  // On his small phone too the buttons of the last card have room for their words.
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
  await expect(page.getByText('$2.9K', { exact: true }).first()).toBeVisible();
  await expectUsable(page, 'thousands');
});

/** Who was moved to a higher plan, what the button says, and where it leads. */
const upgrades = [
  ['remy', 'Access funds', 'DisbursalOptions'],
  ['xena', 'Access funds', 'DisbursalOptions'],
  ['zane', 'View plans', 'ChoosePlan'],
] as const;

for (const [person, label, leadsTo] of upgrades) {
  test(`the banner leads ${person} to "${label}"`, async ({ page, sandbox }) => {
    await openHome(page, sandbox, person);
    await press(page, 'See the amount');
    await waitForScreen(page, 'QualificationLanding');
    await expect(button(page, label)).toBeVisible();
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
    await waitForScreen(page, leadsTo);
    const seen = label === 'Access funds';
    await expect
      .poll(() => page.evaluate(() => !!kivo.stores.user.detail?.subscriptionChangeModalSeen))
      .toBe(seen);
  });
}

test('Ivo switches the cash advance on with the plan that he has', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'ivo');
  await page.evaluate(() => {
    kivo.stores.global.setFlow('BRELLA_WITH_ULS_3');
    kivo.services.nav.push('PostAuth', { screen: 'QualificationLanding' });
  });
  await press(page, 'Continue');
  await expect(page.getByText('You can now access Brella')).toBeVisible();
  const [change] = await sentRequests(sandbox, 'changeSubscription');
  expect(change?.variables).toEqual({ input: { subscriptionPlan: 'plus', availBrella: true } });
});

test('a cheat sheet that fails or gets lost says so, and loads anew', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'oda');
  const operation = 'evalUserQualification';
  await sandbox.post('/sandbox/next', { operation, outcome: 'refuse' });
  await openScreen(page, 'CheatSheet', { returnScreen: 'none' });
  await expect(page.getByText('Your cheat sheet didn’t load.')).toBeVisible();
  await sandbox.post('/sandbox/next', { operation, outcome: 'lose' });
  await press(page, 'Try again');
  await expect(button(page, 'Try again')).toHaveAttribute('aria-busy', 'false');
  await press(page, 'Try again');
  // Her evaluation ends without a rule for her: that is told above the cards.
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await press(page, 'Back');
  await waitForScreen(page, 'CheatSheet');
  await press(page, 'Back');
  await waitForScreen(page, 'Home');
});

test('whoever goes back from the intro stays there; its end leads a wait-listed person to the cheat sheet', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'sam');
  await openScreen(page, 'BrellaCarousel');
  await expect(button(page, 'Skip')).toBeVisible();
  await page.waitForTimeout(400);
  // Both within the second in which the last press counts, however slow the machine is.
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

  // Nobody waits for the note that the slides were seen.
  await sandbox.post('/sandbox/next', { operation: 'markCarouselAsExplored', outcome: 'hang' });
  await openScreen(page, 'BrellaCarousel');
  await expectUsable(page, 'the intro');
  await press(page, 'Skip');
  await waitForScreen(page, 'CheatSheetCarousel');
});

test('the plan without Brella leads to the cheat sheet and back; scores are saved, and not needed', async ({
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

interface Call {
  operation: string;
  /** Sam, unless somebody else is named. */
  person?: string;
  /** To the page that makes the call. */
  way: (page: Page) => Promise<unknown>;
  /** What the page says, and the button that tries again. Without it the person is led on all the same. */
  told?: { message: string | RegExp; again: string };
  arrived: (page: Page) => Promise<unknown>;
}

const tickFirst = (page: Page) => page.getByRole('checkbox').first().click();
const anyMessage = /Refused|Some error occurred/;

const calls: Record<string, Call> = {
  'the list of the review': {
    operation: 'getUsersIncomeBills',
    way: (page) => openScreen(page, 'ReviewStatement'),
    told: { message: 'Your transactions didn’t load.', again: 'Try again' },
    arrived: (page) => expect(page.getByRole('checkbox', { name: /^Harper/ }).first()).toBeVisible(),
  },
  'the income that was ticked': {
    operation: 'userIncomeReview',
    way: async (page) => {
      await openScreen(page, 'ReviewStatement');
      await tickFirst(page);
      await press(page, 'Continue');
    },
    told: { message: anyMessage, again: 'Continue' },
    arrived: (page) => expect(heading(page, 'Select bills')).toBeVisible(),
  },
  'the bills that were ticked': {
    operation: 'userBillsReview',
    way: async (page) => {
      await openScreen(page, 'ReviewStatement', { step: 1 });
      await tickFirst(page);
      await press(page, 'Continue');
    },
    told: { message: anyMessage, again: 'Continue' },
    arrived: (page) => expect(heading(page, 'Select subscriptions')).toBeVisible(),
  },
  'the decision': {
    operation: 'evalUserQualification',
    way: (page) => openScreen(page, 'PuttingTogether'),
    told: { message: "We're Sorry", again: 'Try again' },
    arrived: (page) => waitForScreen(page, 'CheatSheetCarousel'),
  },
  'the record after the decision': {
    operation: 'getUser',
    way: (page) => openScreen(page, 'PuttingTogether'),
    arrived: (page) => waitForScreen(page, 'CheatSheetCarousel'),
  },
  'the cheat sheet': {
    operation: 'evalUserQualification',
    way: (page) => openScreen(page, 'CheatSheet'),
    told: { message: 'Your cheat sheet didn’t load.', again: 'Try again' },
    arrived: (page) => expect(tab(page, 'To do (8)')).toBeVisible(),
  },
  'what there is to withdraw': {
    operation: 'fundsSummary',
    person: 'remy',
    way: async (page) => {
      await press(page, 'See the amount');
      await press(page, 'Access funds');
    },
    told: { message: anyMessage, again: 'Access funds' },
    arrived: (page) => waitForScreen(page, 'DisbursalOptions'),
  },
  'the note that the amount was seen': {
    operation: 'updateUser',
    person: 'remy',
    way: async (page) => {
      await press(page, 'See the amount');
      await press(page, 'Access funds');
    },
    arrived: (page) => waitForScreen(page, 'DisbursalOptions'),
  },
  'the score of the phone': {
    operation: 'saveProsperasScore',
    way: async (page) => {
      await openScreen(page, 'AllowAccess');
      await press(page, 'Allow Permissions');
    },
    arrived: (page) => waitForScreen(page, 'CheatSheetCarousel'),
  },
  'the note that the slides were seen': {
    operation: 'markCarouselAsExplored',
    way: async (page) => {
      await openScreen(page, 'CheatSheetCarousel');
      await press(page, 'Skip');
    },
    arrived: (page) => expect(tab(page, 'To do (8)')).toBeVisible(),
  },
};

for (const [name, { operation, person = 'sam', way, told, arrived }] of Object.entries(calls)) {
  test(`${name}: refused, hanging or lost, there is a message and a way on`, async ({ page, sandbox }) => {
    await page.clock.install();
    for (const outcome of ['refuse', 'hang', 'lose']) {
      await sandbox.post('/sandbox/reset');
      await openHome(page, sandbox, person);
      const before = (await sentRequests(sandbox, operation)).length;
      await sandbox.post('/sandbox/next', { operation, outcome });
      await way(page);
      await expect.poll(async () => (await sentRequests(sandbox, operation)).length).toBeGreaterThan(before);
      // Whoever is led on all the same doesn't wait for it as long.
      if (outcome === 'hang') await page.clock.runFor(told ? 31_000 : 16_000);
      if (told) {
        await expect(page.getByText(told.message).last()).toBeVisible();
        await expect(page.locator('[aria-busy=true]')).toHaveCount(0);
        await press(page, told.again);
      }
      await arrived(page);
    }
  });
}
