import { useRef, useState } from 'react';
import { FormPage } from '../../components/layout/FormPage';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import type { PaymentTag } from '../../domains/payments/paymentPurposeTags';
import type { SendMoneyParams } from '../../domains/payments/receiver';
import { TagChips } from '../../domains/payments/TagChips';
import { usePreApproval } from '../../domains/payments/usePreApproval';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { useServices } from '../../services/useServices';
import { clicked, opened } from '../../telemetry/events';
import { PreApprovePaymentBottomSheet } from './PreApprovePaymentBottomSheet';

declare module '../../constants/routes' {
  interface ScreenParams {
    Reasons: SendMoneyParams;
  }
}

const TITLE = 'Select a tag';

/** The user chooses a tag, then whether the payment is approved in advance. */
export default function Reasons() {
  const { nav } = useServices();
  const params = useParams<'Reasons'>();
  const { receiverMode: mode, contactInfo, selectedDestinationPhone } = params;
  const [reason, setReason] = useState<PaymentTag>();
  const sheet = useRef<SheetHandle>(null);
  useOpened('(KA) Opened Select a tag screen');
  // A recipient with a tag is a Kivo user. For a phone number, the backend has to check that.
  const hasTag = !!contactInfo?.varnHandle;
  const number = selectedDestinationPhone ?? contactInfo?.phoneNumber;
  const [isNumberKnown] = usePreApproval(hasTag ? undefined : (number ?? undefined));
  const isKnown = hasTag || isNumberKnown;

  function choose(tag: PaymentTag) {
    clicked('(KA) Selected category on select a tag screen', { selectedTag: tag.name, mode });
    setReason(tag);
  }
  function ask() {
    opened('(KA) Clicked continue on Select a tag screen');
    opened('(KA) Send & Receive Opened Pre-approve this Payment Bottom Sheet');
    sheet.current?.present();
  }
  function openReview(answer: 'Yes' | 'No') {
    clicked(`(KA) Send & Receive Clicked ${answer} on Pre-approve this Payment`, { mode });
    sheet.current?.dismiss();
    nav.push('PostAuth', {
      screen: 'SendMoneyOverview',
      params: { ...params, reason, isPreApproved: answer === 'Yes' },
    });
  }

  return (
    <>
      <FormPage
        title={TITLE}
        subTitle="Selecting a tag will help you in identifying & recalling this transaction in future."
        buttonLabel="Continue"
        disabled={!reason}
        onSubmit={ask}
      >
        <TagChips label={TITLE} chosen={reason} onChoose={choose} />
      </FormPage>
      <PreApprovePaymentBottomSheet
        preApprovePaymentBottomSheetRef={sheet}
        linkLabelHighlighted={isKnown}
        buttonHighlighted={!isKnown}
        onLinkPress={() => openReview('Yes')}
        onButtonPress={() => openReview('No')}
      />
    </>
  );
}
