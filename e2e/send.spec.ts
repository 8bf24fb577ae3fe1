import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import { enterPin, expect, openSignedIn, type Sandbox, test, waitForScreen } from './app';

declare const kivo: Testing;

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();

/** The contacts, with the phone's permission. */
async function openContacts(page: Page, sandbox: Sandbox, email?: string) {
  await openSignedIn(page, sandbox, email);
  await waitForScreen(page, 'Home');
  await button(page, 'Pay').click();
  await waitForScreen(page, 'SendTo');
  await button(page, 'Enable Contacts').click();
  await button(page, 'Allow').click();
  await expect(page.getByText('All Contacts')).toBeVisible();
}

const search = (page: Page) => page.getByPlaceholder('Enter @Kivotag, Name or Phone');
const amount = (page: Page) => page.getByLabel('Amount in dollars');
const pays = (page: Page) => page.getByRole('dialog', { name: 'Pay using' });

/** What somebody's wallet holds. */
async function balanceOf(sandbox: Sandbox, email: string): Promise<number> {
  const { IdToken } = await sandbox.post<{ IdToken: string }>('/sandbox/session', { email });
  const answer = await fetch(`${sandbox.url}/graphql`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: IdToken },
    body: JSON.stringify({ query: 'query fundsSummary { fundsSummary }', operationName: 'fundsSummary' }),
  });
  return (await answer.json()).data.fundsSummary.walletBalance;
}

async function payments(sandbox: Sandbox) {
  const calls = await sandbox.get<{ operation: string; variables: { input: object } }[]>('/sandbox/calls');
  return calls.filter(({ operation }) => operation === 'sendMoney').map(({ variables }) => variables.input);
}

test('ten digits find somebody without a tag, and $50 reach him out of balance and advance', async ({
  page,
  sandbox,
}) => {
  await openContacts(page, sandbox);
  await search(page).fill('2025550102');
  const found = page.getByRole('button', { name: /^Ben Ortiz/ });
  await expect(found.first()).toContainText('+12025550102');
  await page.waitForTimeout(1500);
  await found.first().click();
  await waitForScreen(page, 'EnterAmountNote');

  await amount(page).fill('50.01');
  await button(page, 'Continue').click();
  await expect(page.getByText('Amount limit exceeded')).toBeVisible();
  await button(page, 'Okay, got it').click();
  await amount(page).fill('50');
  await page.getByLabel('Note').fill('For the tickets');
  await button(page, 'Continue').click();
  await expect(pays(page).getByLabel('Kivo balance', { exact: true })).toHaveValue('48.2');
  await expect(pays(page).getByLabel('Brella', { exact: true })).toHaveValue('1.8');
  await button(page, 'Confirm & Pay').dblclick();
  await button(page, 'Agree  &  Continue').dblclick();
  await enterPin(page);
  await expect(page.getByText('$50.00 Sent')).toBeVisible();

  expect(await payments(sandbox)).toMatchObject([
    {
      amount: 50,
      kivoAmount: 48.2,
      brellaAmount: 1.8,
      otherAmount: 0,
      phone: '+12025550102',
      note: 'For the tickets',
    },
  ]);
  expect(await balanceOf(sandbox, 'ben@kivo.test')).toBe(98.2);
  expect(await balanceOf(sandbox, 'ann@kivo.test')).toBe(0);
  await button(page, 'Done').click();
  await waitForScreen(page, 'Home');
});
