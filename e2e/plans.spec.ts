import { faultsOf } from './accessibility';
import { expect, test } from './app';

test('a thumb up leads to the plans or on for free, a thumb down to thanks', async ({ page }) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await page.goto('/?gallery=paywall');
  await button('Trial of PFM').click();
  await expect(page.getByRole('dialog', { name: 'Enjoying this feature?' })).toBeVisible();
  expect(await faultsOf(page)).toEqual([]);
  await button('Thumbs up').click();
  const liked = page.getByRole('dialog', { name: 'We’re glad that you liked it' });
  await expect(liked).toContainText('This is available for free till Mar 05.');
  await button('Continue for free till Mar 05').click();
  await expect(liked).toBeHidden();

  await button('Trial of Feed').click();
  await button('Thumbs down').click();
  await expect(page.getByText('Thanks for your feedback.')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});
