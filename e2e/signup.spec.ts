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

/** Backends differ: some answer flags as text, and some vaults give equal texts different aliases. */
const ODD = { hasTextFlags: true, hasNewAliases: true };

test('a new person signs up to the end; names and SSN are in plain only at the vault', async ({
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
  // Not in what the app keeps, nor in what it told the outside services.
  await page.evaluate(() => kivo.storage.flush());
  const kept = await page.evaluate(() =>
    JSON.stringify([{ ...localStorage }, kivo.stores.user, kivo.stores.global]),
  );
  const told = JSON.stringify(await sandbox.get('/sandbox/outside'));
  for (const text of [kept, told]) expect(text).not.toMatch(/Rosa|Marsh|512-?34-?6789/);
  await enterCode(page, await codeFor(sandbox, 'rosa@mail.test'));
  await waitForScreen(page, 'KycSuccess');

  const calls = await sandbox.get<SentRequest[]>('/sandbox/calls');
  expect(calls.filter(({ operation }) => operation === 'createVarnUser')).toHaveLength(1);
  const elsewhere = calls.filter(({ endpoint }) => !['/vault/collect', '/vgsWebhook'].includes(endpoint));
  expect(JSON.stringify(elsewhere)).not.toMatch(/Rosa|Marsh|512-?34-?6789/);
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
  test(`with a prefilled identity each page saves what changed, and a broken-off sign-up resumes${isOdd ? ', from an odd backend too' : ''}`, async ({
    page,
    sandbox,
  }) => {
    if (isOdd) await sandbox.post('/sandbox/answers', ODD);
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
    // Where aliases tell nothing, an unchanged name is saved once more.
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

test('a new number after somebody else’s broken-off sign-up begins afresh', async ({ page, sandbox }) => {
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

test('a mistyped e-mail can be corrected from the page that asks for its code', async ({ page, sandbox }) => {
  await proveNewPhone(page, sandbox, '2125550177');
  await waitForScreen(page, 'DateOfBirth');
  await chooseBirthDate(page, '1991-05-17');
  await button(page, 'Continue').click();
  await passNotifications(page);
  await fillIdentity(page, 'rosa@mial.test');
  await waitForScreen(page, 'VerifyOTP');
  await button(page, 'Back').click();
  await waitForScreen(page, 'VerifyIdentity');
  await page.getByLabel('Email').last().fill('rosa@mail.test');
  await button(page, 'Continue').click();
  await enterCode(page, await codeFor(sandbox, 'rosa@mail.test'));
  await waitForScreen(page, 'KycSuccess');
});

test('known, closed and incomplete numbers take their ways', async ({ page, sandbox }) => {
  await enterPhone(page, '202555019');
  await expect(page.getByText('Please enter a valid Phone Number.')).toBeVisible();
  expect(await sentRequests(sandbox, 'savePhoneAndSendOtp')).toEqual([]);
  await page.getByLabel('Phone number').fill('2025550199');
  await button(page, 'Send code').click();
  await expect(page.getByText('Hey! Seems like this number is deactivated.')).toBeVisible();
  // An e-mail whose sign-in was broken off has no part in that of the number.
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

test('a refused, failed or lost call of the sign-up leaves a message and a way on, and one account', async ({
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
  // The account is made, but nobody hears of it: the person tries again.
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

test('somebody under age can’t go on; the chosen day arrives unchanged', async ({
  browser,
  server,
  sandbox,
}) => {
  const context = await browser.newContext({ timezoneId: 'America/Los_Angeles', baseURL: server });
  const page = await context.newPage();
  await proveNewPhone(page, sandbox, '2125550172');
  await waitForScreen(page, 'DateOfBirth');
  const today = await page.evaluate(() => new Date().toLocaleDateString('en-CA'));
  const birthday = `${Number(today.slice(0, 4)) - 18}${today.slice(4)}`;
  const later = new Date(`${birthday}T12:00:00Z`);
  later.setUTCDate(later.getUTCDate() + 1);
  await chooseBirthDate(page, later.toISOString().slice(0, 10));
  await expect(page.getByText('You need to be at least 18 years old.')).toBeVisible();
  await expect(button(page, 'Continue')).toBeDisabled();
  await chooseBirthDate(page, birthday);
  await button(page, 'Continue').click();
  await waitForScreen(page, 'PushNotification');
  const [call] = await sentRequests(sandbox, 'saveDobAndPrefill');
  expect(call!.variables.input!.dob).toBe(birthday);
  await context.close();
});

test('with the wait-list on, a new person ends there, and returns there', async ({ page, sandbox }) => {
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
  await page.getByLabel('Email').fill('rosa@mail.test');
  await button(page, 'Send code').click();
  await enterCode(page, await codeFor(sandbox, 'rosa@mail.test'));
  await waitForScreen(page, 'WaitListVerifyCheckingAccount');
  await button(page, 'Verify checking account').click();
  await page.getByRole('button', { name: /Harbor Bank/ }).click();
  await waitForScreen(page, 'WaitListFirstStepKivo');
  await expect(button(page, 'Log out')).toBeVisible();
  await page.goBack();
  await button(page, 'Log out').click();

  await enterPhone(page, '2125550173');
  await waitForScreen(page, 'VerifyOTP');
  await enterCode(page, await codeFor(sandbox, '+12125550173'));
  await waitForScreen(page, 'WaitListFirstStepKivo');
});

test('a taken tag is refused, a free one leads on into the app', async ({ page, sandbox }) => {
  await openSignedIn(page, sandbox, 'ben@kivo.test');
  await waitForScreen(page, 'Username');
  await page.getByLabel('Kivotag').fill('ann');
  await button(page, 'Continue').click();
  await expect(page.getByText('This tag is already taken. Please try another one.')).toBeVisible();
  await page.getByRole('button', { name: 'benortiz', exact: true }).click();
  await button(page, 'Continue').click();
  await waitForScreen(page, 'Home');
});

test('a tag that is added from the account leads back there, once', async ({ page, sandbox }) => {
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

test('a changed e-mail signs in, the old one no longer', async ({ page, sandbox }) => {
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

test('a call that never answers ends with a message, and the next try goes on', async ({ page, sandbox }) => {
  await page.clock.install();
  const next = (operation: string) => sandbox.post('/sandbox/next', { operation, outcome: 'hang' });
  /** Presses, waits until the call counts as lost, and presses again. */
  async function pressTwice(name: string, operation: string) {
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
  await pressTwice('Send code', 'savePhoneAndSendOtp');
  await enterCode(page, await codeFor(sandbox, '+12125550174'));
  await waitForScreen(page, 'DateOfBirth');
  await chooseBirthDate(page, '1991-05-17');
  await pressTwice('Continue', 'saveDobAndPrefill');
  await waitForScreen(page, 'PushNotification');
});

/** Every call of a sign-up fares badly once; each time there is a message, and the same step goes on from there. */
for (const outcome of ['refuse', 'hang', 'late'] as const) {
  test(`with each of its calls ${outcome === 'late' ? 'answered late' : outcome === 'hang' ? 'unanswered' : 'refused'} once, a sign-up still ends with one account`, async ({
    page,
    sandbox,
  }) => {
    await page.clock.install();
    const email = 'rosa@mail.test';

    /** Takes the step with the next call spoilt; then, unless the answer was only late, once more. */
    async function spoilt(operation: string, step: () => Promise<unknown>) {
      const before = (await sentRequests(sandbox, operation)).length;
      const error = { message: 'Please try again in a moment.', status: 500 };
      // What hangs is done after all, when nobody waits.
      const ways = {
        refuse: { outcome, error },
        hang: { outcome, ms: 3000 },
        late: { outcome: 'hang', ms: 700 },
      };
      const spoil = ways[outcome];
      await sandbox.post('/sandbox/next', { operation, ...spoil });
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
    await spoilt('/vgsWebhook', press('Send code'));
    await waitForScreen(page, 'VerifyOTP');
    await spoilt('phoneOTPverification', typeCode('+12125550175'));
    await waitForScreen(page, 'DateOfBirth');
    await chooseBirthDate(page, '1991-05-17');
    await spoilt('saveDobAndPrefill', press('Continue'));
    await passNotifications(page);
    await fillUpToSsn(page);
    await spoilt('/vault/collect', press('Continue'));
    await page.getByLabel('Email').last().fill(email);
    await spoilt('createVarnUser', press('Continue'));
    await waitForScreen(page, 'VerifyOTP');
    await spoilt('emailOTPverification', typeCode(email));
    await waitForScreen(page, 'KycSuccess');
    const people = await sandbox.get<{ email: string }[]>('/sandbox/people');
    expect(people.filter((person) => person.email === email)).toHaveLength(1);
  });
}

test('whoever was refused meanwhile is not let in by confirming an address', async ({ page, sandbox }) => {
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

test('of two secure forms on top of each other only the upper one sends and reacts', async ({
  page,
  sandbox,
}) => {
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

  // The lower form still has its text, and sends it when its turn comes.
  await page.evaluate(() => kivo.services.nav.pop());
  await waitForScreen(page, 'Email');
  await page.evaluate(() => kivo.services.nav.pop());
  await expect(field).toHaveCount(1);
  await expect(field).toHaveValue('lower@mail.test');
  await button(page, 'Update').click();
  await waitForScreen(page, 'VerifyOTP');
  expect(await sent()).toEqual([{ email: 'upper@mail.test' }, { email: 'lower@mail.test' }]);
});

/** Signs somebody in by their e-mail, up to the page that their sign-up goes on with. */
async function signInTo(page: Page, sandbox: Sandbox, email: string, screen: string) {
  await page.goto('/');
  await waitForScreen(page, 'Auth');
  await page.evaluate(() => kivo.services.nav.push('PreAuth', { screen: 'SignIn' }));
  await page.getByLabel('Enter email or phone').pressSequentially(email);
  await button(page, 'Send code').click();
  await enterCode(page, await codeFor(sandbox, email));
  await waitForScreen(page, screen);
}

test('a correction that is taken back is saved again', async ({ page, sandbox }) => {
  const lastName = async () =>
    page.evaluate(async () => {
      const { idToken } = kivo.stores.session;
      const query = '{ getUser { lastName city } }';
      const headers = { Authorization: idToken!, 'Content-Type': 'application/json' };
      const answer = await fetch('/graphql', { method: 'POST', headers, body: JSON.stringify({ query }) });
      const { lastName: last, city } = (await answer.json()).data.getUser;
      return `${last}, ${city}`;
    });
  await signInTo(page, sandbox, 'kim@kivo.test', 'VerifyIdentity');
  const name = page.getByLabel('Last Name');
  const city = page.getByLabel('City');
  const goOn = async (field: typeof name, next: typeof name) => {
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
    await goOn(name, city);
    await city.fill(town);
    await goOn(city, email);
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

test('another e-mail that is verified already is saved and needs no code; the backend decides who enters', async ({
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

test('a mistyped birth date, once corrected, leaves no question for the social security number', async ({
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
  await expect(page.getByLabel('City')).toHaveValue('Denver');
  await button(page, 'Continue').click();
  await expect(page.getByRole('radio', { name: 'nora@work.test' })).toBeVisible();
});

test('after a change the account shows the new number, and the next code goes there', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  // So long after the first look at the record another one is asked for.
  await page.waitForTimeout(3500);
  await page.evaluate(() => kivo.services.nav.push('PostAuth', { screen: 'Account' }));
  await expect(page.getByText('+1 (202) 555-0101')).toBeVisible();
  await page.waitForTimeout(3500);
  await page.getByRole('button', { name: 'Edit phone number' }).click();
  await enterCode(page, await codeFor(sandbox, 'ann@kivo.test'));
  await waitForScreen(page, 'PhoneNumber');
  // The code is used up: back leads past it, and another change asks for another one.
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
  test(`a new ${kind} whose code was right is the account’s, also when nobody heard the answer`, async ({
    page,
    sandbox,
  }) => {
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

test('what somebody typed is never saved for whoever signs in before the vault has answered', async ({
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
  let answer = () => {};
  const held = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route(/vault\/collect/, async (route) => {
    await held;
    await route.continue();
  });
  const goOn = button(page, 'Continue');
  await goOn.click();
  await expect(goOn).toHaveAttribute('aria-busy', 'true');
  await page.evaluate(
    ([access, refresh, id]) => {
      kivo.stores.session.clear();
      kivo.stores.session.setTokens(access!, refresh!, id!, 3600);
    },
    [AccessToken, RefreshToken, IdToken],
  );
  answer();
  await expect(goOn).not.toHaveAttribute('aria-busy', 'true');
  expect(await sentRequests(sandbox, 'updateUser')).toEqual([]);
});
