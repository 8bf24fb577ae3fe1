import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { everyPath } from './addresses';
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
import {
  chooseBirthDate,
  codeFor,
  enterCode,
  enterPhone,
  fillIdentity,
  inboxOf,
  passNotifications,
  proveNewPhone,
} from './signUp';

/** Nobody gets into what belongs to somebody else. */

declare const kivo: Testing;

const ANN = '2025550101';
const KIM = '2025550111';

/** From the landing. */
async function signInHere(page: Page, sandbox: Sandbox, email: string) {
  await waitForScreen(page, 'Auth');
  await page.evaluate(() => kivo.services.nav.push('PreAuth', { screen: 'SignIn' }));
  await page.getByLabel('Enter email or phone').pressSequentially(email);
  await press(page, 'Send code');
  await waitForScreen(page, 'VerifyOTP');
  await enterCode(page, await codeFor(sandbox, email));
}

async function signIn(page: Page, sandbox: Sandbox, email: string) {
  await page.goto('/');
  await signInHere(page, sandbox, email);
}

for (const isAfterKim of [false, true])
  test(`a number that was only typed opens nothing of its owner${isAfterKim ? ', nor of whoever has broken off before' : ''}`, async ({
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
    // It waits for the sign-in, and then isn't for Ann, whose identity was checked.
    expect(await page.evaluate(() => kivo.stores.global.deepLink)).toBe('kivo://review-identity/address');
    await enterCode(page, await codeFor(sandbox, `+1${ANN}`));
    await waitForScreen(page, 'BiometricRegister');
    expect(await sentRequests(sandbox, 'saveDobAndPrefill')).toEqual([]);
  });

test('whoever has typed Kim’s number, and then signs in as Lou, stays Lou; Kim goes on undisturbed', async ({
  browser,
  page,
  sandbox,
  server,
}) => {
  const hers = await (await browser.newContext({ baseURL: server })).newPage();
  await signIn(hers, sandbox, 'kim@kivo.test');
  await waitForScreen(hers, 'VerifyIdentity');

  await enterPhone(page, KIM);
  await waitForScreen(page, 'VerifyOTP');
  await page.evaluate(() => kivo.services.nav.popToTop());
  await signInHere(page, sandbox, 'lou@kivo.test');
  await waitForScreen(page, 'VerifyIdentity');
  await openLink(page, 'date-of-birth');
  await waitForScreen(page, 'DateOfBirth');
  await chooseBirthDate(page, '1990-05-17');
  await press(page, 'Continue');
  await waitForScreen(page, 'PushNotification');
  const answer = await page.evaluate(() => kivo.getUser());
  expect(answer).toMatchObject({ data: { getUser: { email: 'lou@kivo.test', dob: '1990-05-17' } } });

  await finishIdentity(hers);
  await hers.context().close();
});

test('what Mia’s sign-up still had to send isn’t done to Ann, who has signed in meanwhile', async ({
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
  await signInHere(page, sandbox, 'ann@kivo.test');
  await waitForScreen(page, 'BiometricRegister');
  await expect.poll(async () => (await sentRequests(sandbox, 'saveEmailAndSendOtp')).length).toBe(1);
  const answer = await page.evaluate(() => kivo.getUser());
  expect(answer).toMatchObject({ data: { getUser: { firstName: 'Ann', email: 'ann@kivo.test' } } });
});

for (const [name, screen, label, operation] of [
  ['kim', 'DateOfBirth', 'Continue', 'saveDobAndPrefill'],
  ['ola', 'VerifyAddress', 'Continue', 'updateUser'],
  ['joy', 'WaitListEmail', 'Send code', 'addUserToWaitlist'],
] as const) {
  test(`what ${name} sent from ${screen}, answered after Ann has signed in, leaves Ann in her own account`, async ({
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
    const answered = page.waitForResponse((answer) =>
      (answer.request().postData() ?? '').includes(operation),
    );
    await press(page, label);
    await expect.poll(async () => (await sentRequests(sandbox, operation)).length).toBe(1);
    await page.evaluate(() => kivo.services.nav.restart('PreAuth'));
    await signInHere(page, sandbox, 'ann@kivo.test');
    await waitForScreen(page, 'BiometricRegister');
    await (await answered).finished();
    await page.waitForTimeout(500);
    const answer = await page.evaluate(() => kivo.getUser());
    expect(answer).toMatchObject({ data: { getUser: { email: 'ann@kivo.test' } } });
    const shown = await page.evaluate(() => [kivo.stores.user.detail?.userId, kivo.stores.session.email]);
    expect(shown).toEqual(['user-01', 'ann@kivo.test']);
  });
}

test('the code of a PIN that Ann forgot, answered after Ben has signed in, leaves Ben in his own account', async ({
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
  const answered = page.waitForResponse((answer) =>
    (answer.request().postData() ?? '').includes('"ann@kivo.test","session"'),
  );
  await page.getByRole('textbox', { name: 'Code' }).last().fill(code);
  await press(page, 'Continue');
  await expect.poll(async () => (await sentRequests(sandbox, 'cognitoSignin')).length).toBe(1);
  await openScreen(page, 'Account');
  await press(page, 'Logout');
  await signInHere(page, sandbox, 'ben@kivo.test');
  await waitForScreen(page, 'BiometricRegister');
  await (await answered).finished();
  await page.waitForTimeout(300);
  const answer = await page.evaluate(() => kivo.getUser());
  expect(answer).toMatchObject({ data: { getUser: { email: 'ben@kivo.test' } } });
});

for (const [next, isHers] of [
  ['ben@kivo.test', false],
  ['ann@kivo.test', true],
] as const) {
  test(`a payment link that Ann opened in vain ${isHers ? 'waits for her' : 'credits nobody else who signs in'}`, async ({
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

    await signInHere(page, sandbox, next);
    await setLock(page, 'PIN');
    if (isHers) return expect(page.getByText('Wes is trying to pay you')).toBeVisible();
    await page.waitForFunction(() => ['Home', 'Username'].includes(kivo.services.nav.front() ?? ''));
    await page.waitForTimeout(1000);
    expect(await claims()).toBe(1);
  });
}

test('a sign-up that a link began before the landing stood goes on to the birth date', async ({
  page,
  sandbox,
}) => {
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

test('a sign-up goes on with the number whose code was right, whatever was typed since', async ({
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

/** Goes on with the identity form to its end, with what it shows. */
async function finishIdentity(page: Page) {
  const isOn = (name: string) =>
    page.waitForFunction((wanted) => kivo.services.nav.front() === wanted, name, { timeout: 3000 });
  await expect(async () => {
    if ((await currentScreen(page)) === 'VerifyIdentity') {
      const own = page.getByRole('radio').first();
      if (await own.isVisible()) await own.click();
      await button(page, 'Continue').click({ timeout: 2000 });
    }
    await isOn('KycSuccess');
  }).toPass();
}

const HALF_AN_HOUR = 1800;
const A_DAY = 24 * 3600;

for (const [name, resumes, isLocked] of [
  ['kim', 'Review name'],
  ['lou', 'Review address'],
  ['mia', 'Review Email'],
  ['ned', 'Welcome back! Finish your signup'],
  ['pia', 'Review Date of birth'],
  ['pia', 'Review Date of birth', true],
] as const) {
  test(`${name} finishes a sign-up on another phone, a day later, slowly${isLocked ? ', and after the phone’s lock' : ''}`, async ({
    browser,
    page,
    sandbox,
    server,
  }) => {
    const email = `${name}@kivo.test`;
    const isResumed = (on: Page) => expect(on.getByText(resumes).last()).toBeVisible();
    const first = await (await browser.newContext({ baseURL: server })).newPage();
    await signIn(first, sandbox, email);
    await isResumed(first);
    await first.context().close();
    await sandbox.post('/sandbox/clock', { seconds: A_DAY });

    await page.clock.install();
    await signIn(page, sandbox, email);
    await isResumed(page);
    if (isLocked) {
      await page.evaluate(() => {
        kivo.stores.settings.setBiometricEnabled(true);
        return kivo.storage.flush();
      });
      await page.reload();
      await press(page, 'It is me');
      await isResumed(page);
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

test('a sign-up that stood open for a day ends in a new sign-in, not in words that nobody understands', async ({
  page,
  sandbox,
}) => {
  await signIn(page, sandbox, 'kim@kivo.test');
  await waitForScreen(page, 'VerifyIdentity');
  await sandbox.post('/sandbox/clock', { seconds: A_DAY });
  await press(page, 'Continue');
  await signInHere(page, sandbox, 'kim@kivo.test');
  await waitForScreen(page, 'VerifyIdentity');
});

test('whoever needs no e-mail review ends without one; the next one to sign up is asked for an e-mail', async ({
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

test('the words for a sign-up that goes on stand over its own code only', async ({ page, sandbox }) => {
  await signIn(page, sandbox, 'ned@kivo.test');
  await expect(page.getByText(/^Welcome back! Finish your signup/)).toBeVisible();
  await page.evaluate(() =>
    kivo.services.nav.push('Loose', { screen: 'PhoneNumber', params: { bypassVGS: true } }),
  );
  await page.getByLabel('Phone number').fill('2125550179');
  await press(page, 'Send code');
  await expect(page.getByText('A 4 digit code was sent to +1 (212) 555-0179')).toBeVisible();
});

for (const standing of ['signed out', 'with a code asked for', 'in a sign-up', 'signed in'] as const) {
  test(`${standing} no link hands out anything of somebody else`, async ({ page, sandbox }) => {
    const stranger = standing === 'in a sign-up' ? KIM : ANN;
    if (standing === 'signed in') {
      await openHome(page, sandbox, 'dev');
    } else if (standing === 'in a sign-up') {
      await proveNewPhone(page, sandbox, '2125550178');
      await waitForScreen(page, 'DateOfBirth');
      await openLink(page, 'enter-phone');
      await page.getByLabel('Phone number').fill(stranger);
      await press(page, 'Send code');
      await waitForScreen(page, 'VerifyOTP');
    } else if (standing === 'with a code asked for') {
      await enterPhone(page, stranger);
      await waitForScreen(page, 'VerifyOTP');
    } else {
      await page.goto('/');
      await waitForScreen(page, 'Auth');
    }
    const heard: string[] = [];
    let underway = 0;
    page.on('request', async (request) => {
      if (!request.url().includes('graphql')) return;
      underway += 1;
      heard.push((await (await request.response())?.text().catch(() => '')) ?? '');
      underway -= 1;
    });
    const who = () =>
      page.evaluate(() => {
        const { session, user } = kivo.stores;
        return [session.isAuthenticated, session.idToken, user.detail?.userId ?? null];
      });
    const before = await who();
    for (const link of everyPath) {
      await openLink(page, link);
      await page.waitForFunction(
        () => kivo.services.nav.n.getCurrentRoute()?.name === kivo.services.nav.front(),
      );
      expect(await who(), link).toEqual(before);
    }
    // Where a birth date opens an identity, it is the person's own.
    await openLink(page, 'date-of-birth');
    if ((await currentScreen(page)) === 'DateOfBirth') {
      await chooseBirthDate(page, '1991-05-17');
      await press(page, 'Continue');
      await waitForScreen(page, 'PushNotification');
    }
    await expect.poll(() => underway).toBe(0);
    expect(await who()).toEqual(before);
    const person = stranger === ANN ? /"user-01"|ann@kivo/ : /"user-11"|kim@kivo/;
    for (const answer of heard)
      expect(answer).not.toMatch(new RegExp(`AuthenticationResult|${person.source}`));
  });
}
