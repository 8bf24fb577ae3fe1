/*
 * Drives the app with key presses and checks where the focus lands. The first test goes from the
 * PIN to Home, opens the withdrawal options and returns; the second moves through the tabs of the
 * gift card screen. The steps build on the focus that earlier ones left, so their order matters.
 */
import {
  button,
  expect,
  heading,
  openHome,
  openLink,
  openSignedIn,
  PIN,
  tab,
  test,
  waitForScreen,
} from './app';

test('the app can be unlocked and used by keyboard, and going back restores the focus', async ({
  page,
  sandbox,
}) => {
  await openSignedIn(page, sandbox, 'ann@kivo.test', { isLocked: true });
  await expect(page.getByRole('textbox', { name: 'PIN' })).toBeFocused();
  // The first three digits of the PIN plus a 0 make a wrong entry in which one character needs
  // replacing.
  await page.keyboard.type(`${PIN.slice(0, 3)}0`);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('alert')).toHaveText('Incorrect PIN entered!');
  // A mistyped digit can be corrected alone.
  await page.keyboard.press('Backspace');
  await page.keyboard.type(PIN.slice(3));
  await page.keyboard.press('Enter');
  await waitForScreen(page, 'Home');

  await button(page, 'Withdraw').focus();
  await page.keyboard.press('Enter');
  await expect(heading(page, 'Choose an option')).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(button(page, 'Back')).toBeFocused();
  await page.keyboard.press('Enter');
  await waitForScreen(page, 'Home');
  await expect(button(page, 'Withdraw')).toBeFocused();
});

test('the Tab key skips the tab panel that is scrolled out of view', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'petra');
  await openLink(page, 'giftcards');
  await expect(button(page, /Gift Card$/)).toBeVisible();
  await tab(page, 'My gift cards').focus();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('tabpanel', { name: 'My gift cards' })).toBeInViewport({ ratio: 0.9 });
  // Tab must lead from the selected tab into its own panel. If the focus went to the panel that is
  // scrolled away, this one would contain no focused element.
  await page.keyboard.press('Tab');
  await expect(page.getByRole('tabpanel', { name: 'My gift cards' }).locator(':focus')).toBeVisible();
});
