import type { Page } from '@playwright/test';
import { seedPeople } from '../sandbox/people/people';
import type { Testing } from '../src/app/testing';
import { button, enterPin, expect, press, type Sandbox, setLock, test, waitForScreen } from './app';
import { codeFor } from './signUp';

declare const kivo: Testing;

/**
 * Where a sign-in ends for those who don't get straight into the app, and the button that leads on from there. Who is
 * in but has something to do first meets it at the next start.
 */
const elsewhere: Record<string, [screen: string, wayOn: string]> = {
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
  const asking = await page.evaluate(() => kivo.services.nav.n.getCurrentRoute()!.key);
  await page.getByRole('textbox', { name: 'Code' }).last().fill(code);
  // Some are led to a page of the same name, for another code.
  await page.waitForFunction((key) => kivo.services.nav.n.getCurrentRoute()?.key !== key, asking);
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

/** The back key must not lead back into a sign-in that is over. */
async function expectNothingBeneath(page: Page) {
  expect(await page.evaluate(() => kivo.services.nav.canGoBack())).toBe(false);
}

/** Two sign-ins that end before the app, the second one with answers in another form. */
async function meetWayOn(page: Page, sandbox: Sandbox, email: string, [screen, wayOn]: [string, string]) {
  await signInByEmail(page, sandbox, email);
  await waitForScreen(page, screen);
  await expect(button(page, wayOn)).toBeVisible();
  if (await page.evaluate(() => kivo.stores.session.isAuthenticated)) {
    // In, with something left to do: a restart changes nothing.
    await expectNothingBeneath(page);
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

const people = seedPeople().map(({ story, detail }) => {
  const email = detail.email!;
  return { ...detail, story, email, end: elsewhere[email.replace(/@.*/, '')] };
});

for (const { firstName, story, email, end } of people) {
  if (!end) continue;
  test(`${firstName}: ${story}`, async ({ page, sandbox }) => {
    await launch(page);
    await meetWayOn(page, sandbox, email, end);
  });
}

/** Those who stand alike with the service: the first one takes the whole way, for the others it ends at the lock. */
const alike = new Map<string, typeof people>();
for (const person of people.filter(({ end }) => !end)) {
  const { userLoanStatus, kycCheck, checkingAccountsLinked, varnHandle } = person;
  const standing = [userLoanStatus, kycCheck, checkingAccountsLinked > 0, !!varnHandle].join();
  alike.set(standing, [...(alike.get(standing) ?? []), person]);
}

for (const [index, [person]] of [...alike.values()].entries()) {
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
    await expectNothingBeneath(page);

    await restart(page, kind);
    if (!varnHandle) {
      await waitForScreen(page, 'Username');
      await page.getByLabel('Kivotag').fill(`${firstName}_new`);
      await press(page, 'Continue');
    }
    await waitForScreen(page, 'Home');
    await expectNothingBeneath(page);

    await answerOtherwise(sandbox);
    if (kind === 'phone') {
      // The backend has forgotten this phone: its lock stays on, but somebody has to sign in.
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
    await expectNothingBeneath(page);
  });
}

const others = [...alike.values()].flatMap((group) => group.slice(1));
const AT_ONCE = 6;
for (let first = 0; first < others.length; first += AT_ONCE) {
  const next = others.slice(first, first + AT_ONCE);
  test(`one after the other: ${next.map(({ firstName }) => firstName).join(', ')}`, async ({
    page,
    sandbox,
  }) => {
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
