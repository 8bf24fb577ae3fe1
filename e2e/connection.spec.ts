import type { Testing } from '../src/app/testing';
import { expect, openHome, openSignedIn, test, waitForScreen } from './app';

declare const kivo: Testing;

test('a lost connection is told, and forgotten when it is back', async ({ page, context, sandbox }) => {
  // A low screen has room for all of the notice too.
  await page.setViewportSize({ width: 412, height: 732 });
  await openHome(page, sandbox);
  const notice = page.getByText('No internet', { exact: true });
  await context.setOffline(true);
  await expect(notice).toBeVisible();
  await expect(page.getByText('Please check your internet connection')).toBeInViewport({ ratio: 1 });
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(notice).toBeVisible();
  await context.setOffline(false);
  await expect(notice).toBeHidden();
});

test('without meta information only a new start helps', async ({ page, context, sandbox }) => {
  // Start-up asks for it, and so does the check for a newer version.
  await sandbox.post('/sandbox/next', { operation: '/getMetaInfoV2', outcome: 'fail', times: 2 });
  await page.goto('/');
  await waitForScreen(page, 'Auth');
  await context.setOffline(true);
  const restart = page.getByRole('button', { name: 'Restart App' });
  await expect(restart).toBeVisible();
  await context.setOffline(false);
  await page.waitForTimeout(500);
  await expect(restart).toBeVisible();
  await restart.click();
  await waitForScreen(page, 'Auth');
  await expect(restart).toBeHidden();
});

test('a page that is opened without a connection comes with its return', async ({
  page,
  context,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await context.setOffline(true);
  await page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'Referral' }));
  await waitForScreen(page, 'Referral');
  await expect(page.getByText('No internet', { exact: true })).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByRole('heading', { name: 'Enter referral code' })).toBeVisible();
});

test('a page whose file the server fails to give for a moment comes after all', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  let failures = 0;
  await page.route('**/Referral-*.js', (route) => {
    failures += 1;
    return failures < 4 ? route.fulfill({ status: 503 }) : route.continue();
  });
  await page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'Referral' }));
  await expect(page.getByRole('heading', { name: 'Enter referral code' })).toBeVisible();
});

test('the first screens spare what the others share, and a page that needs it waits for it', async ({
  page,
  sandbox,
}) => {
  let bring = () => {};
  const isFree = new Promise<void>((resolve) => {
    bring = resolve;
  });
  let asked = 0;
  await page.route('**/__rest-*', async (route) => {
    asked += 1;
    await isFree;
    await route.continue();
  });
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Get Started' })).toBeVisible();
  await openSignedIn(page, sandbox);
  await expect(page.getByText('$148.20').first()).toBeVisible();
  // It comes by itself, once the line is free.
  await expect.poll(() => asked).toBeGreaterThan(0);

  await page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'Referral' }));
  await waitForScreen(page, 'Referral');
  const heading = page.getByRole('heading', { name: 'Enter referral code' });
  await expect(heading).toBeHidden();
  bring();
  await expect(heading).toBeVisible();
});
