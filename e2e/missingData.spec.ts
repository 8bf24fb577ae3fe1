/*
 * Runs the app against responses with missing values and checks that its screens still work. One
 * helper empties a response, another puts the result in place of the real one, and a table names
 * the user, operation, link and check for each generated test. The last test returns null or an
 * empty object for three operations. Responses are changed before the app opens, since Home may
 * already request them.
 */
import type { Page } from '@playwright/test';
import {
  allowDriving,
  button,
  expect,
  heading,
  openHome,
  openLink,
  openScreen,
  press,
  tab,
  test,
  waitForScreen,
} from './app';

/** These fields keep their values, because the screens would have nothing to show without them. */
const REQUIRED =
  /^(_id|id|showScreen|transferId|driverId|distanceMiles|headline|code|information_disclosure_consent_status|refund_or_amount_owed_cents)$/;

/** Replaces all values of a response by `null`, except those of required fields. */
const withNulls = (value: unknown, name = ''): unknown => {
  // List items are judged by the name of their list, so a required list keeps its plain values.
  if (Array.isArray(value)) return value.map((item) => withNulls(item, name));
  // An object with id "a", tags ["x"] and an amount with cents 5 becomes id "a", tags [null] and
  // an amount with cents null. Objects and lists themselves stay, and the values inside them are
  // replaced one by one.
  if (typeof value !== 'object' || !value) return REQUIRED.test(name) ? value : null;
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, withNulls(field, key)]));
};

/** `check` uses the screen that the link opens, and finds what must work without the missing values. */
const screens: [user: string, operation: string, link: string, check: (page: Page) => Promise<unknown>][] = [
  [
    ...(['iris', 'getCashboostHistory', 'cash-boost'] as const),
    async (page) => {
      await tab(page, 'History').click();
      // An amount of null has to be shown as zero, in an entry that can still be pressed.
      await press(page, '$0.00');
    },
  ],
  [
    ...(['hugo', 'getKivodriverStatus', 'kivo-drive-home'] as const),
    async (page) => {
      await press(page, 'View score details');
      await expect(heading(page, 'Score factors')).toBeVisible();
    },
  ],
  [
    ...(['silas', 'getColumnTaxReturn', 'tax-landing'] as const),
    async (page) => {
      await press(page, 'View more details');
      await expect(page.getByText(/^Account no ending in/).first()).toBeVisible();
    },
  ],
  [
    ...(['ann', 'getInsuranceQuotes', 'insurance-quotes'] as const),
    (page) => expect(heading(page, 'Good drivers save $540 a year')).toBeVisible(),
  ],
  // Ann takes no part in the contest.
  [
    ...(['ann', 'getHalloweenCampaignStats', 'halloween-redeem'] as const),
    (page) => expect(button(page, 'View my stickers')).toBeVisible(),
  ],
  [
    ...(['gordon', 'getCreditAlerts', 'monitor-credit'] as const),
    async (page) => {
      await press(page, /^Credit alerts/);
      await expect(button(page, /^Alert/)).toBeVisible();
    },
  ],
  [
    ...(['yan', 'fetchRecentMoneyReceipts', 'home'] as const),
    (page) => expect(heading(page, 'Somebody is trying to pay you')).toBeVisible(),
  ],
  [
    ...(['sam', 'evalUserQualification', 'cheat-sheet'] as const),
    async (page) => {
      // Without their titles, the sections can only be found by their state.
      const closed = page.getByRole('button', { expanded: false });
      // Opening a section removes it from the matches, so the first match is the next closed one
      // until none is left.
      while (await closed.count()) await closed.first().click();
      await expect(page.getByText('Checking', { exact: true })).toBeVisible();
    },
  ],
  [
    ...(['ann', 'getUsersIncomeBills', 'home'] as const),
    async (page) => {
      // The link goes no further than Home, so the check opens the screen itself.
      await openScreen(page, 'ReviewStatement');
      await page.getByRole('checkbox').first().click();
      await expect(button(page, 'Continue')).toBeEnabled();
    },
  ],
];

/** Changes the responses to one operation on their way to the app. */
const changeResponse = (page: Page, operation: string, change: (value: unknown) => unknown) =>
  page.route('**/graphql', async (route) => {
    // Hands other requests to the next handler. With continue instead, they would go straight to
    // the network, and of several changes on one page, as in the last test, just one would take
    // effect.
    if (!route.request().postData()?.includes(operation)) return route.fallback();
    const response = await route.fetch();
    const { data } = await response.json();
    // Status and headers come from the real response. The operation name finds the request and is
    // also the key in its data, so it must be the name of the field too.
    await route.fulfill({ response, json: { data: { [operation]: change(data[operation]) } } });
  });

for (const [name, operation, link, check] of screens) {
  test(`the screen works when ${operation} returns null for all optional fields`, async ({
    page,
    sandbox,
  }) => {
    await changeResponse(page, operation, (original) => {
      const value = withNulls(original) as object;
      // An empty list or object contains nothing to replace, so null takes its place.
      return Object.keys(value).length ? value : null;
    });
    await openHome(page, sandbox, name);
    await allowDriving(page);
    await openLink(page, link);
    await check(page);
    // Requests may still run when the flow ends. Changing their responses would fail then.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  });
}

test('a response without content ends the loading with a message, or the screen works without it', async ({
  page,
  sandbox,
}) => {
  await changeResponse(page, 'getCreditScoreSummary', () => null);
  await changeResponse(page, 'getIDPSummary', () => ({}));
  await changeResponse(page, 'getInsuranceQuotes', () => null);
  await openHome(page, sandbox, 'ann');
  await openScreen(page, 'MonitorCredit');
  await expect(page.getByText('Not able to fetch data')).toBeVisible();
  await expect(button(page, 'Try again')).toBeVisible();
  await openScreen(page, 'ProtectDataSettings');
  await press(page, 'SSN');
  await expect(page.getByText('Add a new SSN')).toBeVisible();
  await openScreen(page, 'InsuranceProvider');
  await expect(page.getByRole('radio', { name: 'I have no insurance' })).toBeVisible();
  await openScreen(page, 'SettingItUp');
  // SettingItUp has to move on by itself although the summary is an empty object.
  await waitForScreen(page, 'SecureAdditionalData');
  await page.unrouteAll({ behavior: 'ignoreErrors' });
});
