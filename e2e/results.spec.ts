import type { Testing } from '../src/app/testing';
import type { ResultName } from '../src/screens/results/params';
import { accessibilityFaults } from './accessibility';
import { consoleErrors, expect, openHome, openSignedIn, test, waitForScreen } from './app';

declare const kivo: Testing;

const headings: Record<ResultName, string> = {
  SubscriptionSuccess: 'Success',
  GiftCardSuccess: '',
  RepaymentSuccess: "You've paid $0.00",
  AreYouSure: 'Are you sure?',
  Welcome: 'Welcome to Kivo',
  GoodBye: 'Good bye!',
  SeeYouSoon: 'Until next time',
  SomethingWrong: "We're Sorry",
  Sorry: 'Unable to proceed',
  MissingIncome: 'Missing Income',
  MissingBills: 'Missing Bills',
  PlaidLinkError: 'Plaid link error',
  NotQualified: 'Oh no!',
  AccountBlocked: 'Account blocked',
  ClearDues: 'Clear Dues',
  ReportCardSuccess: 'Success',
  WithDrawLimit: '',
  WithDrawACHOrDispute: '',
  UnlinkAccountSuccess: 'Success',
  YouAreAllSet: "You're all set.",
  TransactionSuccess: 'Success',
  Error: 'Error',
  GiftCardError: 'Sorry',
  AccountAlreadyLinked: 'Sorry',
  PaymentLinkCreated: 'Link Created',
  PaymentFailed: 'Payment failed',
  NewApprovalRequest: 'New Request Sent',
  AccountTemporarilyBlocked: 'Unable to proceed',
  KYCVerificationPending: 'Verifying details taking longer',
  WaitListState: 'Out of capacity',
};

/** Screen readers announce the results of payments and withdrawals when they open. */
const announced = [
  ...['GiftCardSuccess', 'RepaymentSuccess', 'TransactionSuccess', 'WithDrawLimit'],
  ...['PaymentLinkCreated', 'PaymentFailed', 'NewApprovalRequest'],
];

for (const isSignedIn of [false, true]) {
  test(`every result screen shows its heading and is accessible, signed ${isSignedIn ? 'in' : 'out'}`, async ({
    page,
    sandbox,
  }) => {
    const errors = consoleErrors(page);
    if (isSignedIn) await openSignedIn(page, sandbox);
    else await page.goto('/');
    await waitForScreen(page, isSignedIn ? 'Home' : 'Auth');
    for (const [screen, heading] of Object.entries(headings) as [ResultName, string][]) {
      await page.evaluate(
        (state) => kivo.services.nav.push('Loose', { screen: 'Feedbacks', params: { screen: state } }),
        screen,
      );
      await expect(page.getByRole('heading', heading ? { name: heading } : {}).last(), screen).toBeVisible();
      await expect(page.getByRole('alert'), screen).toHaveCount(announced.includes(screen) ? 1 : 0);
      expect(await accessibilityFaults(page), screen).toEqual([]);
      await page.evaluate(() => kivo.services.nav.pop());
    }
    expect(errors).toEqual([]);
  });
}

test('the app signs out only after the backend has deleted the account', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await page.evaluate(() =>
    kivo.services.nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'AreYouSure' } }),
  );
  await sandbox.post('/sandbox/next', {
    operation: 'deactivateUserAccount',
    outcome: 'refuse',
    error: { message: 'Dues are open.' },
  });
  const remove = page.getByRole('button', { name: 'Delete Account' });
  await remove.click();
  await expect(page.getByText('Dues are open.')).toBeVisible();
  await page.route('**/graphql', (route) => route.abort());
  await remove.click();
  await expect(page.getByText('Some error occurred. Please try again.')).toBeVisible();
  expect(await page.evaluate(() => kivo.stores.session.isAuthenticated)).toBe(true);
  await page.unroute('**/graphql');
  let deactivateUserAccount: unknown = { success: false };
  await page.route('**/graphql', (route) =>
    route.request().postData()?.includes('deactivateUserAccount')
      ? new Promise((resolve) => setTimeout(resolve, 300)).then(() =>
          route.fulfill({ json: { data: { deactivateUserAccount } } }),
        )
      : route.continue(),
  );
  await remove.click();
  await expect(remove).toHaveAttribute('aria-busy', 'true');
  await expect(remove).toHaveAttribute('aria-busy', 'false');
  expect(await page.evaluate(() => kivo.stores.session.isAuthenticated)).toBe(true);
  deactivateUserAccount = 'Deactivated';
  await page.evaluate(() => kivo.stores.settings.setBiometricEnabled(true));
  await remove.click();
  await expect(page.getByRole('heading', { name: 'Good bye!' })).toBeVisible();
  expect(
    await page.evaluate(() => [kivo.stores.session.idToken, kivo.stores.user.detail?.email ?? null]),
  ).toEqual([null, null]);
  // Otherwise each start would ask for the fingerprint of the deleted account.
  await page.evaluate(() => kivo.storage.flush());
  await page.reload();
  await waitForScreen(page, 'Auth');
  expect(await page.evaluate(() => kivo.stores.settings.lastUserId)).toBeNull();
});

test('deleting an application stays busy until it has ended; an expired session leads to the sign-in', async ({
  page,
  sandbox,
}) => {
  const open = () =>
    page.evaluate(() => {
      kivo.stores.user.setUserDetail({ isKycCompleted: false });
      kivo.services.nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'AreYouSure' } });
    });
  const remove = page.getByText('Yes, delete Application');
  await openHome(page, sandbox);
  await open();
  // Only this request is refused. If all were, another one would sign the user out before the press.
  await sandbox.post('/sandbox/next', {
    operation: 'deactivateUserAccount',
    outcome: 'refuse',
    error: { message: 'jwt expired' },
  });
  await remove.click();
  await waitForScreen(page, 'Auth');
  await expect(page.getByText('jwt expired')).toHaveCount(0);
  await expect(page.getByText('Your session has ended. Please sign in again.')).toBeVisible();

  await openHome(page, sandbox);
  await open();
  await sandbox.post('/sandbox/next', { operation: 'cognitoSignOut', outcome: 'hang', ms: 1500 });
  await remove.click();
  await expect
    .poll(async () =>
      (await sandbox.get<{ operation: string }[]>('/sandbox/calls')).map(({ operation }) => operation).at(-1),
    )
    .toBe('cognitoSignOut');
  await page.goBack();
  await expect(remove).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'No, update info & try again' })).toBeDisabled();
  await expect(page.getByRole('heading', { name: 'Good bye!' })).toBeVisible();
});

test('a double tap never deletes the account, because the second tap doesn’t reach the confirmation', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await openHome(page, sandbox);
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 5000));
  for (const apart of [40, 150, 250]) {
    await page.evaluate(() =>
      kivo.services.nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'Sorry' } }),
    );
    await page.clock.runFor(1000);
    const box = (await page.getByRole('button', { name: 'Delete my application' }).boundingBox())!;
    // The screen may have appeared only now, and ignores touches for a moment.
    await page.clock.runFor(1000);
    const at = [box.x + box.width / 2, box.y + box.height / 2] as const;
    await page.mouse.click(...at);
    await page.clock.runFor(apart);
    await page.mouse.click(...at);
    await page.clock.runFor(1000);
    await expect(page.getByRole('button', { name: 'Delete Account' })).toBeVisible();
    await page.evaluate(() => kivo.services.nav.popUntil(2));
    await page.clock.runFor(1000);
  }
  const calls = await sandbox.get<{ operation: string }[]>('/sandbox/calls');
  expect(calls.filter(({ operation }) => operation === 'deactivateUserAccount')).toEqual([]);
});

test('feedback that can’t be sent doesn’t keep the user from Home', async ({ page, sandbox }) => {
  await page.clock.install();
  await openHome(page, sandbox);
  const hangNext = (operation: string) => sandbox.post('/sandbox/next', { operation, outcome: 'hang' });
  const isSent = (operation: string) =>
    expect
      .poll(async () =>
        (await sandbox.get<{ operation: string }[]>('/sandbox/calls')).some(
          (call) => call.operation === operation,
        ),
      )
      .toBe(true);
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const openSuccess = (showRateUsPopUp: boolean) =>
    page.evaluate((isAsked) => {
      kivo.stores.user.setUserDetail({ showRateUsPopUp: isAsked });
      kivo.services.nav.push('PostAuth', { screen: 'SuccessScreen', params: { showFeedback: true } });
    }, showRateUsPopUp);

  await openSuccess(true);
  await hangNext('setUserRatingAction');
  await press('Good');
  await press('Remind me later');
  await isSent('setUserRatingAction');
  await page.clock.runFor(5000);
  await waitForScreen(page, 'Home');

  await openSuccess(false);
  await press('Not good');
  await page.getByRole('textbox', { name: 'Feedback' }).fill('Too slow.');
  await hangNext('storeUserFeedback');
  await press('Submit');
  await isSent('storeUserFeedback');
  await page.clock.runFor(5000);
  await waitForScreen(page, 'Home');

  await page.evaluate(() => {
    kivo.stores.global.setFlow('UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST');
    kivo.services.nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'SubscriptionSuccess' } });
  });
  await hangNext('updateUser');
  await press('Done');
  await isSent('updateUser');
  await page.clock.runFor(5000);
  await waitForScreen(page, 'Home');
});

test('after feedback the app doesn’t go to Home if the user has opened another screen', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await openHome(page, sandbox);
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  for (const isAsked of [true, false]) {
    await page.evaluate((showRateUsPopUp) => {
      kivo.stores.user.setUserDetail({ showRateUsPopUp });
      kivo.services.nav.push('PostAuth', { screen: 'SuccessScreen', params: { showFeedback: true } });
    }, isAsked);
    const operation = isAsked ? 'setUserRatingAction' : 'storeUserFeedback';
    await press(isAsked ? 'Good' : 'Not good');
    if (!isAsked) await page.getByRole('textbox', { name: 'Feedback' }).fill('Too slow.');
    await sandbox.post('/sandbox/next', { operation, outcome: 'hang' });
    await press(isAsked ? 'Remind me later' : 'Submit');
    await page.evaluate(() => kivo.links.open('kivo://settings'));
    await waitForScreen(page, 'Settings');
    await page.clock.runFor(5000);
    await waitForScreen(page, 'Settings');
    await page.evaluate(() => kivo.services.nav.push('App'));
    await waitForScreen(page, 'Home');
  }
});

test('a thumb up is stored once and opens Home; a thumb down stays until the text is sent', async ({
  page,
  sandbox,
}) => {
  const feedback = async () =>
    (await sandbox.get<{ operation: string; variables: unknown }[]>('/sandbox/calls'))
      .filter(({ operation }) => operation === 'storeUserFeedback')
      .map(({ variables }) => JSON.stringify(variables));
  await openHome(page, sandbox);
  const open = () =>
    page.evaluate(() =>
      kivo.services.nav.push('PostAuth', { screen: 'SuccessScreen', params: { showFeedback: true } }),
    );
  await open();
  await page.getByRole('button', { name: 'Good', exact: true }).click();
  await waitForScreen(page, 'Home');
  expect(await feedback()).toEqual([expect.stringContaining('"like"')]);

  await open();
  await page.getByRole('button', { name: 'Good', exact: true }).click();
  await page.getByRole('button', { name: 'Not good' }).click();
  await page.getByRole('textbox', { name: 'Feedback' }).fill('Too slow.');
  await page.waitForTimeout(2500);
  await expect(page.getByRole('textbox', { name: 'Feedback' })).toHaveValue('Too slow.');
  await page.getByRole('button', { name: 'Submit' }).dblclick();
  await waitForScreen(page, 'Home');
  expect((await feedback()).filter((sent) => sent.includes('Too slow.'))).toHaveLength(1);
});

test('a small phone shows the whole amount and both thumbs', async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await openHome(page, sandbox);
  await page.evaluate(() => {
    const params = { screen: 'GiftCardSuccess', amount: '12500.75', showFeedback: true } as const;
    kivo.services.nav.push('Loose', { screen: 'Feedbacks', params });
  });
  const amount = page.getByText('12500.75');
  await expect(amount).toBeVisible();
  await expect.poll(() => amount.evaluate((text) => text.scrollWidth - text.clientWidth)).toBe(0);
  for (const name of ['Good', 'Not good']) {
    await expect(page.getByRole('button', { name, exact: true })).toBeInViewport({ ratio: 1 });
  }
});
