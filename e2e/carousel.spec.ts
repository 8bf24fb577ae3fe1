import { expect, test, waitForScreen } from './app';

test('the landing slides move by arrow and by swipe, and their background colours blend', async ({
  page,
}) => {
  await page.goto('/');
  await waitForScreen(page, 'Auth');
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Add and send money for free')).toBeInViewport();

  /** The background colour at a scroll position. 1.5 is halfway between the second and the third slide. */
  const backgroundAt = (position: number) =>
    page.getByLabel('Slides').evaluate(async (list, at) => {
      list.style.scrollSnapType = 'none';
      list.scrollLeft = at * list.clientWidth;
      // Read the colour soon: the list then snaps to a whole slide.
      await new Promise((resolve) => setTimeout(resolve, 60));
      return document
        .elementsFromPoint(4, 4)
        .map((element) => getComputedStyle(element).backgroundColor)
        .find((color) => color !== 'rgba(0, 0, 0, 0)');
    }, position);

  // The animation that the arrow started must end first.
  await page.waitForTimeout(800);
  // Halfway between #F6ECD7 and #F7E7F9.
  expect(await backgroundAt(1.5)).toBe('rgb(247, 234, 232)');

  const skip = page.getByRole('button', { name: 'Skip' });
  await backgroundAt(7);
  await expect(skip).toBeHidden();
  await expect(page.getByText('Protect data from fraudsters')).toBeInViewport();
  await backgroundAt(6);
  await expect(skip).toBeVisible();
});
