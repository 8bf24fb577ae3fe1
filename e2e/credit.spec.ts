import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { accessibilityFaults } from './accessibility';
import {
  button,
  consoleErrors,
  enterPin,
  expect,
  openHome,
  openScreen,
  openWithLink,
  press,
  sentRequests,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

const gauge = (page: Page, name: string | RegExp) => page.getByRole('img', { name }).last();
const back = (page: Page) => press(page, 'Back');

async function openExplore(page: Page) {
  await page.evaluate(() => kivo.services.nav.n.navigate('App', { screen: 'ExploreNavigator' }));
  await waitForScreen(page, 'Explore');
}

test('Ann skips the introduction, opens each credit tool, and after a restart gets to her score directly', async ({
  page,
  sandbox,
}) => {
  test.slow();
  const errors = consoleErrors(page);
  await openHome(page, sandbox, 'ann');
  await openExplore(page);
  await press(page, /^Credit report/);
  await waitForScreen(page, 'MonitorCashCarousel');
  await press(page, 'Skip');
  await expect(gauge(page, '702 of 900')).toBeVisible();
  await expect(page.getByText('Your credit score is good!')).toBeVisible();

  const tools = [
    [/^Score factors/, 'ScoreFactors', 'High Impact'],
    [/^What if/, 'SimulateScore', 'What would happen if'],
    [/^Debt analysis/, 'DebtAnalysis', '$24,850.10'],
    [/^Credit alerts/, 'CreditAlerts', 'Balance Decrease'],
    [/^Accounts/, 'MonitoredAccounts', 'Motorway Finance'],
    ['Track progress', 'CreditProgress', '+34 pts'],
  ] as const;
  for (const [name, screen, text] of tools) {
    await press(page, name);
    await waitForScreen(page, screen);
    await expect(page.getByText(text).last()).toBeVisible();
    await back(page);
    await waitForScreen(page, 'MonitorCredit');
  }
  // All tools use the summary that the first screen has loaded.
  expect(await sentRequests(sandbox, 'getCreditScoreSummary')).toHaveLength(2);
  await back(page);
  await waitForScreen(page, 'Home');
  expect(await sentRequests(sandbox, 'markCarouselAsExplored')).toHaveLength(1);

  await page.reload();
  await enterPin(page);
  await waitForScreen(page, 'Home');
  await openExplore(page);
  await press(page, /^Credit report/);
  await waitForScreen(page, 'MonitorCredit');
  await expect(gauge(page, '702 of 900')).toBeVisible();
  expect(errors).toEqual([]);
});

test('the score factors and the list of accounts show the same data', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'ann');
  await openScreen(page, 'MonitorCredit');
  await press(page, /^Score factors/);
  await press(page, /^Total Accounts/);
  await expect(page.getByText('Closed', { exact: true })).toBeVisible();
  // Six accounts are in the second step, two closed accounts in the fourth.
  await expect(page.getByRole('img', { name: /^Step 2 of 4/ })).toBeVisible();
  await expect(page.getByRole('img', { name: 'Step 4 of 4: 0' })).toBeVisible();
  await back(page);
  await back(page);
  await press(page, /^Accounts/);
  await page.getByRole('tab', { name: 'Credit Cards' }).click();
  await expect(page.getByText('$850')).toBeInViewport();
  await expect(page.getByText('$350')).toBeInViewport();
});

/** Changes the simulated action from `current` to `next`. */
async function choose(page: Page, current: string, next: string) {
  await press(page, current);
  const dialog = page.getByRole('dialog', { name: 'Choose from the list' });
  await dialog.getByRole('button', { name: next }).click();
  await expect(dialog).toHaveCount(0);
}
const simulate = (page: Page) => press(page, 'Simulate Score');

test('the simulator says what a balance, a late payment and a loan would do', async ({ page, sandbox }) => {
  test.slow();
  await openWithLink(page, sandbox, 'ann', 'kivo://monitor-credit/score-simulation');
  await expect(gauge(page, 'Current score: 702 of 900')).toBeVisible();
  await choose(page, 'Choose from the list', 'Increase or Decrease My Balances');
  await expect(page.getByText('$1,200', { exact: true })).toBeVisible();
  await page.getByLabel('Enter a new balance').fill('1000');
  await button(page, 'Simulate Score').dblclick();
  await expect(gauge(page, 'Simulated score: 708 of 900')).toBeVisible();
  await expect(page.getByText('Will increase 6 points after taking the loan')).toBeVisible();
  const [first, ...more] = await sentRequests(sandbox, 'simulateCreditScore');
  expect(more).toEqual([]);
  expect(first!.variables.input).toMatchObject({ scoreModifiers: { decreaseCreditBalance: 200.1 } });

  const balances = 'Increase or Decrease My Balances';
  const late = 'Let My Account Go Past Due';
  await choose(page, balances, late);
  await expect(gauge(page, 'Simulated score: none yet')).toBeVisible();
  await expect(page.getByText('Will increase')).toHaveCount(0);
  const drops: number[] = [];
  for (const chip of ['1 Month', '3 Months', 'Multiple accounts']) {
    await press(page, chip);
    const before = (await sentRequests(sandbox, 'simulateCreditScore')).length;
    await simulate(page);
    await expect
      .poll(async () => (await sentRequests(sandbox, 'simulateCreditScore')).length)
      .toBe(before + 1);
    await expect(button(page, 'Simulate Score')).toHaveAttribute('aria-busy', 'false');
    const text = await page.getByText(/^Will drop -\d+ points/).innerText();
    drops.push(Number.parseInt(text.slice(10), 10));
  }
  expect(drops).toEqual([...drops].sort((a, b) => b - a));
  expect(new Set(drops).size).toBe(3);

  // After a failure an error must replace the old result.
  for (const outcome of ['refuse', 'lose'] as const) {
    await simulate(page);
    await expect(page.getByText('Will drop')).toBeVisible();
    await sandbox.post('/sandbox/next', {
      operation: 'simulateCreditScore',
      outcome,
      error: { message: 'The bureau is closed' },
    });
    await simulate(page);
    await expect(page.getByRole('alert')).toBeVisible();
    await expect(gauge(page, 'Simulated score: none yet')).toBeVisible();
    await expect(page.getByText('Will drop')).toHaveCount(0);
  }

  await choose(page, late, 'Get a new Loan');
  await expect(button(page, 'Simulate Score')).toBeDisabled();
  await press(page, 'Choose an option');
  await page.getByRole('radio', { name: 'Mortgage' }).click();
  await page.getByLabel('How much do you want?').fill('000');
  await simulate(page);
  await expect(page.getByText('Field is required')).toBeVisible();
  await page.getByLabel('How much do you want?').fill('200000');
  await simulate(page);
  await expect(page.getByText('Will drop -15 points after taking the loan')).toBeVisible();
});

test('a link opens Ann’s debts, and her income determines their rating', async ({ page, sandbox }) => {
  await openWithLink(page, sandbox, 'ann', 'kivo://monitor-credit/debt-analysis');
  await expect(page.getByText('$24,850.10')).toBeVisible();
  await expect(page.getByText('$700', { exact: true })).toBeVisible();
  const income = page.getByLabel('Calculate debt to income ratio');
  for (const [amount, ratio, word] of [
    ['24000', '35.00%', 'Good'],
    ['20000', '42.00%', 'Fair'],
    ['16800', '50.00%', 'Bad'],
  ]) {
    await income.fill(amount!);
    await press(page, 'Calculate');
    await expect(page.getByRole('status')).toContainText(`${word}${ratio}`);
  }
  await income.fill('24,000');
  await expect(income).toHaveValue('16800');

  await sandbox.post('/sandbox/next', { operation: 'calculateDebtToIncomeRatio', outcome: 'lose' });
  await press(page, 'Calculate');
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(page.getByText('50.00%')).toHaveCount(0);
  await income.fill('0');
  await press(page, 'Calculate');
  await expect(page.getByRole('alert')).toContainText('Please enter your yearly income.');

  await page.getByRole('tab', { name: 'Automobile' }).click();
  await expect(page.getByText('Payment History Record')).toBeVisible();
  await expect(page.getByText('$9,400')).toBeVisible();
});

test('users without access to the credit score see the reason and how to solve it, and get the score afterwards', async ({
  page,
  sandbox,
}) => {
  test.slow();
  for (const [name, reason, remedy, screen] of [
    ['dora', 'Please take a higher subscription plan to avail this feature.', 'Choose Plan', 'ChoosePlan'],
    ['enzo', 'Please subscribe to see your credit score.', 'Choose Plan', 'ChoosePlan'],
    ['wes', 'Please clear all dues to see your credit score.', 'Pay dues', 'DuesDetail'],
  ] as const) {
    await openWithLink(page, sandbox, name, 'kivo://monitor-credit');
    await waitForScreen(page, 'Feedbacks');
    await expect(page.getByText(reason)).toBeVisible();
    await press(page, remedy);
    await waitForScreen(page, screen);
    await page.goBack();
    await waitForScreen(page, 'Home');
  }
  // The reason shows once, even if the next screen was opened while the first one was loading.
  await sandbox.post('/sandbox/next', { operation: 'getCreditScoreSummary', outcome: 'hang', ms: 1000 });
  await openScreen(page, 'MonitorCredit');
  await press(page, /^Score factors/);
  await waitForScreen(page, 'Feedbacks');
  await press(page, 'Back');
  await page.waitForTimeout(500);
  await waitForScreen(page, 'Home');
  await press(page, /^Dues/);
  await press(page, 'Pay Total $47.47');
  await enterPin(page);
  await page.frameLocator('iframe').getByRole('button', { name: 'VISA 4242' }).click();
  await press(page, 'Go to home');
  await page.getByRole('dialog', { name: 'Dues Paid' }).getByRole('button', { name: 'Okay' }).click();
  await openScreen(page, 'MonitorCredit');
  await expect(gauge(page, '702 of 900')).toBeVisible();
});

test('Thea has too little data for a score, and Milo’s score can be loaded a minute later', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'thea');
  await openExplore(page);
  await press(page, /^Credit report/);
  await waitForScreen(page, 'MonitorCashCarousel');
  await page.getByLabel('Slides').last().hover();
  await page.mouse.wheel(2 * page.viewportSize()!.width, 0);
  await press(page, 'Continue');
  await expect(page.getByText('You don’t have sufficient data for a credit score')).toBeVisible();
  await expect.poll(() => sentRequests(sandbox, 'markCarouselAsExplored')).toHaveLength(1);
  await back(page);
  await openExplore(page);
  await press(page, /^Credit report/);
  await waitForScreen(page, 'MonitorCredit');

  await openHome(page, sandbox, 'milo');
  await openScreen(page, 'MonitorCredit');
  await expect(page.getByText('Not able to fetch data')).toBeVisible();
  await sandbox.post('/sandbox/next', { operation: 'getCreditScoreSummary', outcome: 'fail' });
  await press(page, 'Try again');
  await expect(page.getByText('We still couldn’t load your credit score.')).toBeVisible();
  await press(page, 'Try again');
  await expect(page.getByText(/^The credit bureau still has no score/)).toBeVisible();
  await sandbox.post('/sandbox/clock', { seconds: 61 });
  await press(page, 'Try again');
  await expect(gauge(page, '702 of 900')).toBeVisible();
  await page.waitForTimeout(600);
  await expect(page.getByText(/still/)).toHaveCount(0);
});

test('after 5 seconds the app asks Rae for her opinion, but never on another screen', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await openWithLink(page, sandbox, 'rae', 'kivo://monitor-credit');
  await expect(gauge(page, '702 of 900')).toBeVisible();
  await press(page, /^Score factors/);
  await waitForScreen(page, 'ScoreFactors');
  await page.clock.runFor(6000);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.evaluate(() => kivo.services.nav.pop());
  await expect(page.getByRole('dialog', { name: 'Enjoying this feature?' })).toBeVisible();
});

interface RequestCase {
  operation: string;
  send: (page: Page) => Promise<unknown>;
  error: string | RegExp;
  retry: string;
  expectDone: (page: Page) => Promise<unknown>;
}

const ANY = /Refused|Some error occurred/;

const cases: Record<string, RequestCase> = {
  'the score': {
    operation: 'getCreditScoreSummary',
    send: (page) => openScreen(page, 'MonitorCredit'),
    error: 'Not able to fetch data',
    retry: 'Try again',
    expectDone: (page) => expect(gauge(page, '702 of 900')).toBeVisible(),
  },
  'the list of debts': {
    operation: 'getCreditScoreSummary',
    send: (page) => openScreen(page, 'DebtAnalysis'),
    error: 'Your credit report didn’t load.',
    retry: 'Try again',
    expectDone: (page) => expect(page.getByText('$24,850.10')).toBeVisible(),
  },
  'the alerts': {
    operation: 'getCreditAlerts',
    send: (page) => openScreen(page, 'CreditAlerts'),
    error: /Refused|Your alerts didn’t load/,
    retry: 'Try again',
    expectDone: (page) => expect(page.getByText('Balance Decrease')).toBeVisible(),
  },
  'the ratio of debts to income': {
    operation: 'calculateDebtToIncomeRatio',
    async send(page) {
      await openScreen(page, 'DebtAnalysis');
      await page.getByLabel('Calculate debt to income ratio').fill('24000');
      await press(page, 'Calculate');
    },
    error: ANY,
    retry: 'Calculate',
    expectDone: (page) => expect(page.getByText('35.00%')).toBeVisible(),
  },
  'the simulated score': {
    operation: 'simulateCreditScore',
    async send(page) {
      await openScreen(page, 'SimulateScore');
      await choose(page, 'Choose from the list', 'Closed My Oldest Card');
      await simulate(page);
    },
    error: ANY,
    retry: 'Simulate Score',
    expectDone: (page) => expect(gauge(page, 'Simulated score: 688 of 900')).toBeVisible(),
  },
};

for (const [name, { operation, send, error, retry, expectDone }] of Object.entries(cases)) {
  test(`${name} can be requested again after a refusal, a time-out and a lost response`, async ({
    page,
    sandbox,
  }) => {
    await page.clock.install();
    for (const outcome of ['refuse', 'hang', 'lose']) {
      await sandbox.post('/sandbox/reset');
      await openHome(page, sandbox, 'ann');
      await sandbox.post('/sandbox/next', { operation, outcome });
      await send(page);
      await expect.poll(async () => (await sentRequests(sandbox, operation)).length).toBe(1);
      if (outcome === 'hang') await page.clock.runFor(31_000);
      await expect(page.getByText(error).last()).toBeVisible();
      await expect(page.getByText('$0')).toHaveCount(0);
      await expect(page.locator('[aria-busy=true]')).toHaveCount(0);
      await press(page, retry);
      await expectDone(page);
    }
  });
}

test('all credit screens are accessible, and Gordon’s long lists fit on small phones', async ({
  page,
  sandbox,
}) => {
  test.slow();
  await page.setViewportSize({ width: 320, height: 568 });
  await openHome(page, sandbox, 'gordon');
  const names = [
    ...['MonitorCredit', 'ScoreFactors', 'CreditAge', 'CreditInquiries', 'CreditUsage', 'DeregatoryRemarks'],
    ...['OnTimePayments', 'TotalAccounts', 'CreditProgress', 'DebtAnalysis', 'CreditAlerts'],
    ...['MonitoredAccounts', 'SimulateScore', 'MonitorCashCarousel'],
  ];
  for (const name of names) {
    await openScreen(page, name);
    await waitForScreen(page, name);
    await page.waitForTimeout(700);
    expect.soft(await accessibilityFaults(page), name).toEqual([]);
    const width = await page.evaluate(() => document.documentElement.scrollWidth);
    expect(width, name).toBeLessThanOrEqual(320);
    if (name === 'CreditProgress') {
      // The chart starts at the newest of 18 bars. The oldest ones need scrolling.
      await expect(page.getByText('498', { exact: true })).toBeInViewport();
      await expect(page.getByText('590', { exact: true })).not.toBeInViewport();
    }
    await page.evaluate(() => kivo.services.nav.pop());
  }
});
