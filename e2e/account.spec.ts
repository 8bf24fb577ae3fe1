import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  button,
  enterPin,
  expect,
  expectUsable,
  openHome,
  openScreen,
  openSignedIn,
  PIN,
  press,
  type Sandbox,
  sentRequests,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

const UPLOAD_FAILED = 'Unable to upload profile picture. Please try again.';

/** A picture of 12 megapixels, as phones take them. */
async function photo(page: Page) {
  const address = await page.evaluate(() => {
    const canvas = document.createElement('canvas');
    Object.assign(canvas, { width: 4000, height: 3000 });
    const context = canvas.getContext('2d')!;
    context.fillStyle = 'teal';
    context.fillRect(0, 0, 4000, 3000);
    return canvas.toDataURL('image/png');
  });
  return { name: 'me.png', mimeType: 'image/png', buffer: Buffer.from(address.split(',')[1]!, 'base64') };
}

async function takePhoto(page: Page, file: Awaited<ReturnType<typeof photo>>) {
  const choice = page.waitForEvent('filechooser');
  await press(page, 'Change photo');
  await (await choice).setFiles(file);
  await waitForScreen(page, 'CameraPreview');
}

const pictureOf = (page: Page) => page.evaluate(() => kivo.stores.user.detail?.profileImage?.medium);
const rootPages = (page: Page) =>
  page.evaluate(() => kivo.services.nav.n.getRootState()?.routes.map(({ name }) => name));

test('a new photo is made smaller, uploaded once, and shown on Home, after a restart too', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await press(page, 'Account');
  for (const text of [
    'Member since Jan 15, 2026',
    '$ 2.47/month',
    '+1 (202) 555-0101',
    '1 Main St, Austin, 78701',
  ]) {
    await expect(page.getByText(text, { exact: true })).toBeVisible();
  }
  const file = await photo(page);
  await takePhoto(page, file);
  const choice = page.waitForEvent('filechooser');
  await press(page, 'Retake');
  await (await choice).setFiles(file);
  await waitForScreen(page, 'CameraPreview');
  expect(await rootPages(page)).toEqual(['App', 'PostAuth', 'PostAuth']);
  await button(page, 'Upload').dblclick();
  await waitForScreen(page, 'Account');
  await expect(page.getByRole('img', { name: 'Your photo' }).last()).toBeVisible();
  expect(await sentRequests(sandbox, 'updateProfileImage')).toHaveLength(1);

  const address = (await pictureOf(page))!;
  const size = await page.evaluate(async (url) => {
    const file = await (await fetch(url)).blob();
    const { width, height } = await createImageBitmap(file);
    return [file.type, width, height];
  }, address);
  expect(size).toEqual(['image/jpeg', 800, 600]);

  await press(page, 'Back');
  await waitForScreen(page, 'Home');
  expect(await rootPages(page)).toEqual(['App']);
  const inHeader = button(page, 'Account').locator(`img[src="${address}"]`);
  await expect(inHeader).toHaveCount(1);
  await page.reload();
  await enterPin(page);
  await waitForScreen(page, 'Home');
  await expect(inHeader).toHaveCount(1);
});

for (const operation of ['getPreSignedUrl', '/uploads', 'updateProfileImage']) {
  test(`when ${operation} fails, hangs or loses its response, an error shows and the upload can be repeated`, async ({
    page,
    sandbox,
  }) => {
    await page.clock.install();
    await openHome(page, sandbox);
    await openScreen(page, 'Account');
    const file = await photo(page);
    for (const outcome of ['lose', 'hang', 'refuse']) {
      await takePhoto(page, file);
      await sandbox.post('/sandbox/next', { operation, outcome });
      const sent = page.waitForRequest((call) => `${call.url()} ${call.postData()}`.includes(operation));
      await press(page, 'Upload');
      await sent;
      if (outcome === 'hang') await page.clock.runFor(31_000);
      await expect(page.getByText(UPLOAD_FAILED), outcome).toBeVisible();
      await page.clock.runFor(10_000);
      await expect(page.getByText(UPLOAD_FAILED)).toBeHidden();
      // Only a refusal by the last request closes the preview.
      if (operation === 'updateProfileImage' && outcome === 'refuse') {
        await waitForScreen(page, 'Account');
        await takePhoto(page, file);
      }
      const before = await pictureOf(page);
      await waitForScreen(page, 'CameraPreview');
      await press(page, 'Upload');
      await waitForScreen(page, 'Account');
      await expect.poll(() => pictureOf(page)).not.toBe(before);
    }
    expect(await rootPages(page)).toEqual(['App', 'PostAuth']);
  });
}

test('an upload that ends after the user has left the preview doesn’t change the screen', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await openScreen(page, 'Account');
  await takePhoto(page, await photo(page));
  await sandbox.post('/sandbox/next', { operation: '/uploads', outcome: 'hang', ms: 800 });
  await press(page, 'Upload');
  await press(page, 'Back');
  await press(page, 'Settings');
  await expect.poll(() => pictureOf(page)).toBeTruthy();
  expect(await rootPages(page)).toEqual(['App', 'PostAuth', 'PostAuth']);
  await waitForScreen(page, 'Settings');
});

test('the PIN can only be switched off by entering it', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await openScreen(page, 'SecuritySettings');
  const passcode = page.getByRole('switch', { name: 'Passcode' });
  await passcode.click();
  await enterPin(page, '1111');
  await expect(page.getByText('Incorrect PIN entered!')).toBeVisible();
  await press(page, 'Back');
  await waitForScreen(page, 'SecuritySettings');
  await expect(passcode).toBeChecked();

  await passcode.click();
  await enterPin(page);
  await waitForScreen(page, 'SecuritySettings');
  await expect(passcode).not.toBeChecked();
  // The PIN is still stored, so the switch turns it on again without a new one.
  await passcode.click();
  await expect(passcode).toBeChecked();
  expect(await page.evaluate(() => kivo.stores.settings.kivoPIN)).toBe(PIN);

  await passcode.click();
  await enterPin(page);
  await waitForScreen(page, 'SecuritySettings');
  // Without any lock, the app requires one at the next start.
  await page.evaluate(() => kivo.storage.flush());
  await page.reload();
  await waitForScreen(page, 'BiometricRegister');
});

/** Opens the security settings of a user who unlocks the app with the phone's own lock and has no PIN. */
async function openWithPhoneLock(page: Page, sandbox: Sandbox) {
  await openHome(page, sandbox);
  await page.evaluate(() => {
    const { settings } = kivo.stores;
    settings.clear();
    settings.setBiometricEnabled(true);
  });
  await openScreen(page, 'SecuritySettings');
}

test('switching on the passcode for the first time requires the present lock, then a new PIN', async ({
  page,
  sandbox,
}) => {
  await openWithPhoneLock(page, sandbox);
  const passcode = page.getByRole('switch', { name: 'Passcode' });
  const locks = () =>
    page.evaluate(() => {
      const { kivoPIN, kivoPINEnabled, biometricEnabled } = kivo.stores.settings;
      return [kivoPIN, kivoPINEnabled, biometricEnabled];
    });
  await passcode.click();
  await press(page, 'Cancel');
  await passcode.click();
  await press(page, 'It is me');
  await enterPin(page, '4242');
  await expect(page.getByRole('heading', { name: 'Confirm PIN' })).toBeVisible();
  await press(page, 'Back');
  await press(page, 'Back');
  await waitForScreen(page, 'SecuritySettings');
  expect(await locks()).toEqual(['', false, true]);

  await passcode.click();
  await press(page, 'It is me');
  await enterPin(page, '4242');
  await expect(page.getByRole('heading', { name: 'Confirm PIN' })).toBeVisible();
  await page.getByRole('textbox', { name: 'PIN' }).last().fill('4242');
  await press(page, 'Confirm PIN');
  await waitForScreen(page, 'SecuritySettings');
  await expect(passcode).toBeChecked();
  expect(await locks()).toEqual(['4242', true, false]);
  await page.evaluate(() => kivo.storage.flush());
  await page.reload();
  await waitForScreen(page, 'EnterPIN');
});

test('the settings name the phone’s kind of biometric sensor, and leave the row out without one', async ({
  page,
  sandbox,
}) => {
  await openWithPhoneLock(page, sandbox);
  const kinds = { Biometrics: 'Biometric ID', FaceID: 'Face ID', TouchID: 'Touch ID', none: undefined };
  for (const [kind, title] of Object.entries(kinds)) {
    await page.evaluate((type) => localStorage.setItem('kivo-sensor', type), kind);
    await press(page, 'Back');
    await openScreen(page, 'SecuritySettings');
    await expect(page.getByRole('switch', { name: title ?? 'Passcode' })).toBeVisible();
    await expect(page.getByRole('switch')).toHaveCount(title ? 2 : 1);
  }
});

test('a user under review can’t withdraw or pay, and gets back to Home', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'tia');
  for (const action of ['Withdraw', 'Pay']) {
    await press(page, action);
    await expect(page.getByRole('heading', { name: 'Your account is under review' })).toBeVisible();
    await press(page, 'Back');
    await waitForScreen(page, 'Home');
  }
});

test('data protection requires a plan: its button opens the plans, and going back returns', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'enzo');
  await openScreen(page, 'Settings');
  await press(page, 'Data Protection');
  await press(page, 'Choose Plan');
  await waitForScreen(page, 'ChoosePlan');
  await button(page, 'Back').or(button(page, 'Close')).last().click();
  await waitForScreen(page, 'ProtectDataSettings');
});

test('after the free trial credit alerts require a plan, and load again after the plans were open', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'yuri');
  await openScreen(page, 'CreditAlerts');
  await press(page, 'Choose Plan');
  await waitForScreen(page, 'ChoosePlan');
  expect(await sentRequests(sandbox, 'getCreditAlerts')).toHaveLength(1);
  await press(page, 'Close');
  await waitForScreen(page, 'CreditAlerts');
  await expect.poll(async () => (await sentRequests(sandbox, 'getCreditAlerts')).length).toBe(2);
});

test('all screens and sheets of the account are accessible on small phones, even with long texts', async ({
  page,
  sandbox,
}) => {
  await openSignedIn(page, sandbox, 'philippa.featherstonehaugh@northern-lights.test');
  await waitForScreen(page, 'Home');
  for (const [screen, text] of [
    ['AccountReviewBlocker', 'Your account is under review'],
    ['Settings', 'Linked Accounts'],
    ['SecuritySettings', 'Touch ID'],
    ['Notification', 'You have won'],
    ['Account', '$ 2.47/month'],
  ] as const) {
    await openScreen(page, screen);
    await expect(page.getByText(text, { exact: true }).last()).toBeVisible();
    await expectUsable(page, screen);
  }
  await press(page, 'Delete account');
  await expect(page.getByRole('link', { name: 'https://kivo.example/app' })).toBeVisible();
  await expectUsable(page, 'the sheet about deleting the account');
  await press(page, 'Got it');
  await takePhoto(page, await photo(page));
  await expectUsable(page, 'the new photo');
  await page.evaluate(() => kivo.links.open('kivo://help-and-support-from-zendrive/KivoDrive'));
  await press(page, 'What factors determine my driving score?');
  await press(page, 'What are my driving performance indicators?');
  await expectUsable(page, 'the help for drivers');
});
