import type { Testing } from '../src/app/testing';
import { accessibilityFaults } from './accessibility';
import { consoleErrors, expect, openSignedIn, test, waitForScreen } from './app';

declare const kivo: Testing;

type Page = [stack: 'Loose' | 'PreAuth' | 'PostAuth', screen: string, params?: object];

const signedOut: Page[] = [
  ['PreAuth', 'Auth'],
  ['PreAuth', 'SignIn'],
  ['Loose', 'VerifyOTP', { flow: 'onboarding', type: 'phone', isVGS: true }],
  ['Loose', 'RestoreAccount'],
  ['Loose', 'PhoneNumber', { flow: 'onboarding', bypassVGS: true }],
  ['Loose', 'PhoneNumber', { flow: 'onboarding' }],
  ['PreAuth', 'DateOfBirth'],
  ['Loose', 'PushNotification'],
  ['Loose', 'VerifyIdentity'],
  ['Loose', 'VerifyIdentity', { activePageValue: 1 }],
  ['Loose', 'VerifyIdentity', { activePageValue: 2, dontSkipSSN: true }],
  ['Loose', 'VerifyIdentity', { activePageValue: 3 }],
  ['PreAuth', 'VerifyAddress'],
  ['PreAuth', 'WaitListDateOfBirth'],
  ['PreAuth', 'WaitListFullName'],
  ['PreAuth', 'WaitListEmail'],
  ['PreAuth', 'WaitListVerifyCheckingAccount'],
  ['PreAuth', 'WaitListFirstStepKivo'],
];
const signedIn: Page[] = [
  ['PostAuth', 'Home'],
  ['PostAuth', 'Account'],
  ['PostAuth', 'Explore'],
  ['PostAuth', 'Waitlist', { waitListNumber: 1234 }],
  ['Loose', 'KycSuccess'],
  ['Loose', 'VarnToKivo'],
  ['Loose', 'Username'],
  ['Loose', 'Email'],
  ['Loose', 'Referral'],
  ['Loose', 'PhoneNumber', { flow: 'setting', bypassVGS: true }],
  ['Loose', 'BiometricRegister', { allowBack: true }],
  ['Loose', 'EnhanceSecurity'],
  ['Loose', 'ForgotPIN'],
  ['Loose', 'EnterPIN', { PINScreenType: 'set' }],
  ['Loose', 'EnterPIN', { PINScreenType: 'enter' }],
];

for (const [session, pages] of Object.entries({ 'signed out': signedOut, 'signed in': signedIn })) {
  test(`the screens that open ${session} are accessible, on small phones too`, async ({ page, sandbox }) => {
    const errors = consoleErrors(page);
    if (pages === signedIn) await openSignedIn(page, sandbox);
    else await page.goto('/');
    await waitForScreen(page, pages === signedIn ? 'Home' : 'Auth');
    for (const [stack, screen, params] of pages) {
      await page.evaluate(([name, to]) => kivo.services.nav.push(name as 'Loose', to as never), [
        stack,
        { screen, params },
      ] as const);
      await expect(page.getByRole('heading').last(), screen).toBeVisible();
      for (const width of [390, 320]) {
        await page.setViewportSize({ width, height: width === 320 ? 568 : 844 });
        const name = `${screen} ${JSON.stringify(params ?? {})} at ${width} points`;
        expect(await accessibilityFaults(page), name).toEqual([]);
        expect(await page.evaluate(() => document.documentElement.scrollWidth), name).toBe(width);
      }
      await page.evaluate(() => kivo.services.nav.pop());
    }
    expect(errors).toEqual([]);
  });
}
