import { LoadFailed } from '../../components/status/LoadFailed';
import { CardStatusItem } from '../../domains/banks/CardStatusItem';
import { cardIcon } from '../../domains/banks/pictures';
import { useBankLogo } from '../../domains/banks/useBankLogo';
import { usePrimaryBankAccount } from '../../domains/banks/usePrimaryBankAccount';
import type { usePrimaryDebitCard } from '../../domains/banks/usePrimaryDebitCard';
import { formatDateToMMMD } from '../../utils/dates';
import { currencyFormatted } from '../../utils/money';

interface HeldAccountProps {
  card: ReturnType<typeof usePrimaryDebitCard>;
  cardSubTitle: string;
}

/** The account and the card on which withdrawals wait. */
export function HeldAccount({ card, cardSubTitle }: HeldAccountProps) {
  const { loading, hasFailed, reload, primaryBankAccountDetails: account } = usePrimaryBankAccount();
  const { bankLogo } = useBankLogo(account?.institutionId);
  const { primaryDebitCardDetails: details } = card;
  const available = account?.balances?.available;
  const updated = formatDateToMMMD(account?.updatedAt);
  return (
    <>
      {hasFailed && !account ? (
        <LoadFailed compact message="Your bank account didn’t load." onRetry={reload} />
      ) : (
        <CardStatusItem
          isBankAccount
          isLoading={loading}
          iconUri={bankLogo}
          title={account ? `${account.accountName}  ${account.mask}` : 'No bank account'}
          subTitle={updated ? `Last updated : ${updated}` : undefined}
          balance={typeof available === 'number' ? currencyFormatted(available) : undefined}
        />
      )}
      {card.hasFailed && !details ? (
        <LoadFailed compact message="Your debit card didn’t load." onRetry={card.reload} />
      ) : (
        <CardStatusItem
          isLoading={card.loading}
          iconUri={details?.brand && cardIcon(details.brand)}
          iconSize={48}
          title={details ? `${details.brand.toUpperCase()} ${details.lastFour}` : 'No debit card'}
          subTitle={details ? cardSubTitle : undefined}
        />
      )}
    </>
  );
}
