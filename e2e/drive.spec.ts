import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { callsOf, expect, openSignedIn, type Sandbox, test, waitForScreen } from './app';

declare const kivo: Testing;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const press = (page: Page, name: string) => button(page, name).click();

/** What the phone allows, as its settings would say. */
const allow = (page: Page, kind: 'location' | 'motion', standing: 'granted' | 'blocked' = 'granted') =>
  page.evaluate(([name, value]) => localStorage.setItem(name!, value!), [`kivo-${kind}`, standing]);

/** Back from another app. */
const returnToApp = (page: Page) =>
  page.evaluate(() => void document.dispatchEvent(new Event('visibilitychange')));

const drive = (sandbox: Sandbox, email: string, miles: number) =>
  sandbox.post<{ isCounted: boolean }>('/sandbox/drive', { email, miles });

test('Ann joins, drives 2.4 miles, and has a score and a trip; later she gets to them at once', async ({
  page,
  sandbox,
}) => {
  await openSignedIn(page, sandbox);
  await waitForScreen(page, 'Home');
  await page.getByText('Car insurance').last().click();
  await press(page, 'Start driving');
  await waitForScreen(page, 'ZendriveCarousel');
  await press(page, 'Skip');
  await waitForScreen(page, 'KivoDriveStart');
  await press(page, 'Start');
  await waitForScreen(page, 'TermsOfServicesKivoDrive');
  await press(page, 'Agree  &  continue');
  await waitForScreen(page, 'InsuranceProvider');
  await page.getByRole('radio', { name: 'GEICO' }).click();
  await button(page, 'Continue').dblclick();
  await waitForScreen(page, 'KivoDrive');
  await press(page, 'Allow');
  await press(page, 'Allow Permission');
  await press(page, 'Allow');
  await expect(page.getByText('Drive at least 1 mile to get your driving score')).toBeVisible();
  expect(await callsOf(sandbox, 'createKivodriver', 'activateKivodriver')).toHaveLength(2);

  const driven = drive(sandbox, 'ann@kivo.test', 2.4);
  await expect(page.getByText('Your Kivo Drive trip has started!')).toBeVisible();
  await expect(page.getByText('Your Kivo Drive trip has ended!')).toBeVisible();
  expect(await driven).toEqual({ isCounted: true });
  await returnToApp(page);
  await expect(page.getByRole('img', { name: 'Your driving score is 74, GOOD' })).toBeVisible();
  await expect(page.getByRole('button', { name: /^Trip on .*, 2.4 Miles, 9 Mins$/ })).toHaveCount(1);
  // The terms are behind her.
  await press(page, 'Back');
  await waitForScreen(page, 'CarInsurance');

  await openSignedIn(page, sandbox);
  await waitForScreen(page, 'Home');
  await page.evaluate(() => kivo.links.open('kivo://kivo-drive-car-insurance'));
  await press(page, 'Start driving');
  await waitForScreen(page, 'KivoDrive');
  await expect(page.getByRole('img', { name: /^Your driving score/ })).toBeVisible();
});

test('of three trips the second is deleted: the others stay as they were, and the old one for good', async ({
  page,
  sandbox,
}) => {
  await openSignedIn(page, sandbox, 'dario@kivo.test', { path: '/?link=kivo://kivo-drive-home' });
  await waitForScreen(page, 'KivoDrive');
  await allow(page, 'motion');
  await allow(page, 'location');
  await returnToApp(page);
  const trips = page.getByRole('button', { name: /^Trip on/ });
  await expect(trips).toHaveCount(3);
  const [first, , third] = await trips.evaluateAll((cards) => cards.map((card) => card.outerHTML));
  const score = await page.getByRole('img', { name: /^Your driving score/ }).getAttribute('aria-label');

  await page.getByRole('button', { name: 'Delete Trip' }).nth(1).click();
  await button(page, 'Delete').dblclick();
  await expect(trips).toHaveCount(2);
  await expect(page.getByText('9.6', { exact: true })).toBeVisible();
  await expect(page.getByRole('img', { name: /^Your driving score/ })).not.toHaveAttribute(
    'aria-label',
    score!,
  );
  expect(await trips.evaluateAll((cards) => cards.map((card) => card.outerHTML))).toEqual([first, third]);
  expect(await callsOf(sandbox, 'deleteKivodriverTrip')).toHaveLength(1);

  await page.getByRole('button', { name: 'Not the Driver' }).nth(1).click();
  await press(page, 'Delete');
  await expect(page.getByText('Trips can only be deleted within 7 days of completion.')).toBeVisible();
  await expect(trips).toHaveCount(2);
});
