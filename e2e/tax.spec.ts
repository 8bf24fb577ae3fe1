import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  callsOf,
  consoleErrors,
  expect,
  openPage,
  openSignedIn,
  type Sandbox,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const partner = (page: Page) => page.frameLocator('iframe[title="Tax filing"]').last();

async function openAs(page: Page, sandbox: Sandbox, who: string, screen?: string, params?: object) {
  await openSignedIn(page, sandbox, `${who}@kivo.test`);
  await waitForScreen(page, 'Home');
  if (screen) await openPage(page, screen, params);
}

test('Ann files on the partner’s page, tips, tells friends, and finds her refund', async ({
  page,
  sandbox,
}) => {
  const errors = consoleErrors(page);
  await openAs(page, sandbox, 'ann');
  await page.getByText('File taxes for free').scrollIntoViewIfNeeded();
  await page.getByRole('button', { name: /File taxes for free/ }).click();
  await waitForScreen(page, 'TaxCarousel');
  await button(page, 'Skip').click();
  await waitForScreen(page, 'TaxLanding');
  await button(page, 'File taxes now').click();
  await partner(page).getByRole('button', { name: 'Sign and file' }).click();
  await waitForScreen(page, 'TaxCongratulations');
  await expect(page.getByText('$50 cashboost is unlocked')).toBeVisible();
  await button(page, 'Continue').click();
  await waitForScreen(page, 'TaxSupportTip');
  const slider = page.getByRole('slider', { name: 'Tip' });
  await slider.focus();
  await slider.press('ArrowRight');
  await slider.press('ArrowRight');
  await button(page, 'Continue').click();
  await page.frameLocator('iframe[title="Tip by card"]').getByRole('button', { name: 'VISA 4242' }).click();
  await waitForScreen(page, 'SpreadTheLove');
  await button(page, 'Done').click();
  await waitForScreen(page, 'TaxLanding');
  for (const text of ['$1,235', 'Total refund', 'Submitted'])
    await expect(page.getByText(text, { exact: true }).last()).toBeVisible();
  const tips = await callsOf(sandbox, 'updatePaymentStatus');
  expect(tips.map(({ variables }) => variables.input?.tipAmount)).toEqual([35]);

  await button(page, 'Back').click();
  await waitForScreen(page, 'Home');
  await expect(page.getByText('File taxes for free')).toHaveCount(0);
  expect(errors).toEqual([]);
});
