import { useState } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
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
import { getCardStatus, reVerifyDebitCardMutation } from '../../operations/banks';
import { fundsSummaryQuery } from '../../operations/wallet';
import { goHome } from '../../services/goHome';
import { problemIn } from '../../services/problemIn';
import { clicked } from '../../telemetry/events';
import { counted } from '../../utils/texts';
import { HeldAccount } from './HeldAccount';

const TRIES = 3;

const NOT_VERIFIED = 'This card can’t be verified again.';

/** Withdrawals are on hold because the debit card couldn't be verified. The user can try again a few times. */
export default function CardStatusFailed() {
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const card = usePrimaryDebitCard();
  const funds = useGraphQL(fundsSummaryQuery);
  const [isVerifying, setIsVerifying] = useState(false);
  const failures = funds.data?.fundsSummary?.cardFailureCount;
  const left = failures === undefined ? undefined : Math.max(0, TRIES - failures);
  const { _id: cardId, paymentMethodId } = card.primaryDebitCardDetails ?? {};

  /** After a lost response the verification may have started as well. */
  async function isVerificationPending() {
    const response = await fetch(getCardStatus, { variables: { input: { paymentMethodId } } });
    return dataOf(response)?.getCardStatus?.accountLinkStatus === CardStatus.PENDING;
  }

  async function verify() {
    clicked('(KA) Clicked Verify This Card on Withdrawal On Hold Screen');
    setIsVerifying(true);
    const response = checkSuccess(
      await fetch(reVerifyDebitCardMutation, { variables: { input: { cardId } } }),
      NOT_VERIFIED,
    );
    const isDone = dataOf(response)?.reVerifyDebitCard?.success;
    if (isDone || (await isVerificationPending())) {
      await renewUser();
      return later(goHome);
    }
    setIsVerifying(false);
    showToast({ type: 'error', message: problemIn(response) ?? NOT_VERIFIED });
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
          You’ve {counted(left, 'more attempt')} left to re-verify before your account gets blocked.
        </Text>
      )}
      {left === undefined && funds.hasFailed && (
        <LoadFailed compact message="We couldn’t count your attempts." onRetry={funds.reload} />
      )}
    </FormPage>
  );
}
