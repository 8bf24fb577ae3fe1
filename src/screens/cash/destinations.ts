import { CardStatus, PaymentMethod } from '../../constants/enums';
import { bankIcon } from '../../domains/banks/pictures';
import type { FundsSummary } from '../../operations/moneyAnswers';
import { currencyFormatted } from '../../utils/money';
import { lookUp } from '../../utils/records';

/** An account or a card that can take money. */
export interface Destination {
  /** Of the account that it arrives in. */
  id: string;
  name: string;
  /** By which it is told from others of the same name. */
  digits: string;
  subtitle?: string;
  icon?: string;
  /** Dollars. */
  limit?: number;
  paymentMethod: PaymentMethod;
}

const balanceOf = (available?: number) => `Balance: ${available ? currencyFormatted(available) : ''}`;

/** Where money can go: at once to a debit card, or in some days to a bank account. */
export function destinationsOf(funds: FundsSummary, isInstant: boolean): Destination[] {
  const option = funds.withdrawalOptions?.find(({ type }) => type === (isInstant ? 'Instant' : 'ACH'));
  if (!isInstant)
    return (option?.banksAccounts ?? []).map((account) => ({
      id: account._id,
      name: (account.accountName ?? '').toUpperCase(),
      digits: account.mask ?? '',
      subtitle: balanceOf(account.balances?.available),
      icon: bankIcon(account.imageId),
      limit: account.withdrawalLimit,
      paymentMethod: PaymentMethod.BANK_TRANSFER,
    }));
  const says: Record<string, (available?: number) => string> = {
    [CardStatus.VERIFIED]: balanceOf,
    [CardStatus.PENDING]: () => 'Verification Pending',
  };
  return (option?.verifiedCards ?? []).map((card) => ({
    id: card.linkedAccountId ?? '',
    name: (card.brand || 'card').toUpperCase(),
    digits: card.lastFour ?? '',
    subtitle: lookUp(says, card.accountLinkStatus)?.(card.bankAccount?.balances?.available),
    icon: bankIcon(card.bankAccount?.institutionId),
    limit: card.withdrawalLimit,
    paymentMethod: PaymentMethod.DEBIT_CARD,
  }));
}
