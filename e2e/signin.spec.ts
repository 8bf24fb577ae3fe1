import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  button,
  enterPin,
  expect,
  openHome,
  openSignedIn,
  PIN,
  payAs,
  press,
  requestAs,
  setLock,
  test,
  waitForScreen,
} from './app';
import { codeFor, enterPhone } from './signUp';

declare const kivo: Testing;

/** Requests a code on the sign-in screen. With `isRunning` the app is already open, and isn't started again. */
async function requestCode(page: Page, contact: string, isRunning = false) {
  if (!isRunning) await page.goto('/');
  await waitForScreen(page, 'Auth');
  await page.evaluate(() => kivo.services.nav.push('PreAuth', { screen: 'SignIn' }));
  await page.getByLabel('Enter email or phone').pressSequentially(contact);
  await page.getByRole('button', { name: 'Send code' }).click();
  await waitForScreen(page, 'VerifyOTP');
}

const enterCode = (page: Page, code: string) => page.getByRole('textbox', { name: 'Code' }).fill(code);

test('the right code signs in with a phone number, also after a wrong one', async ({ page, sandbox }) => {
  await requestCode(page, '2025550101');
  const code = await codeFor(sandbox, '+12025550101');
  await enterCode(page, code === '0000' ? '1111' : '0000');
  await expect(page.getByText('Woops! You entered the wrong code. Please try again.')).toBeVisible();
  // A code that was copied from a message can contain spaces.
  await enterCode(page, ` ${code} `);
  await waitForScreen(page, 'BiometricRegister');
});

test('a sign-in removes the previous user’s unfinished sign-up and PIN', async ({ page, sandbox }) => {
  await requestCode(page, 'pia@kivo.test');
  await enterCode(page, await codeFor(sandbox, 'pia@kivo.test'));
  await waitForScreen(page, 'DateOfBirth');
  await page.evaluate((pin) => {
    kivo.stores.settings.setKivoPIN(pin);
    kivo.stores.settings.setKivoPINEnabled(true);
    kivo.services.nav.push('PreAuth', { screen: 'SignIn' });
  }, PIN);
  await waitForScreen(page, 'SignIn');
  await page.getByLabel('Enter email or phone').last().pressSequentially('ann@kivo.test');
  await press(page, 'Send code');
  await waitForScreen(page, 'VerifyOTP');
  await page
    .getByRole('textbox', { name: 'Code' })
    .last()
    .fill(await codeFor(sandbox, 'ann@kivo.test'));
  await waitForScreen(page, 'BiometricRegister');
  expect(await page.evaluate(() => kivo.stores.session.dobMismatchPrefillError)).toBe(false);
});

test('a blocked user can’t sign in, even while another user is signed in', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await page.evaluate(() =>
    kivo.services.nav.push('Loose', { screen: 'PhoneNumber', params: { bypassVGS: true } }),
  );
  await page.getByLabel('Phone number').fill('2025550107');
  await press(page, 'Send code');
  await waitForScreen(page, 'VerifyOTP');
  await enterCode(page, await codeFor(sandbox, '+12025550107'));
  await expect(page.getByText('Unable to proceed').last()).toBeVisible();
  expect(await page.evaluate(() => kivo.stores.session.isAuthenticated)).toBe(false);
});

async function choosePin(page: Page, pin: string, confirmed = pin) {
  await enterPin(page, pin);
  await expect(page.getByRole('heading', { name: 'Confirm PIN' })).toBeVisible();
  await page.getByRole('textbox', { name: 'PIN' }).last().fill(confirmed);
  await press(page, 'Confirm PIN');
}

test('the app requires a lock after a sign-in, asks for the PIN after a restart, and stores it encrypted', async ({
  page,
  sandbox,
}) => {
  await requestCode(page, 'ann@kivo.test');
  await enterCode(page, await codeFor(sandbox, 'ann@kivo.test'));
  await waitForScreen(page, 'BiometricRegister');
  await page.evaluate(() => kivo.storage.flush());
  await page.reload();
  await waitForScreen(page, 'BiometricRegister');

  await page.getByRole('radio', { name: 'Setup a 4-digit Kivo PIN' }).click();
  await press(page, 'Continue');
  await choosePin(page, PIN, '1111');
  const toast = page.getByRole('alert').filter({ hasText: 'PIN does not match!' });
  await expect(toast).toBeVisible();
  // The user may want to go back and choose another PIN.
  const back = (await button(page, 'Back').boundingBox())!;
  await expect.poll(async () => (await toast.boundingBox())?.y).toBeGreaterThan(back.y + back.height);
  expect(await page.evaluate(() => kivo.stores.settings.kivoPIN)).toBe('');
  await page.getByRole('textbox', { name: 'PIN' }).last().fill(PIN);
  await press(page, 'Confirm PIN');
  await waitForScreen(page, 'Home');

  await page.evaluate(() => kivo.storage.flush());
  const stored = await page.evaluate(() => JSON.stringify({ ...localStorage, ...sessionStorage }));
  expect(stored).not.toMatch(new RegExp(`"${PIN}|kivoPIN`));
  await page.reload();
  await waitForScreen(page, 'EnterPIN');
  await enterPin(page, '1111');
  await expect(page.getByText('Incorrect PIN entered!')).toBeVisible();
  await enterPin(page);
  await waitForScreen(page, 'Home');
});

test('after a restart the app stays locked until the phone’s own lock was passed', async ({
  page,
  sandbox,
}) => {
  await requestCode(page, 'ann@kivo.test');
  await enterCode(page, await codeFor(sandbox, 'ann@kivo.test'));
  await waitForScreen(page, 'BiometricRegister');
  await page.getByRole('radio', { name: 'Set a screen lock' }).click();
  await press(page, 'Continue');
  await press(page, 'Enable Touch ID');
  await press(page, 'Cancel');
  await waitForScreen(page, 'EnhanceSecurity');
  await press(page, 'Enable Touch ID');
  await press(page, 'It is me');
  await waitForScreen(page, 'Home');

  await page.evaluate(() => kivo.storage.flush());
  await page.reload();
  await press(page, 'Cancel');
  await press(page, 'Unlock');
  await press(page, 'It is me');
  await waitForScreen(page, 'Home');
});

test('a forgotten PIN can be reset with the user’s own email address, not with another one', async ({
  page,
  sandbox,
}) => {
  await openSignedIn(page, sandbox, 'ann@kivo.test', { isLocked: true });
  await page.getByText('Forgot PIN').click();
  const contact = page.getByLabel('Enter email or phone');
  await contact.pressSequentially('gus@kivo.test');
  await press(page, 'Send code');
  await expect(page.getByText('Enter the email linked with your Kivo account')).toBeVisible();
  await contact.fill('');
  await contact.pressSequentially('ann@kivo.test');
  await press(page, 'Send code');
  const cells = page.locator('[aria-hidden]').filter({ hasText: /^\d$/ });
  await enterCode(page, '0000');
  await press(page, 'Continue');
  await expect(page.getByRole('alert')).toHaveText(/wrong code/);
  await expect(cells).toHaveCount(0);
  // After a failed request the code isn't lost. No failure counts as a right code.
  await enterCode(page, await codeFor(sandbox, 'ann@kivo.test'));
  const error = page.getByRole('alert');
  for (const [operation, outcome, message] of [
    ['cognitoSignin', 'fail', /technical error/],
    ['userLogin', 'fail', /technical error/],
    // The code was right, but the backend doesn't register the phone.
    ['userLogin', 'refuse', /Refused/],
  ] as const) {
    await sandbox.post('/sandbox/next', { operation, outcome });
    await press(page, 'Continue');
    await expect(button(page, 'Continue')).toHaveAttribute('aria-busy', 'false');
    await expect(error).toHaveText(message);
    // Screen readers would miss the second failure if its message were still the first one's element.
    await expect(error).not.toHaveAttribute('data-announced');
    await error.evaluate((element) => element.setAttribute('data-announced', ''));
    await expect(cells).toHaveCount(4);
  }
  await press(page, 'Continue');
  await expect(page.getByRole('heading', { name: 'Setup PIN' })).toBeVisible();
  await choosePin(page, '2468');
  await waitForScreen(page, 'Home');
  expect(await page.evaluate(() => kivo.stores.settings.kivoPIN)).toBe('2468');
});

test('changing the lock requires passing the current one first', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await page.evaluate(() =>
    kivo.services.nav.push('Loose', { screen: 'BiometricRegister', params: { allowBack: true } }),
  );
  await page.getByRole('radio', { name: 'Setup a 4-digit Kivo PIN' }).click();
  await press(page, 'Continue');
  await waitForScreen(page, 'EnterPIN');
  await expect(page.getByRole('heading', { name: 'Enter PIN' })).toBeVisible();
  await enterPin(page);
  await expect(page.getByRole('heading', { name: 'Setup PIN' })).toBeVisible();
});

test('a sign-out works while the backend is down, and removes the user’s data', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await page.evaluate(() => kivo.stores.settings.setBiometricEnabled(true));
  await page.route('**/graphql', (route) => route.abort());
  await press(page, 'Logout');
  await waitForScreen(page, 'Auth');
  await page.evaluate(() => kivo.storage.flush());
  await page.reload();
  await waitForScreen(page, 'Auth');
  const remaining = await page.evaluate(() => {
    const { session, user, settings } = kivo.stores;
    return [session.idToken, session.refreshToken, user.detail?.email ?? null, settings.kivoPIN];
  });
  expect(remaining).toEqual([null, null, null, '']);
});

test('if the app is closed during a sign-out, the next start ends it', async ({ page, context, sandbox }) => {
  await openHome(page, sandbox);
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await page.evaluate(() => {
    kivo.stores.settings.clear();
    kivo.stores.settings.setBiometricEnabled(true);
  });
  await context.route('**/graphql', (route) =>
    route.request().postData()?.includes('cognitoSignOut') ? undefined : route.continue(),
  );
  await press(page, 'Logout');
  await page.waitForFunction(() => kivo.stores.session.isSignoutInProgress);
  const stored = await page.evaluate(async () => {
    await kivo.storage.flush();
    return { ...localStorage };
  });
  // Unlike a phone, a browser lets a closing page finish its work. So the saved data is copied to a new page.
  const next = await context.newPage();
  await next.addInitScript((entries) => void Object.assign(localStorage, entries), stored);
  await next.goto('/');
  await waitForScreen(next, 'Auth');
});

for (const [path, screen] of [
  ['bank-accounts-and-cards', 'BankAccountsAndCards'],
  ['wallet/notifications', 'Notification'],
] as const) {
  test(`a link to ${screen} that arrives with an expired session opens it after the sign-in`, async ({
    page,
    sandbox,
  }) => {
    await openSignedIn(page, sandbox, 'ann@kivo.test', { isLocked: true });
    await page.evaluate(() => {
      kivo.stores.session.setTokens('ended', 'ended', 'ended', 3600);
      return kivo.storage.flush();
    });
    await page.goto(`/?link=kivo://${path}`);
    await enterPin(page);
    await expect(page.getByText('Your session has ended. Please sign in again.')).toBeVisible();
    await requestCode(page, 'ann@kivo.test', true);
    await enterCode(page, await codeFor(sandbox, 'ann@kivo.test'));
    await setLock(page, 'PIN');
    await waitForScreen(page, screen);
  });
}

for (const way of ['by a link', 'by itself'] as const) {
  test(`a payment that came ${way} before a sign-in with a code is shown after it, even if the app is closed meanwhile`, async ({
    page,
    sandbox,
  }) => {
    const cyra = 'cyra@kivo.test';
    const query = '{ getUser { varnHandle } }';
    const { varnHandle: kivoTag } = await requestAs<{ varnHandle: string }>(sandbox, cyra, query);
    const receiver = way === 'by itself' ? { kivoTag, name: 'Cyra' } : {};
    const paymentLink = await payAs(sandbox, 'ann@kivo.test', 5, receiver);
    await requestCode(page, cyra);
    if (paymentLink) await page.evaluate((link) => kivo.links.open(link), paymentLink);
    await enterCode(page, await codeFor(sandbox, cyra));
    await waitForScreen(page, 'BiometricRegister');
    // By now, the Home screen that this one has replaced would have its responses.
    await page.waitForTimeout(500);
    await page.evaluate(() => kivo.storage.flush());
    await page.reload();
    await setLock(page, 'PIN');
    const sheet = page.getByRole('dialog', { name: 'Ann is trying to pay you' });
    await expect(sheet).toContainText('5');
    await press(page, 'Done');
    await expect(sheet).toHaveCount(0);
  });
}

test('restoring an account can be repeated after a failure', async ({ page, sandbox }) => {
  await requestCode(page, 'hana@kivo.test');
  await enterCode(page, await codeFor(sandbox, 'hana@kivo.test'));
  await waitForScreen(page, 'RestoreAccount');
  await sandbox.post('/sandbox/next', {
    operation: 'reactivateUserAccount',
    outcome: 'refuse',
    error: { message: 'Not today.' },
  });
  await press(page, 'Restore account');
  await expect(page.getByText('Not today.')).toBeVisible();
  await press(page, 'Restore account');
  await waitForScreen(page, 'BiometricRegister');
});

for (const isUserUnknown of [false, true]) {
  test(`an account that was deleted on another phone can only be restored${isUserUnknown ? ', even if the user’s record fails to load at the start' : ''}`, async ({
    page,
    sandbox,
  }) => {
    await openHome(page, sandbox);
    const deletion = 'mutation deactivateUserAccount { deactivateUserAccount(confirmDeactivation: true) }';
    await requestAs(sandbox, 'ann@kivo.test', deletion);
    if (isUserUnknown) await sandbox.post('/sandbox/next', { operation: 'getUser', outcome: 'fail' });
    await page.reload();
    await enterPin(page);
    await waitForScreen(page, 'RestoreAccount');
    expect(await page.evaluate(() => kivo.stores.session.isAuthenticated)).toBe(false);
    await press(page, 'Restore account');
    await waitForScreen(page, 'Home');
  });
}

for (const way of ['typed', 'pasted'] as const) {
  test(`after a wrong PIN or code, digits that are ${way} begin a new one, wherever the cursor is`, async ({
    page,
    sandbox,
  }) => {
    /** Enters a wrong code and then the right one, without deleting anything. */
    async function correct(right: string, message: string, label?: string) {
      const submit = async () => label && (await press(page, label));
      const field = page.getByRole('textbox', { name: /^(PIN|Code)$/ }).last();
      await field.fill(right === '1111' ? '2222' : '1111');
      await submit();
      await expect(page.getByText(message)).toBeVisible();
      await field.press('Home');
      if (way === 'typed') await page.keyboard.type(right);
      else await page.keyboard.insertText(right);
      await submit();
    }
    await enterPhone(page, '2125550179');
    await waitForScreen(page, 'VerifyOTP');
    await correct(await codeFor(sandbox, '+12125550179'), 'The code is incorrect. Please try again');
    await waitForScreen(page, 'DateOfBirth');

    await openSignedIn(page, sandbox, 'ann@kivo.test', { isLocked: true });
    await correct(PIN, 'Incorrect PIN entered!', 'Continue');
    await waitForScreen(page, 'Home');
    await page.evaluate(() => {
      const params = { PINScreenType: 'confirm', enteredPIN: '2468' } as const;
      kivo.services.nav.push('Loose', { screen: 'EnterPIN', params });
    });
    await correct('2468', 'PIN does not match!', 'Confirm PIN');
    await expect(page.getByText('Your PIN is set!')).toBeVisible();
  });
}

test('digits are added at the end of a PIN, wherever the user taps', async ({ page, sandbox }) => {
  await openSignedIn(page, sandbox, 'ann@kivo.test', { isLocked: true });
  const field = page.getByRole('textbox', { name: 'PIN' });
  await field.fill(PIN.slice(0, 2));
  // A new screen ignores touches at first.
  await field.click({ trial: true });
  const { x, y } = (await page.getByText('•').first().boundingBox())!;
  await page.mouse.click(x - 20, y);
  await page.keyboard.type(PIN.slice(2));
  await expect(field).toHaveValue(PIN);
});

test('an action behind the lock runs once, and only after the right PIN', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  const runs = () => page.evaluate(() => (globalThis as unknown as { runs: number }).runs);
  await page.evaluate(() => {
    const scope = globalThis as unknown as { runs: number };
    scope.runs = 0;
    const send = () => kivo.setupBiometric({ moduleName: 'sendMoney', onSuccess: () => (scope.runs += 1) });
    send();
    send();
  });
  await expect(page.getByText('Enter your PIN to send funds')).toBeVisible();
  await enterPin(page, '1111');
  await expect(page.getByText('Incorrect PIN entered!')).toBeVisible();
  expect(await runs()).toBe(0);
  await enterPin(page);
  await waitForScreen(page, 'Home');
  expect(await runs()).toBe(1);
});

for (const [screen, stack, field, operation, wrong, right] of [
  ['SignIn', 'PreAuth', 'Enter email or phone', 'cognitoSigninCode', 'kim@kivo.test', 'ann@kivo.test'],
  ['PhoneNumber', 'Loose', 'Phone number', 'savePhoneAndSendOtp', '2025550111', '2025550101'],
] as const) {
  test(`a corrected email or phone number on ${screen} signs in, even if the response for the first one comes last`, async ({
    page,
    sandbox,
  }) => {
    await page.goto('/');
    const sendCodeTo = async (contact: string) => {
      await waitForScreen(page, 'Auth');
      await page.evaluate(([name, to]) => kivo.services.nav.push(name, { screen: to as 'PhoneNumber' }), [
        stack,
        screen,
      ] as const);
      await waitForScreen(page, screen);
      await page.getByLabel(field).pressSequentially(contact);
      await press(page, 'Send code');
    };
    await sandbox.post('/sandbox/next', { operation, outcome: 'hang', ms: 4000 });
    const sent = page.waitForRequest((request) => (request.postData() ?? '').includes(operation));
    await sendCodeTo(wrong);
    const first = await sent;
    await press(page, 'Back');
    await sendCodeTo(right);
    await waitForScreen(page, 'VerifyOTP');
    await (await first.response())?.finished();
    await page.waitForTimeout(300);
    await enterCode(page, await codeFor(sandbox, right.includes('@') ? right : `+1${right}`));
    await waitForScreen(page, 'BiometricRegister');
  });
}

test('the old code still signs in after a failed request for a new one', async ({ page, sandbox }) => {
  await page.clock.install();
  await requestCode(page, 'ann@kivo.test');
  const code = await codeFor(sandbox, 'ann@kivo.test');
  await page.clock.runFor(61_000);
  await sandbox.post('/sandbox/next', {
    operation: 'cognitoSigninCode',
    outcome: 'refuse',
    error: { message: 'Busy.' },
  });
  await page.getByText('Resend code', { exact: true }).click();
  await expect(page.getByText('Busy.')).toBeVisible();
  await enterCode(page, code);
  await waitForScreen(page, 'BiometricRegister');
});

test('a new code signs in even if its response contains no new challenge', async ({ page, sandbox }) => {
  await page.clock.install();
  await requestCode(page, 'ann@kivo.test');
  await page.clock.runFor(61_000);
  await page.route('**/graphql', async (route) => {
    if (!route.request().postData()?.includes('cognitoSigninCode')) return route.continue();
    await route.fetch();
    await route.fulfill({ json: { data: { cognitoSigninCode: { success: true } } } });
  });
  await page.getByText('Resend code', { exact: true }).click();
  const inbox = () => sandbox.get<unknown[]>('/sandbox/inbox?to=ann@kivo.test');
  await expect.poll(async () => (await inbox()).length).toBe(2);
  await expect(page.getByText(/Resend code in/)).toBeVisible();
  await enterCode(page, await codeFor(sandbox, 'ann@kivo.test'));
  await waitForScreen(page, 'BiometricRegister');
});

test('a sign-in without a response ends with an error, and the same code can be used again', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await requestCode(page, 'ann@kivo.test');
  const code = await codeFor(sandbox, 'ann@kivo.test');
  await sandbox.post('/sandbox/next', { operation: 'cognitoSignin', outcome: 'hang' });
  await enterCode(page, code);
  await expect(page.getByRole('progressbar')).toBeVisible();
  await page.clock.runFor(31_000);
  await expect(page.getByText('Some error occurred. Please try again.')).toBeVisible();
  await press(page, 'Try again');
  await waitForScreen(page, 'BiometricRegister');
});

for (const operation of ['userLogin', 'getUser'])
  test(`if ${operation} gets no response after the code was accepted, the same code continues the sign-in`, async ({
    page,
    sandbox,
  }) => {
    await requestCode(page, 'ann@kivo.test');
    await sandbox.post('/sandbox/next', { operation, outcome: 'lose' });
    await enterCode(page, await codeFor(sandbox, 'ann@kivo.test'));
    await press(page, 'Try again');
    await waitForScreen(page, 'BiometricRegister');
  });

test('a sign-up ends with the same code if the user’s record didn’t load after it was accepted', async ({
  page,
  sandbox,
}) => {
  await requestCode(page, '2025550114');
  await enterCode(page, await codeFor(sandbox, '+12025550114'));
  await expect(page.getByText(/^Welcome back! Finish your signup/)).toBeVisible();
  // The record is requested twice, and only the second response is needed.
  await sandbox.post('/sandbox/next', { operation: 'getUser', outcome: 'lose', times: 2 });
  await page
    .getByRole('textbox', { name: 'Code' })
    .last()
    .fill(await codeFor(sandbox, 'ned@kivo.test'));
  await press(page, 'Try again');
  await waitForScreen(page, 'KycSuccess');
});

test('if an hour has passed since the code was accepted, the same code doesn’t repeat the refused token', async ({
  page,
  sandbox,
}) => {
  await requestCode(page, 'ann@kivo.test');
  const code = await codeFor(sandbox, 'ann@kivo.test');
  await sandbox.post('/sandbox/next', { operation: 'userLogin', outcome: 'lose' });
  await enterCode(page, code);
  await expect(button(page, 'Try again')).toBeVisible();
  await sandbox.post('/sandbox/clock', { seconds: 3700 });
  await press(page, 'Try again');
  await expect(page.getByText('Your session has ended. Please sign in again.')).toBeVisible();
  await enterCode(page, code);
  await expect(page.getByText('Your code has expired. Please ask for a new one.')).toBeVisible();
});

test('if an hour has passed since a sign-up’s code was accepted, the same code leads to the sign-in', async ({
  page,
  sandbox,
}) => {
  await requestCode(page, '2025550114');
  await enterCode(page, await codeFor(sandbox, '+12025550114'));
  await expect(page.getByText(/^Welcome back! Finish your signup/)).toBeVisible();
  await sandbox.post('/sandbox/next', { operation: 'getUser', outcome: 'lose', times: 2 });
  const code = await codeFor(sandbox, 'ned@kivo.test');
  const field = page.getByRole('textbox', { name: 'Code' }).last();
  await field.fill(code);
  await expect(button(page, 'Try again')).toBeVisible();
  await sandbox.post('/sandbox/clock', { seconds: 3700 });
  await press(page, 'Try again');
  await expect(page.getByText('Your session has ended. Please sign in again.')).toBeVisible();
  await field.fill(code);
  await waitForScreen(page, 'Auth');
});

test('the introduction of the new name ends on the right screen for each user', async ({ page, sandbox }) => {
  const openStory = async (name: string) => {
    await openSignedIn(page, sandbox, `${name}@kivo.test`);
    await page.waitForFunction(() => kivo.services.nav.n.getCurrentRoute()?.name !== 'EnterPIN');
    await page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'VarnToKivo' }));
    await waitForScreen(page, 'VarnToKivo');
  };
  await page.setViewportSize({ width: 320, height: 568 });
  await openStory('ann');
  for (const title of ['Varn is now', 'Get cash', 'Kivo money', 'File federal', 'Get financial']) {
    const story = page.locator('[tabindex="0"]').filter({ has: page.getByRole('heading', { name: title }) });
    expect(await story.evaluate((seen) => seen.scrollHeight - seen.clientHeight), title).toBe(0);
    await press(page, 'Next');
  }
  await waitForScreen(page, 'Home');
  for (const [name, screen] of [
    ['cara', 'KycSuccess'],
    ['eli', 'PushNotification'],
    ['gus', 'Feedbacks'],
  ] as const) {
    await openStory(name);
    await page.getByRole('button', { name: 'Skip' }).click();
    await waitForScreen(page, screen);
  }
  // The blocked user was signed out, so they have to sign in again before they can change their details.
  await press(page, 'Update info & try again');
  await waitForScreen(page, 'SignIn');
});

test('a forgotten PIN can be reset with the user’s phone number', async ({ page, sandbox }) => {
  await openSignedIn(page, sandbox, 'ann@kivo.test', { isLocked: true });
  await page.getByText('Forgot PIN').click();
  await page.getByLabel('Enter email or phone').pressSequentially('2025550101');
  await press(page, 'Send code');
  const inbox = () => sandbox.get<unknown[]>('/sandbox/inbox?to=%2B12025550101');
  await expect.poll(async () => (await inbox()).length).toBe(1);
  await enterCode(page, await codeFor(sandbox, '+12025550101'));
  await press(page, 'Continue');
  await expect(page.getByRole('heading', { name: 'Setup PIN' })).toBeVisible();
  // The code was used, so going back must skip its screen.
  await press(page, 'Back');
  await expect(page.getByRole('heading', { name: 'Reset PIN' })).toBeVisible();
});

test('screens for the lock and notifications return to the screen on which their link was opened', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  for (const [link, screen, label] of [
    ['enhance-security', 'BiometricRegister', 'Back'],
    ['allow-notification', 'PushNotification', 'Not now'],
  ] as const) {
    await waitForScreen(page, 'Account');
    await page.evaluate((path) => kivo.links.open(`kivo://${path}`), link);
    await waitForScreen(page, screen);
    await press(page, label);
  }
  await waitForScreen(page, 'Account');
});

test('who only waits for this phone to be checked is let in with a PIN', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'fay');
  expect(await page.evaluate(() => kivo.stores.user.detail?.kycCheck)).toBe('qualified');
});

for (const [name, screen] of [
  ['fay', 'Home'],
  ['gus', 'Feedbacks'],
  ['hana', 'RestoreAccount'],
] as const) {
  test(`if a refused user’s record fails to load at the next start, only the check of this phone may have ended: ${name} gets to ${screen}`, async ({
    page,
    sandbox,
  }) => {
    await sandbox.post('/sandbox/next', { operation: 'deviceCheck', outcome: 'refuse', times: 2 });
    await openSignedIn(page, sandbox, `${name}@kivo.test`, { isLocked: true });
    await page.evaluate(() => kivo.storage.flush());
    await sandbox.post('/sandbox/next', { operation: 'getUser', outcome: 'fail' });
    await page.reload();
    await enterPin(page);
    await waitForScreen(page, screen);
    if (name !== 'fay') return;
    await expect.poll(() => page.evaluate(() => kivo.stores.user.detail?.kycCheck)).toBe('qualified');
  });
}

test('resetting the PIN at the start opens the same screen as entering it', async ({ page, sandbox }) => {
  await openSignedIn(page, sandbox, 'ben@kivo.test', { isLocked: true });
  await page.getByText('Forgot PIN').click();
  await page.getByLabel('Enter email or phone').fill('ben@kivo.test');
  await press(page, 'Send code');
  await expect(page.getByRole('heading', { name: 'Verify email' })).toBeVisible();
  await enterCode(page, await codeFor(sandbox, 'ben@kivo.test'));
  await press(page, 'Continue');
  await expect(page.getByRole('heading', { name: 'Setup PIN' })).toBeVisible();
  await choosePin(page, '2468');
  await waitForScreen(page, 'Username');
});

test('an unfinished sign-up continues once behind the phone’s lock, and the next start opens the landing screen', async ({
  page,
  sandbox,
}) => {
  await requestCode(page, 'kim@kivo.test');
  await enterCode(page, await codeFor(sandbox, 'kim@kivo.test'));
  await waitForScreen(page, 'VerifyIdentity');
  // The previous user of this phone may have switched the lock on.
  await page.evaluate(() => {
    kivo.stores.settings.setBiometricEnabled(true);
    return kivo.storage.flush();
  });
  await page.reload();
  await press(page, 'It is me');
  await waitForScreen(page, 'DateOfBirth');
  await expect(page.getByRole('heading', { name: 'Review Date of birth' })).toBeVisible();
  await page.evaluate(() => kivo.storage.flush());
  await page.reload();
  await waitForScreen(page, 'Auth');
});

for (const outcome of ['refuse', 'hang']) {
  test(`users can sign in even if the keys for outside services didn’t load (${outcome})`, async ({
    page,
    sandbox,
  }) => {
    await sandbox.post('/sandbox/next', { operation: 'getKivoMobileEnv', outcome });
    await requestCode(page, 'ann@kivo.test');
    await enterCode(page, await codeFor(sandbox, 'ann@kivo.test'));
    await waitForScreen(page, 'BiometricRegister');
  });
}

test('users can sign in even if the phone refuses to save anything', async ({ page, sandbox }) => {
  await page.addInitScript(() => {
    Storage.prototype.setItem = () => {
      throw new Error('The storage is full');
    };
  });
  await requestCode(page, 'ann@kivo.test');
  await enterCode(page, await codeFor(sandbox, 'ann@kivo.test'));
  await waitForScreen(page, 'BiometricRegister');
});

test('a gateway error while unlocking doesn’t end the session, and "Unlock" tries again', async ({
  page,
  sandbox,
}) => {
  await requestCode(page, 'ann@kivo.test');
  await enterCode(page, await codeFor(sandbox, 'ann@kivo.test'));
  await setLock(page, 'phone');
  await waitForScreen(page, 'Home');
  await page.evaluate(() => kivo.storage.flush());
  const operation = 'autoLoginWithDevice';
  await sandbox.post('/sandbox/next', { operation, outcome: 'fail', error: { status: 502 } });
  await page.reload();
  await press(page, 'It is me');
  await press(page, 'Unlock');
  await press(page, 'It is me');
  await waitForScreen(page, 'Home');
});

for (const [name, heading] of [
  ['gus', 'Unable to proceed'],
  ['eli', 'Verifying details taking longer'],
] as const) {
  test(`${name} can’t sign in, and going back skips the screen of the used code`, async ({
    page,
    sandbox,
  }) => {
    await requestCode(page, `${name}@kivo.test`);
    await enterCode(page, await codeFor(sandbox, `${name}@kivo.test`));
    await expect(page.getByRole('heading', { name: heading })).toBeVisible();
    await page.goBack();
    await waitForScreen(page, 'SignIn');
    await page.goBack();
    await waitForScreen(page, 'Auth');
  });
}

test('verifying an email address on the wait-list doesn’t sign the user in', async ({ page, sandbox }) => {
  await requestCode(page, 'joy@kivo.test');
  await enterCode(page, await codeFor(sandbox, 'joy@kivo.test'));
  await waitForScreen(page, 'WaitListEmail');
  await press(page, 'Send code');
  await waitForScreen(page, 'VerifyOTP');
  await page
    .getByRole('textbox', { name: 'Code' })
    .last()
    .fill(await codeFor(sandbox, 'joy@kivo.test'));
  await waitForScreen(page, 'WaitListVerifyCheckingAccount');
  expect(await page.evaluate(() => kivo.stores.session.isAuthenticated)).toBe(false);
});

test('a sign-up that began on the website continues with the tag and the lock, and ends on Home', async ({
  page,
  sandbox,
}) => {
  await requestCode(page, 'ola@kivo.test');
  await enterCode(page, await codeFor(sandbox, 'ola@kivo.test'));
  await waitForScreen(page, 'VerifyAddress');
  await press(page, 'Continue');
  await waitForScreen(page, 'Username');
  expect(await page.evaluate(() => kivo.services.nav.canGoBack())).toBe(false);
  await page.getByLabel('Kivotag').fill('ola_berg');
  await press(page, 'Continue');
  await setLock(page, 'phone');
  await waitForScreen(page, 'Home');
  await page.evaluate(() => kivo.storage.flush());
  await page.reload();
  await press(page, 'It is me');
  // Only the bank is still missing, so the app must not ask for other steps of the sign-up.
  await waitForScreen(page, 'KycSuccess');
});
