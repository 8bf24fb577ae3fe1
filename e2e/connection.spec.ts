import type { Testing } from '../src/app/testing';
import { expect, openHome, openSignedIn, test, waitForScreen } from './app';

declare const kivo: Testing;

test('a notice shows as long as the connection is lost', async ({ page, context, sandbox }) => {
  // The whole notice must fit on a low screen too.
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

test('if the meta information didn’t load, a lost connection needs a restart of the app', async ({
  page,
  context,
  sandbox,
}) => {
  // Two requests: one at start-up, one by the check for a newer version.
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

test('a screen that was opened offline loads when the connection is back', async ({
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

test('a screen opens after its script failed to load three times', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  let failures = 0;
  await page.route('**/Referral-*.js', (route) => {
    failures += 1;
    return failures < 4 ? route.fulfill({ status: 503 }) : route.continue();
  });
  await page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'Referral' }));
  await expect(page.getByRole('heading', { name: 'Enter referral code' })).toBeVisible();
});

test('the first screens don’t need the second shared script, and other screens wait for it', async ({
  page,
  sandbox,
}) => {
  let deliver = () => {};
  const delivery = new Promise<void>((resolve) => {
    deliver = resolve;
  });
  let requests = 0;
  await page.route('**/__rest-*', async (route) => {
    requests += 1;
    await delivery;
    await route.continue();
  });
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Get Started' })).toBeVisible();
  await openSignedIn(page, sandbox);
  await expect(page.getByText('$148.20').first()).toBeVisible();
  // The app fetches it in advance once the first screens have loaded.
  await expect.poll(() => requests).toBeGreaterThan(0);

  await page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'Referral' }));
  await waitForScreen(page, 'Referral');
  const heading = page.getByRole('heading', { name: 'Enter referral code' });
  await expect(heading).toBeHidden();
  deliver();
  await expect(heading).toBeVisible();
});
