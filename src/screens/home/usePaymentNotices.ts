import { useRoute } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useEffect, useMemo, useRef } from 'react';
import { AppState } from 'react-native';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useInFront } from '../../hooks/useInFront';
import { useLater } from '../../hooks/useLater';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { createPaymentNotices, isAboutPayment, type LinkOrigin, readArrivals } from './paymentNotices';
import type { OpenSheet } from './useHomeSheets';

/**
 * Shows payments and payment requests from other users. Returns a function that follows a banner's link to one of them.
 */
export function usePaymentNotices(openSheet: OpenSheet, isSheetOpen: boolean) {
  const fetch = useGraphQLFetch();
  const notices = useMemo(() => createPaymentNotices(fetch, openSheet), [fetch, openSheet]);
  const arrivals = useObserved(readArrivals);
  const isInFront = useInFront();
  const { later } = useLater();

  // Each link creates a new `params` object, even if the same link is opened again.
  const params = useRoute().params as { path?: string } | undefined;
  useEffect(() => {
    void notices.claimOpened();
    if (params?.path && isAboutPayment(params.path)) void notices.followLink(params.path, 'deeplink');
  }, [params, notices]);

  useEffect(() => {
    const { global, session, user } = stores;
    const stops = [
      reaction(
        () => global.ownPaymentLinks().length,
        (count, before) => count > before && notices.claimOpened(),
      ),
      reaction(
        () => user.detail,
        (detail) => {
          // The backend reports a payment only once, so this waits until Home can show it.
          if (detail?.newMoneyReceiptsAvailable && !session.isReceiverRequestPaymentApproval)
            later(() => void notices.findNew());
        },
        { fireImmediately: true },
      ),
    ];
    const subscription = AppState.addEventListener(
      'change',
      (state) => state === 'active' && notices.claimOpened(),
    );
    return () => {
      for (const stop of stops) stop();
      subscription.remove();
    };
  }, [notices]);

  const wasSheetOpen = useRef(false);
  useEffect(() => {
    if (wasSheetOpen.current && !isSheetOpen) notices.sheetClosed();
    wasSheetOpen.current = isSheetOpen;
  }, [isSheetOpen, notices]);

  useEffect(() => {
    if (!isInFront) return;
    // Another notice may open its sheet in the same render. Only payments that came by a link replace it at once, the
    // others wait for the next render, which knows of that sheet.
    notices.showNext(true);
    const timer = setTimeout(() => notices.showNext(isSheetOpen));
    return () => clearTimeout(timer);
  }, [arrivals, isInFront, isSheetOpen, notices]);

  return (link: string) => void notices.followLink(link, 'swipeCardDeeplink' satisfies LinkOrigin);
}
