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

/** Without these there would be nothing to show. */
const GIVEN =
  /^(_id|transferId|driverId|distanceMiles|headline|code|information_disclosure_consent_status|refund_or_amount_owed_cents)$/;

const withGaps = (value: unknown, name = ''): unknown => {
  if (Array.isArray(value)) return value.map((one) => withGaps(one, name));
  if (typeof value !== 'object' || !value) return GIVEN.test(name) ? value : null;
  return Object.fromEntries(Object.entries(value).map(([key, one]) => [key, withGaps(one, key)]));
};

/** Somebody, an answer, the page that shows it, and what the page is still good for. */
const pages: [string, string, string, (page: Page) => Promise<unknown>][] = [
  [
    ...(['iris', 'getCashboostHistory', 'cash-boost'] as const),
    async (page) => {
      await tab(page, 'History').click();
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
  // She takes no part in the contest.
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
];

/** Changes what the backend answers to one operation. */
const change = (page: Page, operation: string, changed: (answer: unknown) => unknown) =>
  page.route('**/graphql', async (route) => {
    if (!route.request().postData()?.includes(operation)) return route.fallback();
    const response = await route.fetch();
    const { data } = await response.json();
    await route.fulfill({ response, json: { data: { [operation]: changed(data[operation]) } } });
  });

for (const [name, operation, link, see] of pages) {
  test(`${operation} with nothing but null where it can: the page holds`, async ({ page, sandbox }) => {
    await change(page, operation, (given) => {
      const answer = withGaps(given) as object;
      return Object.keys(answer).length ? answer : null;
    });
    await openHome(page, sandbox, name);
    await allowDriving(page);
    await openLink(page, link);
    await see(page);
    // What a page asks for at its end comes too late to be changed.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  });
}

test('a response without content ends the loading: the page says so, or goes on', async ({
  page,
  sandbox,
}) => {
  await change(page, 'getCreditScoreSummary', () => null);
  await change(page, 'getIDPSummary', () => ({}));
  await openHome(page, sandbox, 'ann');
  await openScreen(page, 'MonitorCredit');
  await expect(page.getByText('Not able to fetch data')).toBeVisible();
  await expect(button(page, 'Try again')).toBeVisible();
  await openScreen(page, 'ProtectDataSettings');
  await press(page, 'SSN');
  await expect(page.getByText('Add a new ssn')).toBeVisible();
  await openScreen(page, 'SettingItUp');
  await waitForScreen(page, 'SecureAdditionalData');
  await page.unrouteAll({ behavior: 'ignoreErrors' });
});
