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

const forget = () => stores.preference.clearAmountBreakDownForDues();

/**
 * From then on the notice isn't told again, even if the app ends before the person has confirmed it. A Home that is
 * replaced at once by the next one has told nobody.
 */
const SEEN_MS = 800;

/** Of the height: below it a small phone would cut the text off. */
const LEAST = 460;

/** What became of money that was added while dues were open. */
export function DuesPaidSheet({ bottomSheetModalRef, paid }: DuesPaidSheetProps) {
  useOpened('(KA) Opened Dues Paid Bottom Sheet at Kivo Home', {
    duesAmount: paid.totalDueAmountInfo.totalDuesPaid,
  });
  useEffect(() => {
    const timer = setTimeout(forget, SEEN_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <MessageSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[Math.max(screenHeight * 0.58, LEAST)]}
      positionCallback={(position) => position === CLOSED && forget()}
      imageUrl={pictureAddress('kivo-app/images/duesPaid.png')}
      title="Dues Paid"
      description={messageOf(paid)}
      buttonLabel="Okay"
      onButtonPress={() => {
        clicked('(KA) Clicked Okay on Dues Paid Bottom Sheet at Kivo Home');
        // Home may be replaced before the sheet has closed.
        forget();
        bottomSheetModalRef.current?.dismiss();
      }}
    />
  );
}
