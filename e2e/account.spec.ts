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

/** A picture as large as cameras make them. */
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

test('a new photo arrives small, and shows in the header of the tabs, after a reload too', async ({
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
  test(`${operation} refused, lost or hanging is told, and another try works`, async ({ page, sandbox }) => {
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
      // The backend's last word on the picture closes the preview; whatever else went wrong leaves it open.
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

test('whoever leaves the preview in the middle stays where they are', async ({ page, sandbox }) => {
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

test('a lock goes off only for somebody who passes it', async ({ page, sandbox }) => {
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
  // The PIN is still there, and comes back with the switch.
  await passcode.click();
  await expect(passcode).toBeChecked();
  expect(await page.evaluate(() => kivo.stores.settings.kivoPIN)).toBe(PIN);

  await passcode.click();
  await enterPin(page);
  await waitForScreen(page, 'SecuritySettings');
  // Without any lock the next start asks for one.
  await page.evaluate(() => kivo.storage.flush());
  await page.reload();
  await waitForScreen(page, 'BiometricRegister');
});

/** Signed in with the phone's own lock, and without a PIN. */
async function openWithPhoneLock(page: Page, sandbox: Sandbox) {
  await openHome(page, sandbox);
  await page.evaluate(() => {
    const { settings } = kivo.stores;
    settings.clear();
    settings.setBiometricEnabled(true);
  });
  await openScreen(page, 'SecuritySettings');
}

test('a passcode that isn’t there yet is set first, behind the present lock', async ({ page, sandbox }) => {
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

test('each kind of sensor has a row of its own, and a phone without one has none', async ({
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

test('whose money is held for review reads why, and gets back Home', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'tia');
  for (const action of ['Withdraw', 'Pay']) {
    await press(page, action);
    await expect(page.getByRole('heading', { name: 'Your account is under review' })).toBeVisible();
    await press(page, 'Back');
    await waitForScreen(page, 'Home');
  }
});

test('data protection takes a plan: whoever has none is led to one, and back', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'enzo');
  await openScreen(page, 'Settings');
  await press(page, 'Data Protection');
  await press(page, 'Choose Plan');
  await waitForScreen(page, 'ChoosePlan');
  await button(page, 'Back').or(button(page, 'Close')).last().click();
  await waitForScreen(page, 'ProtectDataSettings');
});

test('after the free trial the alerts of the bureau ask for a plan, and anew when one may be there', async ({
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

test('each page and sheet is accessible on small phones too, however long its texts are', async ({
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
  await expect(button(page, 'Got it')).toBeVisible();
  await expectUsable(page, 'the way to delete the account');
  await press(page, 'Got it');
  await takePhoto(page, await photo(page));
  await expectUsable(page, 'the new photo');
  await page.evaluate(() => kivo.links.open('kivo://help-and-support-from-zendrive/KivoDrive'));
  await press(page, 'What factors determine my driving score?');
  await press(page, 'What are my driving performance indicators?');
  await expectUsable(page, 'the help for drivers');
});
