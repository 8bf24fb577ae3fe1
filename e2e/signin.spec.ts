import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { expect, type Sandbox, test, waitForScreen } from './app';

declare const kivo: Testing;

/** Types an e-mail or phone on the sign-in page and asks for a code. */
async function askForCode(page: Page, contact: string) {
  await page.goto('/');
  await waitForScreen(page, 'Auth');
  await page.evaluate(() => kivo.services.nav.push('PreAuth', { screen: 'SignIn' }));
  await page.getByLabel('Enter email or phone').pressSequentially(contact);
  await page.getByRole('button', { name: 'Send code' }).click();
  await waitForScreen(page, 'VerifyOTP');
}

async function codeFor(sandbox: Sandbox, to: string): Promise<string> {
  const [latest] = await sandbox.get<{ code: string }[]>(`/sandbox/inbox?to=${encodeURIComponent(to)}`);
  return latest!.code;
}

const enterCode = (page: Page, code: string) => page.getByRole('textbox', { name: 'Code' }).fill(code);

const people: [string, string, string, string?][] = [
  ['ann@kivo.test', 'Ann, in good standing', 'Home'],
  ['cara@kivo.test', 'Cara, without a bank account', 'KycSuccess'],
  ['dev@kivo.test', 'Dev, subscribed without a bank account', 'Home'],
  ['eli@kivo.test', 'Eli, whose check is pending', 'Feedbacks', 'Verifying details taking longer'],
  ['fay@kivo.test', 'Fay, whose phone passes the check', 'Home'],
  ['gus@kivo.test', 'Gus, blocked', 'Feedbacks', 'Unable to proceed'],
  ['hana@kivo.test', 'Hana, deactivated', 'RestoreAccount', 'Restore account'],
  ['ian@kivo.test', 'Ian, wait-listed', 'WaitListVerifyCheckingAccount'],
  ['joy@kivo.test', 'Joy, wait-listed with an unverified e-mail', 'WaitListEmail'],
  ['kim@kivo.test', 'Kim, who stopped after the birth date', 'VerifyIdentity'],
  ['lou@kivo.test', 'Lou, who stopped after the name', 'VerifyIdentity'],
  ['mia@kivo.test', 'Mia, who stopped after the address', 'VerifyIdentity'],
  ['ned@kivo.test', 'Ned, who never verified the e-mail', 'VerifyOTP', 'Finish your signup process'],
  ['ola@kivo.test', 'Ola, who began on the web', 'VerifyAddress'],
  ['pia@kivo.test', 'Pia, with another birth date on record', 'DateOfBirth'],
];

for (const [email, story, screen, heading] of people) {
  test(`${story}, lands on ${screen}`, async ({ page, sandbox }) => {
    await askForCode(page, email);
    await enterCode(page, await codeFor(sandbox, email));
    await waitForScreen(page, screen);
    if (heading) await expect(page.getByText(heading).last()).toBeVisible();
  });
}

test('a phone number signs in, a wrong code first and the right one after it', async ({ page, sandbox }) => {
  await askForCode(page, '2025550101');
  const code = await codeFor(sandbox, '+12025550101');
  await enterCode(page, code === '0000' ? '1111' : '0000');
  await expect(page.getByText('Woops! You entered the wrong code. Please try again.')).toBeVisible();
  await enterCode(page, code);
  await waitForScreen(page, 'Home');
});
