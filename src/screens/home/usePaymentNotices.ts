import { useRoute } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useEffect, useMemo, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useInFront } from '../../hooks/useInFront';
import type { MoneyReceipt } from '../../operations/paymentResponses';
import { stores } from '../../stores/stores';
import { arrivals, createPaymentNotices, isAboutPayment, type LinkOrigin } from './paymentNotices';
import type { OpenSheet } from './useHomeSheets';

/**
 * Shows payments and payment requests from other users. Returns a function that follows a banner's link to one of them.
 */
export function usePaymentNotices(openSheet: OpenSheet, isSheetOpen: boolean) {
  const fetch = useGraphQLFetch();
  const notices = useMemo(() => createPaymentNotices(fetch, openSheet), [fetch, openSheet]);
  const [waiting, setWaiting] = useState<readonly MoneyReceipt[]>([]);
  const isInFront = useInFront();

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
        () => arrivals.get().length,
        (count, before = 0) => count > before && notices.showNext(),
        { fireImmediately: true },
      ),
      reaction(
        () => user.detail,
        async (detail) => {
          if (!detail?.newMoneyReceiptsAvailable || session.isReceiverRequestPaymentApproval) return;
          const found = await notices.findReceipt(false);
          // The payment is kept until it can be shown, because a later response may no longer contain it.
          if (found)
            setWaiting((before) => [
              ...before.filter(({ transferId }) => transferId !== found.transferId),
              found,
            ]);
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

  // A payment that the user hasn't asked for doesn't replace an open sheet.
  useEffect(() => {
    const [next, ...others] = waiting;
    if (!next || !isInFront || isSheetOpen) return;
    const timer = setTimeout(() => {
      if (notices.isShowing()) return;
      setWaiting(others);
      // A link may have shown it since then.
      if (!notices.wasShown(next)) notices.showReceipt(next);
    });
    return () => clearTimeout(timer);
  }, [waiting, isInFront, isSheetOpen, notices]);

  return (link: string) => void notices.followLink(link, 'swipeCardDeeplink' satisfies LinkOrigin);
}
