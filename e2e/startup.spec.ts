/*
 * Drives the running app in a browser and checks which screen it ends up on at startup, with a
 * stored session, below the minimum version, during navigation and while the backend is down. The
 * helpers from `./app` bring the app to a known state, and the tests then act through the page or
 * through the global `kivo`. Code that uses `kivo` runs inside the page through `page.evaluate`,
 * and only serialisable values come back to be asserted.
 */
import type { Testing } from '../src/app/testing';
import { modals, stacks } from '../src/constants/routes';
import { consoleErrors, enterPin, expect, openHome, openSignedIn, test, waitForScreen } from './app';

declare const kivo: Testing;

/**
 * Playwright sends this function to the page as source text, so it must not use imports or
 * variables of this module.
 */
const currentScreen = () => kivo.services.nav.n.getCurrentRoute()?.name;

test('signed out, the app shows the splash for its minimum time, then the landing screen', async ({
  page,
}) => {
  // Measured from before the page loads, because a busy machine notices the splash late.
  const start = Date.now();
  await page.goto('/');
  // The first polls can run before the app has set `kivo`; the empty string then makes the poll
  // try again instead of throwing.
  await expect
    .poll(() => page.evaluate(() => ('kivo' in globalThis ? kivo.services.nav.r : '')))
    .toBe('Splash');
  await waitForScreen(page, 'Auth');
  expect(Date.now() - start).toBeGreaterThan(1500);
});

test('a stored session opens Home, and no personal data in the storage is readable', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  expect(await page.evaluate(() => kivo.stores.user.getFullName())).toBe('Ann Lee');

  const stored = await page.evaluate(() => JSON.stringify({ ...localStorage, ...sessionStorage }));
  // Proves that the session was really written; with empty storage the checks below would pass
  // without testing anything.
  expect(stored).toContain('kivo-storage/Session');
  const secrets = await page.evaluate(() => [kivo.stores.session.idToken!, kivo.stores.user.detail!.email!]);
  for (const secret of secrets) expect(stored).not.toContain(secret);
});

test('a version below the minimum can only be updated', async ({ page, sandbox }) => {
  await sandbox.post('/sandbox/meta', { minAndroidAppVersion: '999.0.0' });
  await openSignedIn(page, sandbox, 'ann@kivo.test', { isLocked: true });
  await waitForScreen(page, 'OTAUpdate');
});

for (const isSignedIn of [false, true]) {
  test(`every screen opens by its name in the stacks that exist signed ${isSignedIn ? 'in' : 'out'}, and in no other`, async ({
    page,
    sandbox,
  }) => {
    // Collection starts before the app is opened, so that errors during startup count in the final
    // check too.
    const errors = consoleErrors(page);
    if (isSignedIn) await openSignedIn(page, sandbox);
    else await page.goto('/');
    const first = isSignedIn ? 'Home' : 'Auth';
    await waitForScreen(page, first);

    const open = isSignedIn ? (['Loose', 'PostAuth'] as const) : (['Loose', 'PreAuth'] as const);
    const closed = isSignedIn ? 'PreAuth' : 'PostAuth';
    for (const stack of open) {
      for (const screen of stacks[stack]) {
        // `evaluate` passes a single argument, hence the tuple. Each push is undone by a pop, so
        // every screen is opened from `first`.
        await page.evaluate(([name, params]) => kivo.services.nav.push(name as 'Loose', params as never), [
          stack,
          { screen },
        ] as const);
        expect(await page.evaluate(currentScreen), `${stack}/${screen}`).toBe(screen);
        await page.evaluate(() => kivo.services.nav.pop());
      }
    }
    for (const modal of modals.signedIn) {
      await page.evaluate((name) => kivo.services.nav.push(name), modal);
      // Signed out, the push must change nothing, so `Auth` stays current and there is nothing to
      // pop.
      expect(await page.evaluate(currentScreen), modal).toBe(isSignedIn ? modal : first);
      if (isSignedIn) await page.evaluate(() => kivo.services.nav.pop());
    }

    await page.evaluate((name) => kivo.services.nav.push(name as 'App'), closed);
    await page.evaluate(() => kivo.services.nav.push('BrellaUnavailable' as never));
    // One check covers both pushes: neither the stack of the other sign-in state nor an unknown
    // name may move the app.
    expect(await page.evaluate(currentScreen)).toBe(first);
    if (isSignedIn) {
      // A known stack with an unknown screen still opens, and lands on `Account`.
      await page.evaluate(() => kivo.services.nav.push('PostAuth', { screen: 'Nowhere' as 'Home' }));
      expect(await page.evaluate(currentScreen)).toBe('Account');
    }
    expect(errors).toEqual([]);
  });
}

test('requests fail without an exception while the backend is down, and work again afterwards', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  const getUser = () => page.evaluate(() => kivo.getUser());
  await page.route('**/graphql', (route) => route.abort());
  // An exception in the page would reject `evaluate`, so getting this value back also shows that
  // the failure was returned, not thrown.
  expect(await getUser()).toEqual({
    isError: true,
    error: { message: 'Some error occurred. Please try again.', isUnanswered: true },
  });
  // A request without an answer must not end the session.
  expect(await page.evaluate(() => kivo.stores.session.isAuthenticated)).toBe(true);
  await page.unroute('**/graphql');
  expect(await getUser()).toMatchObject({ data: { getUser: { firstName: 'Ann' } } });
});

test('the browser’s back button closes one screen, but not the PIN screen', async ({ page, sandbox }) => {
  await page.goto('/');
  await waitForScreen(page, 'Auth');
  await page.getByRole('button', { name: 'Get Started' }).click();
  await waitForScreen(page, 'PhoneNumber');
  await page.getByText('Login', { exact: true }).click();
  await waitForScreen(page, 'SignIn');
  await page.goBack();
  await waitForScreen(page, 'PhoneNumber');
  await page.goBack();
  await waitForScreen(page, 'Auth');

  await openSignedIn(page, sandbox, 'ann@kivo.test', { isLocked: true });
  // This PIN does not unlock the app: the heading is still there after going back, and only the
  // helper's default PIN leads to `Home`.
  await enterPin(page, '1111');
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Enter PIN' })).toBeVisible();
  await enterPin(page);
  await waitForScreen(page, 'Home');
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await waitForScreen(page, 'Account');
  await page.goBack();
  await waitForScreen(page, 'Home');
});
