import type { Locator, Page } from '@playwright/test';
import { expect, goHome, openHome, openLink, type Sandbox, test, waitForScreen } from './app';

const send = (sandbox: Sandbox, fields: object = {}) =>
  sandbox.post('/sandbox/message', { email: 'ann@kivo.test', ...fields });
const titled = (title: string) => ({ inboxMetadata: { title }, content: { html: `<h1>${title}</h1>` } });
const dialog = (page: Page, name = 'Message from Kivo') => page.getByRole('dialog', { name });
/** The page of an open message. It takes no clicks in the moment after the message has opened. */
async function pageOf(message: Locator) {
  await message.getByRole('button', { name: 'Close' }).click({ trial: true });
  return message.frameLocator('iframe');
}
const reports = async (sandbox: Sandbox) =>
  (
    await sandbox.get<{ call: string; details: [{ messageId: string }] }[]>(
      '/sandbox/outside?service=marketing',
    )
  )
    .filter(({ call }) => /InApp|inApp/.test(call))
    .map(({ call, details: [{ messageId: _, ...details }] }) => [call, details]);

test('each visit to Home shows the most urgent message, once', async ({ page, sandbox }) => {
  await send(sandbox, titled('Second'));
  await send(sandbox, { ...titled('First'), priorityLevel: 100 });
  await openHome(page, sandbox);
  await dialog(page, 'First').getByRole('button', { name: 'Close' }).click();
  await expect(dialog(page, 'First')).toHaveCount(0);

  await openLink(page, 'bank-accounts-and-cards');
  await waitForScreen(page, 'BankAccountsAndCards');
  await goHome(page);
  await expect(dialog(page, 'Second')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(dialog(page, 'Second')).toHaveCount(0);
  const back = [
    ['trackInAppOpen', {}],
    ['inAppConsume', {}],
    ['trackInAppClose', { closeAction: 'back' }],
  ];
  await expect.poll(() => reports(sandbox)).toEqual([...back, ...back]);
});

test('the links of a message open in the app, or only close it, also by keyboard', async ({
  page,
  sandbox,
}) => {
  const closedBy = (clickedUrl: string) => [
    ['trackInAppClick', { clickedUrl }],
    ['trackInAppClose', { closeAction: 'link', clickedUrl }],
  ];
  const lastReports = async () => (await reports(sandbox)).slice(-2);
  await send(sandbox);
  await openHome(page, sandbox);
  await (await pageOf(dialog(page))).getByRole('link', { name: 'Not now' }).click();
  await expect(dialog(page)).toHaveCount(0);
  await expect.poll(lastReports).toEqual(closedBy('iterable://dismiss'));

  await send(sandbox);
  await goHome(page);
  const link = (await pageOf(dialog(page))).getByRole('link', { name: 'See my banks' });
  await page.keyboard.press('Tab');
  await expect(link).toBeFocused();
  await page.keyboard.press('Enter');
  await waitForScreen(page, 'BankAccountsAndCards');
  await expect(dialog(page)).toHaveCount(0);
  await expect.poll(lastReports).toEqual(closedBy('kivo://bank-accounts-and-cards'));
});

test('the page of a message runs no scripts, loads only pictures and sends nothing', async ({
  page,
  sandbox,
}) => {
  const requested: string[] = [];
  await page.route('https://outside.example/**', (route) => {
    requested.push(new URL(route.request().url()).pathname);
    return route.abort();
  });
  const at = 'https://outside.example';
  const html = `<!DOCTYPE html><html><head><meta http-equiv="refresh" content="0;url=${at}/refresh">
    <link rel="stylesheet" href="${at}/style"><script src="${at}/script"></script></head>
    <body><img src="${at}/picture" onerror="document.body.innerHTML = 'Script'"><iframe src="${at}/frame"></iframe>
    <form action="${at}/form"><button>Send</button></form></body></html>`;
  await send(sandbox, { content: { html } });
  await openHome(page, sandbox);
  const submit = (await pageOf(dialog(page))).getByRole('button', { name: 'Send' });
  await submit.click();
  await expect(submit).toBeVisible();
  expect(requested).toEqual(['/picture']);
});
