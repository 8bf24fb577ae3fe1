import { useCallback, useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { useHasLayers } from '../../components/sheet/SheetHost';
import { toast } from '../../components/toast/showToast';
import { useInView } from '../../hooks/onReturn';
import { useInFront } from '../../hooks/useInFront';
import { isAlertOpen } from '../../platform/alert';
import { marketing } from '../../platform/marketing';
import { readMoneyState } from '../../stores/readers';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import type { OpenSheet } from './useHomeSheets';

interface InAppMessagesProps {
  /** Home has loaded the data for its own notices. */
  isHomeReady: boolean;
  isSheetOpen: boolean;
  openSheet: OpenSheet;
}

/** Home's own notices, which are more important, open within this time. */
const QUIET_MS = 1000;

/** Whether the user has to read about a payment or a result, or to set up a lock, or is being signed out. */
const readIsBusy = () =>
  !!toast.get() ||
  !!readMoneyState() ||
  stores.global.ownPaymentLinks().length > 0 ||
  stores.session.isBlockedForBiometricRegistration ||
  stores.session.isSignoutInProgress;

/**
 * Shows the marketing service's most urgent message while nothing else is open on Home. There is at most one each time
 * the user comes to Home, so that the next one doesn't follow right after they have closed it.
 */
export default function InAppMessages({ isHomeReady, isSheetOpen, openSheet }: InAppMessagesProps) {
  /** A new object each time the user comes to Home, until the messages have been fetched. */
  const [visit, setVisit] = useState<object>();
  useInView(useCallback(() => setVisit({}), []));
  const isInFront = useInFront();
  const hasLayers = useHasLayers();
  const isBusy = useObserved(readIsBusy);
  const isQuiet = isHomeReady && isInFront && !isSheetOpen && !hasLayers && !isBusy;

  useEffect(() => {
    if (!visit || !isQuiet) return;
    let isCancelled = false;
    async function showNext() {
      const messages = await marketing.fetchMessages();
      const { shownMessageIds } = stores.preference;
      const message = messages.find(({ id }) => !shownMessageIds.includes(id));
      if (isCancelled || isAlertOpen() || AppState.currentState === 'background') return;
      const endVisit = () => setVisit(undefined);
      endVisit();
      // Another visit begins if the user leaves the app and returns while the message is open.
      if (message) openSheet('inAppMessage', { message, onClosed: endVisit });
    }
    const timer = setTimeout(() => showNext().catch(() => undefined), QUIET_MS);
    return () => {
      isCancelled = true;
      clearTimeout(timer);
    };
  }, [visit, isQuiet, openSheet]);
  return null;
}
