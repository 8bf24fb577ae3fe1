import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  button,
  expect,
  openHome,
  openScreen,
  openSignedIn,
  type Sandbox,
  type SentRequest,
  sentRequests,
  test,
  waitForScreen,
} from './app';
import {
  chooseBirthDate,
  codeFor,
  enterCode,
  enterPhone,
  fillIdentity,
  fillUpToSsn,
  inboxOf,
  passNotifications,
  proveNewPhone,
} from './signUp';

declare const kivo: Testing;

/** Some backends send flags as text, and some vaults return a new alias each time for the same value. */
const OTHER_FORMATS = { hasTextFlags: true, hasNewAliases: true };

test('a new user completes the sign-up, and only the vault receives the name and SSN in plain text', async ({
  page,
  sandbox,
}) => {
  await proveNewPhone(page, sandbox, '2125550170');
  await waitForScreen(page, 'DateOfBirth');
  await chooseBirthDate(page, '1991-05-17');
  await button(page, 'Continue').click();
  await passNotifications(page);
  await fillIdentity(page, 'rosa@mail.test');
  await waitForScreen(page, 'VerifyOTP');
  expect(await sentRequests(sandbox, 'updateUser')).toEqual([]);
  // Neither the app's storage nor calls to outside services may contain them.
  await page.evaluate(() => kivo.storage.flush());
  const stored = await page.evaluate(() =>
    JSON.stringify([{ ...localStorage }, kivo.stores.user, kivo.stores.global]),
  );
  const reported = JSON.stringify(await sandbox.get('/sandbox/outside'));
  for (const text of [stored, reported]) expect(text).not.toMatch(/Rosa|Marsh|512-?34-?6789/);
  await enterCode(page, await codeFor(sandbox, 'rosa@mail.test'));
  await waitForScreen(page, 'KycSuccess');

  const calls = await sandbox.get<SentRequest[]>('/sandbox/calls');
  expect(calls.filter(({ operation }) => operation === 'createVarnUser')).toHaveLength(1);
  const otherRequests = calls.filter(({ endpoint }) => !['/vault/collect', '/vgsWebhook'].includes(endpoint));
  expect(JSON.stringify(otherRequests)).not.toMatch(/Rosa|Marsh|512-?34-?6789/);
  expect(JSON.stringify(calls.find(({ operation }) => operation === 'saveDobAndPrefill'))).toContain(
    '1991-05-17',
  );

  await button(page, 'Link checking account').click();
  await page.getByRole('button', { name: /^Harbor Bank/ }).click();
  await waitForScreen(page, 'PuttingTogether');
  await waitForScreen(page, 'ChoosePlan');
  expect(await page.evaluate(() => kivo.services.nav.canGoBack())).toBe(false);
  await button(page, 'Remind me later').click();
  await waitForScreen(page, 'Username');
  expect(await page.evaluate(() => kivo.services.nav.canGoBack())).toBe(false);
});

for (const isOdd of [false, true]) {
  test(`with a prefilled identity each step saves only changes, and an interrupted sign-up continues${isOdd ? ', also with the backend’s other formats' : ''}`, async ({
    page,
    sandbox,
  }) => {
    if (isOdd) await sandbox.post('/sandbox/answers', OTHER_FORMATS);
    await proveNewPhone(page, sandbox, '2025550180');
    await chooseBirthDate(page, '1988-03-14');
    await button(page, 'Continue').click();
    await passNotifications(page);
    await waitForScreen(page, 'VerifyIdentity');
    await expect(page.getByLabel('First Name')).toHaveValue('Nora');
    await page.getByLabel('Last Name').fill('Quinn-Hale');
    await button(page, 'Continue').click();
    await expect(page.getByLabel('ZIP code')).toHaveValue('80202');
    await page.getByLabel('ZIP code').fill('');
    await page.getByLabel('ZIP code').fill('80202 ');
    await button(page, 'Continue').click();
    await expect(page.getByRole('heading', { name: 'Email ID' })).toBeVisible();

    const saved = (await sentRequests(sandbox, 'updateUser')).map(({ variables }) => variables.input);
    const name = expect.stringMatching(/^tok_/);
    // If aliases always differ, the app can't know that the first name is unchanged, and saves it again.
    expect(saved).toEqual([
      { step: 'nameScreen', lastName: name, ...(isOdd && { firstName: name }) },
      { step: 'addressScreen' },
    ]);

    await enterPhone(page, '2025550180');
    await waitForScreen(page, 'VerifyOTP');
    await enterCode(page, await codeFor(sandbox, '+12025550180'));
    await waitForScreen(page, 'VerifyIdentity');
    await expect(page.getByRole('heading', { name: 'Email ID' })).toBeVisible();
    await page.getByRole('radio', { name: 'nora@work.test' }).click();
    await button(page, 'Continue').click();
    await enterCode(page, await codeFor(sandbox, 'nora@work.test'));
    await waitForScreen(page, 'KycSuccess');
    expect(await sentRequests(sandbox, 'createVarnUser')).toEqual([]);
  });
}

test('a new phone number starts a new sign-up, even after another user’s unfinished one', async ({
  page,
  sandbox,
}) => {
  const people = await sandbox.get<{ email: string; phoneNumber: string }[]>('/sandbox/people');
  const { phoneNumber } = people.find(({ email }) => email === 'kim@kivo.test')!;
  await enterPhone(page, phoneNumber.replace('+1', ''));
  await waitForScreen(page, 'VerifyOTP');
  await enterCode(page, await codeFor(sandbox, phoneNumber));
  await waitForScreen(page, 'VerifyIdentity');
  await button(page, 'Back').click();
  await waitForScreen(page, 'PhoneNumber');
  await page.getByLabel('Phone number').fill('2125550176');
  await button(page, 'Send code').click();
  await waitForScreen(page, 'VerifyOTP');
  await enterCode(page, await codeFor(sandbox, '+12125550176'));
  await waitForScreen(page, 'DateOfBirth');
  await chooseBirthDate(page, '1991-05-17');
  await button(page, 'Continue').click();
  await passNotifications(page);
  await fillIdentity(page, 'rosa@mail.test');
  await enterCode(page, await codeFor(sandbox, 'rosa@mail.test'));
  await waitForScreen(page, 'KycSuccess');
  // Nothing was saved into the other account.
  expect(await sentRequests(sandbox, 'updateUser', 'saveEmailAndSendOtp')).toEqual([]);
});

for (const [condition, isRestarted, isIdentityReturned] of [
  ['', false, true],
  [', also after the app was closed there', true, true],
  [', also if the sign-in returns no identity', true, false],
] as const) {
  test(`going back from the code allows correcting a mistyped email address${condition}`, async ({
    page,
    sandbox,
  }) => {
    await proveNewPhone(page, sandbox, '2125550177');
    await waitForScreen(page, 'DateOfBirth');
    await chooseBirthDate(page, '1991-05-17');
    await button(page, 'Continue').click();
    await passNotifications(page);
    await fillIdentity(page, 'rosa@mial.test');
    await waitForScreen(page, 'VerifyOTP');
    if (!isIdentityReturned) {
      await page.route('**/vault/graphql', async (route) => {
        const response = await route.fetch();
        const json = await response.json();
        delete json.data?.cognitoSignin?.prefillData;
        await route.fulfill({ response, json });
      });
    }
    if (isRestarted) {
      await proveNewPhone(page, sandbox, '2125550177');
      await expect(page.getByText(/^Welcome back!.*rosa@mial\.test$/)).toBeVisible();
    }
    await button(page, 'Back').click();
    await waitForScreen(page, 'VerifyIdentity');
    // Phones add a space after an address that their keyboard suggests.
    await page.getByLabel('Email').last().fill('rosa@mail.test ');
    await button(page, 'Continue').click();
    await enterCode(page, await codeFor(sandbox, 'rosa@mail.test'));
    await waitForScreen(page, 'KycSuccess');
  });
}

test('incomplete and deactivated phone numbers are rejected, and a known one signs in', async ({
  page,
  sandbox,
}) => {
  await enterPhone(page, '202555019');
  await expect(page.getByText('Please enter a valid Phone Number.')).toBeVisible();
  expect(await sentRequests(sandbox, 'savePhoneAndSendOtp')).toEqual([]);
  await page.getByLabel('Phone number').fill('2025550199');
  await button(page, 'Send code').click();
  await expect(page.getByText('Hey! Seems like this number is deactivated.')).toBeVisible();
  // An unfinished sign-in by email must not affect the one by phone.
  await page.getByText('Login', { exact: true }).click();
  await page.getByLabel('Enter email or phone').pressSequentially('ben@kivo.test');
  await button(page, 'Send code').click();
  await waitForScreen(page, 'VerifyOTP');
  await button(page, 'Back').click();
  await waitForScreen(page, 'SignIn');
  await button(page, 'Back').click();
  await waitForScreen(page, 'PhoneNumber');
  await page.getByLabel('Phone number').fill('2025550101');
  await button(page, 'Send code').click();
  await enterCode(page, await codeFor(sandbox, '+12025550101'));
  await waitForScreen(page, 'BiometricRegister');
});

test('a sign-up can continue after refused, failed and lost requests, and creates one account', async ({
  page,
  sandbox,
}) => {
  const message = (text: string | RegExp) => expect(page.getByText(text).last()).toBeVisible();
  const next = (operation: string, outcome: string, more = {}) =>
    sandbox.post('/sandbox/next', { operation, outcome, ...more });

  await next('savePhoneAndSendOtp', 'refuse', { error: { message: 'Not now, please.' } });
  await enterPhone(page, '2125550171');
  await message('Not now, please.');
  await button(page, 'Send code').click();
  await enterCode(page, await codeFor(sandbox, '+12125550171'));
  await chooseBirthDate(page, '1991-05-17');
  await next('saveDobAndPrefill', 'refuse', { error: { message: 'Come back later.' } });
  await button(page, 'Continue').click();
  await message('Come back later.');
  await button(page, 'Continue').click();
  await passNotifications(page);
  await next('createVarnUser', 'fail');
  await next('/vault/collect', 'fail', { times: 2, error: { status: 502 } });
  await fillIdentity(page, 'rosa@mail.test');
  await expect(page.getByRole('alert')).toBeVisible();
  await next('createVarnUser', 'refuse', { error: { message: 'missing: city' } });
  await button(page, 'Continue').click();
  await message('Please enter City');
  // The account is created, but the response gets lost, so the user tries again.
  await next('createVarnUser', 'lose', { times: 2 });
  const code = page.getByRole('heading', { name: 'Verify email' });
  await expect(async () => {
    if (!(await code.isVisible())) await button(page, 'Continue').click({ timeout: 1000 });
    await expect(code).toBeVisible({ timeout: 3000 });
  }).toPass();
  await enterCode(page, await codeFor(sandbox, 'rosa@mail.test'));
  await waitForScreen(page, 'KycSuccess');
  const people = await sandbox.get<{ email: string }[]>('/sandbox/people');
  expect(people.filter(({ email }) => email === 'rosa@mail.test')).toHaveLength(1);
});

test('users under 18 can’t continue, and the birth date is sent unchanged from any time zone', async ({
  browser,
  server,
  sandbox,
}) => {
  const context = await browser.newContext({ timezoneId: 'America/Los_Angeles', baseURL: server });
  const page = await context.newPage();
  await proveNewPhone(page, sandbox, '2125550172');
  await waitForScreen(page, 'DateOfBirth');
  // In the browser's time zone. "en-CA" writes a date as "2009-12-25".
  const [birthday, dayAfter] = await page.evaluate(() => {
    const now = new Date();
    const yearsAgo = (day: number) => new Date(now.getFullYear() - 18, now.getMonth(), day);
    const [born, next] = [yearsAgo(now.getDate()), yearsAgo(now.getDate() + 1)];
    return [born.toLocaleDateString('en-CA'), next.toLocaleDateString('en-CA')] as const;
  });
  await chooseBirthDate(page, dayAfter);
  await expect(page.getByText('You need to be at least 18 years old.')).toBeVisible();
  await expect(button(page, 'Continue')).toBeDisabled();
  await chooseBirthDate(page, birthday);
  await button(page, 'Continue').click();
  await waitForScreen(page, 'PushNotification');
  const [call] = await sentRequests(sandbox, 'saveDobAndPrefill');
  expect(call!.variables.input!.dob).toBe(birthday);
  await context.close();
});

test('with the wait-list on, a new user is added to it, and gets back to it at the next sign-in', async ({
  page,
  sandbox,
}) => {
  await sandbox.post('/sandbox/waitlist', { isOn: true });
  await proveNewPhone(page, sandbox, '2125550173');
  await waitForScreen(page, 'WaitListDateOfBirth');
  await chooseBirthDate(page, '1991-05-17');
  await button(page, 'Continue').click();
  await passNotifications(page);
  await page.getByLabel('First Name').fill('Rosa');
  await page.getByLabel('Last Name').fill("O'Marsh");
  await expect(page.getByText('Invalid Last name')).toBeVisible();
  await page.getByLabel('Last Name').fill('Marsh');
  await button(page, 'Continue').click();
  // Phones add a space after an address that their keyboard suggests.
  await page.getByLabel('Email').fill('rosa@mail.test ');
  await button(page, 'Send code').click();
  await enterCode(page, await codeFor(sandbox, 'rosa@mail.test'));
  await waitForScreen(page, 'WaitListVerifyCheckingAccount');
  await button(page, 'Verify checking account').click();
  await page.getByRole('button', { name: /Harbor Bank/ }).click();
  await waitForScreen(page, 'WaitListFirstStepKivo');
  await expect(button(page, 'Log out')).toBeVisible();
  await page.goBack();
  await page.evaluate(() => kivo.stores.settings.setBiometricEnabled(true));
  await button(page, 'Log out').click();
  await waitForScreen(page, 'Auth');
  // Otherwise only the owner of the fingerprint could use the app again.
  await page.evaluate(() => kivo.storage.flush());
  await page.reload();

  await enterPhone(page, '2125550173');
  await waitForScreen(page, 'VerifyOTP');
  await enterCode(page, await codeFor(sandbox, '+12125550173'));
  await waitForScreen(page, 'WaitListFirstStepKivo');
});

test('a taken Kivotag is refused, and a free one opens Home', async ({ page, sandbox }) => {
  await openSignedIn(page, sandbox, 'ben@kivo.test');
  await waitForScreen(page, 'Username');
  await page.getByLabel('Kivotag').fill('ann');
  await button(page, 'Continue').click();
  await expect(page.getByText('This tag is already taken. Please try another one.')).toBeVisible();
  await page.getByRole('button', { name: 'benortiz', exact: true }).click();
  await button(page, 'Continue').click();
  await waitForScreen(page, 'Home');
});

test('adding a Kivotag from the account returns there, once', async ({ page, sandbox }) => {
  await openSignedIn(page, sandbox, 'ben@kivo.test');
  await waitForScreen(page, 'Username');
  await page.evaluate(() => kivo.services.nav.push('App'));
  await waitForScreen(page, 'Home');
  await openScreen(page, 'Account');
  await button(page, 'Add kivotag').click();
  await page.getByRole('textbox', { name: 'Kivotag' }).fill('ann');
  const slow = { operation: 'checkAndStoreVarnHandle', outcome: 'hang', ms: 1500 };
  await sandbox.post('/sandbox/next', slow);
  await button(page, 'Update').click();
  await expect.poll(async () => (await sentRequests(sandbox, slow.operation)).length).toBe(1);
  await button(page, 'Back').click();
  await expect(page.getByText('This tag is already taken. Please try another one.')).toBeVisible();
  await button(page, 'Add kivotag').click();
  await page.getByRole('textbox', { name: 'Kivotag' }).fill('benny');
  await button(page, 'Update').click();
  await expect(page.getByText(/benny$/).last()).toBeVisible();
  await button(page, 'Back').click();
  await waitForScreen(page, 'Home');
});

test('after a change only the new email address signs in', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await page.evaluate(() => kivo.services.nav.push('PostAuth', { screen: 'Account' }));
  await page.getByRole('button', { name: 'Edit Email ID' }).click();
  await waitForScreen(page, 'VerifyOTP');
  await enterCode(page, await codeFor(sandbox, '+12025550101'));
  await waitForScreen(page, 'Email');
  await page.getByPlaceholder('Email').fill('ann@kivo.test');
  await button(page, 'Update').click();
  await expect(page.getByText("You can't update with the same email")).toBeVisible();
  await page.getByPlaceholder('Email').fill('ann@new.test');
  await button(page, 'Update').click();
  await waitForScreen(page, 'VerifyOTP');
  await enterCode(page, await codeFor(sandbox, 'ann@new.test'));
  await waitForScreen(page, 'Account');
  await expect(page.getByText('ann@new.test')).toBeVisible();
  await button(page, 'Logout').click();
  await waitForScreen(page, 'Auth');

  await page.evaluate(() => kivo.services.nav.push('PreAuth', { screen: 'SignIn' }));
  const contact = page.getByLabel('Enter email or phone');
  await contact.pressSequentially('ann@kivo.test');
  await button(page, 'Send code').click();
  await expect(page.getByText('Looks like you don’t have an account yet.')).toBeVisible();
  await contact.fill('');
  await contact.pressSequentially('ann@new.test');
  await button(page, 'Send code').click();
  await waitForScreen(page, 'VerifyOTP');
  await expect
    .poll(async () => (await sandbox.get<unknown[]>('/sandbox/inbox?to=ann@new.test')).length)
    .toBe(2);
  await enterCode(page, await codeFor(sandbox, 'ann@new.test'));
  await waitForScreen(page, 'BiometricRegister');
});

test('a sign-up request without a response ends with an error and can be repeated', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  const next = (operation: string) => sandbox.post('/sandbox/next', { operation, outcome: 'hang' });
  /** Presses a button, waits until its request has timed out, and presses it again. */
  async function pressUntilAnswered(name: string, operation: string) {
    await next(operation);
    await button(page, name).click();
    await expect.poll(async () => (await sentRequests(sandbox, operation)).length).toBe(1);
    await page.clock.runFor(31_000);
    await expect(page.getByText('Some error occurred. Please try again.')).toBeVisible();
    await button(page, name).click();
  }
  await page.goto('/');
  await page.clock.runFor(3000);
  await waitForScreen(page, 'Auth');
  await button(page, 'Get Started').click();
  await page.getByLabel('Phone number').fill('2125550174');
  await pressUntilAnswered('Send code', 'savePhoneAndSendOtp');
  await enterCode(page, await codeFor(sandbox, '+12125550174'));
  await waitForScreen(page, 'DateOfBirth');
  await chooseBirthDate(page, '1991-05-17');
  await pressUntilAnswered('Continue', 'saveDobAndPrefill');
  await waitForScreen(page, 'PushNotification');
});

/** Every request of a sign-up fails or is late once. Each time the user must be able to continue from the same step. */
for (const outcome of ['refuse', 'hang', 'late'] as const) {
  test(`a sign-up creates one account even if each request ${outcome === 'late' ? 'gets its response late' : outcome === 'hang' ? 'times out' : 'is refused'} once`, async ({
    page,
    sandbox,
  }) => {
    await page.clock.install();
    const email = 'rosa@mail.test';

    /** Takes a step whose request fails or is late. After a failure it takes the step again. */
    async function withTrouble(operation: string, step: () => Promise<unknown>) {
      const before = (await sentRequests(sandbox, operation)).length;
      const error = { message: 'Please try again in a moment.', status: 500 };
      // A request that hangs is still carried out later, when the app has given up waiting.
      const responses = {
        refuse: { outcome, error },
        hang: { outcome, ms: 3000 },
        late: { outcome: 'hang', ms: 700 },
      };
      const response = responses[outcome];
      await sandbox.post('/sandbox/next', { operation, ...response });
      await step();
      await expect.poll(async () => (await sentRequests(sandbox, operation)).length).toBeGreaterThan(before);
      if (outcome === 'late') return;
      if (outcome === 'hang') await page.clock.runFor(31_000);
      await expect(page.getByRole('alert').last()).toBeVisible();
      await step();
    }
    const press = (name: string) => () => button(page, name).click();
    const typeCode = (to: string) => async () => {
      const boxes = page.getByRole('textbox', { name: 'Code' }).last();
      await boxes.fill('');
      await boxes.fill(await codeFor(sandbox, to));
    };

    await page.goto('/');
    await page.clock.runFor(3000);
    await waitForScreen(page, 'Auth');
    await button(page, 'Get Started').click();
    await page.getByLabel('Phone number').fill('2125550175');
    await withTrouble('/vgsWebhook', press('Send code'));
    await waitForScreen(page, 'VerifyOTP');
    await withTrouble('phoneOTPverification', typeCode('+12125550175'));
    await waitForScreen(page, 'DateOfBirth');
    await chooseBirthDate(page, '1991-05-17');
    await withTrouble('saveDobAndPrefill', press('Continue'));
    await passNotifications(page);
    await fillUpToSsn(page);
    await withTrouble('/vault/collect', press('Continue'));
    await page.getByLabel('Email').last().fill(email);
    await withTrouble('createVarnUser', press('Continue'));
    await waitForScreen(page, 'VerifyOTP');
    await withTrouble('emailOTPverification', typeCode(email));
    await waitForScreen(page, 'KycSuccess');
    const people = await sandbox.get<{ email: string }[]>('/sandbox/people');
    expect(people.filter((person) => person.email === email)).toHaveLength(1);
  });
}

test('confirming an address doesn’t sign in a user who was refused since', async ({ page, sandbox }) => {
  await page.goto('/');
  await waitForScreen(page, 'Auth');
  await page.evaluate(() => kivo.services.nav.push('PreAuth', { screen: 'SignIn' }));
  await page.getByLabel('Enter email or phone').pressSequentially('quin@kivo.test');
  await button(page, 'Send code').click();
  await waitForScreen(page, 'VerifyOTP');
  await enterCode(page, await codeFor(sandbox, 'quin@kivo.test'));
  await waitForScreen(page, 'VerifyAddress');
  await button(page, 'Continue').click();
  await expect(page.getByRole('heading', { name: 'Unable to proceed' })).toBeVisible();
  expect(await page.evaluate(() => kivo.stores.session.isAuthenticated)).toBe(false);
  const [saved] = await sentRequests(sandbox, 'updateUser');
  expect(saved!.variables.input).toEqual({ step: 'EmailEnterScreen' });
});

test('with two secure forms open, only the upper one submits its fields', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  const openForm = () => page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'Email' }));
  const sent = async () => (await sentRequests(sandbox, '/vault/collect')).map(({ variables }) => variables);
  const field = page.getByLabel('Email', { exact: true });
  await openForm();
  await field.fill('lower@mail.test');
  await openForm();
  await expect(field).toHaveCount(2);
  await field.last().fill('upper@mail.test');
  await button(page, 'Update').click();
  await waitForScreen(page, 'VerifyOTP');
  expect(await sent()).toEqual([{ email: 'upper@mail.test' }]);
  expect(await sentRequests(sandbox, 'sendOTPtoEmail')).toHaveLength(1);

  // The lower form keeps its text, and submits it once it is in front.
  await page.evaluate(() => kivo.services.nav.pop());
  await waitForScreen(page, 'Email');
  await page.evaluate(() => kivo.services.nav.pop());
  await expect(field).toHaveCount(1);
  await expect(field).toHaveValue('lower@mail.test');
  await button(page, 'Update').click();
  await waitForScreen(page, 'VerifyOTP');
  expect(await sent()).toEqual([{ email: 'upper@mail.test' }, { email: 'lower@mail.test' }]);
});

/** Signs a user in by email, and waits for the screen on which their sign-up continues. */
async function signInTo(page: Page, sandbox: Sandbox, email: string, screen: string) {
  await page.goto('/');
  await waitForScreen(page, 'Auth');
  await page.evaluate(() => kivo.services.nav.push('PreAuth', { screen: 'SignIn' }));
  await page.getByLabel('Enter email or phone').pressSequentially(email);
  await button(page, 'Send code').click();
  await enterCode(page, await codeFor(sandbox, email));
  await waitForScreen(page, screen);
}

test('a corrected name and city are saved again when they are changed back', async ({ page, sandbox }) => {
  const lastName = async () =>
    page.evaluate(async () => {
      const { idToken } = kivo.stores.session;
      const query = '{ getUser { lastName city } }';
      const headers = { Authorization: idToken!, 'Content-Type': 'application/json' };
      const response = await fetch('/graphql', { method: 'POST', headers, body: JSON.stringify({ query }) });
      const { lastName: last, city } = (await response.json()).data.getUser;
      return `${last}, ${city}`;
    });
  await signInTo(page, sandbox, 'kim@kivo.test', 'VerifyIdentity');
  const name = page.getByLabel('Last Name');
  const city = page.getByLabel('City');
  const goToNextStep = async (field: typeof name, next: typeof name) => {
    await button(page, 'Continue').click();
    await expect(next).toBeVisible();
    await expect(field).toBeHidden();
  };
  const email = page.getByLabel('Email').last();
  for (const [typed, town] of [
    ['Wrong', 'Nowhere'],
    ['Dunn', 'Austin'],
  ] as const) {
    await name.fill(typed);
    await goToNextStep(name, city);
    await city.fill(town);
    await goToNextStep(city, email);
    expect(await lastName()).toBe(`${typed}, ${town}`);
    for (const field of [city, name]) {
      await page.getByRole('button', { name: 'Back' }).last().click();
      await expect(field).toBeVisible();
    }
  }
});

test('each step of the identity form opens at its top', async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 320, height: 420 });
  await signInTo(page, sandbox, 'kim@kivo.test', 'VerifyIdentity');
  await page.getByLabel('Last Name').scrollIntoViewIfNeeded();
  const title = page.getByRole('heading').last();
  await expect(title).not.toBeInViewport({ ratio: 1 });
  await button(page, 'Continue').click();
  await expect(page.getByLabel('City')).toBeVisible();
  await expect(title).toBeInViewport({ ratio: 1 });
});

test('choosing another email address that is already verified saves it without a code', async ({
  page,
  sandbox,
}) => {
  await signInTo(page, sandbox, 'ivy@kivo.test', 'VerifyIdentity');
  await page.getByRole('radio', { name: 'ivy.lane@work.test' }).click();
  await button(page, 'Continue').click();
  await waitForScreen(page, 'KycSuccess');
  const people = await sandbox.get<{ email: string; name: string }[]>('/sandbox/people');
  expect(people.find(({ name }) => name === 'Ivy Lane')?.email).toBe('ivy.lane@work.test');
  expect(await inboxOf(sandbox, 'ivy.lane@work.test')).toEqual([]);
});

test('after a corrected birth date the prefilled identity needs no social security number', async ({
  page,
  sandbox,
}) => {
  await proveNewPhone(page, sandbox, '2025550180');
  await waitForScreen(page, 'DateOfBirth');
  await chooseBirthDate(page, '1988-03-15');
  await button(page, 'Continue').click();
  await passNotifications(page);
  await waitForScreen(page, 'VerifyIdentity');
  await page.getByRole('button', { name: 'Back' }).last().click();
  await waitForScreen(page, 'DateOfBirth');
  await chooseBirthDate(page, '1988-03-14');
  await button(page, 'Continue').click();
  await passNotifications(page);
  await waitForScreen(page, 'VerifyIdentity');
  await expect(page.getByLabel('Last Name')).toHaveValue('Quinn');
  await button(page, 'Continue').click();
  // The hidden field has its value from the start, and taps are ignored until the names are saved.
  await expect(page.getByLabel('City')).toBeVisible();
  await expect(page.getByLabel('City')).toHaveValue('Denver');
  await button(page, 'Continue').click();
  await expect(page.getByRole('radio', { name: 'nora@work.test' })).toBeVisible();
});

test('after a change the account shows the new phone number, and codes are sent to it', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  // The user's record is requested again only after this time.
  await page.waitForTimeout(3500);
  await page.evaluate(() => kivo.services.nav.push('PostAuth', { screen: 'Account' }));
  await expect(page.getByText('+1 (202) 555-0101')).toBeVisible();
  await page.waitForTimeout(3500);
  await page.getByRole('button', { name: 'Edit phone number' }).click();
  await enterCode(page, await codeFor(sandbox, 'ann@kivo.test'));
  await waitForScreen(page, 'PhoneNumber');
  // The code was used, so going back skips its screen, and another change requires a new code.
  await button(page, 'Back').click();
  await waitForScreen(page, 'Account');
  await page.getByRole('button', { name: 'Edit phone number' }).click();
  await expect.poll(async () => (await inboxOf(sandbox, 'ann@kivo.test')).length).toBe(2);
  await enterCode(page, await codeFor(sandbox, 'ann@kivo.test'));
  await waitForScreen(page, 'PhoneNumber');
  await page.getByRole('textbox', { name: 'Phone number' }).fill('2125550178');
  await button(page, 'Update').click();
  await enterCode(page, await codeFor(sandbox, '+12125550178'));
  await waitForScreen(page, 'Account');
  await expect(page.getByText('+1 (212) 555-0178')).toBeVisible();
  await page.getByRole('button', { name: 'Edit Email ID' }).click();
  await waitForScreen(page, 'VerifyOTP');
  await expect.poll(async () => (await inboxOf(sandbox, '+12125550178')).length).toBe(2);
  expect(await inboxOf(sandbox, '+12025550101')).toEqual([]);
  await enterCode(page, await codeFor(sandbox, '+12125550178'));
  await waitForScreen(page, 'Email');
});

for (const [name, kind] of [
  ['Edit phone number', 'phone'],
  ['Edit Email ID', 'email'],
] as const) {
  test(`a verified new ${kind} is saved even if the response gets lost`, async ({ page, sandbox }) => {
    const isPhone = kind === 'phone';
    await openHome(page, sandbox);
    await openScreen(page, 'Account');
    await page.getByRole('button', { name }).click();
    await enterCode(page, await codeFor(sandbox, isPhone ? 'ann@kivo.test' : '+12025550101'));
    const contact = isPhone ? '2125550178' : 'ann@new.test';
    await waitForScreen(page, isPhone ? 'PhoneNumber' : 'Email');
    await page.getByRole('textbox', { name: isPhone ? 'Phone number' : 'Email' }).fill(contact);
    await button(page, 'Update').click();
    const operation = isPhone ? 'verifyPhoneOtp' : 'verifyEmailOtp';
    await sandbox.post('/sandbox/next', { operation, outcome: 'lose' });
    await enterCode(page, await codeFor(sandbox, isPhone ? `+1${contact}` : contact));
    await waitForScreen(page, 'Account');
    await expect(page.getByText(isPhone ? '+1 (212) 555-0178' : contact)).toBeVisible();
  });
}

test('typed data isn’t saved for another user who signs in before the vault has responded', async ({
  page,
  sandbox,
}) => {
  const { AccessToken, RefreshToken, IdToken } = await sandbox.post<Record<string, string>>(
    '/sandbox/session',
    { email: 'ann@kivo.test' },
  );
  await page.goto('/');
  await waitForScreen(page, 'Auth');
  await page.evaluate(() => {
    kivo.stores.user.setUserDetail({ idDoc: { type: 'ssn' } });
    kivo.services.nav.push('Loose', { screen: 'VerifyIdentity' });
  });
  await page.getByRole('textbox', { name: 'First Name' }).fill('Zoe');
  await page.getByRole('textbox', { name: 'Last Name' }).fill('Quick');
  let respond = () => {};
  const isReleased = new Promise<void>((resolve) => {
    respond = resolve;
  });
  await page.route(/vault\/collect/, async (route) => {
    await isReleased;
    await route.continue();
  });
  const continueButton = button(page, 'Continue');
  await continueButton.click();
  await expect(continueButton).toHaveAttribute('aria-busy', 'true');
  await page.evaluate(
    ([access, refresh, id]) => {
      kivo.stores.session.clear();
      kivo.stores.session.setTokens(access!, refresh!, id!, 3600);
    },
    [AccessToken, RefreshToken, IdToken],
  );
  respond();
  await expect(continueButton).not.toHaveAttribute('aria-busy', 'true');
  expect(await sentRequests(sandbox, 'updateUser')).toEqual([]);
});
