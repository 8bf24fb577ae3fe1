import type { Testing } from '../src/app/testing';
import { expect, openHome, openSignedIn, test, waitForScreen } from './app';

declare const kivo: Testing;

test('flows that end at home leave one Home, whichever stack they ran in', async ({ page, sandbox }) => {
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

test('a sheet is covered with its page, and there again with what was typed', async ({ page, sandbox }) => {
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

test('texts that were drawn behind another page fit when theirs comes to the front', async ({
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

test('a page is drawn as soon as its file is here, not when a clock says so', async ({ page, sandbox }) => {
  await page.clock.install();
  await openHome(page, sandbox);
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.evaluate(() => kivo.services.nav.push('PostAuth', { screen: 'Settings' }));
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
});

test('a quick second tap doesn’t reach the page that the first one opened; a later one does', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await openHome(page, sandbox);
  // Its file comes with the first opening; later ones draw it at once.
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await page.getByRole('button', { name: 'Back' }).click();
  for (const [gap, reached] of [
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
    // In the place of the one is the other's way to the settings.
    await expect(page.getByRole('button', { name: 'Settings' })).toBeVisible();
    await page.clock.runFor(gap);
    await tap();
    await page.clock.resume();
    await waitForScreen(page, reached);
    await page.evaluate(() => kivo.services.nav.popToTop());
    await page.evaluate(() => kivo.services.nav.popToTop());
  }
});

test('the next step of a form takes no touch at first, then it does', async ({ page }) => {
  await page.goto('/');
  await waitForScreen(page, 'Auth');
  await page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'VerifyIdentity' }));
  await page.getByRole('textbox', { name: 'First Name' }).fill('Zoe');
  await page.getByRole('textbox', { name: 'Last Name' }).fill('Quick');
  const button = page.getByRole('button', { name: 'Continue' });
  await button.click({ trial: true });
  // In the very moment in which the address shows: what a finger on the button would touch.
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

test('whoever has gone back before the answer came isn’t led on by it', async ({ page, sandbox }) => {
  await openSignedIn(page, sandbox, 'ben@kivo.test');
  await waitForScreen(page, 'Username');
  await page.evaluate(() => kivo.services.nav.push('App'));
  await waitForScreen(page, 'Home');
  await page.evaluate(() => {
    const returnScreen = { path: 'PostAuth', screen: 'Account' } as const;
    kivo.services.nav.push('Loose', { screen: 'Username', params: { returnScreen } });
  });
  let answer = () => {};
  const held = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route(/graphql/, async (route) => {
    if (route.request().postData()?.includes('checkAndStoreVarnHandle')) await held;
    await route.continue();
  });
  await page.getByRole('textbox', { name: 'Kivotag' }).fill('benlate22');
  await page.getByRole('button', { name: 'Update' }).click();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await waitForScreen(page, 'Home');
  answer();
  await page.waitForFunction(() => kivo.stores.user.detail?.varnHandle === 'benlate22');
  await waitForScreen(page, 'Home');
});
