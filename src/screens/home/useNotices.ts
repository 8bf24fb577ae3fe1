import { useEffect } from 'react';
import { isLost } from '../../domains/banks/useGetUserInstitutions';
import { useInFront } from '../../hooks/useInFront';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import type { HomeData } from './useHome';
import type { OpenSheet } from './useHomeSheets';

/** Opens the first notice that is due and has all of its data. */
function openNext({ user, card, cardAccount, institutions }: HomeData, openSheet: OpenSheet) {
  const { preference, session } = stores;
  const { primaryBankCardStatus, plaidStatus, subscriptionChangeType } = user ?? {};
  const paid = preference.amountBreakDownForDues;
  if (paid) return openSheet('duesPaid', { paid });
  if (primaryBankCardStatus === 'failed' && card && !session.isDebitCardFailedSkipped) {
    const details = { primaryBankAccountDetails: cardAccount, primaryDebitCardDetails: card };
    return openSheet('cardFailed', details);
  }
  // The user's record may still report a problem after the user has reconnected the bank on another screen. Then there
  // is nothing to show.
  const hasLostBank =
    plaidStatus === 'token-revoked' || (plaidStatus === 'login-required' && institutions?.some(isLost));
  if (hasLostBank && institutions && !session.isUnableToConnectSkipped)
    return openSheet('unableToConnect', { plaidStatus, institutions });
  if (
    subscriptionChangeType === 'downgrade' &&
    !user?.subscriptionChangeModalSeen &&
    !session.isDowngradeNoticeClosed
  )
    openSheet('freePlan', {});
}

const readPaid = () => stores.preference.amountBreakDownForDues;

/** Shows the notices of Home one after the other. They wait while another screen is in front. */
export function useNotices(home: HomeData, openSheet: OpenSheet, isSheetOpen: boolean): void {
  const isInFront = useInFront();
  useObserved(readPaid);
  useEffect(() => {
    if (isInFront && !isSheetOpen) openNext(home, openSheet);
  });
}
