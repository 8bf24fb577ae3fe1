import { useState } from 'react';
import { showToast } from '../../components/toast/showToast';
import { NO_RESPONSE } from '../../constants/messages';
import { renewUser } from '../../domains/user/renewUser';
import { loadFunds } from '../../domains/wallet/loadFunds';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { updateUserMutation } from '../../operations/shared';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';

const acknowledged = { variables: { input: { subscriptionChangeModalSeen: true } } };

/** To the ways to withdraw. The person has seen then that they were moved to a higher plan. */
export function useAccessFunds() {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [isOpening, setIsOpening] = useState(false);

  async function acknowledge() {
    const answer = await fetch(updateUserMutation, acknowledged);
    if (answer && !answer.isError) await renewUser();
  }

  async function accessFunds() {
    setIsOpening(true);
    const isLoaded = await loadFunds();
    setIsOpening(false);
    // Where a card stands decides what the ways out ask for: nobody goes there without knowing it.
    if (!isLoaded) return showToast({ type: 'error', message: NO_RESPONSE });
    // Nobody waits for that.
    void acknowledge();
    later(() => {
      const { user, session } = stores;
      const params = {
        isUserNotSubscribed: !isQualifiedSubscriber(user.detail),
        noOfUserInstitutions: user.detail?.checkingAccountsLinked,
        cardLinkStatus: user.fundsSummary?.cardStatus,
        primaryDebitCardDetails: session.primaryDebitCardDetails,
      };
      nav.push('PostAuth', { screen: 'DisbursalOptions', params });
    });
  }
  return { accessFunds, isOpening };
}
