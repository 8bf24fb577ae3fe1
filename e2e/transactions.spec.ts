/*
 * Drives the transaction list, transaction details, sharing and upcoming bills in a real browser
 * against a sandbox backend. The tests sign in as sandbox users, open screens either by pressing
 * buttons or by pushing routes through the app's own navigator, and then compare what is visible
 * with what the backend reports through direct requests. Failures are staged by telling the
 * sandbox how to treat the next request for an operation, so such an order must come after earlier
 * requests for that operation have finished and before the step that sends the affected one. Fixed
 * waits appear where a late response or scroll event has to get its chance to do harm.
 */
import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  breakRequests,
  button,
  consoleErrors,
  expect,
  expectUsable,
  openHome,
  openWithLink,
  press,
  pressTwice,
  requestAs,
  type Sandbox,
  sentRequests,
  test,
  waitForScreen,
} from './app';

/**
 * This global exists only inside the app's page, so it can be used only in callbacks that run
 * there, such as those given to evaluate or waitForFunction. The declaration gives them types and
 * creates nothing at run time.
 */
declare const kivo: Testing;

/**
 * Asks the backend directly, not the screen, so that a test can tell whether money really moved.
 * The order is fixed as wallet first, then advance, and callers destructure and compare by
 * position.
 */
async function balancesOf(sandbox: Sandbox, name: string) {
  const funds = await requestAs<{ walletBalance: number; brellaBalance: number }>(
    sandbox,
    `${name}@kivo.test`,
    '{ fundsSummary }',
  );
  return [funds.walletBalance, funds.brellaBalance];
}

interface ListedTransaction {
  _id: string;
  name: string;
  amount: number;
}
/**
 * The caller's input is spread after the default limit, so it can add a search or replace the
 * limit of 100.
 */
const transactionsOf = (sandbox: Sandbox, name: string, input = {}) =>
  requestAs<ListedTransaction[]>(
    sandbox,
    `${name}@kivo.test`,
    'query ($input: GetTransactionsInput) { getTransactions(input: $input) { _id name amount date sourceAccountId } }',
    { limit: 100, ...input },
  );

/** Returns the payment that belongs to one of Xia's transactions. */
const paymentOf = (sandbox: Sandbox, { _id: transactionId }: ListedTransaction) =>
  requestAs<{ internalTransferId: string }>(
    sandbox,
    'xia@kivo.test',
    'query ($input: GetTransactionByIdInput) { getTransactionById(input: $input) }',
    { transactionId },
  );

/** The next request for this operation fails at the gateway. */
const failNext = (sandbox: Sandbox, operation: string) =>
  sandbox.post('/sandbox/next', { operation, outcome: 'fail', error: { status: 503 } });

/**
 * Home must be open before the push, because the navigator lives in the running app. Waiting for
 * the heading means that callers start on the list screen, though its rows may still be loading.
 */
async function openList(page: Page, sandbox: Sandbox, name: string) {
  await openHome(page, sandbox, name);
  await page.evaluate(() =>
    kivo.services.nav.push('PostAuth', { screen: 'Transactions', params: { enablePagination: true } }),
  );
  await expect(page.getByRole('heading', { name: 'Transactions' })).toBeVisible();
}

test('a list of 600 transactions can be scrolled to its end, with each of them once', async ({
  page,
  sandbox,
}) => {
  // Triples the time limit: the scrolling loop alone may wait 400 times 50 ms, which is 20
  // seconds, besides the time for reading the rows.
  test.slow();
  await openList(page, sandbox, 'zelda');
  await expect(page.getByText('Payday Coffee').first()).toBeVisible();
  await page.mouse.move(200, 500);
  // All purchases differ, so two equal rows would be the same purchase.
  const seen = new Set<string>();
  // Reads the rows in one call inside the page, so the texts belong to the same moment. Locators
  // queried one by one could mix rows from before and after a scroll. Buttons without a negative
  // amount are dropped.
  const readRows = () =>
    page.evaluate(() =>
      [...document.querySelectorAll('[role=button]')].flatMap(({ textContent }) =>
        textContent?.includes('-$') ? textContent : [],
      ),
    );
  // Rows are collected before the check for the last entry, so the final screenful counts too. The
  // limit of 400 rounds ends the test with a wrong total if the deposit never appears.
  for (let left = 400; left > 0; left--) {
    const rows = await readRows();
    // Duplicates have to be caught here, within one reading. The set that gathers the rows over
    // all rounds would swallow them, and rows still in view after a scroll are rightly read again.
    expect(new Set(rows).size).toBe(rows.length);
    for (const row of rows) seen.add(row);
    if (await page.getByText('Opening deposit').isVisible()) break;
    await page.mouse.wheel(0, 500);
    await page.waitForTimeout(50);
  }
  // 576 purchases and one transfer to the wallet have negative amounts.
  expect(seen.size).toBe(577);
});

test('the list keeps its rows after a transaction was opened while it still scrolled', async ({
  page,
  sandbox,
}) => {
  await openList(page, sandbox, 'zelda');
  const rows = page.getByRole('button', { name: /-\$/ });
  // Counts rows whose top edge lies between 200 and 750 pixels, so rows that exist in the document
  // but are scrolled away don't count.
  const inView = () =>
    rows.evaluateAll(
      (all) => all.map((row) => row.getBoundingClientRect()).filter(({ y }) => y > 200 && y < 750).length,
    );
  await expect(rows.first()).toBeVisible();
  await page.mouse.move(200, 500);
  // react-native-web reports the end of a scroll late. By then the list is already hidden if the next screen opens at
  // once, which happens the second time.
  for (let left = 2; left > 0; left--) {
    // The wheel acts at the pointer's position, which is why the pointer was placed over the list
    // before the loop.
    await page.mouse.wheel(0, 1800);
    await page.waitForTimeout(500);
    // Focusing the row also scrolls to it.
    await rows.last().focus();
    // The keyboard opens the row without moving the pointer, so the wheel in the second round
    // still lands on the list.
    await page.keyboard.press('Enter');
    await waitForScreen(page, 'TransactionDetails');
    await page.waitForTimeout(300);
    await page.goBack();
    await waitForScreen(page, 'Transactions');
    // Polls because the list may need a moment to draw its rows again after going back. A list
    // that came back blank would stay at 0 and fail.
    await expect.poll(inView).toBeGreaterThan(2);
    await page.waitForTimeout(400);
  }
});

test('only the response to the latest search fills the list', async ({ page, sandbox }) => {
  await openList(page, sandbox, 'zelda');
  await expect(page.getByText('Payday Coffee').first()).toBeVisible();
  const search = page.getByRole('textbox', { name: 'Search' });
  // Holds back the response for "pay" for 2.5 seconds, so that it arrives after the one for
  // "payroll". "Payday Coffee" matches only the first search and therefore gives away a stale
  // response.
  await sandbox.post('/sandbox/next', { operation: 'getTransactions', outcome: 'hang', ms: 2500 });
  await search.fill('pay');
  // Gives the search for "pay" time to send its request. If the text changed at once, the delay
  // could hit the request for "payroll" instead.
  await page.waitForTimeout(200);
  await search.fill('payroll');
  await expect(page.getByText('Brightside Payroll').first()).toBeVisible();
  // Outlasts the 2.5 seconds of the delayed response. Checking earlier would pass before the stale
  // rows had a chance to appear.
  await page.waitForTimeout(3000);
  await expect(page.getByText('Payday Coffee')).toHaveCount(0);

  // More rows that were requested before the search changed must not be added to the new list.
  await search.fill('');
  await expect(page.getByText('Payday Coffee').first()).toBeVisible();
  // Has to follow the reload of the full list, because the delay applies to the next request,
  // which should be the one for more rows that the wheel sets off.
  await sandbox.post('/sandbox/next', { operation: 'getTransactions', outcome: 'hang', ms: 2000 });
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 3000);
  await page.waitForTimeout(300);
  await search.fill('payroll');
  await expect(page.getByText('Payday Coffee')).toHaveCount(0);
  // Together with the earlier 300 ms this exceeds the 2 seconds of delay, so the late rows have
  // arrived when the list is checked again.
  await page.waitForTimeout(2500);
  await expect(page.getByText('Payday Coffee')).toHaveCount(0);
});

// The text is both part of the title and the switch for the case. "received" stages nothing,
// "lost" loses the response to the cancellation, and the third, the only one ending in "load",
// also makes the following look at the transaction fail.
for (const response of ['received', 'lost', 'lost, and its state doesn’t load'] as const) {
  test(`a payment is cancelled once, and shown as cancelled, with its response ${response}`, async ({
    page,
    sandbox,
  }) => {
    // Taken before the cancellation, as the baseline for the refund checked at the end.
    const [wallet, advance] = await balancesOf(sandbox, 'xia');
    await openList(page, sandbox, 'xia');
    await press(page, /Yan Moreau.*-\$20\.00/);
    await expect(page.getByText('For the groceries').last()).toBeVisible();
    await press(page, 'Cancel Payment');
    if (response !== 'received')
      await sandbox.post('/sandbox/next', { operation: 'cancelSendMoney', outcome: 'lose' });
    // Staged only now because opening the details may itself ask for the transaction, and that
    // request would have used up the failure.
    if (response.endsWith('load')) await failNext(sandbox, 'getTransactionById');
    // Two quick clicks stand for an impatient user. The count of calls at the end shows whether
    // the second one sent another cancellation.
    await button(page, 'Cancel payment').dblclick({ delay: 20 });
    if (response !== 'received') {
      const isKnown = page.getByText('This is how the transaction stands now.');
      if (response === 'lost') await expect(isKnown).toBeVisible();
      else {
        // While the state is unknown the app must say so, and must not claim to show the current
        // state. The failure was staged for one request, so trying again gets through.
        await expect(page.getByText('can’t see yet how the transaction stands.')).toBeVisible();
        await expect(isKnown).toHaveCount(0);
        await press(page, 'Try again');
      }
      await expect(page.getByText('Payment cancelled')).toBeVisible();
      await expect(page.getByRole('button', { name: 'Cancel Payment' })).toHaveCount(0);
      await page.getByRole('button', { name: 'Close' }).last().click();
    }
    await expect(page.getByText('Cancelled').first()).toBeVisible();
    // The refund of $20 goes back in two parts, 15 to the wallet and 5 to the advance. A full
    // refund to the wallet alone would fail here although the sum is right.
    expect(await balancesOf(sandbox, 'xia')).toEqual([wallet! + 15, advance! + 5]);
    // Counted by the sandbox, so a repeated request would show up even if the screen looked right.
    const calls = await sandbox.get<{ operation: string }[]>('/sandbox/calls');
    expect(calls.filter(({ operation }) => operation === 'cancelSendMoney')).toHaveLength(1);
    // Yan can no longer accept the payment.
    const receipts = await requestAs<{ amount: number }[]>(
      sandbox,
      'yan@kivo.test',
      '{ fetchRecentMoneyReceipts }',
    );
    expect(receipts.filter(({ amount }) => amount === 20)).toEqual([]);
  });
}

test('the list shows that a payment was cancelled even if its details were closed before', async ({
  page,
  sandbox,
}) => {
  await openList(page, sandbox, 'xia');
  // A locator finds its element anew at each use, so this one can still be used after the details
  // have closed and the row has been drawn again.
  const row = button(page, /Yan Moreau.*-\$20\.00/);
  await row.click();
  await press(page, 'Cancel Payment');
  // The 2 seconds leave time to close the dialog and the details before the response arrives.
  await sandbox.post('/sandbox/next', { operation: 'cancelSendMoney', outcome: 'hang', ms: 2000 });
  await press(page, 'Cancel payment');
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Close' }).last().click();
  await waitForScreen(page, 'Transactions');
  // The order matters: this proves that the list was back before the cancellation finished, and
  // the next check waits for the same row to change without a reload.
  await expect(row).toContainText('In Progress');
  await expect(row).toContainText('Cancelled');
});

test('a payment can be requested again from its sender, but not too often', async ({ page, sandbox }) => {
  await openList(page, sandbox, 'yan');
  await press(page, /Xia Winters.*\$18\.00/);
  await press(page, 'Request Again');
  await expect(page.getByText('New Request Sent')).toBeVisible();
  await expect(page.getByText('Xia has been sent a new request for $18.00')).toBeVisible();
  await press(page, 'Continue');
  await waitForScreen(page, 'Transactions');
  // The same payment again, directly after a successful request, so the waiting time between two
  // requests applies.
  await press(page, /Xia Winters.*\$18\.00/);
  await press(page, 'Request Again');
  await expect(page.getByText('Please try again after 30 minutes')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).last().click();

  // A different payment, so that the refusal comes from the maximum number of requests and not
  // from the waiting time met above.
  await press(page, /Xia Winters.*\$22\.00/);
  await press(page, 'Request Again');
  await expect(page.getByText('Maximum limit exceeded')).toBeVisible();
});

test('a double tap that closes a sheet doesn’t press a button below it', async ({ page, sandbox }) => {
  await openList(page, sandbox, 'xia');
  await press(page, /Yan Moreau.*-\$20\.00/);
  await press(page, 'Add tag');
  await page.getByRole('radio', { name: 'Transport' }).click();
  // "Confirm" is where "Cancel Payment" is on the screen below.
  await pressTwice(page, 'Confirm', 150);
  await expect(page.getByText('Transport').last()).toBeVisible();
  // With no dialog left, the sheet has closed and the second tap has opened nothing in its place.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(await sentRequests(sandbox, 'updateSendMoney')).toHaveLength(1);
});

// Each entry gives a user, the row to open, the operation whose connection breaks, and the buttons
// in the order they are pressed. Cancelling needs a second button to confirm, while refunding
// takes one.
for (const [action, { user, row, operation, buttons }] of Object.entries({
  cancelling: {
    user: 'xia',
    row: /Yan Moreau.*-\$20\.00/,
    operation: 'cancelSendMoney',
    buttons: ['Cancel Payment', 'Cancel payment'],
  },
  refunding: {
    user: 'tia',
    row: /Added money by card/,
    operation: 'refundStripeTransaction',
    buttons: ['Refund'],
  },
}))
  test(`if the connection breaks while ${action} a payment, the app says what it waits for`, async ({
    page,
    sandbox,
  }) => {
    // On a screen this small the notice could easily end up partly outside the view, and a ratio
    // of 1 demands that it is visible in full.
    await page.setViewportSize({ width: 320, height: 568 });
    await openList(page, sandbox, user);
    await press(page, row);
    // Broken only after the row was pressed and before the buttons are, so the failure meets the
    // payment action.
    await breakRequests(page, operation);
    for (const label of buttons) await press(page, label);
    const notice = page.getByRole('alert').filter({ hasText: 'We don’t know yet if your money was moved' });
    await expect(notice).toBeInViewport({ ratio: 1 });
  });

test('a card payment under review is refunded once', async ({ page, sandbox }) => {
  await openList(page, sandbox, 'tia');
  await press(page, /Added money by card/);
  await button(page, 'Refund').dblclick({ delay: 20 });
  await expect(page.getByText('Refund Initiated')).toBeVisible();
  const calls = await sandbox.get<{ operation: string }[]>('/sandbox/calls');
  expect(calls.filter(({ operation }) => operation === 'refundStripeTransaction')).toHaveLength(1);
  // Waits inside the page until the app's own store has the new state. While the summary is
  // missing the comparison yields false, so the wait goes on and doesn't mistake it for a finished
  // review.
  await page.waitForFunction(() => kivo.stores.user.fundsSummary?.flaggedForReview === false);
});

test('a link opens a transaction, after a restart too, but never another user’s', async ({
  page,
  sandbox,
}) => {
  const [rent] = await transactionsOf(sandbox, 'ann', { search: 'oakview' });
  await openWithLink(page, sandbox, 'ann', `kivo://transaction/${rent!._id}`);
  await expect(page.getByRole('heading', { name: 'Oakview Apartments' })).toBeVisible();
  // A reload stands in for a restart. It brings back the PIN prompt, and after it the transaction
  // has to open without the link being given again.
  await page.reload();
  await page.getByRole('textbox', { name: 'PIN' }).last().fill('8317');
  await press(page, 'Continue');
  await expect(page.getByRole('heading', { name: 'Oakview Apartments' })).toBeVisible();

  // The identifier is real but belongs to Xia, while Ann is the one signed in. This tests
  // ownership and not just an unknown identifier.
  const [othersPayment] = await transactionsOf(sandbox, 'xia', { search: 'yan' });
  await page.evaluate(
    (id) => kivo.services.nav.push('TransactionDetails', { transactionId: id }),
    othersPayment!._id,
  );
  await expect(page.getByText('There is no such transaction.')).toBeVisible();
  await expect(page.getByText('Yan Moreau')).toHaveCount(0);
});

test('bills are listed under their day, and the search finds them despite a typing error', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'PfmUpcomingBills' }));
  await expect(page.getByText('Oakview Apartments')).toBeVisible();
  await expect(page.getByText('Streamline')).toBeVisible();
  await page.getByRole('textbox', { name: 'Search' }).fill('oakvew');
  // Streamline was visible before, so its absence shows that the search has taken effect. Only
  // then does the heading below say something about the bill that was found.
  await expect(page.getByText('Streamline')).toHaveCount(0);
  const [paid] = await requestAs<{ date: string }[]>(
    sandbox,
    'ann@kivo.test',
    'query ($input: GetTransactionsInput) { getTransactions(input: $input) { date } }',
    { search: 'oakview', limit: 1 },
  );
  // The bill is expected 30 days after the payment. Keeping only the date part makes it midnight
  // UTC, so neither the time of day nor a clock change can shift the result: 2024-01-15 becomes
  // 2024-02-14.
  const day = new Date(Date.parse(paid!.date.slice(0, 10)) + 30 * 24 * 3600 * 1000);
  // The UTC text reads like "Wed, 14 Feb 2024 00:00:00 GMT", so after the weekday the variable
  // month receives the day "14" and date receives the month name "Feb". The heading is then "Feb
  // 14 2024", and Number turns a day such as "05" into 5.
  const [, month, date, year] = day
    .toUTCString()
    .split(' ')
    .map((part) => part.replace(',', ''));
  await expect(page.getByRole('heading', { name: `${date} ${Number(month)} ${year}` })).toBeVisible();
});

test('a payment link can be sent again, and is copied if the browser can’t share it', async ({
  page,
  sandbox,
  context,
}) => {
  // Without these permissions the test could not read back what the app copied.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await openList(page, sandbox, 'xia');
  await press(page, /Payment by link.*-\$9\.00/);
  await press(page, 'Resend Link');
  await expect(page.getByText('The link was copied')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/Kivo - https:.*nid=/);
});

test('a transaction is shared as a picture', async ({ page, sandbox }) => {
  await openList(page, sandbox, 'xia');
  await press(page, /Yan Moreau.*-\$20\.00/);
  await expect(page.getByText('For the groceries').last()).toBeVisible();
  // Listening starts before the press, because a download that began earlier than the wait would
  // be missed.
  const downloading = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Share' }).last().click();
  const download = await downloading;
  expect(download.suggestedFilename()).toBe('transaction.jpg');
  const bytes = readFileSync(await download.path());
  // JPEG data begins with these three bytes, so the content is checked and not only the file name.
  // The minimum size below rules out a nearly empty file.
  expect(bytes.subarray(0, 3).toString('hex')).toBe('ffd8ff');
  expect(bytes.length).toBeGreaterThan(5000);
});

test('the hidden picture for sharing stays out of view, however long the payment’s note is', async ({
  page,
  sandbox,
}) => {
  await openList(page, sandbox, 'xia');
  // The search for Yan also finds other payments, such as the one for $20, so the amount picks the
  // right one.
  const [paid] = (await transactionsOf(sandbox, 'xia', { search: 'yan' })).filter(
    ({ amount }) => amount === -42,
  );
  // The change below addresses the payment by its transfer identifier, which the listed
  // transaction doesn't carry.
  const { internalTransferId } = await paymentOf(sandbox, paid!);
  const change = 'mutation ($input: updateSendMoneyInput) { updateSendMoney(input: $input) }';
  // The 16 characters repeated 300 times make a note of 4800 characters.
  const note = 'Concert tickets '.repeat(300);
  await requestAs(sandbox, 'xia@kivo.test', change, {
    transferId: internalTransferId,
    purposeCategory: 'Entertainment',
    note,
  });
  await openModal(page, 'TransactionDetails', paid);
  await expect(page.getByText(/^Concert tickets Concert/).last()).toBeVisible();
  const { bottom, height } = await showSharedPicture(page);
  // A bottom edge above 0 would mean that part of the picture reaches into the screen. The height
  // is limited as well, so the long note must not stretch the picture without bound.
  expect(bottom).toBeLessThan(0);
  expect(height).toBeLessThan(844);
});

test('a shared payment goes to the browser’s share sheet, or is downloaded with its text copied', async ({
  page,
  sandbox,
  context,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await openList(page, sandbox, 'xia');
  const [paid] = (await transactionsOf(sandbox, 'xia', { search: 'yan' })).filter(
    ({ amount }) => amount === -42,
  );
  const { internalTransferId } = await paymentOf(sandbox, paid!);
  await openModal(page, 'TransactionDetailsSendMoney', { internalTransferId, sendRecieveData: true });
  const share = () => page.getByRole('button', { name: 'Share' }).last().click();

  // The download comes first, while the browser's own sharing functions are untouched. The second
  // half replaces them for the rest of the test.
  const downloading = page.waitForEvent('download');
  await share();
  expect((await downloading).suggestedFilename()).toBe('payment.jpg');
  await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toBe('Share Message');

  // Not awaited here, because the promise settles only when the app calls the replaced share
  // function. Awaiting it before the press would block the test forever.
  const shared = page.evaluate(
    () =>
      new Promise((resolve) => {
        // The replacement claims that anything can be shared and reports what it was given as
        // plain strings, since File objects can't be handed from the page to the test.
        Object.assign(navigator, {
          canShare: () => true,
          share: async ({ files = [], text, title }: ShareData) =>
            resolve([...files.map(({ name, type }) => `${name} ${type}`), text, title]),
        });
      }),
  );
  await share();
  expect(await shared).toEqual(['payment.jpg image/jpeg', 'Share Message', 'Share Title']);
});

type Modal = 'TransactionDetails' | 'TransactionEdit' | 'TransactionDetailsSendMoney';
/**
 * The name and parameters travel as one argument, because the callback runs in the page and can't
 * see the test's variables. The constant tuple keeps the type of each position.
 */
const openModal = (page: Page, name: Modal, params?: object) =>
  page.evaluate(([screen, parameters]) => kivo.services.nav.push(screen, { params: parameters }), [
    name,
    params,
  ] as const);

/** The picture for sharing is laid out far above the screen. Moves it into view, and returns its former position. */
const showSharedPicture = (page: Page) =>
  page.evaluate(() => {
    // Several elements may be hidden from assistive technology, so the picture is recognised by
    // its computed bottom margin of 2000px. If that style changes, nothing is found and the
    // callers fail.
    const hidden = [...document.querySelectorAll<HTMLElement>('[aria-hidden=true]')];
    const card = hidden.findLast((element) => getComputedStyle(element).marginBottom === '2000px')!;
    // Measured before the styles change, since callers want to know where the picture was.
    // Removing the attribute afterwards lets accessibility checks see its content.
    const { bottom, height } = card.getBoundingClientRect();
    card.removeAttribute('aria-hidden');
    Object.assign(card.style, { top: '0', bottom: 'auto', marginBottom: '0', zIndex: '1' });
    return { bottom, height };
  });

test('the transactions, a QR code and the bills are accessible, on small phones too', async ({
  page,
  sandbox,
}) => {
  test.slow();
  // Collecting starts before the app opens, so errors from its start count too. The list is
  // compared at the very end, after all the screens were visited.
  const errors = consoleErrors(page);
  await openList(page, sandbox, 'xia');
  await expect(page.getByText('Yan Moreau').first()).toBeVisible();
  await expectUsable(page, 'list');
  await press(page, /Payment by QR code/);
  await press(page, 'Show QR');
  await expect(page.getByRole('img', { name: 'QR code of this payment' })).toBeVisible();
  await expectUsable(page, 'code');
  await page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'PfmUpcomingBills' }));
  await expect(page.getByText('Oakview Apartments').last()).toBeVisible();
  await expectUsable(page, 'bills');
  expect(errors).toEqual([]);
});

test('the details of a payment are accessible, on small phones too', async ({ page, sandbox }) => {
  test.slow();
  const errors = consoleErrors(page);
  await openList(page, sandbox, 'xia');
  await press(page, /Yan Moreau.*-\$20\.00/);
  await expect(page.getByText('For the groceries').last()).toBeVisible();
  await expectUsable(page, 'waiting');
  await press(page, 'Add tag');
  await expectUsable(page, 'tags');
  // Leaves the tag sheet without choosing anything, so the payment is unchanged when its
  // cancellation begins.
  await page.keyboard.press('Escape');
  await press(page, 'Cancel Payment');
  await expectUsable(page, 'cancelling');
  await press(page, 'Cancel payment');
  // The pattern requires "Cancelled" after the amount, so the press waits until the list shows the
  // new state and the details open for a cancelled payment.
  await press(page, /Yan Moreau.*-\$20\.00.*Cancelled/);
  await expect(page.getByText('Refunded to the source')).toBeVisible();
  await expectUsable(page, 'cancelled');
  expect(errors).toEqual([]);
});

test('the details of other transactions and the picture for sharing are accessible', async ({
  page,
  sandbox,
}) => {
  test.slow();
  const errors = consoleErrors(page);
  await openList(page, sandbox, 'tia');
  await press(page, /Corner Market/);
  await expect(page.getByText('Harbor Bank').last()).toBeVisible();
  await expectUsable(page, 'from a bank');
  await page.getByRole('button', { name: 'Close' }).last().click();
  await press(page, /Added money by card/);
  await expect(button(page, 'Refund')).toBeVisible();
  await expectUsable(page, 'in review');

  const [bought] = await transactionsOf(sandbox, 'tia', { search: 'corner' });
  await openModal(page, 'TransactionEdit', { transactionData: bought });
  await expect(page.getByText('Select...')).toBeVisible();
  await expectUsable(page, 'another category');
  // On the smallest phone the last field must not be covered by the buttons.
  await page.setViewportSize({ width: 320, height: 568 });
  await page.getByLabel('Date').scrollIntoViewIfNeeded();
  const [date, save] = [page.getByLabel('Date'), button(page, 'Save')];
  // Both boxes are measured after scrolling to the field. Its lower edge must lie above the top of
  // the Save button, and that button must end within the 568 pixels of the screen.
  const [field, footer] = [await date.boundingBox(), await save.boundingBox()];
  expect(field!.y + field!.height).toBeLessThan(footer!.y);
  expect(footer!.y + footer!.height).toBeLessThan(568);

  await openHome(page, sandbox, 'xia');
  const [declined] = (await transactionsOf(sandbox, 'xia', { search: 'yan' })).filter(
    ({ amount }) => amount === -42,
  );
  await openModal(page, 'TransactionDetails', declined);
  await expect(page.getByText('Concert tickets').last()).toBeVisible();
  // Brings the picture on screen and exposes it to assistive technology, as otherwise the check
  // would pass over it.
  await showSharedPicture(page);
  await expectUsable(page, 'shared picture');

  const { internalTransferId } = await paymentOf(sandbox, declined!);
  // The flag switches between the plain older details and their version for sharing, and both have
  // to pass.
  for (const sendRecieveData of [false, true]) {
    await openModal(page, 'TransactionDetailsSendMoney', { internalTransferId, sendRecieveData });
    await expect(page.getByText('To Yan Moreau').last()).toBeVisible();
    await expectUsable(page, sendRecieveData ? 'older details, for sharing' : 'older details');
  }
  expect(errors).toEqual([]);
});

test('transactions, details and bills that didn’t load can be loaded again', async ({ page, sandbox }) => {
  await openHome(page, sandbox, 'zelda');
  // A failed request for the accounts alone must not keep the transactions from being shown.
  await failNext(sandbox, 'getAccounts');
  await press(page, /^Kivo balance/);
  await press(page, 'All accounts');
  await expect(page.getByText('Payday Coffee').first()).toBeVisible();
  await press(page, 'Back');
  await waitForScreen(page, 'Home');

  await failNext(sandbox, 'getTransactions');
  await page.evaluate(() =>
    kivo.services.nav.push('PostAuth', { screen: 'Transactions', params: { enablePagination: true } }),
  );
  await expect(page.getByText('Your transactions didn’t load.')).toBeVisible();
  // A failure must not be presented as an empty list, which would tell users that their
  // transactions are gone.
  await expect(page.getByText('You don’t have any transactions.')).toHaveCount(0);
  await press(page, 'Try again');
  await expect(page.getByText('Payday Coffee').first()).toBeVisible();

  // When more rows fail to load, the first ones must stay.
  await failNext(sandbox, 'getTransactions');
  // Scrolling far enough asks for more rows, and that request meets the staged failure while the
  // first rows are already loaded.
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 4000);
  await expect(page.getByText('Your transactions didn’t load.')).toBeVisible();
  await press(page, 'Try again');
  await expect(page.getByText('Your transactions didn’t load.')).toHaveCount(0);

  await failNext(sandbox, 'getTransactionById');
  await press(page, /-\$/);
  await press(page, 'Try again');
  await expect(page.getByText('Category', { exact: true })).toBeVisible();

  await failNext(sandbox, 'getPfmHome');
  await page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'PfmUpcomingBills' }));
  await expect(page.getByText('Your bills didn’t load.')).toBeVisible();
  await press(page, 'Try again');
  await expect(page.getByText('Kivo plus plan')).toBeVisible();
  // A search without results shows the message for an empty list, which is different from the one
  // for a failed load above.
  await page.getByRole('textbox', { name: 'Search' }).fill('zzz');
  await expect(page.getByText('You don’t have any upcoming bill.')).toBeVisible();
});
