import { type ReactNode, useEffect, useRef, useState } from 'react';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { LoadFailed } from '../../components/status/LoadFailed';
import { SendMoneyBottomSheet } from '../../domains/payments/SendMoneyBottomSheet';
import { useUserData } from '../../domains/user/useUserData';
import { usePendingDues } from '../../domains/wallet/usePendingDues';
import { useLater } from '../../hooks/useLater';
import { useServices } from '../../services/useServices';
import { readFunds } from '../../stores/readers';
import { useObserved } from '../../stores/useObserved';
import { Fetching } from './Fetching';

interface PayGateProps {
  /** Of the page that may follow. */
  title: string;
  children: ReactNode;
}

/**
 * Around the pages on which payments begin: a link or a campaign leads there past Home, so that what its "Pay" asks is
 * asked here too. An account under review and pending dues are told there and then; whoever was let in stays in.
 */
export function PayGate({ title, children }: PayGateProps) {
  const { nav } = useServices();
  const funds = useObserved(readFunds);
  const { hasFailed, reload } = usePendingDues();
  const user = useUserData();
  const { later } = useLater();
  const notice = useRef<SheetHandle>(null);
  // What a sign-in has left behind is no record yet.
  const record = user.data?.userId ? user.data : undefined;
  const isKnown = !!funds && !!record;
  const isHeld = funds?.flaggedForReview;
  const owes = record?.hasPendingPayments || record?.hasPendingSubscriptions;
  const [isOpen, setIsOpen] = useState(isKnown && !isHeld && !owes);

  useEffect(() => {
    if (!isKnown || isOpen) return;
    if (isHeld) later(() => nav.replace('PostAuth', { screen: 'AccountReviewBlocker' }));
    else if (owes) later(() => notice.current?.present(nav.pop));
    else setIsOpen(true);
  }, [isKnown, isOpen]);

  if (isOpen) return children;
  const isMissing = !isKnown && (hasFailed || user.hasFailed);
  return (
    <>
      <LayoutWrapper title={title} withSafeView>
        {isMissing ? (
          <LoadFailed onRetry={() => Promise.all([reload(), user.reload()])} />
        ) : (
          <Fetching what="your account" />
        )}
      </LayoutWrapper>
      <SendMoneyBottomSheet bottomSheetModalRef={notice} />
    </>
  );
}
