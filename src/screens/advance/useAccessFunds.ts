import { useState } from 'react';
import { showToast } from '../../components/toast/showToast';
import { NO_RESPONSE } from '../../constants/messages';
import { renewUser } from '../../domains/user/renewUser';
import { loadFunds } from '../../domains/wallet/loadFunds';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { updateUserMutation } from '../../operations/user';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';

const acknowledged = { variables: { input: { subscriptionChangeModalSeen: true } } };

/** Opens the options for a withdrawal, and records that the user has seen the change to a higher plan. */
export function useAccessFunds() {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [isOpening, setIsOpening] = useState(false);

  async function acknowledge() {
    const response = await fetch(updateUserMutation, acknowledged);
    if (response && !response.isError) await renewUser();
  }

  async function accessFunds() {
    setIsOpening(true);
    const isLoaded = await loadFunds();
    setIsOpening(false);
    // The options depend on the status of the debit card, so they can't open before it is known.
    if (!isLoaded) return showToast({ type: 'error', message: NO_RESPONSE });
    // The next screen doesn't depend on this request.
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
