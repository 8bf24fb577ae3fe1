import { type RefObject, useEffect } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { CLOSED } from '../../components/sheet/positions';
import { useOpened } from '../../hooks/useOpened';
import { screenHeight } from '../../platform/screen';
import type { DuesPaid } from '../../stores/preference';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { currencyFormatted } from '../../utils/money';

interface DuesPaidSheetProps {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
  paid: DuesPaid;
}

function messageOf({ totalAmount, totalDueAmountInfo }: DuesPaid): string {
  const { varnDueAmount = 0, addedToWallet = 0 } = totalDueAmountInfo;
  const [total, due, added] = [totalAmount, varnDueAmount, addedToWallet].map((dollars) =>
    currencyFormatted(dollars),
  );
  return totalAmount <= varnDueAmount
    ? `The ${total} you added has been adjusted towards your dues of ${due}`
    : `The ${total} you added has been adjusted to your dues of ${due}. The remaining ${added} has been credited to your Kivo balance.`;
}

const clearNotice = () => stores.preference.clearAmountBreakDownForDues();

/**
 * After this time the notice counts as seen, even if the user closes the app without confirming it. If another Home
 * screen replaces this one right away, the notice hasn't been seen.
 */
const SEEN_MS = 800;

/** On small phones a lower sheet would cut off the text. */
const MIN_HEIGHT = 460;

/** Explains how much of the added money was used for dues. */
export function DuesPaidSheet({ bottomSheetModalRef, paid }: DuesPaidSheetProps) {
  useOpened('(KA) Opened Dues Paid Bottom Sheet at Kivo Home', {
    duesAmount: paid.totalDueAmountInfo.totalDuesPaid,
  });
  useEffect(() => {
    const timer = setTimeout(clearNotice, SEEN_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <MessageSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[Math.max(screenHeight * 0.58, MIN_HEIGHT)]}
      positionCallback={(position) => position === CLOSED && clearNotice()}
      imageUrl={pictureAddress('kivo-app/images/duesPaid.png')}
      title="Dues Paid"
      description={messageOf(paid)}
      buttonLabel="Okay"
      onButtonPress={() => {
        clicked('(KA) Clicked Okay on Dues Paid Bottom Sheet at Kivo Home');
        // Clears the notice right away, because Home may be replaced before the sheet has closed.
        clearNotice();
        bottomSheetModalRef.current?.dismiss();
      }}
    />
  );
}
