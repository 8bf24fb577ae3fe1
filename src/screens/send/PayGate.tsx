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
  /** The title of the screen that is checked. */
  title: string;
  children: ReactNode;
}

/**
 * Wraps the first screens of a payment. Links and campaigns open them without the checks of Home's "Pay" button, so
 * these are repeated here: users whose account is under review, or who have unpaid dues, can't pay. Once the screen is
 * open, it stays open.
 */
export function PayGate({ title, children }: PayGateProps) {
  const { nav } = useServices();
  const funds = useObserved(readFunds);
  const { hasFailed, reload } = usePendingDues();
  const user = useUserData();
  const { later } = useLater();
  const notice = useRef<SheetHandle>(null);
  // After a sign-in, `stores` has a few fields of the user before their record is loaded.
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
