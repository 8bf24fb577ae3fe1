import { useRoute } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useEffect, useMemo, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useInFront } from '../../hooks/useInFront';
import type { MoneyReceipt } from '../../operations/paymentAnswers';
import { stores } from '../../stores/stores';
import { arrivals, createPaymentNotices, isAboutPayment, type LinkOrigin } from './paymentNotices';
import type { OpenSheet } from './useHomeSheets';

/** Money from others, and their wish to get it. Returns the way to follow a link about one of them. */
export function usePaymentNotices(openSheet: OpenSheet, isSheetOpen: boolean) {
  const fetch = useGraphQLFetch();
  const notices = useMemo(() => createPaymentNotices(fetch, openSheet), [fetch, openSheet]);
  const [waiting, setWaiting] = useState<readonly MoneyReceipt[]>([]);
  const isInFront = useInFront();

  // Each link that arrives brings parameters of its own, also when it is the same as before.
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
          // The record may change again before it is shown: the next answer doesn't know it any more.
          if (found)
            setWaiting((before) => [
              ...before.filter(({ transferId }) => transferId !== found.transferId),
              found,
            ]);
        },
        { fireImmediately: true },
      ),
    ];
    const returns = AppState.addEventListener(
      'change',
      (state) => state === 'active' && notices.claimOpened(),
    );
    return () => {
      for (const stop of stops) stop();
      returns.remove();
    };
  }, [notices]);

  const wasSheetOpen = useRef(false);
  useEffect(() => {
    if (wasSheetOpen.current && !isSheetOpen) notices.sheetClosed();
    wasSheetOpen.current = isSheetOpen;
  }, [isSheetOpen, notices]);

  // What nobody has asked for takes no other sheet's place.
  useEffect(() => {
    const [next, ...others] = waiting;
    if (!next || !isInFront || isSheetOpen) return;
    const timer = setTimeout(() => {
      if (notices.isShowing()) return;
      setWaiting(others);
      // A link may have brought it meanwhile.
      if (!notices.wasOffered(next)) notices.showReceipt(next);
    });
    return () => clearTimeout(timer);
  }, [waiting, isInFront, isSheetOpen, notices]);

  return (link: string) => void notices.followLink(link, 'swipeCardDeeplink' satisfies LinkOrigin);
}
