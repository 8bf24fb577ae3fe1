import { expect, test, waitForScreen } from './app';

test('the landing slides move by arrow and by hand, and their colour flows', async ({ page }) => {
  await page.goto('/');
  await waitForScreen(page, 'Auth');
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Add and send money for free')).toBeInViewport();

  /** Scrolls to a place between or on the slides and tells the colour that is behind them a moment later. */
  const groundAt = (place: number) =>
    page.getByLabel('Slides').evaluate(async (list, at) => {
      list.style.scrollSnapType = 'none';
      list.scrollLeft = at * list.clientWidth;
      // Soon it would come to rest on a whole slide.
      await new Promise((resolve) => setTimeout(resolve, 60));
      return document
        .elementsFromPoint(4, 4)
        .map((element) => getComputedStyle(element).backgroundColor)
        .find((color) => color !== 'rgba(0, 0, 0, 0)');
    }, place);

  // Let the arrow's own scroll end first.
  await page.waitForTimeout(800);
  // Between #F6ECD7 and #F7E7F9.
  expect(await groundAt(1.5)).toBe('rgb(247, 234, 232)');

  const skip = page.getByRole('button', { name: 'Skip' });
  await groundAt(7);
  await expect(skip).toBeHidden();
  await expect(page.getByText('Protect data from fraudsters')).toBeInViewport();
  await groundAt(6);
  await expect(skip).toBeVisible();
});
