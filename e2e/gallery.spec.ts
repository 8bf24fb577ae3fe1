import type { Locator } from '@playwright/test';
import { families } from '../src/app/gallery/families';
import { accessibilityFaults } from './accessibility';
import { consoleErrors, expect, test } from './app';

/** Until its bars have risen they lie, cut off, behind the words of a chart. */
const RISING_MS: Record<string, number> = { charts: 2500 };

/** Pictures and animations come from elsewhere; here one of each stands for all. */
const picture =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"><path d="M0 0h1v1H0z" fill="#ccc"/></svg>';
const animation = { v: '5.5.0', fr: 30, ip: 0, op: 30, w: 100, h: 100, assets: [], layers: [] };

/** What a panel doesn't show at once, though its picture could make room, and amounts that end in dots. */
const hiddenTexts = (shown: Locator) =>
  shown.evaluate((family) => {
    const inPanels = [...family.querySelectorAll('[role=dialog] *')].filter(
      (element) =>
        getComputedStyle(element).overflowY === 'auto' && element.scrollHeight > element.clientHeight,
    );
    const amounts = [...family.querySelectorAll('[dir=auto]')].filter((text) => {
      const words = document.createRange();
      words.selectNodeContents(text);
      const isCut = words.getBoundingClientRect().width > text.getBoundingClientRect().width;
      return isCut && /^\$[\d.,]+K?$/.test(text.textContent);
    });
    return [...inPanels, ...amounts].map(({ textContent }) => textContent);
  });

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

      expect(await accessibilityFaults(page), `at ${width} points`).toEqual([]);
      expect(await shown.evaluate((element) => element.scrollWidth)).toBe(width);
      expect(await hiddenTexts(shown), `at ${width} points`).toEqual([]);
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

test.describe('with a finger', () => {
  test.use({ hasTouch: true });
  for (const width of [320, 390])
    test(`tabs change by tap and by swipe, but not by a row inside, at ${width} points`, async ({ page }) => {
      await page.setViewportSize({ width, height: 1000 });
      await page.goto('/?gallery=tabs');
      const chosen = (name: string) =>
        expect(page.getByRole('tab', { name, exact: true })).toHaveAttribute('aria-selected', 'true');
      const cdp = await page.context().newCDPSession(page);
      /** Over three quarters of the width, on what is given here. */
      async function swipe(on: Locator, to: 'left' | 'right') {
        const box = (await on.boundingBox())!;
        const y = box.y + box.height / 2;
        for (let step = 0; step <= 10; step++) {
          const x = width * (to === 'left' ? 0.9 - step * 0.075 : 0.1 + step * 0.075);
          const type = step ? 'touchMove' : 'touchStart';
          await cdp.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y }] });
        }
        await cdp.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
      }

      const text = (name: string) => page.getByText(`All about ${name}`);
      await chosen('Details');
      await expect(text('impact')).toHaveCount(0);
      await swipe(text('details'), 'left');
      await chosen('Impact');
      await page.getByRole('tab', { name: 'Recommendations' }).tap();
      await expect(text('recommendations')).toBeInViewport({ ratio: 1 });
      await swipe(text('recommendations'), 'right');
      await chosen('Impact');
      await expect(text('impact')).toBeInViewport({ ratio: 1 });

      // A row goes to its end, and no further.
      const row = page.getByLabel('Shops of impact');
      for (let time = 0; time < 4; time++) await swipe(row, 'left');
      const left = () => row.evaluate((it) => it.scrollWidth - it.clientWidth - it.scrollLeft);
      await expect.poll(left).toBeLessThan(1);

      await chosen('My gift cards');
      await expect(page.getByText('Your own cards')).toBeInViewport({ ratio: 1 });
      await chosen('Impact');
    });
});
