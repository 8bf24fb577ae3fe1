import type { Page } from '@playwright/test';
import { expect, openHome, openScreen, press, type Sandbox, test } from './app';

async function openTransaction(page: Page, sandbox: Sandbox, person: string, row: RegExp) {
  await openHome(page, sandbox, person);
  await openScreen(page, 'Transactions', { enablePagination: true });
  await press(page, row);
}

async function reviewRequest(page: Page, sandbox: Sandbox) {
  await openHome(page, sandbox, 'xia');
  await press(page, 'Review');
}

interface Refusal {
  operation: string;
  open: (page: Page, sandbox: Sandbox) => Promise<void>;
  /** The button that sends the request. */
  button: string;
  /** What the user reads, if the screen has its own text. */
  message?: string;
}

const REASON = 'Not today.';

const refusals: Record<string, Refusal> = {
  'cancelling a payment': {
    operation: 'cancelSendMoney',
    open: async (page, sandbox) => {
      await openTransaction(page, sandbox, 'xia', /Yan Moreau.*-\$20\.00/);
      await press(page, 'Cancel Payment');
    },
    button: 'Cancel payment',
  },
  'tagging a payment': {
    operation: 'updateSendMoney',
    open: async (page, sandbox) => {
      await openTransaction(page, sandbox, 'xia', /Yan Moreau.*-\$20\.00/);
      await press(page, 'Add tag');
      await page.getByRole('radio', { name: 'Transport' }).click();
    },
    button: 'Confirm',
  },
  'asking for a payment again': {
    operation: 'requestSendMoneyApproval',
    open: (page, sandbox) => openTransaction(page, sandbox, 'yan', /Xia Winters.*\$18\.00/),
    button: 'Request Again',
  },
  'approving a payment': {
    operation: 'approveSendMoney',
    open: reviewRequest,
    button: 'Approve',
    message: 'Payment approve failed',
  },
  'declining a payment': {
    operation: 'sendMoneyDecline',
    open: async (page, sandbox) => {
      await reviewRequest(page, sandbox);
      await press(page, 'Decline');
    },
    button: 'Decline payment',
    message: 'Payment decline failed',
  },
};

for (const [name, { operation, open, button, message = REASON }] of Object.entries(refusals))
  test(`${name} doesn’t look done if the backend refuses it without an error`, async ({ page, sandbox }) => {
    await open(page, sandbox);
    await sandbox.post('/sandbox/next', { operation, outcome: 'deny', error: { message: REASON } });
    await press(page, button);
    await expect(page.getByText(message)).toBeVisible();
  });
