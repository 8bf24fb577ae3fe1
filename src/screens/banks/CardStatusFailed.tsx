import { useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { FormPage } from '../../components/layout/FormPage';
import { LoadFailed } from '../../components/status/LoadFailed';
import { showToast } from '../../components/toast/showToast';
import { Text } from '../../components/ui/Text';
import { CardStatus } from '../../constants/enums';
import { usePrimaryDebitCard } from '../../domains/banks/usePrimaryDebitCard';
import { renewUser } from '../../domains/user/renewUser';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { fundsSummaryQuery } from '../../operations/shared';
import { getCardStatus, reVerifyDebitCardMutation } from '../../operations/wallet';
import { goHome } from '../../services/goHome';
import { problemIn } from '../../services/problemIn';
import { clicked } from '../../telemetry/events';
import { HeldAccount } from './HeldAccount';

const TRIES = 3;

/** Withdrawals wait because the debit card couldn't be verified; there are a few more tries. */
export default function CardStatusFailed() {
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const card = usePrimaryDebitCard();
  const funds = useGraphQL(fundsSummaryQuery);
  const [isVerifying, setIsVerifying] = useState(false);
  const failures = funds.data?.fundsSummary?.cardFailureCount;
  const left = failures === undefined ? undefined : Math.max(0, TRIES - failures);
  const { _id: cardId, paymentMethodId } = card.primaryDebitCardDetails ?? {};

  /** After a lost answer the check may be under way all the same. */
  async function isUnderWay() {
    const answer = await fetch(getCardStatus, { variables: { input: { paymentMethodId } } });
    return dataOf(answer)?.getCardStatus?.accountLinkStatus === CardStatus.PENDING;
  }

  async function verify() {
    clicked('(KA) Clicked Verify This Card on Withdrawal On Hold Screen');
    setIsVerifying(true);
    const answer = await fetch(reVerifyDebitCardMutation, { variables: { input: { cardId } } });
    const isDone = dataOf(answer)?.reVerifyDebitCard?.success;
    if (isDone || (await isUnderWay())) {
      await renewUser();
      return later(goHome);
    }
    setIsVerifying(false);
    showToast({ type: 'error', message: problemIn(answer) ?? 'This card can’t be verified again.' });
  }

  return (
    <FormPage
      title="Withdrawal on Hold"
      subTitle="Your debit card couldn’t be verified in last 7 days."
      buttonLabel={left && left > 0 ? 'Verify this card' : undefined}
      isLoading={isVerifying}
      disabled={!cardId}
      onSubmit={verify}
    >
      <HeldAccount card={card} cardSubTitle="Verification failed" sign="$" />
      {left !== undefined && (
        <Text color="kivoRedDark" mt="s4">
          You’ve {left} more attempt left to re-verify before your account gets blocked.
        </Text>
      )}
      {left === undefined && funds.hasFailed && (
        <LoadFailed compact message="We couldn’t count your attempts." onRetry={funds.reload} />
      )}
    </FormPage>
  );
}
