import { families } from '../src/app/gallery/families';
import { faultsOf } from './accessibility';
import { consoleErrors, expect, test } from './app';

/** Until its bars have risen they lie, cut off, behind the words of a chart. */
const RISING_MS: Record<string, number> = { charts: 2500 };

/** Pictures and animations come from elsewhere; here one of each stands for all. */
const picture =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"><path d="M0 0h1v1H0z" fill="#ccc"/></svg>';
const animation = { v: '5.5.0', fr: 30, ip: 0, op: 30, w: 100, h: 100, assets: [], layers: [] };

for (const family of Object.keys(families)) {
  test(`gallery: ${family} is accessible at every width`, async ({ page }) => {
    const errors = consoleErrors(page);
    await page.route('**/image/upload/**', (route) =>
      route.fulfill({ contentType: 'image/svg+xml', body: picture }),
    );
    await page.route('**/raw/upload/**', (route) => route.fulfill({ json: animation }));
    for (const width of [320, 390, 430]) {
      // High enough for the whole page: what is scrolled away can't be judged.
      await page.setViewportSize({ width, height: 6000 });
      await page.goto(`/?gallery=${family}`);
      const shown = page.getByTestId(`family-${family}`);
      await shown.locator('> :nth-child(2)').waitFor();
      await page.evaluate(() => document.fonts.ready.then(() => undefined));
      await page.waitForTimeout(RISING_MS[family] ?? 0);

      expect(await faultsOf(page), `at ${width} points`).toEqual([]);
      expect(await shown.evaluate((element) => element.scrollWidth)).toBe(width);
    }
    expect(errors).toEqual([]);
  });
}

test.describe('in a time zone of the United States', () => {
  test.use({ timezoneId: 'America/Los_Angeles' });
  test('charts name the months that their figures belong to', async ({ page }) => {
    await page.goto('/?gallery=charts');
    // The first chart runs from "2024-01" to "2024-06".
    const months = page.getByText(/^(Jan|Feb|Mar|Apr|May|Jun|Dec)$/);
    await expect(months.nth(5)).toBeVisible();
    expect((await months.allTextContents()).slice(0, 6)).toEqual(['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun']);
  });
});
