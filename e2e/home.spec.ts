import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { accessibilityFaults } from './accessibility';
import {
  consoleErrors,
  currentRoute,
  currentScreen,
  enterPin,
  expect,
  openHome,
  openScreen,
  openSignedIn,
  press,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

const emailOf = (name: string) => `${name}@kivo.test`;
const card = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) }).last();
const sheet = (page: Page, name: string) => page.getByRole('dialog', { name });

test('Home shows each user’s balances, dues and offers', async ({ page, sandbox }) => {
  const expected: Record<string, string[]> = {
    ann: [
      '$148.20',
      'Kivo balance Withdraw & send for free $48.20',
      'Brella Access cash for emergencies $100.00',
    ],
    wes: ['Dues Pay your pending dues $47.47'],
    tia: ['$173.20', '$148.20 available now', 'Kivo balance Review in Progress Review'],
    enzo: ['Brella You are qualified for $100! Subscribe'],
    maximiliana: [
      'Collect 3 more stickers',
      'File taxes for free Federal, State, W2 & more Resume',
      '$1,234.56',
    ],
  };
  for (const [name, texts] of Object.entries(expected)) {
    await openHome(page, sandbox, name);
    for (const text of texts) {
      const row = page.getByRole('button').filter({
        hasText: new RegExp(
          text
            .split(/ (?=[A-Z$])/)
            .map(escaped)
            .join('.*'),
        ),
      });
      await expect(row.or(page.getByText(text, { exact: true })).first(), `${name}: ${text}`).toBeVisible();
    }
  }
});
const escaped = (text: string) => text.replace(/[$.*&]/g, '\\$&');

test('Withdraw opens the screen about what keeps a user from withdrawing', async ({ page, sandbox }) => {
  const expected: Record<string, [screen: string, params?: object]> = {
    tia: ['AccountReviewBlocker'],
    dev: ['LinkBankAccount', { flow: 'NEW_BANK_ACCOUNT_HOME' }],
    uma: ['CardStatusFailed'],
    sam: ['DisbursalOptions', { isUserNotSubscribed: true, noOfUserInstitutions: 1 }],
    abby: ['Feedbacks', { reason: 'PENDING_ACH' }],
    bruno: ['Feedbacks', { reason: 'DISPUTE_RAISED' }],
    cleo: ['CardStatusPending'],
  };
  for (const [name, [screen, params = {}]] of Object.entries(expected)) {
    await openHome(page, sandbox, name);
    if (name === 'uma') {
      await expect(sheet(page, 'Card Verification failed')).toContainText(
        "Your visa 4242 couldn't be verified.",
      );
      await page.keyboard.press('Escape');
      await expect(sheet(page, 'Card Verification failed')).toBeHidden();
    }
    await press(page, 'Withdraw');
    await waitForScreen(page, screen);
    expect((await currentRoute(page))?.params ?? {}, name).toMatchObject({ ...params });
  }
  await openHome(page, sandbox, 'vic');
  await press(page, 'Withdraw');
  await expect(sheet(page, 'Needs Attention')).toContainText("We can't move money to");

  await openHome(page, sandbox, 'wes');
  await press(page, 'Pay');
  await expect(sheet(page, 'Pending dues!')).toBeVisible();
});

test('Home and Withdraw show an error if the balances didn’t load, but later failures keep the loaded amounts', async ({
  page,
  sandbox,
}) => {
  await sandbox.post('/sandbox/next', { operation: 'fundsSummary', outcome: 'refuse', times: 3 });
  await openHome(page, sandbox);
  await expect(page.getByText('We couldn’t load your account.')).toBeVisible();
  await expect(page.getByText('$0.00')).toHaveCount(0);
  await press(page, 'Withdraw');
  await expect(page.getByText('We couldn’t load your account. Please try again.')).toBeVisible();
  await expect(sheet(page, 'Needs Attention')).toHaveCount(0);
  await press(page, /^Brella/);
  await waitForScreen(page, 'Transactions');
  await sandbox.post('/sandbox/reset');
  await openHome(page, sandbox);

  await sandbox.post('/sandbox/next', { operation: 'fundsSummary', outcome: 'refuse', times: 9 });
  await press(page, 'Account');
  await waitForScreen(page, 'Account');
  await page.goBack();
  await waitForScreen(page, 'Home');
  await page.waitForTimeout(500);
  await expect(page.getByText('$148.20')).toBeVisible();
  await expect(page.getByText('$48.20')).toBeVisible();
});

test('if the user’s record didn’t load, Home shows the balance and an error, and can load the rest', async ({
  page,
  sandbox,
}) => {
  await openSignedIn(page, sandbox, emailOf('ann'), { isLocked: true });
  await page.evaluate(() => {
    kivo.stores.user.clear();
    return kivo.storage.flush();
  });
  const isRecord = ({ operationName }: { operationName?: string }) => operationName === 'getUser';
  await page.route('**/*', (route, request) =>
    request.method() === 'POST' && isRecord(request.postDataJSON()) ? route.abort() : route.fallback(),
  );
  await page.reload();
  await enterPin(page);
  await expect(page.getByText('We couldn’t load the rest of your account.')).toBeVisible();
  await expect(page.getByText('$148.20')).toBeVisible();
  await expect(page.getByText(/qualified|Subscribe/)).toHaveCount(0);
  await page.unroute('**/*');
  await press(page, 'Try again');
  await expect(page.getByRole('heading', { name: 'Ann' })).toBeVisible();
  await expect(page.getByText('We couldn’t load the rest of your account.')).toHaveCount(0);
});

test('a late response doesn’t open the driving programme, and a refusal shows its message', async ({
  page,
  sandbox,
}) => {
  const operation = 'getKivodriveUser';
  await openHome(page, sandbox, 'maximiliana');
  await sandbox.post('/sandbox/next', { operation, outcome: 'hang', ms: 1500 });
  const lateResponse = page.waitForResponse(
    (response) => !!response.request().postData()?.includes(operation),
  );
  await press(page, 'Start driving');
  await press(page, 'Account');
  await waitForScreen(page, 'Account');
  await lateResponse;
  await page.waitForTimeout(300);
  expect(await currentScreen(page)).toBe('Account');

  await page.goBack();
  await waitForScreen(page, 'Home');
  await sandbox.post('/sandbox/next', {
    operation,
    outcome: 'refuse',
    error: { message: 'Come back later' },
  });
  await press(page, 'Start driving');
  await expect(page.getByText('Come back later')).toBeVisible();
});

test('no screen sends the same query twice when it opens', async ({ page, sandbox }) => {
  const errors = consoleErrors(page);
  await openSignedIn(page, sandbox, emailOf('maximiliana'), { isLocked: true });
  await page.waitForTimeout(1500);
  const calls = async () =>
    (await sandbox.get<{ operation: string; variables?: object }[]>('/sandbox/calls')).map(
      ({ operation, variables }) => `${operation} ${JSON.stringify(variables ?? {})}`,
    );
  const unlockHome = async () => {
    await enterPin(page);
    await expect(page.getByText('File taxes for free')).toBeVisible();
  };
  // Several components of these screens load the same data.
  const others = ['BankAccountsAndCards', 'GetCash', 'PfmHome', 'MonitorCredit', 'IDInsurance'];
  for (const open of [unlockHome, ...others.map((name) => () => openScreen(page, name))]) {
    const before = (await calls()).length;
    await open();
    await page.waitForTimeout(1000);
    const sent = (await calls()).slice(before);
    expect(sent.filter((call, index) => sent.indexOf(call) < index)).toEqual([]);
  }
  expect(errors).toEqual([]);
});

test('the notice of paid dues shows on Home only, and once', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  const storeNotice = () =>
    page.evaluate(() =>
      kivo.stores.preference.setAmountBreakDownForDuesBottomSheet({
        totalAmount: 60,
        totalDueAmountInfo: { totalDuesPaid: 47.47, varnDueAmount: 47.47, addedToWallet: 12.53 },
      }),
    );
  const paid = sheet(page, 'Dues Paid');
  await press(page, 'Account');
  await waitForScreen(page, 'Account');
  await storeNotice();
  await page.waitForTimeout(300);
  await expect(paid).toHaveCount(0);
  // Two flows end on Home, one right after the other.
  await page.evaluate(() => {
    kivo.services.nav.push('App');
    setTimeout(() => kivo.services.nav.push('App'), 50);
  });
  await expect(paid).toContainText('The remaining $12.53 has been credited to your Kivo balance.');
  await paid.getByRole('button', { name: 'Okay' }).click();
  await expect(paid).toHaveCount(0);

  await press(page, 'Account');
  await waitForScreen(page, 'Account');
  await storeNotice();
  for (const isExpected of [true, false]) {
    await page.evaluate(() => kivo.storage.flush());
    await page.reload();
    await waitForScreen(page, 'EnterPIN');
    await enterPin(page);
    await expect(page.getByText('$148.20')).toBeVisible();
    await page.waitForTimeout(500);
    await expect(paid).toHaveCount(isExpected ? 1 : 0);
    // The notice is deleted only after it was visible for a moment.
    await expect.poll(() => page.evaluate(() => kivo.stores.preference.amountBreakDownForDues)).toBeFalsy();
  }
});

test('a disconnected bank can be reconnected from its sheet, and the warning doesn’t return', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'lea');
  const lost = sheet(page, 'Unable to connect');
  const signIn = sheet(page, 'Sign in to your bank');
  for (const isCancelled of [true, false]) {
    // A press while the bank's page is still closing does nothing.
    await lost.locator('[aria-label="Reconnect bank"]:not([aria-busy="true"])').click();
    if (isCancelled) {
      await signIn.getByRole('button', { name: 'Close' }).click();
      await expect(signIn).toHaveCount(0);
      await expect(lost).toBeVisible();
    } else await signIn.getByRole('button', { name: /ending in/ }).click();
  }
  await expect(lost).toHaveCount(0);
  await page.reload();
  await enterPin(page);
  await expect(page.getByText('$148.20')).toBeVisible();
  await page.waitForTimeout(500);
  await expect(lost).toHaveCount(0);
});

test('with two disconnected banks, the sheet stays open until both are reconnected', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'gina');
  const lost = sheet(page, 'Unable to connect');
  const signIn = sheet(page, 'Sign in to your bank');
  await lost.getByRole('button', { name: 'Reconnect' }).first().click();
  await signIn.getByRole('button', { name: /ending in/ }).click();
  await expect(lost.getByText(/^Please reconnect/)).toBeVisible();
  await lost.locator('[aria-label="Reconnect bank"]:not([aria-busy="true"])').click();
  await signIn.getByRole('button', { name: /ending in/ }).click();
  await expect(lost).toHaveCount(0);
});

test('an offered update waits for Home, and no warning shows for banks that are connected', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await press(page, 'Account');
  await waitForScreen(page, 'Account');
  await page.evaluate(() => {
    kivo.stores.user.setUserDetail({ plaidStatus: 'login-required' });
    kivo.stores.session.setOTAUpdatePayload({ isMandatory: false } as never);
  });
  await page.waitForTimeout(300);
  expect(await currentScreen(page)).toBe('Account');
  await page.goBack();
  await waitForScreen(page, 'OtaUpdatePopup');
  await press(page, 'Close');
  await waitForScreen(page, 'Home');
  await page.waitForTimeout(300);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the credit score is requested again after a refusal because of dues', async ({ page, sandbox }) => {
  await sandbox.post('/sandbox/next', {
    operation: 'getCreditScoreSummary',
    outcome: 'refuse',
    error: { message: 'Please clear all dues to see your credit score.' },
  });
  await openHome(page, sandbox);
  for (const screen of ['Feedbacks', 'MonitorCashCarousel']) {
    await page.evaluate(() => kivo.services.nav.n.navigate('App', { screen: 'ExploreNavigator' }));
    await waitForScreen(page, 'Explore');
    await page.waitForTimeout(1500);
    await card(page, 'Credit report').click();
    await waitForScreen(page, screen);
    await page.evaluate(() => kivo.services.nav.pop());
  }
});

test('the notice of the free plan returns at each start until the backend has stored that it was read', async ({
  page,
  sandbox,
}) => {
  const notice = sheet(page, 'You’re now on Basic Plan');
  for (const [outcome, count] of [
    ['refuse', 1],
    ['answer', 1],
    ['', 0],
  ] as const) {
    if (outcome === 'refuse') {
      await openHome(page, sandbox, 'dora');
      await sandbox.post('/sandbox/next', {
        operation: 'updateUser',
        outcome,
        error: { message: 'Come back later' },
      });
    } else {
      await page.reload();
      await enterPin(page);
      await waitForScreen(page, 'Home');
      await page.waitForTimeout(800);
    }
    await expect(notice).toHaveCount(count);
    if (!count) continue;
    await notice.getByRole('button', { name: 'Okay, got it' }).click();
    await expect(notice).toHaveCount(0);
    if (outcome === 'refuse') await expect(page.getByText('Come back later')).toBeVisible();
  }
});

test('each card of Explore opens its feature, once even with two quick presses', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await page
    .getByRole('tab', { name: 'Explore' })
    .or(page.getByRole('link', { name: 'Explore' }))
    .click();
  // Hidden, so that the Tab key can't reach the other tab's content either.
  await expect(page.getByText('$148.20')).toBeHidden();
  const cards: [name: string, screen: string][] = [
    ['Brella', 'Transactions'],
    ['Credit report', 'MonitorCashCarousel'],
    ['Budget', 'PFMCarousel'],
    ['Taxes', 'TaxCarousel'],
    ['Protect', 'ProtectDataCarousel'],
    ['Cash back', 'CashBackCarousel'],
    ['Car insurance', 'CarInsurance'],
    ['Review & win', 'ReviewAndWin'],
  ];
  for (const [name, screen] of cards) {
    await card(page, name).evaluate((element: HTMLElement) => {
      element.click();
      element.click();
    });
    await waitForScreen(page, screen);
    await page.evaluate(() => kivo.services.nav.pop());
    await waitForScreen(page, 'Explore');
  }
});

test('the budget card waits for the list of banks, and shows an error if it doesn’t load', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'maximiliana');
  // Explore would share the response that Home has just received.
  await page.waitForTimeout(1000);
  await sandbox.post('/sandbox/next', { operation: 'getUserInstitutions', outcome: 'refuse', times: 2 });
  await page.evaluate(() => kivo.services.nav.navigate('App', { screen: 'ExploreNavigator' }));
  await waitForScreen(page, 'Explore');
  await page.waitForTimeout(500);
  await card(page, 'Budget').click();
  await expect(page.getByText('We couldn’t load your banks. Please try again.')).toBeVisible();
  await card(page, 'Budget').click();
  await waitForScreen(page, 'PFMOnboarding');

  // Leaving the tab while the list loads ends the waiting, so the cards are there again on return.
  await openHome(page, sandbox, 'maximiliana');
  await page.waitForTimeout(1000);
  await sandbox.post('/sandbox/next', { operation: 'getUserInstitutions', outcome: 'hang', times: 9 });
  for (const tab of ['Explore', 'Home', 'Explore']) {
    await page
      .getByRole('tab', { name: tab })
      .or(page.getByRole('link', { name: tab }))
      .click();
    await waitForScreen(page, tab);
    if (tab === 'Home') continue;
    await card(page, 'Budget').click();
    await expect(card(page, 'Budget')).toHaveCount(0);
  }
});

/** Texts that are cut off. */
const cutTexts = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll<HTMLElement>('[dir="auto"]')]
      .filter(
        (text) =>
          text.checkVisibility() &&
          (text.scrollHeight > text.clientHeight + 1 || text.scrollWidth > text.clientWidth + 1),
      )
      .map((text) => text.textContent),
  );

test('Home and Explore are accessible and cut off no text, with large amounts and without any', async ({
  page,
  sandbox,
}) => {
  for (const [name, width] of [
    ['maximiliana', 390],
    ['maximiliana', 320],
    ['enzo', 320],
  ] as const) {
    await page.setViewportSize({ width, height: width === 320 ? 568 : 844 });
    await openHome(page, sandbox, name);
    await page.waitForTimeout(800);
    expect(await accessibilityFaults(page), `Home of ${name} at ${width}`).toEqual([]);
    expect(await cutTexts(page), `Home of ${name} at ${width}`).toEqual([]);
    await page.evaluate(() => kivo.services.nav.navigate('App', { screen: 'ExploreNavigator' }));
    await waitForScreen(page, 'Explore');
    await page.waitForTimeout(500);
    expect(await accessibilityFaults(page), `Explore at ${width}`).toEqual([]);
  }
});
