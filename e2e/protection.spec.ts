import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  callsOf,
  consoleErrors,
  expect,
  openPage,
  openSignedIn,
  type Sandbox,
  test,
  waitForScreen,
} from './app';

declare const kivo: Testing;

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' }).last();
const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name }).last();

async function openExplore(page: Page, sandbox: Sandbox, person: string) {
  await openSignedIn(page, sandbox, `${person}@kivo.test`);
  await waitForScreen(page, 'Home');
  await page.evaluate(() => kivo.services.nav.navigate('App', { screen: 'ExploreNavigator' }));
  await waitForScreen(page, 'Explore');
}

/** From Explore through the slides. */
async function skipIntro(page: Page, sandbox: Sandbox, person: string) {
  await openExplore(page, sandbox, person);
  await button(page, /^Protect/).click();
  await waitForScreen(page, 'ProtectDataCarousel');
  await button(page, 'Skip').click();
}

async function openHome(page: Page, sandbox: Sandbox, person: string) {
  await openSignedIn(page, sandbox, `${person}@kivo.test`);
  await waitForScreen(page, 'Home');
  await openPage(page, 'IDInsurance');
  await expect(heading(page, 'Alerts')).toBeVisible();
}

const percent = (page: Page, value: number) =>
  expect(page.getByText(`${value}%`, { exact: true })).toBeVisible({ timeout: 10_000 });

test('Ann has her data watched: three slides, the set-up, the home, and from then on the home at once', async ({
  page,
  sandbox,
}) => {
  const errors = consoleErrors(page);
  await skipIntro(page, sandbox, 'ann');
  await waitForScreen(page, 'SettingItUp');
  await percent(page, 0);
  await expect(page.getByText('1 Main St, Austin, TX 78701')).toBeVisible();
  await percent(page, 50);
  await expect(page.getByText('ann@kivo.test').last()).toBeVisible();
  await percent(page, 100);
  await waitForScreen(page, 'SecureAdditionalData');
  const [sent, ...more] = await callsOf(sandbox, 'updateIDPSummary');
  expect(sent!.variables.input).toMatchObject({ param: 'address', address1: '1 Main St', firstName: 'Ann' });
  expect(more).toEqual([]);

  await expect(button(page, 'Continue')).toBeDisabled();
  await button(page, 'Skip').click();
  await waitForScreen(page, 'IDInsurance');
  await expect(page.getByText('ID Monitoring is set up!')).toBeVisible();
  await expect(page.getByAltText('New')).toHaveCount(3);
  await expect(page.getByText(/^1 (address|phone number|emails) is being monitored$/)).toHaveCount(3);

  await button(page, 'Back').click();
  await waitForScreen(page, 'Home');
  for (const way of ['at once', 'after a reload']) {
    await openExplore(page, sandbox, 'ann');
    await button(page, /^Protect/).click();
    await waitForScreen(page, 'IDInsurance');
    await page.goBack();
    await waitForScreen(page, 'Explore');
    expect(errors, way).toEqual([]);
  }
});

interface Kind {
  /** By both its names. */
  ids: [string, string];
  fields: [label: string, wrong: string, right: string][];
  message: string | RegExp;
  /** As home and settings call it, and what may be read of it. */
  group: RegExp;
  shown: string;
}

const kinds: Kind[] = [
  {
    ids: ['driverLicense', 'driver license'],
    fields: [["Driver's License number", 'D1', 'D12345678']],
    ...{ message: /^Invalid Driving License/, group: /^Driver's License/i, shown: '5678' },
  },
  {
    ids: ['passport', 'passport'],
    fields: [['Passport number', 'X1', 'X12345679']],
    ...{ message: /^Invalid Passport number/, group: /^Passport/, shown: '5679' },
  },
  {
    ids: ['ssn', 'ssn'],
    fields: [['SSN number', '000', '512346789']],
    ...{ message: 'Please enter a valid SSN.', group: /^SSN/, shown: '6789' },
  },
  {
    ids: ['emailAddress', 'email'],
    fields: [['Email Address', 'noel', 'noel@work.example']],
    ...{ message: /^Please enter a valid email/, group: /^Emails/, shown: 'noel@work.example' },
  },
  {
    ids: ['phoneNumber', 'phone number'],
    fields: [['Phone number', '202', '2125550177']],
    ...{ message: 'Please enter a valid Phone Number.', group: /^Phone number/, shown: '212' },
  },
  {
    ids: ['medicalId', 'medical id'],
    fields: [['Medical Id', '1', '1EG4TE5MK73']],
    ...{ message: /^Invalid Medical Id/, group: /^Medical IDs/, shown: 'MK73' },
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
    ...{ message: 'Enter a valid card number', group: /^Credit & Debit Cards/, shown: '4242' },
  },
  {
    ids: ['bankAccount', 'bank account'],
    fields: [
      ['Account number', '1', '000123456780'],
      ['Routing Number', '111000025', '111000025'],
    ],
    ...{ message: /^Invalid Bank account number/, group: /^Bank Accounts/, shown: '6780' },
  },
  {
    ids: ['address', 'address'],
    fields: [
      ['City', '', 'San Francisco'],
      ['State', 'xx', 'ca '],
      ['ZIP code', '9411', '94110-1234'],
    ],
    ...{ message: /^Please enter a valid Zip code/, group: /^Address/, shown: 'San Francisco' },
  },
];

const field = (page: Page, label: string) => page.getByLabel(label, { exact: true }).last();

async function fill(page: Page, { fields }: Kind, at: 1 | 2) {
  for (const entry of fields) await field(page, entry[0]).fill(entry[at]);
}

async function open(page: Page, id: string) {
  await page.evaluate(
    (kind) => kivo.services.nav.push('AddSecureAdditionalData', { params: { id: kind } }),
    id,
  );
  await waitForScreen(page, 'AddSecureAdditionalData');
}

test('each kind of data: a wrong value says so, a right one is watched, and can be taken off again', async ({
  page,
  sandbox,
}) => {
  const errors = consoleErrors(page);
  await openHome(page, sandbox, 'noel');
  for (const kind of kinds) {
    for (const id of new Set(kind.ids)) {
      await open(page, id);
      await fill(page, kind, 1);
      await button(page, 'Add').click();
      await expect(page.getByText(kind.message), id).toBeVisible();
      if (id === 'address') {
        await field(page, 'Apartment/House').focus();
        await page.getByPlaceholder('Street and number').fill('1284 val');
        await button(page, /^1284 Valencia St/).click();
        await expect(field(page, 'Street/Area')).toHaveValue('Mission District');
      }
      await fill(page, kind, 2);
      await button(page, 'Add').click();
      await waitForScreen(page, 'IDInsurance');
    }
    const group = button(page, kind.group);
    if ((await group.getAttribute('aria-expanded')) === 'false') await group.click();
    await expect(page.getByText(kind.shown).last(), kind.ids[0]).toBeVisible();
  }

  await button(page, 'Settings').click();
  await waitForScreen(page, 'ProtectDataSettings');
  for (const kind of kinds) {
    await button(page, kind.group).click();
    const row = button(page, new RegExp(`^Delete .*${kind.shown}`));
    await row.click();
    await button(page, 'Delete').dblclick();
    await expect(row, kind.ids[0]).toHaveCount(0);
    await button(page, kind.group).click();
  }
  expect(await callsOf(sandbox, 'removeIDPMonitoring')).toHaveLength(kinds.length);
  await page.goBack();
  await waitForScreen(page, 'IDInsurance');
  await expect(heading(page, 'Your Protected Data')).toHaveCount(0);
  await expect(page.getByText(/^No .* is being monitored/)).toHaveCount(kinds.length);
  expect(errors).toEqual([]);
});
