import { expect, openHome, openScreen, test } from './app';

test('a partner’s page reports its address and messages with their origin, and can be loaded again after a failure', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await openScreen(page, 'PartnerPages');
  const partner = page.frameLocator('iframe[title="Partner"]');
  const press = (name: string) => partner.getByRole('button', { name }).click();
  const addresses = page.getByTestId('addresses');
  const messages = page.getByTestId('messages');

  await press('Move on without loading');
  await expect(addresses).toHaveText(
    new RegExp(`^${sandbox.url}/partner ${sandbox.url}/partner\\?step=\\d+$`),
  );
  await press('Send a message');
  await expect(messages).toHaveText(`${sandbox.url} {"name":"hello"}`);
  await press('Open an app');

  const stranger = sandbox.url.replace('localhost', '127.0.0.1');
  await press('Go to a stranger');
  await expect(addresses).toContainText(`${stranger}/partner`);
  await press('Send a message');
  // Messages from frames inside of the partner's page are ignored.
  await expect(messages).toHaveText(`${sandbox.url} {"name":"hello"} ${stranger} {"name":"hello"}`);

  await page.route('**/partner*', (route) => route.abort());
  await press('Load again');
  await expect(page.getByText('This page didn’t load.')).toBeVisible();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('This page didn’t load.')).toBeVisible();
  await page.unroute('**/partner*');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(partner.getByText('127.0.0.1')).toBeVisible();

  await page.getByRole('button', { name: 'Open another' }).click();
  await expect(addresses).toContainText(`${sandbox.url}/partner?another`);
});
