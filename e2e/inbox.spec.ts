import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  expect,
  openHome,
  openSignedIn,
  press,
  type Sandbox,
  sentRequests,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

const row = (page: Page, text: string | RegExp) => page.getByRole('button', { name: text }).last();

async function openInbox(page: Page, sandbox: Sandbox, email?: string) {
  await openSignedIn(page, sandbox, email);
  await waitForScreen(page, 'Home');
  await page
    .getByRole('button', { name: /^Notifications, \d+ unread$/ })
    .last()
    .click();
  await waitForScreen(page, 'Notification');
}

/** The date of a message from this many days ago, as the list shows it. */
function dayBefore(days: number) {
  const date = new Date(Date.now() - days * 24 * 3600 * 1000);
  return `${date.getDate()} ${date.toLocaleDateString('en-US', { month: 'short' })}`;
}
const OLDEST = dayBefore(175.1);

/** The list loads more messages as it scrolls, so the row may not exist yet. */
async function scrollTo(page: Page, text: string) {
  await page.mouse.move(190, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 600);
    await expect(page.getByText(text, { exact: true }).last()).toBeInViewport({ timeout: 300 });
  }).toPass();
}

const requestedPages = async (sandbox: Sandbox) =>
  (await sentRequests(sandbox, 'userNotifications')).map(({ variables }) => variables.input?.page);

test('the inbox loads two pages, returns to the row that was opened, and clears the badge', async ({
  page,
  sandbox,
}) => {
  await openInbox(page, sandbox);
  await expect(page.getByText('Your week in money').first()).toBeVisible();
  await expect(page.getByRole('img', { name: 'Unread' })).toHaveCount(2);
  await scrollTo(page, OLDEST);
  const statement = row(page, /^Your monthly statement/);
  await expect(statement).toContainText(dayBefore(155));
  // Scrolling has ended at the last row.
  await expect(page.getByText(OLDEST, { exact: true }).last()).toBeInViewport({ ratio: 1 });
  const position = async () => (await statement.boundingBox())?.y;
  let before = await position();
  await expect(async () => {
    const last = before;
    await page.waitForTimeout(200);
    before = await position();
    expect(before).toBe(last);
  }).toPass();
  await statement.click();
  await waitForScreen(page, 'Transactions');
  await press(page, 'Back');
  await waitForScreen(page, 'Notification');
  await expect.poll(position).toBeCloseTo(before!, 0);
  expect(await requestedPages(sandbox)).toEqual([1, 2]);

  await press(page, 'Back');
  await waitForScreen(page, 'Home');
  await expect(page.getByRole('button', { name: 'Notifications', exact: true })).toBeVisible();
});

test('when more messages fail to load, the others stay, and "Try again" continues', async ({
  page,
  sandbox,
}) => {
  const refusal = { operation: 'userNotifications', outcome: 'refuse' };
  await sandbox.post('/sandbox/next', refusal);
  await openInbox(page, sandbox);
  await expect(page.getByText('Your notifications didn’t load.')).toBeVisible();
  await press(page, 'Try again');
  await expect(page.getByText('Payday is near').first()).toBeVisible();
  await sandbox.post('/sandbox/next', refusal);
  await scrollTo(page, 'Your notifications didn’t load.');
  expect(await requestedPages(sandbox)).toEqual([1, 1, 2]);
  await expect(row(page, /^Your monthly statement/)).toBeVisible();
  await press(page, 'Try again');
  await scrollTo(page, OLDEST);
  expect(await requestedPages(sandbox)).toEqual([1, 1, 2, 2]);
});

test('messages open safe links only: web pages and screens of the app', async ({ page, sandbox }) => {
  await openInbox(page, sandbox, 'philippa.featherstonehaugh@northern-lights.test');
  await expect(page.getByText('You have won')).toBeVisible();
  await expect(row(page, /^You have won/)).toHaveCount(0);
  await expect(page.getByText(/^We will be back after a short break/)).toBeVisible();
  const address = 'https://kivo.example/help/fraud';
  await page.context().route(address, (route) => route.fulfill({ body: 'Five signs' }));
  const opened = page.waitForEvent('popup');
  await row(page, /^How to spot a fraud/).click();
  await expect(await opened).toHaveURL(address);
});

test('an empty inbox says that there are no notifications', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await page.route(/graphql/, async (route) => {
    const isList = route.request().postData()?.includes('userNotifications');
    await (isList ? route.fulfill({ json: { data: { userNotifications: [] } } }) : route.continue());
  });
  await page.evaluate(() => kivo.links.open('kivo://wallet/notifications'));
  await expect(page.getByText("You don't have any notifications.")).toBeVisible();
});
