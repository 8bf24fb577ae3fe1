import type { Testing } from '../src/app/testing';
import { expect, openHome, openSignedIn, test, waitForScreen } from './app';

declare const kivo: Testing;

test('flows that end on Home leave no other screen open, whichever stack they ran in', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  const roots = () => page.evaluate(() => kivo.services.nav.n.getRootState()!.routes.map(({ key }) => key));
  let [before] = await roots();
  for (const stack of ['Loose', 'PostAuth'] as const) {
    await page.evaluate(() => kivo.services.nav.push('PostAuth', { screen: 'Account' }));
    await page.evaluate((name) => {
      if (name === 'Loose') {
        kivo.services.nav.push(name, { screen: 'Feedbacks', params: { screen: 'TransactionSuccess' } });
      } else kivo.services.nav.push(name, { screen: 'SuccessScreen' });
    }, stack);
    await page
      .getByRole('button', { name: /^(Close|Go to home)$/ })
      .last()
      .click();
    await waitForScreen(page, 'Home');
    const [home, ...others] = await roots();
    expect(others).toEqual([]);
    expect(home).not.toBe(before);
    before = home;
    await expect(page.getByRole('button', { name: 'Account', exact: true, includeHidden: true })).toHaveCount(
      1,
    );
  }
});

test('a sheet is hidden while another screen covers its own, and then keeps the typed text', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await page.evaluate(() =>
    kivo.services.nav.push('PostAuth', { screen: 'SuccessScreen', params: { showFeedback: true } }),
  );
  await page.getByRole('button', { name: 'Not good' }).click();
  const words = page.getByRole('textbox', { name: 'Feedback' });
  await words.fill('Too slow.');
  await sandbox.post('/sandbox/push', { isPressed: true, data: { url: 'kivo://bank-accounts-and-cards' } });
  await waitForScreen(page, 'BankAccountsAndCards');
  await expect(words).toBeHidden();
  await page.evaluate(() => kivo.services.nav.pop());
  await expect(words).toHaveValue('Too slow.');
  await expect(words).toBeVisible();
  await page.evaluate(() => kivo.services.nav.pop());
  await waitForScreen(page, 'Home');
  await expect(words).toHaveCount(0);
});

test('texts that were rendered under another screen fit when their screen is in front', async ({
  page,
  sandbox,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await openHome(page, sandbox);
  await page.evaluate(() => {
    for (const screen of ['CarInsurance', 'Settings'] as const)
      kivo.services.nav.push('PostAuth', { screen });
  });
  await waitForScreen(page, 'Settings');
  const title = page.getByText('personalized quotes!');
  await expect(title).toBeAttached();
  await expect(title).toBeHidden();
  await page.evaluate(() => kivo.services.nav.pop());
  await expect(title).toBeVisible();
  await expect.poll(() => title.evaluate((text) => text.scrollHeight - text.clientHeight)).toBeLessThan(2);
});

test('a screen shows as soon as its script has loaded, without a timer', async ({ page, sandbox }) => {
  await page.clock.install();
  await openHome(page, sandbox);
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.evaluate(() => kivo.services.nav.push('PostAuth', { screen: 'Settings' }));
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
});

test('a quick second tap doesn’t reach the screen that the first one opened, but a later one does', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await openHome(page, sandbox);
  // The first opening loads the script of Account, so that the next ones show it at once.
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await page.getByRole('button', { name: 'Back' }).click();
  for (const [gap, expected] of [
    [40, 'Account'],
    [150, 'Account'],
    [250, 'Account'],
    [350, 'Settings'],
  ] as const) {
    await waitForScreen(page, 'Home');
    const person = page.getByRole('button', { name: 'Account', exact: true });
    await person.click({ trial: true });
    const { x, y, width, height } = (await person.boundingBox())!;
    const tap = () => page.mouse.click(x + width / 2, y + height / 2);
    await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
    await tap();
    // Account shows the button "Settings" where Home shows "Account".
    await expect(page.getByRole('button', { name: 'Settings' })).toBeVisible();
    await page.clock.runFor(gap);
    await tap();
    await page.clock.resume();
    await waitForScreen(page, expected);
    await page.evaluate(() => kivo.services.nav.popToTop());
    await page.evaluate(() => kivo.services.nav.popToTop());
  }
});

test('the next step of a form ignores touches for a moment', async ({ page }) => {
  await page.goto('/');
  await waitForScreen(page, 'Auth');
  await page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'VerifyIdentity' }));
  await page.getByRole('textbox', { name: 'First Name' }).fill('Zoe');
  await page.getByRole('textbox', { name: 'Last Name' }).fill('Quick');
  const button = page.getByRole('button', { name: 'Continue' });
  await button.click({ trial: true });
  // Whether a touch would reach the button at the moment when the address step appears.
  const touched = button.evaluate((continueButton) => {
    const { x, y, width, height } = continueButton.getBoundingClientRect();
    const address = document.querySelector('[aria-label="Address"], input[name="address1"]')!;
    return new Promise((resolve) => {
      new MutationObserver(() => {
        if (!address.checkVisibility()) return;
        resolve(continueButton.contains(document.elementFromPoint(x + width / 2, y + height / 2)));
      }).observe(document.body, { subtree: true, childList: true, attributes: true, characterData: true });
    });
  });
  await button.click();
  expect(await touched).toBe(false);
  await button.click();
});

test('a late response doesn’t open the next screen after the user has gone back', async ({
  page,
  sandbox,
}) => {
  await openSignedIn(page, sandbox, 'ben@kivo.test');
  await waitForScreen(page, 'Username');
  await page.evaluate(() => kivo.services.nav.push('App'));
  await waitForScreen(page, 'Home');
  await page.evaluate(() => {
    const returnScreen = { path: 'PostAuth', screen: 'Account' } as const;
    kivo.services.nav.push('Loose', { screen: 'Username', params: { returnScreen } });
  });
  let respond = () => {};
  const isReleased = new Promise<void>((resolve) => {
    respond = resolve;
  });
  await page.route(/graphql/, async (route) => {
    if (route.request().postData()?.includes('checkAndStoreVarnHandle')) await isReleased;
    await route.continue();
  });
  await page.getByRole('textbox', { name: 'Kivotag' }).fill('benlate22');
  await page.getByRole('button', { name: 'Update' }).click();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await waitForScreen(page, 'Home');
  respond();
  await page.waitForFunction(() => kivo.stores.user.detail?.varnHandle === 'benlate22');
  await waitForScreen(page, 'Home');
});
