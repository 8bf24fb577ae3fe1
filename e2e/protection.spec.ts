/*
 * Drives the app in a browser against a sandbox backend and checks its data protection feature:
 * introduction, set-up, adding and deleting monitored data, alerts, links and accessibility. The
 * tests act on the page as a user would, jump to screens through the app's global `kivo` object,
 * and use the sandbox both to make a coming request fail and to read which requests were sent. A
 * failure has to be armed before the action that sends the request. The table of data kinds feeds
 * two tests, one that adds and deletes every kind and one that checks every form. Tests that count
 * requests rely on a sandbox that starts without earlier calls.
 */
import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  button,
  consoleErrors,
  enterPin,
  expect,
  expectUsable,
  heading,
  openHome,
  openScreen,
  press,
  requestAs,
  type Sandbox,
  sentRequests,
  test,
  waitForScreen,
} from './app';

/**
 * This object lives in the page, not in the test process, so it can be used just inside functions
 * passed to `page.evaluate`. Such functions can't see the test's variables either, which is why
 * `open` hands its id over as an argument.
 */
declare const kivo: Testing;

/**
 * Arms an outcome for the coming request of one operation. Await it before the press that sends
 * the request, or the request may get through first. `more` adds details such as `ms` for a delay
 * or `error` for a status.
 */
const failNext = (sandbox: Sandbox, operation: string, outcome: string, more = {}) =>
  sandbox.post('/sandbox/next', { operation, outcome, ...more });

async function openExplore(page: Page, sandbox: Sandbox, person: string) {
  await openHome(page, sandbox, person);
  await page.evaluate(() => kivo.services.nav.navigate('App', { screen: 'ExploreNavigator' }));
  await waitForScreen(page, 'Explore');
}

/** Opens data protection from Explore, and skips its introduction. */
async function skipIntro(page: Page, sandbox: Sandbox, person: string) {
  await openExplore(page, sandbox, person);
  await press(page, /^Protect/);
  await waitForScreen(page, 'ProtectDataCarousel');
  await press(page, 'Skip');
}

async function openProtectionHome(page: Page, sandbox: Sandbox, person: string) {
  await openHome(page, sandbox, person);
  await openScreen(page, 'IDInsurance');
  await expect(heading(page, 'Alerts')).toBeVisible();
}

/**
 * The exact match matters: as a substring, "0%" would also be found in "50%" and "100%". The
 * longer timeout leaves the set-up time to reach the next step.
 */
const percent = (page: Page, value: number) =>
  expect(page.getByText(`${value}%`, { exact: true })).toBeVisible({ timeout: 10_000 });

test('Ann sets up data protection, which from then on opens without introduction and set-up', async ({
  page,
  sandbox,
}) => {
  // Start collecting before the first screen opens, so that errors during loading count too. The
  // list keeps growing, so the check in the loop below covers the whole test up to that point.
  const errors = consoleErrors(page);
  await skipIntro(page, sandbox, 'ann');
  await waitForScreen(page, 'SettingItUp');
  await percent(page, 0);
  await expect(page.getByText('1 Main St, Austin, TX 78701')).toBeVisible();
  await percent(page, 50);
  await expect(page.getByText('ann@kivo.test').last()).toBeVisible();
  await percent(page, 100);
  await waitForScreen(page, 'SecureAdditionalData');
  // Splitting off the first request shows that there was exactly one: with none, reading `sent`
  // throws, and with two, `more` isn't empty.
  const [sent, ...more] = await sentRequests(sandbox, 'updateIDPSummary');
  expect(sent!.variables.input).toMatchObject({ param: 'address', address1: '1 Main St', firstName: 'Ann' });
  expect(more).toEqual([]);

  await expect(button(page, 'Continue')).toBeDisabled();
  await press(page, 'Skip');
  await waitForScreen(page, 'IDInsurance');
  await expect(page.getByText('ID Monitoring is set up!')).toBeVisible();
  // Three stands for the address, the phone number and the email, which the set-up has just put
  // under monitoring; the pattern below counts the same three.
  await expect(page.getByAltText('New')).toHaveCount(3);
  await expect(page.getByText(/^1 (address|phone number|email) is being monitored$/)).toHaveCount(3);

  await press(page, 'Back');
  await waitForScreen(page, 'Explore');
  // The second round shows that the introduction stays away for good and not just once. `attempt`
  // serves to name the round in a failure message.
  for (const attempt of ['first', 'second']) {
    await openExplore(page, sandbox, 'ann');
    await press(page, /^Protect/);
    await waitForScreen(page, 'IDInsurance');
    await page.goBack();
    await waitForScreen(page, 'Explore');
    expect(errors, attempt).toEqual([]);
  }
});

/**
 * One row of test data per kind. The wrong values must lead to `message`, and the right ones must
 * be accepted and then show `visiblePart` within `group`.
 */
interface Kind {
  /** The backend's name and the settings' name. */
  ids: [string, string];
  /**
   * The position counts: `fill` takes the label from index 0 and the value from index 1 (wrong) or
   * 2 (right).
   */
  fields: [label: string, wrong: string, right: string][];
  message: string | RegExp;
  /** The title of its group on the protection screen and in the settings. */
  group: RegExp;
  /** The part of the value that the app shows. */
  visiblePart: string;
}

/**
 * `visiblePart` has to fit the right value: D12345678 shows as 5678, while an email shows in full.
 * The passport ends in 5679 so that its text differs from that of the driver's license. A field
 * may hold the same value in both columns, as the routing number does, so that the error comes
 * from another field.
 */
const kinds: Kind[] = [
  {
    ids: ['driverLicense', 'driver license'],
    fields: [["Driver's License number", 'D1', 'D12345678']],
    message: /^Invalid Driving License/,
    group: /^Driver's License/i,
    visiblePart: '5678',
  },
  {
    ids: ['passport', 'passport'],
    fields: [['Passport number', 'X1', 'X12345679']],
    message: /^Invalid Passport number/,
    group: /^Passport/,
    visiblePart: '5679',
  },
  {
    ids: ['ssn', 'ssn'],
    fields: [['SSN number', '000', '512346789']],
    message: 'Please enter a valid SSN.',
    group: /^SSN/,
    visiblePart: '6789',
  },
  {
    ids: ['emailAddress', 'email'],
    fields: [['Email Address', 'noel', 'noel@work.example']],
    message: /^Please enter a valid email/,
    group: /^Emails/,
    visiblePart: 'noel@work.example',
  },
  {
    ids: ['phoneNumber', 'phone number'],
    fields: [['Phone number', '202', '2125550177']],
    message: 'Please enter a valid Phone Number.',
    group: /^Phone number/,
    visiblePart: '212',
  },
  {
    ids: ['medicalId', 'medical id'],
    fields: [['Medical Id', '1', '1EG4TE5MK73']],
    message: /^Invalid Medical Id/,
    group: /^Medical IDs/,
    visiblePart: 'MK73',
  },
  {
    ids: ['creditCard', 'credit & debit card'],
    fields: [
      ['First Name', '1', 'Noel'],
      ['Last Name', 'Ashby', 'Ashby'],
      ['Card number', '4242', '4242424242424242'],
      ['Expiry date', '0120', '1240'],
      ['CVV', '1', '123'],
    ],
    message: 'Enter a valid card number',
    group: /^Credit & Debit Cards/,
    visiblePart: '4242',
  },
  {
    ids: ['bankAccount', 'bank account'],
    fields: [
      ['Account number', '1', '000123456780'],
      ['Routing Number', '111000025', '111000025'],
    ],
    message: /^Invalid Bank account number/,
    group: /^Bank Accounts/,
    visiblePart: '6780',
  },
  {
    ids: ['address', 'address'],
    fields: [
      ['City', '', 'San Francisco'],
      ['State', 'xx', 'ca '],
      ['ZIP code', '9411', '94110-1234'],
    ],
    message: /^Please enter a valid Zip code/,
    group: /^Address/,
    visiblePart: 'San Francisco',
  },
];

/**
 * Forms can lie on top of each other, and a lower one may still be in the page with the same
 * labels. Taking the last match picks the newest and avoids Playwright's error for several
 * matches.
 */
const field = (page: Page, label: string) => page.getByLabel(label, { exact: true }).last();

/**
 * `fill` replaces what a field holds, so the right values can follow the wrong ones without
 * clearing the form; an empty string empties the field.
 */
async function fill(page: Page, { fields }: Kind, at: 1 | 2) {
  for (const entry of fields) await field(page, entry[0]).fill(entry[at]);
}

/**
 * Puts a further form on top, even if one is open already. A test that opens two therefore has to
 * close two.
 */
async function open(page: Page, id: string) {
  await page.evaluate((kind) => kivo.services.nav.push('AddSecureAdditionalData', { id: kind }), id);
  await waitForScreen(page, 'AddSecureAdditionalData');
}

test('each kind of data rejects a wrong value, can be added for monitoring, and be deleted again', async ({
  page,
  sandbox,
}) => {
  const errors = consoleErrors(page);
  await openProtectionHome(page, sandbox, 'noel');
  for (const kind of kinds) {
    // The form must accept both names of a kind. The set drops equal ones, so passport is opened
    // once but driver's license twice, with the same value. The deletion below relies on such a
    // repeated value being listed once, because a click needs a single matching row.
    for (const id of new Set(kind.ids)) {
      await open(page, id);
      await fill(page, kind, 1);
      await press(page, 'Add');
      await expect(page.getByText(kind.message), id).toBeVisible();
      if (id === 'address') {
        // The table holds just city, state and ZIP code, so house and street come from a picked
        // suggestion. This runs before the right values are filled in, which then replace what the
        // suggestion put into those three fields.
        await field(page, 'Apartment/House').focus();
        await page.getByPlaceholder('Street and number').fill('1284 val');
        await press(page, /^1284 Valencia St/);
        await expect(field(page, 'Street/Area')).toHaveValue('Mission District');
      }
      await fill(page, kind, 2);
      await press(page, 'Add');
      await waitForScreen(page, 'IDInsurance');
    }
    const group = button(page, kind.group);
    // A click toggles the group, so one that is already open must be left alone, or its values
    // would be hidden.
    if ((await group.getAttribute('aria-expanded')) === 'false') await group.click();
    await expect(page.getByText(kind.visiblePart).last(), kind.ids[0]).toBeVisible();
  }

  await press(page, 'Settings');
  await waitForScreen(page, 'ProtectDataSettings');
  for (const kind of kinds) {
    await button(page, kind.group).click();
    // `visiblePart` is plain text above but part of a pattern here, so it should hold no
    // characters such as + or ( that have a meaning in one.
    const row = button(page, new RegExp(`^Delete .*${kind.visiblePart}`));
    await row.click();
    // The double click checks that an impatient user sends one request. The count after the loop
    // would exceed the number of kinds if the second click got through.
    await button(page, 'Delete').dblclick();
    await expect(row, kind.ids[0]).toHaveCount(0);
    // Closes the group again, so that the next round starts with the groups as they were.
    await button(page, kind.group).click();
  }
  expect(await sentRequests(sandbox, 'removeIDPMonitoring')).toHaveLength(kinds.length);
  await page.goBack();
  await waitForScreen(page, 'IDInsurance');
  await expect(heading(page, 'Your Protected Data')).toHaveCount(0);
  // With everything deleted, there must be one such line for every kind in the table.
  await expect(page.getByText(/^No .* is being monitored/)).toHaveCount(kinds.length);
  expect(errors).toEqual([]);
});

// Makes one test per person. The reasons differ after the introduction, but the link at the end
// must give both people the text about the plan.
for (const [person, reason] of [
  ['suki', 'No active subscription found.Please subscribe.'],
  ['dora', /^You need a Pro or Plus plan/],
] as const) {
  test(`${person}’s plan doesn’t include data protection: the reason shows, and going back returns to Explore`, async ({
    page,
    sandbox,
  }) => {
    await skipIntro(page, sandbox, person);
    await expect(page.getByText(reason)).toBeVisible();
    await press(page, 'Back');
    await waitForScreen(page, 'Explore');
    // A link skips the introduction, but not this check.
    await page.evaluate(() => kivo.links.open('kivo://identity-protect/passport'));
    // A count of one also fails if the message were shown twice.
    await expect(page.getByText(/^You need a Pro or Plus plan/)).toHaveCount(1);
  });
}

test('the introduction shows until data protection was opened', async ({ page, sandbox }) => {
  await openExplore(page, sandbox, 'ann');
  await press(page, /^Protect/);
  await waitForScreen(page, 'ProtectDataCarousel');
  // "Next" would count as seen if the following press came more than a second later, as on a slow machine.
  await page.getByLabel('Slides').hover();
  // Wheel events go to what lies under the mouse, hence the hover before. Scrolling sideways by
  // two widths, such as 780 pixels in a window of 390, passes two slides at once and reaches the
  // one with "Continue".
  await page.mouse.wheel(2 * page.viewportSize()!.width, 0);
  await press(page, 'Continue');
  await waitForScreen(page, 'SettingItUp');
  // Reaching the set-up doesn't count as having opened data protection, so nothing may be marked
  // yet and the introduction has to come back below.
  expect(await sentRequests(sandbox, 'markCarouselAsExplored')).toEqual([]);
  await press(page, 'Back');
  await waitForScreen(page, 'Explore');
  await press(page, /^Protect/);
  await waitForScreen(page, 'ProtectDataCarousel');
  // From now on it must not show any more.
  await openScreen(page, 'IDInsurance');
  // The request may go out after the screen shows, so this asks repeatedly instead of once.
  await expect.poll(() => sentRequests(sandbox, 'markCarouselAsExplored')).toHaveLength(1);
  await press(page, 'Back');
  await openExplore(page, sandbox, 'ann');
  await press(page, /^Protect/);
  await waitForScreen(page, 'IDInsurance');
});

test('the set-up opens no screen while another one covers it, and a failed request ends it', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await openScreen(page, 'SettingItUp');
  await percent(page, 0);
  await press(page, 'Back');
  await waitForScreen(page, 'Home');

  await openScreen(page, 'SettingItUp');
  // Waiting for the middle makes sure that the set-up is really under way when the help screen
  // covers it.
  await percent(page, 50);
  await press(page, 'Help');
  await waitForScreen(page, 'HelpAndSupport');
  // Longer than the rest of the set-up takes.
  await page.waitForTimeout(7000);
  await waitForScreen(page, 'HelpAndSupport');
  await page.goBack();
  // Back from the help, the set-up has finished and moves on. Going back once more leads to Home,
  // so the set-up screen must not stay in the history.
  await waitForScreen(page, 'SecureAdditionalData');
  await page.goBack();
  await waitForScreen(page, 'Home');

  for (const [operation, outcome] of [
    ['updateIDPSummary', 'refuse'],
    ['updateIDPSummary', 'deny'],
    ['updateIDPSummary', 'lose'],
    ['getIDPSummary', 'refuse'],
  ] as const) {
    // A reload gives every case a fresh app, so that nothing from the previous failure affects it.
    // The app then asks for the PIN again.
    await page.reload();
    await enterPin(page);
    await waitForScreen(page, 'Home');
    // Armed after Home shows, so that requests made while the app starts can't use up the failure.
    await failNext(sandbox, operation, outcome);
    await openScreen(page, 'SettingItUp');
    await waitForScreen(page, 'Feedbacks');
    await press(page, 'Back');
    await waitForScreen(page, 'Home');
  }
});

test('Noel, who has no data to monitor yet, adds three documents instead of the automatic set-up', async ({
  page,
  sandbox,
}) => {
  await skipIntro(page, sandbox, 'noel');
  await waitForScreen(page, 'SecureAdditionalData');
  expect(await sentRequests(sandbox, 'updateIDPSummary')).toEqual([]);
  for (const [name, label, value] of [
    ["Driver's License", "Driver's License number", 'D12345678'],
    ['Passport', 'Passport number', 'X12345678'],
    ['Medical IDs', 'Medical Id', '1EG4TE5MK73'],
  ] as const) {
    // Checked at the start of each round, with zero, one and two documents added. The press after
    // the loop needs the button enabled, so three are what it takes.
    await expect(button(page, 'Continue')).toBeDisabled();
    await button(page, `Add ${name}`).click();
    await field(page, label).fill(value);
    await press(page, 'Add');
    await waitForScreen(page, 'SecureAdditionalData');
    // A kind that was added must no longer be offered.
    await expect(button(page, `Add ${name}`)).toHaveCount(0);
  }
  await press(page, 'Continue');
  await waitForScreen(page, 'IDInsurance');
  await page.goBack();
  await waitForScreen(page, 'Explore');
});

test('with the keyboard of a small phone open, the focused field stays below the pinned heading', async ({
  page,
  sandbox,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await openHome(page, sandbox);
  await open(page, 'creditCard');
  await field(page, 'Card number').focus();
  // The open keyboard makes the window lower.
  await page.setViewportSize({ width: 320, height: 320 });
  const title = heading(page, 'Add Credit & Debit Card');
  // Going down to the expiry date and back up to the card number covers scrolling in both
  // directions.
  for (const name of ['Card number', 'Expiry date', 'Card number']) {
    await field(page, name).focus();
    // Scrolling may still be going on, so the measuring is repeated until it fits. For example,
    // with a heading from 0 to 60 and "Add" at 260, a field from 70 to 118 passes, while one that
    // starts at 50 lies under the heading.
    await expect(async () => {
      const [above, typed, below] = await Promise.all(
        [title, field(page, name), button(page, 'Add')].map((part) => part.boundingBox()),
      );
      expect(typed!.y).toBeGreaterThan(above!.y + above!.height);
      expect(typed!.y + typed!.height).toBeLessThan(below!.y);
    }).toPass();
  }
});

test('a link opens the form to add data once, and not if the data is already monitored', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  const openPassportLink = () => page.evaluate(() => kivo.links.open('kivo://identity-protect/passport'));
  await openPassportLink();
  await waitForScreen(page, 'AddSecureAdditionalData');
  await press(page, 'Close');
  await waitForScreen(page, 'IDInsurance');
  await press(page, 'Settings');
  await waitForScreen(page, 'ProtectDataSettings');
  await page.goBack();
  // Nothing should happen here, so there is nothing to wait for. The second gives a form that
  // wrongly opens again the time to appear.
  await page.waitForTimeout(1000);
  await waitForScreen(page, 'IDInsurance');

  await openPassportLink();
  await waitForScreen(page, 'AddSecureAdditionalData');
  await field(page, 'Passport number').fill('X12345678');
  // Two quick clicks must send one request, which the count below confirms.
  await button(page, 'Add').dblclick();
  await waitForScreen(page, 'IDInsurance');
  await expect(page.getByText('1 passport is being monitored')).toBeVisible();
  expect(await sentRequests(sandbox, 'updateIDPSummary')).toHaveLength(1);
  await openPassportLink();
  await page.waitForTimeout(1000);
  await waitForScreen(page, 'IDInsurance');
  // A link opens its screen in the current stack, so going back leads to Home.
  await openScreen(page, 'Settings');
  await waitForScreen(page, 'Settings');
  await openPassportLink();
  await waitForScreen(page, 'IDInsurance');
  await page.goBack();
  await waitForScreen(page, 'Home');

  // Only the vault may receive the passport number.
  const calls = await sandbox.get<{ operation: string }[]>('/sandbox/calls');
  // Searching the whole recorded call finds the number in whichever part of it was sent. The exact
  // list then demands a single call, to the vault.
  const receivers = calls.filter((call) => JSON.stringify(call).includes('X12345678'));
  expect(receivers.map(({ operation }) => operation)).toEqual(['/vault/collect']);
  // The number must not stay behind in the app's stores or in the page's address either.
  expect(await page.evaluate(() => JSON.stringify(kivo.stores) + location.href)).not.toContain('X12345678');
});

test('when adding data fails, an error shows, and the typed value stays for another try', async ({
  page,
  sandbox,
}) => {
  await openProtectionHome(page, sandbox, 'ann');
  await open(page, 'passport');
  await field(page, 'Passport number').fill('X12345678');
  // The value is typed once before the loop, so every round also depends on the form having kept
  // it after the failure before.
  for (const [operation, outcome] of [
    ['/vault/collect', 'fail'],
    ['updateIDPSummary', 'refuse'],
    ['updateIDPSummary', 'deny'],
    ['updateIDPSummary', 'fail'],
    ['updateIDPSummary', 'lose'],
  ] as const) {
    // Status 500, because the app repeats requests to the vault by itself after 502 and 504.
    await failNext(sandbox, operation, outcome, outcome === 'fail' ? { error: { status: 500 } } : {});
    await press(page, 'Add');
    const message = page.getByText('Something went wrong. Please try again');
    await expect(message, `${operation} ${outcome}`).toBeVisible();
    // Dismisses the message, so that the next round can't mistake it for its own.
    await message.click();
    await expect(message).toBeHidden();
    await expect(field(page, 'Passport number')).toHaveValue('X12345678');
  }

  // If the user leaves the form while the request runs, the screen below shows the result.
  await open(page, 'medicalId');
  await field(page, 'Medical Id').fill('1EG4TE5MK73');
  await failNext(sandbox, 'updateIDPSummary', 'hang', { ms: 1500 });
  await press(page, 'Add');
  await press(page, 'Close');
  // The first press closes the form for the medical ID, the second the passport form that still
  // lies below it. Both should happen within the 1.5 seconds for which the response is held back.
  await press(page, 'Close');
  await waitForScreen(page, 'IDInsurance');
  await expect(page.getByText(/^1 medical ID/)).toBeVisible();
  // Checked again after the result has arrived, because the late response must not move the user
  // to another screen.
  await waitForScreen(page, 'IDInsurance');

  // The response to an abandoned form must not show an error in the next one.
  await open(page, 'ssn');
  await field(page, 'SSN number').fill('512346789');
  await failNext(sandbox, '/vault/collect', 'hang', { ms: 2000 });
  await press(page, 'Add');
  await press(page, 'Close');
  await open(page, 'driverLicense');
  await field(page, "Driver's License number").fill('D12345678');
  await press(page, 'Add');
  await expect(page.getByText(/^1 driver's license/)).toBeVisible();
  // `count()` looks once. An expectation that retries would wait until a wrong message had faded
  // and then pass.
  expect(await page.getByText('Something went wrong. Please try again').count()).toBe(0);
});

test('an opened alert moves to the history, unless the backend refuses to mark it as seen', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await failNext(sandbox, 'getIDPAlerts', 'refuse');
  await openScreen(page, 'AllIDPAlerts');
  await expect(page.getByText('Refused')).toBeVisible();
  await press(page, 'Try again');
  await expect(page.getByText('Refused')).toHaveCount(0);
  await expect(page.getByText('Alerts that you have opened are kept here')).toBeVisible();
  await openScreen(page, 'IDInsurance');
  const alert = button(page, /^Dark Web Monitoring Alert/);
  // In the first round the backend refuses, so the alert must still be there after going back. In
  // the second nothing is armed, and it must be gone.
  for (const outcome of ['refuse', undefined]) {
    if (outcome) await failNext(sandbox, 'markAlertSeen', outcome);
    await alert.click();
    await waitForScreen(page, 'ProtectDetailData');
    await expect(page.getByText('Times Found')).toBeVisible();
    await expect(page.getByText('3', { exact: true })).toBeVisible();
    await page.goBack();
    await waitForScreen(page, 'IDInsurance');
    await expect(alert).toHaveCount(outcome ? 1 : 0);
  }
  await press(page, /^Alert History/);
  await waitForScreen(page, 'AllIDPAlerts');
  // A locator is looked up anew at each use, so the one that found nothing on the protection
  // screen now finds the alert in the history.
  await expect(alert).toBeVisible();
});

test('a refused deletion shows an error, and after a lost response the list shows what is deleted', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await openScreen(page, 'ProtectDataSettings');
  await press(page, /^Emails/);
  const row = button(page, 'Delete ann@kivo.test');
  await row.click();
  await failNext(sandbox, 'removeIDPMonitoring', 'refuse');
  await press(page, 'Delete');
  await expect(page.getByText('Refused')).toBeVisible();
  // The dialog is still open after the refusal, so "Delete" can be pressed again without choosing
  // the row. This time the backend deletes the data but its response doesn't arrive.
  await failNext(sandbox, 'removeIDPMonitoring', 'lose');
  await press(page, 'Delete');
  await expect(row).toHaveCount(0);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Asks the backend directly, to show that the email is really gone there and not just hidden in
  // the list.
  const summary: unknown = await requestAs(sandbox, 'ann@kivo.test', '{ getIDPSummary }');
  expect(summary).toMatchObject({ infoMonitored: { emailAddress: null } });

  // The late response to one deletion must not close the dialog of the next one.
  await press(page, /^Phone numbers/);
  await press(page, /^Address/);
  const phone = button(page, /^Delete \+1/);
  await phone.click();
  await failNext(sandbox, 'removeIDPMonitoring', 'hang', { ms: 1500 });
  await press(page, 'Delete');
  await press(page, 'Cancel');
  await press(page, 'Delete 1 Main St Austin');
  // The phone number leaves the list when its late response arrives. Waiting for that first makes
  // the next press prove that the dialog for the address is still open.
  await expect(phone).toHaveCount(0);
  await press(page, 'Delete');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The refused and the lost deletion of the email, then the phone number and the address.
  expect(await sentRequests(sandbox, 'removeIDPMonitoring')).toHaveLength(4);
});

test('after a while the app asks Rae for her opinion, but never on another screen', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox, 'rae');
  await page.evaluate(() => kivo.links.open('kivo://identity-protect'));
  await waitForScreen(page, 'IDInsurance');
  await press(page, /^Alert History/);
  await waitForScreen(page, 'AllIDPAlerts');
  const question = page.getByRole('dialog', { name: 'Enjoying this feature?' });
  // Long enough for the question to become due while another screen is open. It must wait and then
  // show on the way back.
  await page.waitForTimeout(5500);
  await expect(question).toHaveCount(0);
  await page.goBack();
  await expect(question).toBeVisible();
});

test('all screens and forms of data protection are accessible, on small phones and above a keyboard', async ({
  page,
  sandbox,
}) => {
  await openProtectionHome(page, sandbox, 'esther');
  // Messages fade in and out, which would fail the contrast check.
  await page.getByText('ID Monitoring is set up!').click();
  // Waits until no message is left before checking, since one that is fading would spoil the
  // result.
  async function check(name: string) {
    await expect(page.getByRole('alert')).toHaveCount(0);
    await expectUsable(page, name);
  }
  await check('home');
  // Some of the screens below show data that they get as parameters, so it is taken from the
  // backend's own answers. Esther therefore needs at least one alert, a phone number and a card.
  const summary = await requestAs(sandbox, 'esther@kivo.test', '{ getIDPSummary }');
  const { phoneNumber: itemData, creditCard } = (summary as { infoMonitored: Record<string, unknown> })
    .infoMonitored;
  const [{ alertDetails: details }] = await requestAs<[{ alertDetails: object }]>(
    sandbox,
    'esther@kivo.test',
    '{ getIDPAlerts }',
  );
  // The settings have to stay last, because the steps after the loop go on from that screen.
  for (const [screen, params] of [
    ['SettingItUp'],
    ['SecureAdditionalData'],
    ['ProtectDetail'],
    ['AllIDPAlerts'],
    ['ProtectDetailData', { details }],
    ['UserProtectedData', { id: 'phoneNumber', itemData }],
    ['IDPCreditAndDebitCards', { creditCard }],
    ['ProtectDataSettings'],
  ] as [string, object?][]) {
    await openScreen(page, screen, params);
    await waitForScreen(page, screen);
    // Waits for content, as an empty screen could pass the check without showing anything.
    await expect(page.getByRole('heading').last()).toBeVisible();
    await check(screen);
  }
  await press(page, /^Address/);
  await press(page, /^Delete 12345/);
  await check('question before deleting');
  await press(page, 'Cancel');
  for (const kind of kinds) {
    await open(page, kind.ids[0]);
    await check(kind.ids[0]);
    // The lower window stands in for an open keyboard. It isn't set back, so from the second kind
    // on the form itself is checked at this height too.
    await page.setViewportSize({ width: 390, height: 450 });
    // Wrong values keep the form from being sent, and the message must be visible in the low
    // window.
    await fill(page, kind, 1);
    await press(page, 'Add');
    await expect(page.getByText(kind.message)).toBeVisible();
  }
});
