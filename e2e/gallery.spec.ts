import { AxeBuilder } from '@axe-core/playwright';
import { families } from '../src/components/gallery/families';
import { consoleErrors, expect, test } from './app';

/** Colour pairs that the product's look fixes although they are hard to read: text on ground. */
const FIXED_PAIRS: [text: string, ground: string][] = [
  // Status chips, filled and outlined.
  ['#FFFFFF', '#6AD8A7'],
  ['#FFFFFF', '#FC614F'],
  ['#FFFFFF', '#FFC043'],
  ['#AFAFAF', '#F3F3F3'],
  ['#22C55E', '#FFFFFF'],
  ['#EF4444', '#FFFFFF'],
  ['#F59E0B', '#FFFFFF'],
  ['#AFAFAF', '#FFFFFF'],
  // Months under the bars of a chart, and the changes between them.
  ['#9CA3AF', '#FFFFFF'],
  ['#EA0A8E', '#FFFFFF'],
];

/** Until its bars have risen they lie, cut off, behind the words of a chart. */
const RISING_MS: Record<string, number> = { charts: 2500 };

/** Pictures and animations come from elsewhere; here one of each stands for all. */
const picture =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"><path d="M0 0h1v1H0z" fill="#ccc"/></svg>';
const animation = { v: '5.5.0', fr: 30, ip: 0, op: 30, w: 100, h: 100, assets: [], layers: [] };

const isFixed = ({ fgColor = '', bgColor = '' }: { fgColor?: string; bgColor?: string }) =>
  FIXED_PAIRS.some(([text, ground]) => text === fgColor.toUpperCase() && ground === bgColor.toUpperCase());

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

      const { violations } = await new AxeBuilder({ page })
        .withTags(['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'])
        .analyze();
      const faults = violations.flatMap(({ id, nodes }) =>
        nodes
          .filter((node) => id !== 'color-contrast' || !node.any.some((check) => isFixed(check.data)))
          .map((node) => `${id}: ${node.html.slice(0, 200)} ${node.any[0]?.message ?? ''}`),
      );
      expect(faults, `at ${width} points`).toEqual([]);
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
