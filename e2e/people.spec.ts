import type { Page } from '@playwright/test';
import { seedPeople } from '../sandbox/people/people';
import type { Testing } from '../src/app/testing';
import { button, enterPin, expect, press, type Sandbox, setLock, test, waitForScreen } from './app';
import { codeFor } from './signUp';

declare const kivo: Testing;

/**
 * The seeded users whose sign-in doesn't end on Home: the screen that they get instead, and its button for the next
 * step. Users who are signed in by then get the same screen again at the next start.
 */
const unfinished: Record<string, [screen: string, nextButton: string]> = {
  ayla: ['VerifyOTP', 'Back'],
  cara: ['KycSuccess', 'Link checking account'],
  eli: ['Feedbacks', 'Notify me'],
  gus: ['Feedbacks', 'Update info & try again'],
  hana: ['RestoreAccount', 'Restore account'],
  ian: ['WaitListVerifyCheckingAccount', 'Verify checking account'],
  ivy: ['VerifyIdentity', 'Continue'],
  joy: ['WaitListEmail', 'Send code'],
  kim: ['VerifyIdentity', 'Continue'],
  lou: ['VerifyIdentity', 'Continue'],
  mia: ['VerifyIdentity', 'Continue'],
  ned: ['VerifyOTP', 'Back'],
  ola: ['VerifyAddress', 'Continue'],
  pia: ['DateOfBirth', 'Continue'],
  quin: ['VerifyAddress', 'Continue'],
  runa: ['VerifyIdentity', 'Continue'],
  yuri: ['KycSuccess', 'Link checking account'],
  ziva: ['Feedbacks', 'Update info & try again'],
};

async function passSplash(page: Page) {
  await page.waitForFunction(() => 'kivo' in globalThis && kivo.services.nav.n.isReady());
  await page.clock.runFor(3000);
  await waitForScreen(page, 'Auth');
}

async function launch(page: Page) {
  await page.clock.install();
  await page.goto('/');
  await passSplash(page);
}

async function enterCode(page: Page, sandbox: Sandbox, to: string) {
  await waitForScreen(page, 'VerifyOTP');
  const code = await codeFor(sandbox, to);
  const codeScreen = await page.evaluate(() => kivo.services.nav.n.getCurrentRoute()!.key);
  await page.getByRole('textbox', { name: 'Code' }).last().fill(code);
  // The next screen can have the same name, if a second code is required.
  await page.waitForFunction((key) => kivo.services.nav.n.getCurrentRoute()?.key !== key, codeScreen);
}

async function signInByEmail(page: Page, sandbox: Sandbox, email: string) {
  await page.evaluate(() => kivo.services.nav.push('PreAuth', { screen: 'SignIn' }));
  await page.getByLabel('Enter email or phone').last().fill(email);
  await press(page, 'Send code');
  await enterCode(page, sandbox, email);
}

async function signInByPhone(page: Page, sandbox: Sandbox, phone: string) {
  await press(page, 'Get Started');
  await page.getByLabel('Phone number').fill(phone.replace('+1', ''));
  await press(page, 'Send code');
  await enterCode(page, sandbox, phone);
}

async function restart(page: Page, kind: 'PIN' | 'phone') {
  await page.evaluate(() => kivo.storage.flush());
  await page.reload();
  if (kind === 'phone') return press(page, 'It is me');
  await waitForScreen(page, 'EnterPIN');
  await enterPin(page);
}

/** Going back must not return to a sign-in that has ended. */
async function expectNoScreenBelow(page: Page) {
  expect(await page.evaluate(() => kivo.services.nav.canGoBack())).toBe(false);
}

/** Signs in twice, if the user doesn't get into the app. The second time the responses have their other format. */
async function expectUnfinished(
  page: Page,
  sandbox: Sandbox,
  email: string,
  [screen, nextButton]: [string, string],
) {
  await signInByEmail(page, sandbox, email);
  await waitForScreen(page, screen);
  await expect(button(page, nextButton)).toBeVisible();
  if (await page.evaluate(() => kivo.stores.session.isAuthenticated)) {
    // The user is signed in, so the screen must also show after a restart.
    await expectNoScreenBelow(page);
    await page.evaluate(() => kivo.storage.flush());
    await page.reload();
    return waitForScreen(page, screen);
  }
  await answerOtherwise(sandbox);
  await signInByEmail(page, sandbox, email);
  await waitForScreen(page, screen);
}

const answerOtherwise = (sandbox: Sandbox) =>
  sandbox.post('/sandbox/answers', { hasTextFlags: true, hasNewAliases: true });

const users = seedPeople().map(({ story, detail }) => {
  const email = detail.email!;
  return { ...detail, story, email, unfinished: unfinished[email.replace(/@.*/, '')] };
});

for (const { firstName, story, email, unfinished: step } of users) {
  if (!step) continue;
  test(`${firstName}: ${story}`, async ({ page, sandbox }) => {
    await launch(page);
    await expectUnfinished(page, sandbox, email, step);
  });
}

/** Users in the same state. The first of each group signs in, restarts and signs in again; the others only sign in. */
const groups = new Map<string, typeof users>();
for (const person of users.filter((one) => !one.unfinished)) {
  const { userLoanStatus, kycCheck, checkingAccountsLinked, varnHandle } = person;
  const state = [userLoanStatus, kycCheck, checkingAccountsLinked > 0, !!varnHandle].join();
  groups.set(state, [...(groups.get(state) ?? []), person]);
}

for (const [index, [person]] of [...groups.values()].entries()) {
  const { firstName, story, email, phoneNumber, varnHandle } = person!;
  const kind = index % 2 ? 'phone' : 'PIN';
  const hasLink = index % 4 < 2;

  test(`${firstName}: ${story}`, async ({ page, sandbox }) => {
    await launch(page);
    if (hasLink) await page.evaluate(() => kivo.links.open('kivo://settings'));
    await signInByEmail(page, sandbox, email);
    await setLock(page, kind);
    if (hasLink) {
      await waitForScreen(page, 'Settings');
      await page.evaluate(() => kivo.services.nav.pop());
    }
    await waitForScreen(page, 'Home');
    await expectNoScreenBelow(page);

    await restart(page, kind);
    if (!varnHandle) {
      await waitForScreen(page, 'Username');
      await page.getByLabel('Kivotag').fill(`${firstName}_new`);
      await press(page, 'Continue');
    }
    await waitForScreen(page, 'Home');
    await expectNoScreenBelow(page);

    await answerOtherwise(sandbox);
    if (kind === 'phone') {
      // The backend no longer knows this phone, so the user has to sign in again. The phone's lock stays on.
      await sandbox.post('/sandbox/next', { operation: 'autoLoginWithDevice', outcome: 'refuse' });
      await restart(page, kind);
      await passSplash(page);
    } else {
      await page.getByRole('button', { name: 'Account', exact: true }).click();
      await press(page, 'Logout');
      await waitForScreen(page, 'Auth');
    }
    await signInByPhone(page, sandbox, phoneNumber!);
    if (kind === 'PIN') await setLock(page, kind);
    await waitForScreen(page, 'Home');
    await expectNoScreenBelow(page);
  });
}

const others = [...groups.values()].flatMap((group) => group.slice(1));
const USERS_PER_FLOW = 6;
for (let first = 0; first < others.length; first += USERS_PER_FLOW) {
  const next = others.slice(first, first + USERS_PER_FLOW);
  test(`sign-in of ${next.map(({ firstName }) => firstName).join(', ')}`, async ({ page, sandbox }) => {
    test.slow();
    await launch(page);
    for (const { email } of next) {
      await signInByEmail(page, sandbox, email);
      await waitForScreen(page, 'BiometricRegister');
      await page.evaluate(() => kivo.stores.session.clear());
      await waitForScreen(page, 'Auth');
    }
  });
}
