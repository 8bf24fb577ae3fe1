import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  button,
  currentScreen,
  expect,
  openHome,
  openLink,
  openScreen,
  payAs,
  press,
  requestAs,
  type Sandbox,
  sentRequests,
  setLock,
  test,
  waitForScreen,
} from './app';
import { everyPath } from './linkPaths';
import {
  chooseBirthDate,
  codeFor,
  enterCode,
  enterPhone,
  enterPhoneFromLanding,
  fillIdentity,
  inboxOf,
  passNotifications,
  proveNewPhone,
} from './signUp';

/** No user can get into another user's account or see their data. */

declare const kivo: Testing;

const ANN = '2025550101';
const KIM = '2025550111';

/** Signs in from the landing screen, without restarting the app. */
async function signInFromLanding(page: Page, sandbox: Sandbox, email: string) {
  await waitForScreen(page, 'Auth');
  await page.evaluate(() => kivo.services.nav.push('PreAuth', { screen: 'SignIn' }));
  await page.getByLabel('Enter email or phone').pressSequentially(email);
  await press(page, 'Send code');
  await waitForScreen(page, 'VerifyOTP');
  await enterCode(page, await codeFor(sandbox, email));
}

async function signIn(page: Page, sandbox: Sandbox, email: string) {
  await page.goto('/');
  await signInFromLanding(page, sandbox, email);
}

for (const isAfterKim of [false, true])
  test(`a phone number without its code gives no access to its owner’s account${isAfterKim ? ', even after Kim’s unfinished sign-up' : ''}`, async ({
    page,
    sandbox,
  }) => {
    if (isAfterKim) {
      await signIn(page, sandbox, 'kim@kivo.test');
      await waitForScreen(page, 'VerifyIdentity');
      await press(page, 'Back');
      await waitForScreen(page, 'SignIn');
      await page.evaluate(() =>
        kivo.services.nav.push('Loose', { screen: 'PhoneNumber', params: { bypassVGS: true } }),
      );
      await page.getByLabel('Phone number').fill(ANN);
      await press(page, 'Send code');
    } else await enterPhone(page, ANN);
    await waitForScreen(page, 'VerifyOTP');
    for (const link of ['date-of-birth', 'review-identity/address']) {
      await openLink(page, link);
      expect(await currentScreen(page)).toBe('VerifyOTP');
    }
    // The link waits for the sign-in. It then does nothing, because Ann's identity was already checked.
    expect(await page.evaluate(() => kivo.stores.global.deepLink)).toBe('kivo://review-identity/address');
    await enterCode(page, await codeFor(sandbox, `+1${ANN}`));
    await waitForScreen(page, 'BiometricRegister');
    expect(await sentRequests(sandbox, 'saveDobAndPrefill')).toEqual([]);
  });

test('after Kim’s number was typed, a sign-in as Lou changes only Lou’s data, and Kim can finish her sign-up', async ({
  browser,
  page,
  sandbox,
  server,
}) => {
  const kimsPhone = await (await browser.newContext({ baseURL: server })).newPage();
  await signIn(kimsPhone, sandbox, 'kim@kivo.test');
  await waitForScreen(kimsPhone, 'VerifyIdentity');

  await enterPhone(page, KIM);
  await waitForScreen(page, 'VerifyOTP');
  await page.evaluate(() => kivo.services.nav.popToTop());
  await signInFromLanding(page, sandbox, 'lou@kivo.test');
  await waitForScreen(page, 'VerifyIdentity');
  await openLink(page, 'date-of-birth');
  await waitForScreen(page, 'DateOfBirth');
  await chooseBirthDate(page, '1990-05-17');
  await press(page, 'Continue');
  await waitForScreen(page, 'PushNotification');
  const response = await page.evaluate(() => kivo.getUser());
  expect(response).toMatchObject({ data: { getUser: { email: 'lou@kivo.test', dob: '1990-05-17' } } });

  await finishIdentity(kimsPhone);
  await kimsPhone.context().close();
});

test('a request that Mia’s sign-up sends late doesn’t change Ann, who has signed in since', async ({
  page,
  sandbox,
}) => {
  await signIn(page, sandbox, 'mia@kivo.test');
  await waitForScreen(page, 'VerifyIdentity');
  await page.getByRole('textbox').last().fill('mia@mail.test');
  await sandbox.post('/sandbox/next', { operation: '/vgsWebhook', outcome: 'hang', ms: 6000 });
  await press(page, 'Continue');
  await expect.poll(async () => (await sentRequests(sandbox, '/vgsWebhook')).length).toBe(1);
  await page.evaluate(() => kivo.services.nav.popToTop());
  await signInFromLanding(page, sandbox, 'ann@kivo.test');
  await waitForScreen(page, 'BiometricRegister');
  await expect.poll(async () => (await sentRequests(sandbox, 'saveEmailAndSendOtp')).length).toBe(1);
  const response = await page.evaluate(() => kivo.getUser());
  expect(response).toMatchObject({ data: { getUser: { firstName: 'Ann', email: 'ann@kivo.test' } } });
});

for (const [name, screen, label, operation] of [
  ['kim', 'DateOfBirth', 'Continue', 'saveDobAndPrefill'],
  ['ola', 'VerifyAddress', 'Continue', 'updateUser'],
  ['joy', 'WaitListEmail', 'Send code', 'addUserToWaitlist'],
] as const) {
  test(`a late response to ${name}’s request from ${screen} doesn’t affect Ann, who has signed in since`, async ({
    page,
    sandbox,
  }) => {
    await signIn(page, sandbox, `${name}@kivo.test`);
    if (name === 'kim') {
      await waitForScreen(page, 'VerifyIdentity');
      await openLink(page, 'date-of-birth');
    }
    await waitForScreen(page, screen);
    if (name === 'kim') await chooseBirthDate(page, '1990-05-17');
    if (name === 'joy') await page.getByRole('textbox').last().fill('joy@mail.test');
    await sandbox.post('/sandbox/next', { operation, outcome: 'hang', ms: 6000 });
    const lateResponse = page.waitForResponse((response) =>
      (response.request().postData() ?? '').includes(operation),
    );
    await press(page, label);
    await expect.poll(async () => (await sentRequests(sandbox, operation)).length).toBe(1);
    await page.evaluate(() => kivo.services.nav.restart('PreAuth'));
    await signInFromLanding(page, sandbox, 'ann@kivo.test');
    await waitForScreen(page, 'BiometricRegister');
    await (await lateResponse).finished();
    await page.waitForTimeout(500);
    const response = await page.evaluate(() => kivo.getUser());
    expect(response).toMatchObject({ data: { getUser: { email: 'ann@kivo.test' } } });
    const storedUser = await page.evaluate(() => [
      kivo.stores.user.detail?.userId,
      kivo.stores.session.email,
    ]);
    expect(storedUser).toEqual(['user-01', 'ann@kivo.test']);
  });
}

test('a late response to Ann’s code for a new PIN doesn’t affect Ben, who has signed in since', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'ForgotPIN' }));
  await waitForScreen(page, 'ForgotPIN');
  await page.getByRole('textbox').last().fill('ann@kivo.test');
  await press(page, 'Send code');
  await waitForScreen(page, 'EnterPIN');
  const code = await codeFor(sandbox, 'ann@kivo.test');
  await sandbox.post('/sandbox/next', { operation: 'cognitoSignin', outcome: 'hang', ms: 8000 });
  const lateResponse = page.waitForResponse((response) =>
    (response.request().postData() ?? '').includes('"ann@kivo.test","session"'),
  );
  await page.getByRole('textbox', { name: 'Code' }).last().fill(code);
  await press(page, 'Continue');
  await expect.poll(async () => (await sentRequests(sandbox, 'cognitoSignin')).length).toBe(1);
  await openScreen(page, 'Account');
  await press(page, 'Logout');
  await signInFromLanding(page, sandbox, 'ben@kivo.test');
  await waitForScreen(page, 'BiometricRegister');
  await (await lateResponse).finished();
  await page.waitForTimeout(300);
  const response = await page.evaluate(() => kivo.getUser());
  expect(response).toMatchObject({ data: { getUser: { email: 'ben@kivo.test' } } });
});

for (const [nextUser, isAnn] of [
  ['ben@kivo.test', false],
  ['ann@kivo.test', true],
] as const) {
  test(`a payment link that Ann couldn’t claim ${isAnn ? 'is claimed at her next sign-in' : 'isn’t claimed by the next user'}`, async ({
    page,
    sandbox,
  }) => {
    const paymentLink = await payAs(sandbox, 'wes@kivo.test', 9);
    const claims = async () => (await sentRequests(sandbox, 'receiveMoneyViaEmailSMS')).length;
    await openHome(page, sandbox);
    await sandbox.post('/sandbox/next', { operation: 'receiveMoneyViaEmailSMS', outcome: 'fail' });
    await sandbox.post('/sandbox/push', { isPressed: true, data: { url: paymentLink } });
    await expect.poll(claims).toBe(1);
    await openScreen(page, 'Account');
    await press(page, 'Logout');
    await waitForScreen(page, 'Auth');

    await signInFromLanding(page, sandbox, nextUser);
    await setLock(page, 'PIN');
    if (isAnn) return expect(page.getByText('Wes is trying to pay you')).toBeVisible();
    await page.waitForFunction(() => ['Home', 'Username'].includes(kivo.services.nav.front() ?? ''));
    await page.waitForTimeout(1000);
    expect(await claims()).toBe(1);
  });
}

test('a message to Ann that arrives after her sign-out isn’t shown to Ben, who has signed in since', async ({
  page,
  sandbox,
}) => {
  await sandbox.post('/sandbox/message', { email: 'ann@kivo.test' });
  await sandbox.post('/sandbox/next', { operation: '/outside/inApp', outcome: 'hang', ms: 15_000 });
  const lateResponse = page.waitForResponse(/outside\/inApp/);
  const request = page.waitForRequest(/outside\/inApp/);
  await openHome(page, sandbox);
  await request;
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await press(page, 'Logout');
  await signInFromLanding(page, sandbox, 'ben@kivo.test');
  await setLock(page, 'PIN');
  await waitForScreen(page, 'Home');
  await (await lateResponse).finished();
  // Ben’s own messages are fetched now. He has none.
  await page.waitForTimeout(3000);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a payment link that was opened before a sign-up is claimed by its user, who has remembered an older account', async ({
  page,
  sandbox,
}) => {
  const paymentLink = await payAs(sandbox, 'wes@kivo.test', 9);
  await page.goto('/');
  await waitForScreen(page, 'Auth');
  await page.evaluate((link) => kivo.links.open(link), paymentLink);
  await enterPhoneFromLanding(page, '2025550180');
  await enterCode(page, await codeFor(sandbox, '+12025550180'));
  await waitForScreen(page, 'DateOfBirth');
  await chooseBirthDate(page, '1988-03-14');
  await press(page, 'Continue');
  await waitForScreen(page, 'PushNotification');
  await page.evaluate(() => kivo.storage.flush());
  await page.goto('/');
  await signInFromLanding(page, sandbox, 'ben@kivo.test');
  await setLock(page, 'PIN');
  await expect(page.getByText('Wes is trying to pay you')).toBeVisible();
  // What they have written to the support team is still there too.
  const chat = await sandbox.get<{ call: string }[]>('/sandbox/outside?service=supportChat');
  expect(chat.filter(({ call }) => call === 'resetUser')).toEqual([]);
});

test('a link can start a sign-up while the landing screen is still loading', async ({ page, sandbox }) => {
  await page.goto('/');
  await page.waitForFunction(
    () =>
      'kivo' in globalThis &&
      kivo.services.nav.n.isReady() &&
      !!kivo.services.nav.n.getRootState()?.routeNames.includes('Loose'),
    undefined,
    { polling: 'raf' },
  );
  await openLink(page, 'enter-phone');
  await waitForScreen(page, 'PhoneNumber');
  await page.getByLabel('Phone number').fill('2125550178');
  await press(page, 'Send code');
  await enterCode(page, await codeFor(sandbox, '+12125550178'));
  await waitForScreen(page, 'DateOfBirth');
  await chooseBirthDate(page, '1991-05-17');
  await press(page, 'Continue');
  await waitForScreen(page, 'PushNotification');
});

test('a sign-up continues with the phone number that was verified, not with one that was typed later', async ({
  page,
  sandbox,
}) => {
  await proveNewPhone(page, sandbox, '2125550178');
  await waitForScreen(page, 'DateOfBirth');
  await openLink(page, 'enter-phone');
  await waitForScreen(page, 'PhoneNumber');
  await page.getByLabel('Phone number').fill(KIM);
  await press(page, 'Send code');
  await waitForScreen(page, 'VerifyOTP');
  await press(page, 'Back');
  await waitForScreen(page, 'PhoneNumber');
  await press(page, 'Back');
  await waitForScreen(page, 'DateOfBirth');
  await chooseBirthDate(page, '1991-05-17');
  await press(page, 'Continue');
  await passNotifications(page);
  const [proof] = await sentRequests(sandbox, 'phoneOTPverification');
  const [search] = await sentRequests(sandbox, 'saveDobAndPrefill');
  expect(search!.variables.input!.phoneNumber).toBe(proof!.variables.input!.phoneNumber);
  await fillIdentity(page, 'rosa@mail.test');
  await enterCode(page, await codeFor(sandbox, 'rosa@mail.test'));
  await waitForScreen(page, 'KycSuccess');
});

/** Confirms the remaining steps of the identity form with the data that they already contain. */
async function finishIdentity(page: Page) {
  const isOn = (name: string) =>
    page.waitForFunction((expected) => kivo.services.nav.front() === expected, name, { timeout: 3000 });
  await expect(async () => {
    if ((await currentScreen(page)) === 'VerifyIdentity') {
      const firstChoice = page.getByRole('radio').first();
      if (await firstChoice.isVisible()) await firstChoice.click();
      await button(page, 'Continue').click({ timeout: 2000 });
    }
    await isOn('KycSuccess');
  }).toPass();
}

const HALF_AN_HOUR = 1800;
const A_DAY = 24 * 3600;

for (const [name, resumedAt, isLocked] of [
  ['kim', 'Review name'],
  ['lou', 'Review address'],
  ['mia', 'Review Email'],
  ['ned', 'Welcome back! Finish your signup'],
  ['pia', 'Review Date of birth'],
  ['pia', 'Review Date of birth', true],
] as const) {
  test(`${name} finishes a sign-up on another phone, a day later and half an hour after signing in${isLocked ? ', behind the phone’s lock' : ''}`, async ({
    browser,
    page,
    sandbox,
    server,
  }) => {
    const email = `${name}@kivo.test`;
    const expectResumed = (phone: Page) => expect(phone.getByText(resumedAt).last()).toBeVisible();
    const first = await (await browser.newContext({ baseURL: server })).newPage();
    await signIn(first, sandbox, email);
    await expectResumed(first);
    await first.context().close();
    await sandbox.post('/sandbox/clock', { seconds: A_DAY });

    await page.clock.install();
    await signIn(page, sandbox, email);
    await expectResumed(page);
    if (isLocked) {
      await page.evaluate(() => {
        kivo.stores.settings.setBiometricEnabled(true);
        return kivo.storage.flush();
      });
      await page.reload();
      await press(page, 'It is me');
      await expectResumed(page);
    }
    await sandbox.post('/sandbox/clock', { seconds: HALF_AN_HOUR });
    await page.clock.fastForward(HALF_AN_HOUR * 1000);
    if (name === 'ned') {
      const before = await inboxOf(sandbox, email);
      await page.getByText('Resend code').click();
      await expect.poll(async () => (await inboxOf(sandbox, email)).length).toBe(before.length + 1);
      await enterCode(page, await codeFor(sandbox, email));
    }
    if (name === 'pia') {
      await chooseBirthDate(page, '1990-05-17');
      await press(page, 'Continue');
      await passNotifications(page);
    }
    await finishIdentity(page);
    const record = await requestAs(sandbox, email, '{ getUser { kycCheck userId } }');
    const { kycCheck, userId } = record as { kycCheck: string; userId: string };
    expect(kycCheck).toBe('qualified');
    expect(await page.evaluate(() => kivo.stores.user.detail?.userId)).toBe(userId);
  });
}

/** `opened` is the new user's own screen after a restart. Ann's would be Home. */
for (const [kind, phone, birthDate, opened] of [
  ['with a known identity', '2025550180', '1988-03-14', 'DateOfBirth'],
  ['without a known identity', '2125550180', '1991-05-17', 'KycSuccess'],
  ['on the wait-list', '2125550180', '1991-05-17', 'WaitListVerifyCheckingAccount'],
  ['with a known identity', '2025550180', '1988-03-14', 'Auth'],
] as const) {
  const isRegistered = opened !== 'Auth';
  const isOnWaitList = kind === 'on the wait-list';
  test(`after Ann’s session has expired, somebody signs up ${kind}; ${isRegistered ? 'the phone’s lock then opens their account' : 'if the phone couldn’t be registered for them, the lock opens no account'}`, async ({
    page,
    sandbox,
  }) => {
    await signIn(page, sandbox, 'ann@kivo.test');
    await setLock(page, 'phone');
    await waitForScreen(page, 'Home');
    await sandbox.post('/sandbox/clock', { seconds: A_DAY });
    await openScreen(page, 'Account');
    if (isOnWaitList) await sandbox.post('/sandbox/waitlist', { isOn: true });
    await enterPhoneFromLanding(page, phone);
    if (!isRegistered)
      await sandbox.post('/sandbox/next', { operation: 'userLogin', outcome: 'hang', times: 9 });
    await enterCode(page, await codeFor(sandbox, `+1${phone}`));
    await waitForScreen(page, isOnWaitList ? 'WaitListDateOfBirth' : 'DateOfBirth');
    await chooseBirthDate(page, birthDate);
    await press(page, 'Continue');
    await passNotifications(page);
    if (kind === 'without a known identity') await fillIdentity(page, 'rosa@mail.test');
    if (isOnWaitList) {
      await page.getByLabel('First Name').fill('Rosa');
      await page.getByLabel('Last Name').fill('Marsh');
      await press(page, 'Continue');
      await page.getByLabel('Email').fill('rosa@mail.test');
      await press(page, 'Send code');
    }
    if (kind === 'with a known identity') await waitForScreen(page, 'VerifyIdentity');
    else {
      await enterCode(page, await codeFor(sandbox, 'rosa@mail.test'));
      await waitForScreen(page, opened);
    }
    if (!isRegistered) {
      await sandbox.post('/sandbox/clock', { seconds: A_DAY });
      await press(page, 'Continue');
      await waitForScreen(page, 'Auth');
    }
    await page.evaluate(() => kivo.storage.flush());
    await page.reload();
    await press(page, 'It is me');
    await waitForScreen(page, opened);
  });
}

test('a sign-up whose session has expired leads to the sign-in', async ({ page, sandbox }) => {
  await signIn(page, sandbox, 'kim@kivo.test');
  await waitForScreen(page, 'VerifyIdentity');
  await sandbox.post('/sandbox/clock', { seconds: A_DAY });
  await press(page, 'Continue');
  await signInFromLanding(page, sandbox, 'kim@kivo.test');
  await waitForScreen(page, 'VerifyIdentity');
});

test('a sign-up requires an email address, even after one on the same phone that didn’t', async ({
  browser,
  page,
  sandbox,
  server,
}) => {
  const email = 'runa@kivo.test';
  await signIn(page, sandbox, email);
  await waitForScreen(page, 'VerifyIdentity');
  await page.evaluate(() =>
    kivo.services.nav.push('Loose', { screen: 'PhoneNumber', params: { bypassVGS: true } }),
  );
  await page.getByLabel('Phone number').fill('2125550179');
  await press(page, 'Send code');
  await enterCode(page, await codeFor(sandbox, '+12125550179'));
  await waitForScreen(page, 'DateOfBirth');
  await chooseBirthDate(page, '1991-05-17');
  await press(page, 'Continue');
  await passNotifications(page);
  await fillIdentity(page, 'rosa@mail.test');
  await enterCode(page, await codeFor(sandbox, 'rosa@mail.test'));
  await waitForScreen(page, 'KycSuccess');

  const other = await (await browser.newContext({ baseURL: server })).newPage();
  await signIn(other, sandbox, email);
  await finishIdentity(other);
  await other.context().close();
});

test('“Welcome back! Finish your signup” shows only for the code of the resumed sign-up', async ({
  page,
  sandbox,
}) => {
  await signIn(page, sandbox, 'ned@kivo.test');
  await expect(page.getByText(/^Welcome back! Finish your signup/)).toBeVisible();
  await page.evaluate(() =>
    kivo.services.nav.push('Loose', { screen: 'PhoneNumber', params: { bypassVGS: true } }),
  );
  await page.getByLabel('Phone number').fill('2125550179');
  await press(page, 'Send code');
  await expect(page.getByText('A 4 digit code was sent to +1 (212) 555-0179')).toBeVisible();
});

for (const session of ['signed out', 'after requesting a code', 'during a sign-up', 'signed in'] as const) {
  test(`${session}, no link gives access to another user’s data`, async ({ page, sandbox }) => {
    const typedPhone = session === 'during a sign-up' ? KIM : ANN;
    if (session === 'signed in') {
      await openHome(page, sandbox, 'dev');
    } else if (session === 'during a sign-up') {
      await proveNewPhone(page, sandbox, '2125550178');
      await waitForScreen(page, 'DateOfBirth');
      await openLink(page, 'enter-phone');
      await page.getByLabel('Phone number').fill(typedPhone);
      await press(page, 'Send code');
      await waitForScreen(page, 'VerifyOTP');
    } else if (session === 'after requesting a code') {
      await enterPhone(page, typedPhone);
      await waitForScreen(page, 'VerifyOTP');
    } else {
      await page.goto('/');
      await waitForScreen(page, 'Auth');
    }
    const responses: string[] = [];
    let running = 0;
    page.on('request', async (request) => {
      if (!request.url().includes('graphql')) return;
      running += 1;
      responses.push((await (await request.response())?.text().catch(() => '')) ?? '');
      running -= 1;
    });
    const currentUser = () =>
      page.evaluate(() => {
        const { stores } = kivo;
        return [stores.session.isAuthenticated, stores.session.idToken, stores.user.detail?.userId ?? null];
      });
    const before = await currentUser();
    for (const link of everyPath) {
      await openLink(page, link);
      await page.waitForFunction(
        () => kivo.services.nav.n.getCurrentRoute()?.name === kivo.services.nav.front(),
      );
      expect(await currentUser(), link).toEqual(before);
    }
    // A birth date continues a sign-up. It must be the user's own, not that of the typed number's owner.
    await openLink(page, 'date-of-birth');
    if ((await currentScreen(page)) === 'DateOfBirth') {
      await chooseBirthDate(page, '1991-05-17');
      await press(page, 'Continue');
      await waitForScreen(page, 'PushNotification');
    }
    await expect.poll(() => running).toBe(0);
    expect(await currentUser()).toEqual(before);
    const owner = typedPhone === ANN ? /"user-01"|ann@kivo/ : /"user-11"|kim@kivo/;
    for (const response of responses)
      expect(response).not.toMatch(new RegExp(`AuthenticationResult|${owner.source}`));
  });
}
