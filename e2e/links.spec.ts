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

declare const kivo: Testing;

/** What each link opens, and the parameters that the page gets from it. */
const signedIn: [link: string, screen: string, params?: Record<string, string>][] = [
  ['home/pay/u1', 'Home', { action: 'pay', uid: 'u1' }],
  ['feed', 'Feed'],
  ['explore', 'Explore'],
  ['settings', 'Settings'],
  ['add-debit-card', 'DebitCard'],
  ['withdraw', 'DisbursalOptions'],
  ['withdraw/instant-transfer', 'DisbursalDestination'],
  // An unknown word opens the page all the same, also one that every object has a method for.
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
  // The page that waits for this decision would lead on.
  await sandbox.post('/sandbox/next', { operation: 'evalUserQualification', outcome: 'hang' });
  for (const [link, screen, params = {}] of signedIn) {
    await openUrl(page, `kivo://${link}`);
    await waitForScreen(page, screen);
    expect((await currentRoute(page))?.params ?? {}, link).toMatchObject(params);
  }
  for (const link of [
    'kivo://brella-carousel',
    'kivo://review-identity',
    // Ann's identity was checked, and a new number would begin another sign-up.
    'kivo://review-identity/address',
    'kivo://date-of-birth',
    'kivo://enter-phone',
    'kivo://nowhere',
    'https://elsewhere.example/settings',
  ]) {
    const before = await currentRoute(page);
    await page.evaluate((url) => kivo.links.open(url), link.startsWith('kivo') ? link : `kivo://${link}`);
    expect(await currentRoute(page), link).toEqual(before);
  }
});

test('a link to a page without a way back has one', async ({ page, sandbox }) => {
  // Her identity is still to be checked.
  await openSignedIn(page, sandbox, 'kim@kivo.test');
  await waitForScreen(page, 'Username');
  await page.evaluate(() => kivo.services.nav.push('App'));
  for (const [link, screen] of [
    ['date-of-birth', 'DateOfBirth'],
    ['review-identity/name', 'VerifyIdentity'],
    ['enhance-security', 'BiometricRegister'],
  ] as const) {
    await waitForScreen(page, 'Home');
    await openUrl(page, `kivo://${link}`);
    await waitForScreen(page, screen);
    await page.getByRole('button', { name: 'Back' }).last().click();
  }
  await waitForScreen(page, 'Home');
});

test('signed out a link to the sign-in opens it, and one to a page behind it waits', async ({ page }) => {
  await page.goto('/');
  await waitForScreen(page, 'Auth');
  await openUrl(page, 'kivo://settings');
  // Whoever chose a lock now would lock out the next one to sign in.
  await openUrl(page, 'kivo://enhance-security');
  expect(await currentScreen(page)).toBe('Auth');
  await openUrl(page, 'kivo://signin');
  await waitForScreen(page, 'SignIn');
  await openUrl(page, 'kivo://enter-phone?flow=setting&bypassVGS=true');
  await waitForScreen(page, 'PhoneNumber');
  await expect(page.getByRole('button', { name: 'Send code' })).toBeVisible();
  // What has opened its page doesn't come back over the app later.
  const held = () => page.evaluate(() => kivo.stores.global.deepLink ?? null);
  expect(await held()).toBeNull();
  await openUrl(page, 'kivo://kivo-tag');
  expect(await held()).toBe('kivo://kivo-tag');
});

for (const link of ['kivo://settings', 'https://app.kivo.example/dl/settings']) {
  test(`${link} starts the app and waits for the PIN`, async ({ page, sandbox }) => {
    await openSignedIn(page, sandbox, 'ann@kivo.test', { isLocked: true, path: `/?link=${link}` });
    await page.waitForTimeout(500);
    expect(await currentScreen(page)).toBe('EnterPIN');
    await enterPin(page);
    await waitForScreen(page, 'Settings');
  });
}

test('only a link’s own "nid" changes the payment that waits', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  // Home forgets the payment once the backend has answered for it.
  await sandbox.post('/sandbox/next', { operation: 'receiveMoneyViaEmailSMS', outcome: 'hang' });
  await openUrl(page, 'kivo://home?nid=abc');
  await openUrl(page, 'kivo://home?campaignid=1');
  expect(await page.evaluate(() => kivo.stores.global.paymentLinks.map(({ nid }) => nid))).toEqual(['abc']);
});

test('however long somebody thinks about notifications, allowing them leads back', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await openWithLink(page, sandbox, 'ann', 'kivo://allow-notification');
  await waitForScreen(page, 'PushNotification');
  await page.clock.runFor(10_000);
  await press(page, 'Allow notifications');
  await press(page, 'Allow');
  await waitForScreen(page, 'Home');
});

test('a short link that never answers holds nobody up', async ({ page, sandbox }) => {
  await page.route('https://go.kivo.example/**', () => undefined);
  await openWithLink(page, sandbox, 'ann', 'https://go.kivo.example/a/x');
  await waitForScreen(page, 'Home');
});

test('an address of somebody else that arrives before the PIN opens nothing after it', async ({
  page,
  sandbox,
}) => {
  await openSignedIn(page, sandbox, 'ann@kivo.test', { isLocked: true });
  await sandbox.post('/sandbox/push', {
    isPressed: true,
    data: { url: 'https://elsewhere.example/settings' },
  });
  await page.waitForTimeout(300);
  await enterPin(page);
  await waitForScreen(page, 'Home');
  expect(await page.evaluate(() => kivo.stores.global.deepLink ?? null)).toBeNull();
});

test('the keyboard opens a link within a text', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await openUrl(page, 'kivo://enhance-security');
  await page.context().route('https://kivo.example/**', (route) => route.fulfill({ body: 'The website' }));
  const link = page.getByRole('link', { name: 'Learn more' });
  await link.focus();
  await expect(link).toBeFocused();
  const website = page.waitForEvent('popup');
  await page.keyboard.press('Enter');
  await expect((await website).getByText('The website')).toBeVisible();
});
