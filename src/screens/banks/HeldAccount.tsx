import { LoadFailed } from '../../components/status/LoadFailed';
import { CardStatusItem } from '../../domains/banks/CardStatusItem';
import { nameOfAccount, nameOfCard } from '../../domains/banks/names';
import { cardIcon } from '../../domains/banks/pictures';
import { useBankLogo } from '../../domains/banks/useBankLogo';
import { usePrimaryBankAccount } from '../../domains/banks/usePrimaryBankAccount';
import type { usePrimaryDebitCard } from '../../domains/banks/usePrimaryDebitCard';
import { formatDateToMMMD } from '../../utils/dates';
import { money, numberWithCommas } from '../../utils/money';

interface HeldAccountProps {
  card: ReturnType<typeof usePrimaryDebitCard>;
  cardSubTitle: string;
  /** Shown before the balance. */
  sign: '$' | '$ ';
}

/** The user's bank account and debit card, while withdrawals are on hold. */
export function HeldAccount({ card, cardSubTitle, sign }: HeldAccountProps) {
  const { loading, hasFailed, reload, primaryBankAccountDetails: account } = usePrimaryBankAccount();
  const { bankLogo } = useBankLogo(account?.institutionId);
  const { primaryDebitCardDetails: details } = card;
  const available = account?.balances?.available;
  const updated = formatDateToMMMD(account?.updatedAt);
  if ((hasFailed && !account) || (card.hasFailed && !details)) {
    return (
      <LoadFailed
        compact
        message="Your account and card didn’t load."
        onRetry={() => Promise.all([reload(), card.reload()])}
      />
    );
  }
  return (
    <>
      <CardStatusItem
        isBankAccount
        isLoading={loading}
        iconUri={bankLogo}
        title={account ? nameOfAccount(account, '  ') : 'No bank account'}
        subTitle={updated ? `Last updated : ${updated.replace(' ', '\u00A0')}` : undefined}
        balance={typeof available === 'number' ? `${sign}${numberWithCommas(money(available))}` : undefined}
      />
      <CardStatusItem
        isLoading={card.loading}
        iconUri={details?.brand && cardIcon(details.brand)}
        iconSize={48}
        title={details ? nameOfCard(details).toUpperCase() : 'No debit card'}
        subTitle={details ? cardSubTitle : undefined}
      />
    </>
  );
}
