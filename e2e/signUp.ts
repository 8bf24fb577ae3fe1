import type { Page } from '@playwright/test';
import { expect, press, type Sandbox, waitForScreen } from './app';

export const inboxOf = (sandbox: Sandbox, to: string) =>
  sandbox.get<{ code: string }[]>(`/sandbox/inbox?to=${encodeURIComponent(to)}`);

/** Waits for the first code to this phone number or email address. Returns the latest one. */
export async function codeFor(sandbox: Sandbox, to: string): Promise<string> {
  await expect.poll(async () => (await inboxOf(sandbox, to)).length).toBeGreaterThan(0);
  return (await inboxOf(sandbox, to))[0]!.code;
}

export const enterCode = async (page: Page, code: string) => {
  await waitForScreen(page, 'VerifyOTP');
  await page.getByRole('textbox', { name: 'Code' }).last().fill(code);
};

/** Starts a sign-up on the landing screen, and requests a code for this number. */
export async function enterPhoneFromLanding(page: Page, phone: string) {
  await waitForScreen(page, 'Auth');
  await press(page, 'Get Started');
  await waitForScreen(page, 'PhoneNumber');
  await page.getByLabel('Phone number').fill(phone);
  await press(page, 'Send code');
}

/** The same after a start of the app. */
export async function enterPhone(page: Page, phone: string, path = '/') {
  await page.goto(path);
  await enterPhoneFromLanding(page, phone);
}

export async function proveNewPhone(page: Page, sandbox: Sandbox, phone: string, path = '/') {
  await enterPhone(page, phone, path);
  await waitForScreen(page, 'VerifyOTP');
  await enterCode(page, await codeFor(sandbox, `+1${phone}`));
}

/** Picks a date such as "1991-05-17" in the calendar, which asks for the year first. */
export async function chooseBirthDate(page: Page, day: string) {
  const field = page.getByRole('button', { name: /^(MM|\d\d)\/(DD|\d\d)\/(YYYY|\d{4})$/ }).last();
  const isChosen = /\d/.test((await field.textContent()) ?? '');
  await field.click();
  if (isChosen) await page.getByRole('button', { name: /choose another year/ }).click();
  const [year = '', month = '', date = ''] = day.split('-');
  const monthName = new Date(Number(year), Number(month) - 1, 1).toLocaleString('en-US', { month: 'short' });
  await page.getByRole('button', { name: year, exact: true }).click();
  await page.getByRole('button', { name: monthName, exact: true }).click();
  await page.getByRole('button', { name: `${monthName} ${Number(date)}, ${year}`, exact: true }).click();
}

export async function passNotifications(page: Page) {
  await waitForScreen(page, 'PushNotification');
  await page.getByText('Not now').click();
}

/** The address field opens a search as soon as it gets the focus. */
async function chooseAddress(page: Page) {
  await page.getByLabel('Address', { exact: true }).focus();
  await page.getByPlaceholder('Street and number').fill('1420 Barton');
  await page.getByRole('button', { name: /1420 Barton Springs/ }).click();
  await expect(page.getByLabel('ZIP code')).toHaveValue('78704');
}

/** Fills in the identity form up to the social security number, and doesn't submit that step. */
export async function fillUpToSsn(page: Page) {
  await waitForScreen(page, 'VerifyIdentity');
  await page.getByLabel('First Name').fill('Rosa');
  await page.getByLabel('Last Name').fill('Marsh');
  await press(page, 'Continue');
  await chooseAddress(page);
  await press(page, 'Continue');
  await page.getByLabel('Social security number').fill('512346789');
  await page.getByRole('checkbox').click();
}

export async function fillIdentity(page: Page, email: string) {
  await fillUpToSsn(page);
  await press(page, 'Continue');
  await page.getByLabel('Email').last().fill(email);
  await press(page, 'Continue');
}
