import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  button,
  currentScreen,
  expect,
  openHome,
  openScreen,
  press,
  type Sandbox,
  sentRequests,
  setLock,
  setVisibility,
  test,
  waitForScreen,
} from './app';
import { codeFor, enterCode } from './signUp';

declare const kivo: Testing;

async function openQuestions(page: Page, sandbox: Sandbox) {
  await openHome(page, sandbox);
  await openScreen(page, 'CarInsurance');
  await press(page, 'View quotes');
  await waitForScreen(page, 'InsuranceOnboard');
}

test('Ann answers four questions and opens a quote; the second time she gets the quotes without questions', async ({
  page,
  sandbox,
}) => {
  await openQuestions(page, sandbox);
  await expect(button(page, 'Continue')).toBeDisabled();
  await page.getByPlaceholder('Employer name').fill('  International Paper Works  ');
  await press(page, 'above $60K');
  await sandbox.post('/sandbox/next', { operation: 'updateAdUserDetails', outcome: 'refuse' });
  await press(page, 'Continue');
  await expect(page.getByText('Refused')).toBeVisible();
  await button(page, 'Continue').dblclick();
  await waitForScreen(page, 'InsuranceQuotes');
  const sent = await sentRequests(sandbox, 'updateAdUserDetails');
  expect(sent.map(({ variables }) => variables.input)).toEqual(
    Array(2).fill({
      currentInsuranceProvider: 'Not Insured',
      employmentType: 'Salaried',
      employer: 'International Paper Wor',
      totalAnnualIncome: 'above $60K',
    }),
  );
  await expect(page.getByText('Accident forgiveness & roadside help')).toBeVisible();
  await page.getByRole('button', { name: 'View My Quote' }).first().click();
  await expect(page.frameLocator('iframe').getByText('Quote 1 of 1')).toBeVisible();
  expect(await sentRequests(sandbox, 'createAdEvent')).toEqual([]);
  await press(page, 'Back');
  await press(page, 'Back');
  await waitForScreen(page, 'CarInsurance');
  await press(page, 'View quotes');
  await waitForScreen(page, 'InsuranceQuotes');
});

test('skipping while the answers are being saved opens the quotes once, also after going back', async ({
  page,
  sandbox,
}) => {
  await openQuestions(page, sandbox);
  await press(page, 'up to $20K');
  await sandbox.post('/sandbox/next', { operation: 'updateAdUserDetails', outcome: 'hang', ms: 1500 });
  await press(page, 'Continue');
  await button(page, 'Skip').dblclick();
  await waitForScreen(page, 'InsuranceQuotes');
  await press(page, 'Back');
  await waitForScreen(page, 'InsuranceOnboard');
  await expect(button(page, 'Continue')).toHaveAttribute('aria-busy', 'false');
  expect(await currentScreen(page)).toBe('InsuranceOnboard');
  expect(await sentRequests(sandbox, 'getInsuranceQuotes')).toHaveLength(1);
});

test('quotes and an offer that didn’t load can be loaded again', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'hugo');
  for (const [operation, screen, text] of [
    ['getInsuranceQuotes', 'InsuranceQuotes', 'Good drivers save $540 a year'],
    ['getKivodriverStatus', 'InsuranceOffersModal', 'Save up to 22% on your car insurance'],
  ] as const) {
    await sandbox.post('/sandbox/next', { operation, outcome: 'refuse' });
    if (screen === 'InsuranceQuotes')
      await page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'InsuranceQuotes' }));
    else await openScreen(page, screen);
    await press(page, 'Try again');
    await expect(page.getByText(text)).toBeVisible();
  }
});

test('a user who returns to an insurer’s page on the next day finds it open', async ({ page, sandbox }) => {
  await page.clock.install();
  await openHome(page, sandbox, 'hugo');
  await openScreen(page, 'InsuranceOffersModal');
  await press(page, 'Get your discount');
  await page.locator('iframe').waitFor();
  await setVisibility(page, 'hidden');
  const aDay = 24 * 3600;
  await sandbox.post('/sandbox/clock', { seconds: aDay });
  await page.clock.fastForward(aDay * 1000);
  const reload = page.waitForResponse((response) => !!response.request().postData()?.includes('getUser'));
  await setVisibility(page, 'visible');
  await reload;
  await page.waitForTimeout(500);
  expect(await currentScreen(page)).toBe('InsuranceOffersModal');
});

test('an insurance card of the feed opens its quote and reports the tap once', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'odette');
  await page.evaluate(() => kivo.links.open('kivo://feed'));
  const saving = page.getByText('$540 a year');
  await page.getByRole('button', { name: 'See details' }).first().hover();
  // The feed renders only the cards near the visible part.
  await expect(async () => {
    await page.mouse.wheel(0, 700);
    await expect(saving).toBeAttached({ timeout: 100 });
  }).toPass({ intervals: [20] });
  await saving.locator('xpath=following::button[normalize-space()="See details"][1]').dblclick();
  await expect(page.frameLocator('iframe').getByText('Quote 1 of 1')).toBeVisible();
  const redirects = async () =>
    (await sentRequests(sandbox, 'createAdEvent')).filter(
      ({ variables }) => variables.input?.eventType === 'redirect-success',
    );
  await expect.poll(redirects).toHaveLength(1);
  expect((await redirects())[0]!.variables.input).toMatchObject({
    adUserId: expect.stringContaining('ad-'),
    adUnitId: 'unit-1',
    providerType: 'insurance',
  });
});

for (const hasLock of [false, true])
  for (const label of ['Continue', 'Skip']) {
    test(`"${label}" on the insurance questions ends the sign-up on Home, ${hasLock ? 'with' : 'without'} a lock`, async ({
      page,
      sandbox,
    }) => {
      const phone = '6025550106';
      await page.goto('/');
      await press(page, 'Get Started');
      await page.getByLabel('Phone number').fill(phone);
      await press(page, 'Send code');
      await enterCode(page, await codeFor(sandbox, `+1${phone}`));
      await expect(page.getByText('ayla@kivo.test').last()).toBeVisible();
      await enterCode(page, await codeFor(sandbox, 'ayla@kivo.test'));
      await waitForScreen(page, 'KycSuccess');
      await page.evaluate((locked) => {
        if (locked) kivo.stores.settings.setKivoPIN('8317');
        if (locked) kivo.stores.settings.setKivoPINEnabled(true);
        kivo.services.nav.push('Loose', { screen: 'Username' });
      }, hasLock);
      await page.getByLabel('Kivotag').fill('ayla');
      await press(page, 'Continue');
      await waitForScreen(page, 'InsuranceOnboard');
      if (label === 'Continue') await press(page, 'above $60K');
      await press(page, label);
      if (hasLock) {
        await waitForScreen(page, 'InsuranceQuotes');
        if (label === 'Skip') await page.goBack();
        else await press(page, 'Back');
      } else await setLock(page, 'PIN');
      await waitForScreen(page, 'Home');
      expect(await page.evaluate(() => kivo.services.nav.canGoBack())).toBe(false);
    });
  }
