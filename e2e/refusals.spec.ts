import type { Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  allowDriving,
  expect,
  openHome,
  openScreen,
  openSignedIn,
  press,
  requestAs,
  type Sandbox,
  test,
  waitForScreen,
} from './app';
import { enterPhone } from './signUp';

declare const kivo: Testing;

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
  'joining the driving program': {
    operation: 'activateKivodriver',
    open: async (page, sandbox) => {
      const saveInsurer = 'mutation ($input: JSON) { updateAdUserDetails(input: $input) }';
      await requestAs(sandbox, 'ann@kivo.test', saveInsurer, { currentInsuranceProvider: 'GEICO' });
      await openHome(page, sandbox);
      await allowDriving(page);
      await openScreen(page, 'TermsOfServicesKivoDrive');
    },
    button: 'Agree  &  continue',
  },
  'ending the monitoring of an email address': {
    operation: 'removeIDPMonitoring',
    open: async (page, sandbox) => {
      await openHome(page, sandbox);
      await openScreen(page, 'ProtectDataSettings');
      await press(page, /^Emails/);
      await press(page, 'Delete ann@kivo.test');
    },
    button: 'Delete',
  },
  'applying a referral code': {
    operation: 'updateUser',
    open: async (page, sandbox) => {
      await openHome(page, sandbox);
      await page.evaluate(() => kivo.services.nav.push('Loose', { screen: 'Referral' }));
      await page.getByPlaceholder('Enter referral code here').fill('FRIEND');
    },
    button: 'Apply',
  },
  'sending another code during a sign-up': {
    operation: 'sendOTPtoPhone',
    open: async (page) => {
      await page.clock.install();
      await enterPhone(page, '2025550180');
      await waitForScreen(page, 'VerifyOTP');
      await page.clock.runFor(31_000);
    },
    button: 'Resend code',
  },
  'sending a code to reset the PIN': {
    operation: 'sendOTPtoPhone',
    open: async (page, sandbox) => {
      await openSignedIn(page, sandbox, 'ann@kivo.test', { isLocked: true });
      await page.getByText('Forgot PIN').click();
      await page.getByLabel('Enter email or phone').pressSequentially('2025550101');
    },
    button: 'Send code',
  },
};

for (const [name, { operation, open, button, message = REASON }] of Object.entries(refusals))
  test(`${name} doesn’t look done if the backend refuses it without an error`, async ({ page, sandbox }) => {
    await open(page, sandbox);
    await sandbox.post('/sandbox/next', { operation, outcome: 'deny', error: { message: REASON } });
    await press(page, button);
    await expect(page.getByText(message)).toBeVisible();
  });
