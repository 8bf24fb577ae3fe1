import {
  type ComponentProps,
  type ComponentType,
  type RefObject,
  useCallback,
  useEffect,
  useRef,
  useState,
} from 'react';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { LazyBoundary, lazyComponent } from '../../hooks/lazyComponent';

interface HasSheet {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
}

const sheet = <P extends HasSheet>(fetch: () => Promise<ComponentType<P>>) =>
  lazyComponent<P>(async () => ({ default: await fetch() }));

/** All sheets of Home. The code of a sheet loads when it is first opened. A new sheet needs a line here. */
const sheets = {
  duesPaid: sheet(async () => (await import('./DuesPaidSheet')).DuesPaidSheet),
  cardFailed: sheet(
    async () =>
      (await import('./DebitCardVerificationFailedBottomSheet')).DebitCardVerificationFailedBottomSheet,
  ),
  unableToConnect: sheet(
    async () => (await import('./UnableToConnectPlaidBottomSheet')).UnableToConnectPlaidBottomSheet,
  ),
  freePlan: sheet(async () => (await import('./BrellaHomeBottomSheet')).BrellaHomeBottomSheet),
  more: sheet(async () => (await import('./MoreMenuBottomSheet')).MoreMenuBottomSheet),
  unsupportedBank: sheet(async () => (await import('./UnSupportedBank')).UnSupportedBank),
  refund: sheet(async () => (await import('../../domains/wallet/PaymentRefundTo')).PaymentRefundTo),
  sendMoney: sheet(async () => (await import('./SendMoneySheet')).default),
  receipt: sheet(
    async () =>
      (await import('../../domains/payments/PaymentRequestApprovalByReceiver'))
        .PaymentRequestApprovalByReceiver,
  ),
  requestSent: sheet(
    async () => (await import('../../domains/payments/PaymentRequestSent')).PaymentRequestSent,
  ),
  approvalRequested: sheet(
    async () =>
      (await import('../../domains/payments/ApprovalRequestedBottomSheet')).ApprovalRequestedBottomSheet,
  ),
  inAppMessage: sheet(async () => (await import('./InAppMessageSheet')).InAppMessageSheet),
  declinePayment: sheet(async () => (await import('../../domains/payments/DeclinePayment')).DeclinePayment),
};

type Name = keyof typeof sheets;
type PropsOf<N extends Name> = Omit<ComponentProps<(typeof sheets)[N]>, 'bottomSheetModalRef'>;

/** Opens a sheet in place of the one that is open. Only marketing messages don't replace other sheets. */
export type OpenSheet = <N extends Name>(name: N, props: PropsOf<N>) => void;

interface Shown {
  id: number;
  name: Name;
  props: object;
}

function Presented({ name, props, onClosed }: Shown & { onClosed: () => void }) {
  const handle = useRef<SheetHandle>(null);
  useEffect(() => handle.current?.present(onClosed), []);
  const Sheet = sheets[name] as ComponentType<HasSheet>;
  return <Sheet {...props} bottomSheetModalRef={handle} />;
}

let lastSheetId = 0;

export function useHomeSheets() {
  const [shown, setShown] = useState<Shown>();
  const openSheet: OpenSheet = useCallback((name, props) => {
    lastSheetId += 1;
    const next = { id: lastSheetId, name, props };
    // Another sheet, such as a payment's, may have opened since the last render.
    setShown((now) => (name === 'inAppMessage' && now ? now : next));
  }, []);
  return {
    openSheet,
    isSheetOpen: !!shown,
    sheet: shown && (
      <LazyBoundary>
        <Presented
          key={shown.id}
          {...shown}
          onClosed={() => setShown((now) => (now === shown ? undefined : now))}
        />
      </LazyBoundary>
    ),
  };
}
