import { pictureAddress } from '../../components/image/pictureAddress';
import { nameOfAccount } from '../../domains/banks/names';
import type { PrimaryAccount } from '../../operations/bankResponses';
import { inDollars } from '../../utils/money';

interface UserData {
  /** The limit until the card is verified, in dollars. */
  allowedAmount?: number | null;
  account?: PrimaryAccount;
}

const icon = (file: string) => pictureAddress(`kivo-app/icons/${file}.png`);

/** Explains the cash advance step by step. Without the limit or the account the texts are more general. */
export const qualificationPaymentActions = ({ allowedAmount, account }: UserData) => [
  {
    id: 'option-2',
    title: 'Subscribe with your Debit Card',
    subTitle: `Add your Debit Card associated with Active Checking${account ? ` ${nameOfAccount(account, ' **** ')}` : ''}.`,
    iconUri: icon('card_icon'),
  },
  {
    id: 'option-1',
    title: 'Brella™ will be added to Kivo balance',
    subTitle:
      'After you’ve used it, Brella™ will be reloaded automatically at the next arrival of cash into your bank.',
    iconUri: icon('Group'),
  },
  {
    id: 'option-3',
    title: allowedAmount
      ? `Access up to ${inDollars(allowedAmount)} until your card is verified`
      : 'Limited access until your card is verified',
    subTitle:
      'Instant transfer isn’t available until debit card is verified. You can withdraw using bank transfer.',
    iconUri: icon('verify-card-limit_soel8a'),
  },
  {
    id: 'option-4',
    title: 'Withdrawal restrictions to prevent fraud',
    subTitle:
      'You can withdraw once per day and 3 times per week. You have to reload Brella™ after every withdrawal.',
    iconUri: icon('Frame'),
  },
  {
    id: 'option-5',
    title: 'Auto-returns with no due date',
    subTitle:
      'Once you use Brella amount, cash will be automatically pulled into your wallet whenever you get inflow in your linked bank account(s).',
    iconUri: icon('no-date'),
  },
];
