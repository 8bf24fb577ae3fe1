/*
 * Opens the app's screens while their requests fail, and checks that they show something, stop
 * loading and recover once the backend works again. A table describes what to expect of each
 * screen, and one test per outage runs the whole table in a single session, so every case has to
 * leave the user and the network as it found them. Another test opens signed-in screens that
 * aren't in the table and reports those that load data. The last test fails the requests for
 * banks, cards and balances alone. A simulated clock lets time limits pass quickly.
 */
import type { Page, Request, Route } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { modals, stacks } from '../src/constants/routes';
import { expect, openScreen, openSignedIn, type Sandbox, test, waitForScreen } from './app';

declare const kivo: Testing;

/**
 * Matches the addresses of the data requests. The word boundary lets further path parts or a query
 * follow, but not a longer word, so "/banks/1" matches and "/banksy" doesn't. Failing, counting
 * and waiting all rely on this pattern, so that they cover the same requests.
 */
const CALLS = /\/(graphql|banks)\b/;
/**
 * Has to be longer than the app's time limit for a request. With less, calls that never get a
 * response would still be loading when the screen is checked.
 */
const GIVEN_UP_MS = 31_000;

/** The ways in which all requests fail at once. */
const outages: Record<string, (route: Route) => unknown> = {
  'without a network': (route) => route.abort(),
  'with a backend that never responds': () => undefined,
  'with a backend that refuses all requests': (route) =>
    route.fulfill({ json: { errors: [{ message: 'Come back later' }] } }),
};

/**
 * One screen to open and the texts to expect. Only screens that send at least one request belong
 * here, because the test waits for a first call before it goes on. The text in shows has to match
 * in full, while brings may be part of a longer text. A screen can occur several times, for
 * example with and without a stored user.
 */
interface Case {
  screen: string;
  /**
   * The stack that contains the screen, PostAuth if left out. With "modal", the screen is pushed
   * by its own name instead of inside a stack.
   */
  path?: 'Loose' | 'PostAuth' | 'modal';
  params?: object;
  /** A text that shows although nothing could be loaded. */
  shows: string;
  /** Clears the stored user first, so that the screen has nothing to show until it has loaded. */
  isEmpty?: boolean;
  /** The button that loads the rest when the backend works again. */
  retry?: string;
  /** A text that shows only after the rest has loaded. */
  brings?: string;
}

/**
 * Meant to be spread into a case. Properties after the spread win, so Home can keep the button and
 * still replace the text with its own.
 */
const unloaded = { shows: 'We couldn’t load this right now.', retry: 'Try again' };

/** All screens that load data when they open. */
const cases: Case[] = [
  { screen: 'Account', shows: 'ann@kivo.test' },
  { screen: 'Account', isEmpty: true, ...unloaded, brings: 'ann@kivo.test' },
  { screen: 'Home', isEmpty: true, ...unloaded, shows: 'We couldn’t load your account.', brings: '$148.20' },
  { screen: 'DisbursalOptions', shows: 'Bank transfer' },
  { screen: 'DisbursalOptions', isEmpty: true, ...unloaded, brings: 'Bank transfer' },
  { screen: 'DisbursalDestination', isEmpty: true, ...unloaded, brings: 'EVERYDAY CHECKING' },
  {
    screen: 'WithdrawAmount',
    shows: 'Your balance didn’t load.',
    retry: 'Try again',
    brings: 'Available $',
  },
  { screen: 'DuesDetail', shows: 'Your dues didn’t load.', retry: 'Try again' },
  { screen: 'WaiveLateFees', ...unloaded, brings: 'Lost my job' },
  { screen: 'ChooseRefunds', ...unloaded, brings: 'There is nothing to refund' },
  { path: 'Loose', screen: 'Username', shows: 'Pick a @kivotag' },
  { path: 'Loose', screen: 'VarnToKivo', shows: 'Next' },
  {
    path: 'Loose',
    screen: 'Feedbacks',
    params: { screen: 'SubscriptionSuccess' },
    shows: 'Done',
  },
  {
    path: 'Loose',
    screen: 'LinkBankAccount',
    params: { isAutoPlaid: true, isPreLink: true },
    shows: 'We couldn’t link your account',
    retry: 'Try again',
    brings: 'Harbor Bank',
  },
  { screen: 'BankAccountsAndCards', ...unloaded, brings: 'Everyday Checking 4821' },
  { screen: 'BankAccountsAndCards', params: { activeTab: 1 }, ...unloaded, brings: 'VISA 4242' },
  {
    screen: 'DebitCard',
    shows: 'Unable to fetch required data.',
    retry: 'Try again',
    brings: 'Balance : $3,326.18',
  },
  {
    screen: 'CardStatusPending',
    shows: 'Your account and card didn’t load.',
    retry: 'Try again',
    brings: 'Last updated',
  },
  {
    screen: 'CardStatusFailed',
    shows: 'We couldn’t count your attempts.',
    retry: 'Try again',
    brings: 'You’ve 3 more attempts left',
  },
  {
    screen: 'SendBankStatement',
    shows: 'Your bank account didn’t load.',
    retry: 'Try again',
    brings: 'Wait for 48 hours',
  },
  {
    screen: 'UnlinkAccount',
    shows: 'We couldn’t check your dues.',
    retry: 'Try again',
    brings: 'Link bank account',
  },
  {
    screen: 'GetCash',
    shows: 'Your balance didn’t load.',
    retry: 'Try again',
    brings: 'Available to withdraw',
  },
  { screen: 'PuttingTogether', shows: "We're Sorry", retry: 'Try again', brings: 'Available now' },
  { screen: 'PfmHome', shows: 'Your budget didn’t load.', retry: 'Try again', brings: 'All bank accounts' },
  {
    screen: 'PFMOnboarding',
    shows: 'Your transactions didn’t load.',
    retry: 'Try again',
    brings: 'This is how much we expect',
  },
  {
    screen: 'UpcomingTransaction',
    params: { projectionPageTitle: 'Expected Balance', balanceAmount: 0, cardType: 1 },
    shows: 'The coming days didn’t load.',
    retry: 'Try again',
    brings: 'Tomorrow',
  },
  {
    path: 'Loose',
    screen: 'ManageIncome',
    shows: 'Your budget didn’t load.',
    retry: 'Try again',
    brings: 'Continue',
  },
  {
    path: 'Loose',
    screen: 'ManageSpends',
    shows: 'Your budget didn’t load.',
    retry: 'Try again',
    brings: 'Lock my budget',
  },
  {
    screen: 'BudgetSettings',
    shows: 'Your settings didn’t load.',
    retry: 'Try again',
    brings: 'Text messages',
  },
  {
    screen: 'OtherPayment',
    isEmpty: true,
    shows: 'The payment page didn’t load.',
    retry: 'Try again',
  },
  { screen: 'Explore', shows: 'Credit report' },
  { screen: 'MonitorCredit', shows: 'Not able to fetch data', retry: 'Try again', brings: '702' },
  { screen: 'CreditAlerts', shows: 'Try again', retry: 'Try again', brings: 'Balance Decrease' },
  // It is replaced by a screen that shows the error.
  { screen: 'SettingItUp', shows: 'Back' },
  {
    screen: 'SecureAdditionalData',
    shows: 'Try again',
    retry: 'Try again',
    brings: 'No passport is being monitored',
  },
  { screen: 'IDInsurance', shows: 'Try again', retry: 'Try again', brings: 'Your Protected Data' },
  { screen: 'AllIDPAlerts', shows: 'Try again', retry: 'Try again' },
  {
    screen: 'TaxLanding',
    shows: 'Your tax return didn’t load.',
    retry: 'Try again',
    brings: 'File taxes now',
  },
  {
    screen: 'TaxReturn',
    shows: 'The questions didn’t load.',
    retry: 'Try again',
    brings: 'When will my refund arrive?',
  },
  { screen: 'ColumnTax', shows: 'Your tax return didn’t open.', retry: 'Try again' },
  { screen: 'TaxCongratulations', shows: 'Congratulations!' },
  {
    screen: 'StripeCheckout',
    params: { tipAmount: 35 },
    shows: 'The payment page didn’t load.',
    retry: 'Try again',
  },
  {
    screen: 'Feed',
    shows: 'Your banks didn’t load.',
    retry: 'Try again',
    brings: 'Introducing an interactive feed',
  },
  { screen: 'ChooseGiftCard', shows: 'Gift cards' },
  {
    screen: 'Halloween',
    shows: 'Try again',
    retry: 'Try again',
    brings: 'Just 5 stickers to go!',
  },
  { screen: 'HalloweenRedeem', shows: 'Try again', retry: 'Try again', brings: 'View my stickers' },
  {
    screen: 'ProtectDataSettings',
    shows: 'Try again',
    retry: 'Try again',
    brings: '1 email is secured',
  },
  {
    screen: 'ProtectDetail',
    shows: 'Try again',
    retry: 'Try again',
    brings: 'Your plan insures you',
  },
  {
    screen: 'InsuranceOffersModal',
    shows: 'Try again',
    retry: 'Try again',
    brings: 'Offer terms and conditions apply.',
  },
  { screen: 'InsuranceProvider', shows: 'Try again', retry: 'Try again', brings: 'Fairway Mutual' },
  { screen: 'SecondaryCard', shows: 'Try again', retry: 'Try again' },
  { screen: 'HalloweenHorray', shows: 'You have unlocked a sticker' },
  { path: 'Loose', screen: 'InsuranceQuotes', shows: 'Try again', retry: 'Try again' },
  { screen: 'Settings', shows: 'Linked Accounts' },
  {
    screen: 'Notification',
    shows: 'Your notifications didn’t load.',
    retry: 'Try again',
    brings: 'Payday is near',
  },
  { screen: 'PFMCarousel', shows: 'Plan and track expenses better' },
  { screen: 'EnterAmountSendMoney', isEmpty: true, ...unloaded, brings: 'Continue' },
  { screen: 'SendTo', isEmpty: true, ...unloaded, brings: 'Enable Contacts' },
  { screen: 'EnterAmountNote', params: { contactInfo: { name: 'Bob Reed' } }, shows: 'Bob Reed' },
  { path: 'Loose', screen: 'RestoreAccount', shows: 'Restore account' },
  { path: 'Loose', screen: 'FreeTrial', params: { feature: 'pfm' }, shows: 'Not now' },
  { screen: 'ChoosePlan', isEmpty: true, ...unloaded, brings: 'Kivo wallet' },
  { screen: 'Terms', ...unloaded, brings: 'Everyday Checking 4821' },
  { path: 'Loose', screen: 'Subscription', ...unloaded, brings: 'Next renewal' },
  { screen: 'Qualification', isEmpty: true, ...unloaded, brings: 'How does this work?' },
  {
    screen: 'CheatSheet',
    shows: 'Your cheat sheet didn’t load.',
    retry: 'Try again',
    brings: 'Spend less on extras',
  },
  {
    screen: 'ReviewStatement',
    shows: 'Your transactions didn’t load.',
    retry: 'Try again',
    brings: 'Brightside Payroll',
  },
  {
    screen: 'Transactions',
    shows: 'Your transactions didn’t load.',
    retry: 'Try again',
    brings: 'Brightside Payroll',
  },
  {
    path: 'modal',
    screen: 'TransactionDetails',
    params: { transactionId: 'txn-18-acc_harbor_1-user-01' },
    shows: 'Try again',
    retry: 'Try again',
    brings: 'Txn ID',
  },
  { path: 'modal', screen: 'TransactionDetailsSendMoney', ...unloaded },
  {
    path: 'modal',
    screen: 'TransactionEdit',
    shows: 'The categories didn’t load.',
    retry: 'Try again',
    brings: 'Choose from options',
  },
  { screen: 'PaymentQR', params: { data: {} }, shows: 'Try again', retry: 'Try again' },
  {
    path: 'Loose',
    screen: 'PfmUpcomingBills',
    shows: 'Your bills didn’t load.',
    retry: 'Try again',
    brings: 'Oakview Apartments',
  },
  {
    path: 'modal',
    screen: 'PrimaryCardSheet',
    params: { primaryCardId: 'gone' },
    shows: 'This insight didn’t load.',
    retry: 'Try again',
    brings: 'This insight is no longer there.',
  },
  {
    path: 'modal',
    screen: 'ShowInFeedsModal',
    params: { key: 'email' },
    shows: 'Your settings didn’t load.',
    retry: 'Try again',
    brings: 'Identity theft',
  },
  {
    screen: 'NotificationsAlert',
    params: { key: 'email' },
    shows: 'Your settings didn’t load.',
    retry: 'Try again',
    brings: 'Identity theft',
  },
  {
    screen: 'ChooseGiftCard',
    params: { selectedTab: 'myGiftcards' },
    retry: 'Try again',
    shows: 'Your gift cards didn’t load.',
    brings: 'Oops! No gift card in sight',
  },
  { screen: 'ChooseGiftCard', shows: 'The gift cards didn’t load.', retry: 'Try again' },
  {
    screen: 'BuyGiftCard',
    params: { data: { id: 'reward-1' } },
    retry: 'Try again',
    shows: 'This gift card didn’t load.',
    brings: 'Enter Amount',
  },
  { screen: 'CashBoostHome', shows: 'Your boosts didn’t load.', retry: 'Try again', brings: 'No boosts yet' },
  {
    screen: 'KivoPowerPlay',
    params: { item: { offerTitle: 'File your taxes' } },
    retry: 'Try again',
    shows: 'This boost may have changed since.',
    brings: 'File your taxes',
  },
  { screen: 'CashBackCarousel', shows: 'Get up to 20% cash back' },
];

/**
 * Navigates through the app's own service. For Account this pushes PostAuth with the screen name
 * and parameters inside; for the modal TransactionDetails it pushes that name with its parameters
 * directly. The casts are needed because the names come from a table, so the type checker can't
 * match them to their parameters.
 */
const open = (page: Page, { path = 'PostAuth', screen, params }: Case) =>
  page.evaluate(
    ([name, to]) => kivo.services.nav.push(name as 'Loose', to as never),
    path === 'modal' ? ([screen, params] as const) : ([path, { screen, params }] as const),
  );

/**
 * Leaves the app on Home with a simulated clock. The clock has to be installed before the app
 * loads, since timers started earlier would run on real time and runFor couldn't advance them.
 */
async function openHomeWithClock(page: Page, sandbox: Sandbox) {
  await page.clock.install();
  await openSignedIn(page, sandbox);
  await waitForScreen(page, 'Home');
  // Screens that open right after Home would share its response for the user's record.
  await page.clock.runFor(4000);
}

for (const [outage, fail] of Object.entries(outages)) {
  test(`${outage} no screen stays in its loading state, and all recover afterwards`, async ({
    page,
    sandbox,
  }) => {
    test.slow();
    await openHomeWithClock(page, sandbox);
    const unanswered = new Set<Request>();
    let sent = 0;
    // Registered after Home has opened, so the requests of the start aren't counted. The counter
    // goes up over the whole test, while the set holds the requests that haven't ended yet.
    page.on('request', (request) => {
      if (!CALLS.test(request.url())) return;
      sent += 1;
      unanswered.add(request);
    });
    // An aborted request ends with "requestfailed" instead of "requestfinished", so both events
    // must remove it.
    page.on('requestfinished', (request) => unanswered.delete(request));
    page.on('requestfailed', (request) => unanswered.delete(request));
    for (const testCase of cases) {
      let calls = 0;
      // The route is set before the screen opens, so that its first request fails too. The counter
      // starts at 0 in each round and so counts the calls of this case alone.
      await page.route(CALLS, (route) => {
        calls += 1;
        return fail(route);
      });
      // Takes the user's record before clearing it and hands it to the test, which puts it back at
      // the end of the round. Without that, the following cases would run without a user.
      const record = await page.evaluate((isEmpty) => {
        const { user } = kivo.stores;
        const { detail } = user;
        if (isEmpty) user.clear();
        return detail;
      }, testCase.isEmpty);
      await open(page, testCase);
      await waitForScreen(page, testCase.screen);
      // Wait until no more requests are sent: the time limit of each counts from its own start.
      let before = 0;
      // True when a poll finds the same number of calls as the one before, and at least one. With
      // 0, 2 and 2 calls in three polls, it returns false, false and true. Advancing the clock
      // earlier could leave a late request short of its time limit, and the screen still loading.
      const isSettled = () => {
        const isSame = calls > 0 && calls === before;
        before = calls;
        return isSame;
      };
      await expect.poll(isSettled, { message: testCase.screen, intervals: [250] }).toBe(true);
      await page.clock.runFor(GIVEN_UP_MS);
      // Covered screens stay in the document and may contain the same text, so the last match is
      // taken, here and for the button and text below.
      await expect(page.getByText(testCase.shows, { exact: true }).last(), testCase.screen).toBeVisible();
      // Covered screens may still wait for data: they load it when the user returns to them.
      const loading = page.getByLabel(/^Loading/).filter({ visible: true });
      await expect(loading, testCase.screen).toHaveCount(0);
      // The backend has to work again before the retry button is clicked, or the second attempt
      // would fail as well.
      await page.unroute(CALLS);
      // A call that the outage left hanging may never report an end. If it stayed in the set,
      // isQuiet couldn't return true.
      unanswered.clear();
      if (testCase.retry) await page.getByRole('button', { name: testCase.retry }).last().click();
      if (testCase.brings)
        await expect(page.getByText(testCase.brings).last(), testCase.screen).toBeVisible();
      // The next screen would share responses that have just arrived. Some are for covered screens, which retry too, and
      // some screens send further requests after their first responses.
      const isQuiet = async () => {
        // Quiet means that four seconds on the app's clock pass without a new request and that
        // none is open. A request sent and answered within that time leaves the set empty but
        // raises the counter, so both are checked.
        const sentBefore = sent;
        await page.clock.runFor(4000);
        return unanswered.size === 0 && sent === sentBefore;
      };
      await expect.poll(isQuiet, { message: testCase.screen }).toBe(true);
      // Restore the user that `isEmpty` may have cleared.
      await page.evaluate((detail) => kivo.stores.user.setUserDetail(detail), record);
    }
  });
}

test('no other screen loads data when it opens', async ({ page, sandbox }) => {
  test.slow();
  await openHomeWithClock(page, sandbox);
  // The screens about credit share one summary. With a stored one they don't load it.
  await page.evaluate(() => kivo.stores.monitorCredit.set({}));
  // Requests are booked on the screen that was opened last, so the name has to change before the
  // navigation.
  let openedScreen = '';
  const loads: string[] = [];
  // The user's record, the phone's settings and the credit summary are stored, so that screens that reload them have
  // something to show.
  page.on('request', (request) => {
    // Other requests and those without a body yield an empty query, which the condition below
    // doesn't record.
    const { query = '', operationName = '' } = CALLS.test(request.url())
      ? (request.postDataJSON() ?? {})
      : {};
    // Records reads and leaves out mutations, which begin with another keyword. The names getUser
    // and getStatus must match in full, so getUserInstitutions, for one, is still recorded. A
    // query without a name is listed by its text.
    if (/^(query|{)/.test(query) && !/^get(User|Status)$|getCreditScoreSummary/.test(operationName || query))
      loads.push(`${openedScreen}: ${operationName || query}`);
  });
  // A screen in the table counts as covered by its name alone, whatever its path or parameters
  // are.
  const known = cases.map(({ screen }) => screen);
  // PreAuth comes after the spread, so the empty list replaces the screens of that stack and none
  // of them is opened from it. The "modal" key stands for the modals of signed-in users, which are
  // opened by their own names.
  const all: Record<string, readonly string[]> = { ...stacks, PreAuth: [], modal: modals.signedIn };
  for (const [stack, screens] of Object.entries(all)) {
    for (const screen of screens.filter((name) => !known.includes(name))) {
      openedScreen = screen;
      // Without Home below it, which would reload when it is in front again.
      await page.evaluate(
        ([name, to]) => kivo.services.nav.restart(name as 'Loose', to as never),
        stack === 'modal' ? ([screen, undefined] as const) : ([stack, { screen }] as const),
      );
      await waitForScreen(page, screen);
      await expect(page.locator('#root [role]').first(), screen).toBeAttached();
      // Lets short timers fire, so that loads that start a little later are caught as well.
      await page.clock.runFor(300);
    }
  }
  const advice =
    'Each of these screens needs a line in `cases`, with what it shows when nothing can be loaded';
  expect(loads, advice).toEqual([]);
});

test('banks, cards and balances that didn’t load aren’t treated as missing or empty', async ({
  page,
  sandbox,
}) => {
  const missing = /getUserInstitutions|getUserLinkedCards|fundsSummary/;
  // Set before the sign-in, so these loads fail from the first one on. Other requests go through,
  // which separates this state from a complete outage.
  await page.route(CALLS, (route) =>
    missing.test(route.request().postData() ?? '') ? route.abort() : route.continue(),
  );
  await openSignedIn(page, sandbox);
  await waitForScreen(page, 'Home');
  await page.getByRole('button', { name: /^Bank accounts & cards/ }).click();
  await waitForScreen(page, 'BankAccountsAndCards');

  await open(page, { path: 'Loose', screen: 'FreeTrial', params: { feature: 'pfm' }, shows: '' });
  const start = page.getByRole('button', { name: 'Get Started' });
  await start.click();
  await expect(page.getByText('Please check your internet connect and try again.')).toBeVisible();
  // The app can't tell whether a bank is linked, so it must stay here instead of going on as if
  // there were none.
  await waitForScreen(page, 'FreeTrial');

  const to = { contactInfo: { name: 'Bob Reed' }, selectedDestinationPhone: '2025550102' };
  await openScreen(page, 'EnterAmountNote', to);
  await page.getByRole('textbox', { name: 'Amount' }).last().fill('5');
  const continueButton = page.getByRole('button', { name: 'Continue' }).last();
  await continueButton.click();
  await expect(page.getByText('We couldn’t load your balance. Please try again.')).toBeVisible();
  // From here on the loads succeed. The same button, pressed again, must now go on with the amount
  // of 5 that was typed before.
  await page.unroute(CALLS);
  await continueButton.click();
  await expect(page.getByRole('textbox', { name: 'Kivo balance' })).toHaveValue('5');

  // Closes the payment screen, which uncovers FreeTrial. The locator is looked up again on each
  // use, so it finds the button there.
  await page.evaluate(() => kivo.services.nav.pop());
  await start.click();
  await waitForScreen(page, 'Terms');
});
