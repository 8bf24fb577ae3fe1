import type { Locator } from '@playwright/test';
import { families } from '../src/app/gallery/families';
import { accessibilityFaults } from './accessibility';
import { consoleErrors, expect, test } from './app';

/** Bars rise when a chart appears. Until then they are behind its texts, which would fail the contrast check. */
const ANIMATION_MS: Record<string, number> = { charts: 2500 };

/** Replace the pictures and animations that the app loads from an outside server. */
const picture =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"><path d="M0 0h1v1H0z" fill="#ccc"/></svg>';
const animation = { v: '5.5.0', fr: 30, ip: 0, op: 30, w: 100, h: 100, assets: [], layers: [] };

/** Texts that need scrolling in a sheet, although its picture could shrink, and amounts that are cut off. */
const hiddenTexts = (gallery: Locator) =>
  gallery.evaluate((family) => {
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
      // High enough for the whole page, because the checks skip what is scrolled out of view.
      await page.setViewportSize({ width, height: 6000 });
      await page.goto(`/?gallery=${family}`);
      const gallery = page.getByTestId(`family-${family}`);
      await gallery.locator('> :nth-child(2)').waitFor();
      await page.evaluate(() => document.fonts.ready.then(() => undefined));
      await page.waitForTimeout(ANIMATION_MS[family] ?? 0);

      expect(await accessibilityFaults(page), `at ${width} points`).toEqual([]);
      expect(await gallery.evaluate((element) => element.scrollWidth)).toBe(width);
      expect(await hiddenTexts(gallery), `at ${width} points`).toEqual([]);
    }
    expect(errors).toEqual([]);
  });
}

test('long texts in sheets can be scrolled with the keyboard', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await page.goto('/?gallery=sheet');
  await page
    .getByText(/^Your bank asks you to sign in again/)
    .first()
    .waitFor();
  const areas = await page.getByTestId('family-sheet').evaluate((family) =>
    [...family.querySelectorAll<HTMLElement>('*')]
      .filter((element) => getComputedStyle(element).overflowY === 'auto')
      .filter((element) => element.scrollHeight > element.clientHeight)
      .map(({ tabIndex }) => tabIndex),
  );
  expect(areas).toEqual([0, 0]);
});

test.describe('in Los Angeles', () => {
  test.use({ timezoneId: 'America/Los_Angeles' });
  test('charts show the right months in a US time zone', async ({ page }) => {
    await page.goto('/?gallery=charts');
    // The first chart runs from "2024-01" to "2024-06".
    const months = page.getByText(/^(Jan|Feb|Mar|Apr|May|Jun|Dec)$/);
    await expect(months.nth(5)).toBeVisible();
    expect((await months.allTextContents()).slice(0, 6)).toEqual(['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun']);
  });
});

test.describe('on a touch screen', () => {
  test.use({ hasTouch: true });
  for (const width of [320, 390])
    test(`tabs change by tap and by swipe, but not by scrolling a row inside, at ${width} points`, async ({
      page,
    }) => {
      await page.setViewportSize({ width, height: 1000 });
      await page.goto('/?gallery=tabs');
      const expectSelected = (name: string) =>
        expect(page.getByRole('tab', { name, exact: true })).toHaveAttribute('aria-selected', 'true');
      const cdp = await page.context().newCDPSession(page);
      /** Swipes over three quarters of the screen's width. */
      async function swipe(target: Locator, to: 'left' | 'right') {
        const box = (await target.boundingBox())!;
        const y = box.y + box.height / 2;
        for (let step = 0; step <= 10; step++) {
          const x = width * (to === 'left' ? 0.9 - step * 0.075 : 0.1 + step * 0.075);
          const type = step ? 'touchMove' : 'touchStart';
          await cdp.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y }] });
        }
        await cdp.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
      }

      const text = (name: string) => page.getByText(`All about ${name}`);
      await expectSelected('Details');
      await expect(text('impact')).toHaveCount(0);
      await swipe(text('details'), 'left');
      await expectSelected('Impact');
      await page.getByRole('tab', { name: 'Recommendations' }).tap();
      await expect(text('recommendations')).toBeInViewport({ ratio: 1 });
      await swipe(text('recommendations'), 'right');
      await expectSelected('Impact');
      await expect(text('impact')).toBeInViewport({ ratio: 1 });

      // At the end of the row, another swipe doesn't change the tab.
      const row = page.getByLabel('Shops of impact');
      for (let time = 0; time < 4; time++) await swipe(row, 'left');
      const left = () => row.evaluate((it) => it.scrollWidth - it.clientWidth - it.scrollLeft);
      await expect.poll(left).toBeLessThan(1);

      await expectSelected('My gift cards');
      await expect(page.getByText('Your own cards')).toBeInViewport({ ratio: 1 });
      await expectSelected('Impact');
    });
});
