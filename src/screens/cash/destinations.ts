import { CardStatus, PaymentMethod } from '../../constants/enums';
import { bankIcon } from '../../domains/banks/pictures';
import type { FundsSummary } from '../../operations/walletResponses';
import { currencyFormatted } from '../../utils/money';
import { lookUp } from '../../utils/records';

/** A bank account or a debit card that can receive a withdrawal. */
export interface Destination {
  /** The id of the bank account. For a card, that of the account behind it. */
  id: string;
  name: string;
  /** The last digits, which distinguish accounts with the same name. */
  digits: string;
  subtitle?: string;
  icon?: string;
  /** In dollars. */
  limit?: number;
  paymentMethod: PaymentMethod;
}

const balanceOf = (available?: number) => `Balance: ${available ? currencyFormatted(available) : ''}`;

/** The debit cards for an instant transfer, or the bank accounts for one that takes some days. */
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
  const subtitles: Record<string, (available?: number) => string> = {
    [CardStatus.VERIFIED]: balanceOf,
    [CardStatus.PENDING]: () => 'Verification Pending',
  };
  return (option?.verifiedCards ?? []).map((card) => ({
    id: card.linkedAccountId ?? '',
    name: (card.brand || 'card').toUpperCase(),
    digits: card.lastFour ?? '',
    subtitle: lookUp(subtitles, card.accountLinkStatus)?.(card.bankAccount?.balances?.available),
    icon: bankIcon(card.bankAccount?.institutionId),
    limit: card.withdrawalLimit,
    paymentMethod: PaymentMethod.DEBIT_CARD,
  }));
}
