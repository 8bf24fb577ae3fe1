import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { callAs, callsOf, expect, openPage, openSignedIn, setLock, test, waitForScreen } from './app';
import {
  chooseBirthDate,
  codeFor,
  enterCode,
  enterPhone,
  fillIdentity,
  passNotifications,
  proveNewPhone,
} from './signUp';

/** Nobody gets into what belongs to somebody else. */

declare const kivo: Testing;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const follow = (page: Page, path: string) => page.evaluate((link) => kivo.links.open(link), `kivo://${path}`);
const front = (page: Page) => page.evaluate(() => kivo.services.nav.front());

const ANN = '2025550101';
const KIM = '2025550111';

test('a number that was only typed opens nothing of its owner', async ({ page, sandbox }) => {
  await enterPhone(page, ANN);
  await waitForScreen(page, 'VerifyOTP');
  for (const link of ['date-of-birth', 'review-identity/address']) {
    await follow(page, link);
    expect(await front(page)).toBe('VerifyOTP');
  }
  // It waits for the sign-in, and then isn't for Ann, whose identity was checked.
  expect(await page.evaluate(() => kivo.stores.global.deepLink)).toBe('kivo://review-identity/address');
  await enterCode(page, await codeFor(sandbox, `+1${ANN}`));
  await waitForScreen(page, 'BiometricRegister');
  expect(await callsOf(sandbox, 'saveDobAndPrefill')).toEqual([]);
});

const sendByLink = 'mutation ($input: sendMoneyInput) { sendMoney(input: $input) }';
const byLink = {
  ...{ amount: 9, kivoAmount: 9, brellaAmount: 0, otherAmount: 0, method: 'KIVO' },
  ...{ receiverMode: 'PAYMENT_LINK', isPreApproved: true },
};

for (const [next, isHers] of [
  ['ben@kivo.test', false],
  ['ann@kivo.test', true],
] as const) {
  test(`a payment link that Ann opened in vain ${isHers ? 'waits for her' : 'credits nobody else who signs in'}`, async ({
    page,
    sandbox,
  }) => {
    const { paymentLink } = (await callAs(sandbox, 'wes@kivo.test', sendByLink, byLink)) as {
      paymentLink: string;
    };
    const claims = async () => (await callsOf(sandbox, 'receiveMoneyViaEmailSMS')).length;
    await openSignedIn(page, sandbox);
    await waitForScreen(page, 'Home');
    await sandbox.post('/sandbox/next', { operation: 'receiveMoneyViaEmailSMS', outcome: 'fail' });
    await sandbox.post('/sandbox/push', { isPressed: true, data: { url: paymentLink } });
    await expect.poll(claims).toBe(1);
    await openPage(page, 'Account');
    await button(page, 'Logout').click();
    await waitForScreen(page, 'Auth');

    await page.evaluate(() => kivo.services.nav.push('PreAuth', { screen: 'SignIn' }));
    await page.getByLabel('Enter email or phone').pressSequentially(next);
    await button(page, 'Send code').click();
    await enterCode(page, await codeFor(sandbox, next));
    await setLock(page, 'PIN');
    if (isHers) return expect(page.getByText('Wes is trying to pay you')).toBeVisible();
    await page.waitForFunction(() => ['Home', 'Username'].includes(kivo.services.nav.front() ?? ''));
    await page.waitForTimeout(1000);
    expect(await claims()).toBe(1);
  });
}

test('a sign-up goes on with the number whose code was right, whatever was typed since', async ({
  page,
  sandbox,
}) => {
  await proveNewPhone(page, sandbox, '2125550178');
  await waitForScreen(page, 'DateOfBirth');
  await follow(page, 'enter-phone');
  await waitForScreen(page, 'PhoneNumber');
  await page.getByLabel('Phone number').fill(KIM);
  await button(page, 'Send code').click();
  await waitForScreen(page, 'VerifyOTP');
  await button(page, 'Back').click();
  await waitForScreen(page, 'PhoneNumber');
  await button(page, 'Back').click();
  await waitForScreen(page, 'DateOfBirth');
  await chooseBirthDate(page, '1991-05-17');
  await button(page, 'Continue').click();
  await passNotifications(page);
  const [proof] = await callsOf(sandbox, 'phoneOTPverification');
  const [search] = await callsOf(sandbox, 'saveDobAndPrefill');
  expect(search!.variables.input!.phoneNumber).toBe(proof!.variables.input!.phoneNumber);
  await fillIdentity(page, 'rosa@mail.test');
  await enterCode(page, await codeFor(sandbox, 'rosa@mail.test'));
  await waitForScreen(page, 'KycSuccess');
});
