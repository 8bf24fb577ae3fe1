/*
 * Opens links in the running app and checks which screen comes up, which parameters it receives
 * and what happens to a link that can't be followed yet. Several tests hand a link to the app's
 * own link handler inside the page, then wait for the screen and read the current route or the
 * stores. Others pass the link when the app starts, or send it as a push message. A link that has
 * to wait for the sign-in is kept in the global store as deepLink, and the tests check when it is
 * still there and when it is gone.
 */
import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  currentRoute,
  currentScreen,
  enterPin,
  expect,
  openHome,
  openSignedIn,
  openWithLink,
  press,
  test,
  waitForScreen,
} from './app';

/**
 * Declared for the type checker alone. The object lives in the browser, so it can be used only in
 * functions that page.evaluate runs there.
 */
declare const kivo: Testing;

/** The screen that each link opens, and the parameters that the screen gets from the link. */
const signedIn: [link: string, screen: string, params?: Record<string, string>][] = [
  ['home/pay/u1', 'Home', { action: 'pay', uid: 'u1' }],
  ['feed', 'Feed'],
  ['explore', 'Explore'],
  ['settings', 'Settings'],
  ['add-debit-card', 'DebitCard'],
  ['withdraw', 'DisbursalOptions'],
  ['withdraw/instant-transfer', 'DisbursalDestination'],
  // Unknown values must open the screen too, even the name of a method that every object has.
  ['giftcards/valueOf', 'ChooseGiftCard', { selectedTab: 'valueOf' }],
  ['repayment', 'DuesDetail'],
  ['monitor-credit', 'MonitorCredit'],
  ['monitor-credit/score-factors', 'ScoreFactors'],
  ['monitor-credit/score-simulation', 'SimulateScore'],
  ['monitor-credit/debt-analysis', 'DebtAnalysis'],
  ['identity-protect/valueOf', 'IDInsurance', { section: 'valueOf' }],
  ['cash-boost', 'CashBoostHome'],
  ['cashboost-carousel', 'CashBoostCarousel'],
  ['kivo-drive-car-insurance', 'CarInsurance'],
  ['terms-of-services-kivo-drive', 'TermsOfServicesKivoDrive'],
  ['drive-carousel', 'ZendriveCarousel'],
  ['kivo-drive-start', 'KivoDriveStart'],
  ['kivo-drive-home', 'KivoDrive'],
  ['insurance-provider', 'InsuranceProvider'],
  ['send-money', 'EnterAmountSendMoney'],
  ['wallet/notifications', 'Notification'],
  ['wallet/profile', 'Account'],
  ['columntax', 'ColumnTax'],
  ['tax-landing', 'TaxLanding'],
  ['link-bank-account', 'LinkBankAccount'],
  ['budget/valueOf', 'PfmHome', { section: 'valueOf' }],
  ['bank-accounts-and-cards', 'BankAccountsAndCards'],
  ['putting-together/upgrade?source=mail', 'PuttingTogether', { flow: 'upgrade', source: 'mail' }],
  ['qualification-landing', 'QualificationLanding'],
  ['brella-carousel/x', 'BrellaCarousel', { null: 'x' }],
  ['budget-carousel', 'PFMCarousel'],
  ['cheat-sheet', 'CheatSheet'],
  ['monitor-carousel', 'MonitorCashCarousel'],
  ['idp-carousel', 'ProtectDataCarousel'],
  ['tax-carousel', 'TaxCarousel'],
  ['cashback-carousel', 'CashBackCarousel'],
  ['transactions', 'Transactions'],
  ['kivo-drive-not-available', 'KivoDriveNotAvailable'],
  ['halloween', 'Halloween'],
  ['halloween-horray', 'HalloweenHorray'],
  ['halloween-redeem', 'HalloweenRedeem'],
  ['insurance-offers-kivo', 'InsuranceOffersModal'],
  ['choose-plan', 'ChoosePlan'],
  ['allow-notification', 'PushNotification'],
  ['kivo-tag', 'Username'],
  ['subscription', 'Subscription'],
  ['enhance-security', 'BiometricRegister'],
  ['insurance-onboard/new', 'InsuranceOnboard', { flowName: 'new' }],
  ['insurance-quotes/new', 'InsuranceQuotes', { flowName: 'new' }],
  ['help-and-support-from-zendrive/KivoDrive', 'HelpAndSupport', { returnScreen: 'KivoDrive' }],
  ['transaction/t1', 'TransactionDetails', { transactionId: 't1' }],
  ['primaryCard/c1', 'PrimaryCardSheet', { primaryCardId: 'c1' }],
];

const openUrl = (page: Page, url: string) => page.evaluate((link) => kivo.links.open(link), url);

test('every link opens its page with its parameters', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  // Without a decision PuttingTogether stays open. Otherwise it opens the next screen.
  await sandbox.post('/sandbox/next', { operation: 'evalUserQualification', outcome: 'hang' });
  // The links are opened one after another in the same session, so each has to work on top of what
  // the earlier ones left.
  for (const [link, screen, params = {}] of signedIn) {
    await openUrl(page, `kivo://${link}`);
    await waitForScreen(page, screen);
    // A route without parameters counts as an empty object. Additional parameters are accepted, so
    // an entry without params checks the screen alone. The link serves as the message that names
    // the failing entry.
    expect((await currentRoute(page))?.params ?? {}, link).toMatchObject(params);
  }
  for (const link of [
    'kivo://brella-carousel',
    'kivo://review-identity',
    // Ann's identity was checked, so she can't repeat steps of the sign-up.
    'kivo://review-identity/address',
    'kivo://date-of-birth',
    'kivo://enter-phone',
    'kivo://nowhere',
    'https://elsewhere.example/settings',
  ]) {
    // The whole route is compared, so opening the same screen again with other parameters would
    // count as a change too.
    const before = await currentRoute(page);
    // The web address at the end of the list gets the app's scheme put in front, which makes it
    // look like a path of the app. Although it ends in "settings", it must not open that screen.
    await page.evaluate((url) => kivo.links.open(url), link.startsWith('kivo') ? link : `kivo://${link}`);
    expect(await currentRoute(page), link).toEqual(before);
  }
});

test('screens of the sign-up have a back button when a link opened them', async ({ page, sandbox }) => {
  // Kim's identity hasn't been checked yet, so these links work for her.
  await openSignedIn(page, sandbox, 'kim@kivo.test');
  await waitForScreen(page, 'Username');
  // Kim starts at the Username step, so the main app is pushed over it to give the links a Home to
  // return to.
  await page.evaluate(() => kivo.services.nav.push('App'));
  for (const [link, screen] of [
    ['date-of-birth', 'DateOfBirth'],
    ['review-identity/name', 'VerifyIdentity'],
    ['enhance-security', 'BiometricRegister'],
  ] as const) {
    // Each round starts on Home, which also proves that the Back button of the round before has
    // worked.
    await waitForScreen(page, 'Home');
    await openUrl(page, `kivo://${link}`);
    await waitForScreen(page, screen);
    await page.getByRole('button', { name: 'Back' }).last().click();
  }
  await waitForScreen(page, 'Home');
});

test('signed out, links to the sign-in work at once, and other links wait for the sign-in', async ({
  page,
}) => {
  await page.goto('/');
  await waitForScreen(page, 'Auth');
  await openUrl(page, 'kivo://settings');
  // A lock that is set while signed out would lock out the next user who signs in.
  await openUrl(page, 'kivo://enhance-security');
  expect(await currentScreen(page)).toBe('Auth');
  await openUrl(page, 'kivo://signin');
  await waitForScreen(page, 'SignIn');
  await openUrl(page, 'kivo://enter-phone?flow=setting&bypassVGS=true');
  await waitForScreen(page, 'PhoneNumber');
  await expect(page.getByRole('button', { name: 'Send code' })).toBeVisible();
  // A link that has opened its screen must not open it again after the sign-in.
  const waitingLink = () => page.evaluate(() => kivo.stores.global.deepLink ?? null);
  // This covers the settings link from above as well: after later links have opened their screens,
  // it no longer waits.
  expect(await waitingLink()).toBeNull();
  await openUrl(page, 'kivo://kivo-tag');
  expect(await waitingLink()).toBe('kivo://kivo-tag');
});

for (const link of ['kivo://settings', 'https://app.kivo.example/dl/settings']) {
  test(`${link} starts the app and waits for the PIN`, async ({ page, sandbox }) => {
    await openSignedIn(page, sandbox, 'ann@kivo.test', { isLocked: true, path: `/?link=${link}` });
    // EnterPIN is there from the start, so the check could pass before the app has handled the
    // link. The pause gives an early jump to Settings time to show up.
    await page.waitForTimeout(500);
    expect(await currentScreen(page)).toBe('EnterPIN');
    await enterPin(page);
    await waitForScreen(page, 'Settings');
  });
}

test('a link without a "nid" keeps the payment that waits to be claimed', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  // A response would remove the payment from the list.
  await sandbox.post('/sandbox/next', { operation: 'receiveMoneyViaEmailSMS', outcome: 'hang' });
  await openUrl(page, 'kivo://home?nid=abc');
  // This link must neither empty the list nor add an entry, so "abc" is still there alone.
  await openUrl(page, 'kivo://home?campaignid=1');
  expect(await page.evaluate(() => kivo.stores.global.paymentLinks.map(({ nid }) => nid))).toEqual(['abc']);
});

test('allowing notifications returns to Home, however long the user waits', async ({ page, sandbox }) => {
  // Installed before the app loads, so that the app's timers run on this clock and ten seconds can
  // pass at once.
  await page.clock.install();
  await openWithLink(page, sandbox, 'ann', 'kivo://allow-notification');
  await waitForScreen(page, 'PushNotification');
  await page.clock.runFor(10_000);
  await press(page, 'Allow notifications');
  await press(page, 'Allow');
  await waitForScreen(page, 'Home');
});

test('the app starts even if a short link can’t be resolved', async ({ page, sandbox }) => {
  // The handler neither answers nor aborts, so the request stays open and the start must not
  // depend on its result.
  await page.route('https://go.kivo.example/**', () => undefined);
  await openWithLink(page, sandbox, 'ann', 'https://go.kivo.example/a/x');
  await waitForScreen(page, 'Home');
});

test('a link to a foreign website that arrives before the PIN is ignored after it', async ({
  page,
  sandbox,
}) => {
  await openSignedIn(page, sandbox, 'ann@kivo.test', { isLocked: true });
  await sandbox.post('/sandbox/push', {
    isPressed: true,
    data: { url: 'https://elsewhere.example/settings' },
  });
  // The push has to reach the app while it is still locked, otherwise the test would cover a link
  // that arrives after the PIN.
  await page.waitForTimeout(300);
  await enterPin(page);
  await waitForScreen(page, 'Home');
  expect(await page.evaluate(() => kivo.stores.global.deepLink ?? null)).toBeNull();
});

test('the keyboard opens a link within a text', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await openUrl(page, 'kivo://enhance-security');
  // The route belongs to the context because the website opens in a new page, which routes of this
  // page wouldn't cover.
  await page.context().route('https://kivo.example/**', (route) => route.fulfill({ body: 'The website' }));
  const link = page.getByRole('link', { name: 'Learn more' });
  await link.focus();
  await expect(link).toBeFocused();
  // Listening starts before the key is pressed and is awaited later, so that a popup that opens at
  // once isn't missed.
  const website = page.waitForEvent('popup');
  await page.keyboard.press('Enter');
  await expect((await website).getByText('The website')).toBeVisible();
});
