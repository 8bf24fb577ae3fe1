import { type RefObject, useState } from 'react';
import { ScrollView } from 'react-native';
import { checkSuccess } from '../../api/checkSuccess';
import { dataOf } from '../../api/dataOf';
import { isUnknown } from '../../api/graphQLFetcher';
import { CustomButton } from '../../components/button/CustomButton';
import { pictureAddress } from '../../components/image/pictureAddress';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { atLeast } from '../../components/sheet/positions';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { NO_RESPONSE } from '../../constants/messages';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import type { MoneyReceipt } from '../../operations/paymentResponses';
import { requestSendMoneyApproval } from '../../operations/payments';
import { problemIn } from '../../services/problemIn';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { inDollars } from '../../utils/money';
import { CircularWaves, WAVES } from './CircularWaves';
import { handleOf } from './handleOf';
import { AmountView, NotesView, SenderToReceiver } from './PaymentPicture';
import { paymentPurposeTags } from './paymentPurposeTags';

interface PaymentRequestApprovalByReceiverProps {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
  moneyReceipt: MoneyReceipt;
  onRequestPaymentApprovalDone: (message: string) => void;
  onRequestPaymentApprovalError: (message: string) => void;
}

const UNSURE = 'We got no answer. The sender may have been asked all the same.';

/** Shows a payment from another user. If it isn't pre-approved, the receiver can ask the sender to approve it. */
export function PaymentRequestApprovalByReceiver({
  bottomSheetModalRef,
  moneyReceipt,
  onRequestPaymentApprovalDone,
  onRequestPaymentApprovalError,
}: PaymentRequestApprovalByReceiverProps) {
  const { transferId, amount, note, purposeCategory, isPreApproved, senderUser = {} } = moneyReceipt;
  const { firstName, lastName, varnHandle, profileData } = senderUser;
  const name = firstName || handleOf(senderUser) || 'Somebody';
  const { global, session, user } = stores;
  const fetch = useGraphQLFetch();
  const [isLoading, setIsLoading] = useState(false);
  const [problem, setProblem] = useState<string>();

  function finish() {
    clicked('(KA) Send & Receive Clicked on Done on Money received screen');
    bottomSheetModalRef.current?.dismiss();
  }

  async function requestApproval() {
    clicked('(KA) Send & Receive Clicked Accept payment on Received payment screen');
    setIsLoading(true);
    setProblem(undefined);
    const input = { internalTransferId: transferId };
    // If the response is lost, the sender may still approve. The link must not be reported as expired then.
    global.setIsPaymentDoubtful(transferId, true);
    const isSameUser = watchUser();
    const result = checkSuccess(await fetch(requestSendMoneyApproval, { variables: { input } }));
    if (!isSameUser()) return;
    setIsLoading(false);
    if (result?.isError && !result.error.isUnanswered && result.error.message) {
      session.setIsReceiverRequestPaymentApproval(true);
      bottomSheetModalRef.current?.dismiss();
      return onRequestPaymentApprovalError(result.error.message);
    }
    if (isUnknown(result)) return setProblem(UNSURE);
    if (!dataOf(result)?.requestSendMoneyApproval?._id) return setProblem(problemIn(result) ?? NO_RESPONSE);
    session.setIsReceiverRequestPaymentApproval(true);
    onRequestPaymentApprovalDone(
      `${[name, lastName].filter(Boolean).join(' ')} has been sent request for Payment of ${inDollars(amount)}. The amount will be added to your account as soon as ${name} Approves.`,
    );
  }

  const picture = profileData?.defaultProfileImageId;
  const sender = {
    senderFirstName: firstName,
    senderLastName: lastName,
    senderImageUri: picture ? pictureAddress(`kivo-app/images/${picture}`) : undefined,
  };
  const { detail } = user;
  const userNames = { givenName: detail?.firstName ?? '', familyName: detail?.lastName ?? '' };
  const title = `${name} is trying to pay you`;
  return (
    <CustomBottomSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[note ? atLeast(590, '80%') : '75%']}
      label={title}
      // On low phones the sheet with a note needs a larger white circle, so that the title isn't on a coloured one.
      background={<CircularWaves size={note ? Math.max(WAVES, 415) : WAVES} disableInnerWaves />}
      noPadding
    >
      <ScrollView tabIndex={0} contentContainerStyle={{ flexGrow: 1 }}>
        <Stack align="center" justify="evenly" gap="s4" py="s4" style={{ flexGrow: 1 }}>
          <Text preset="heading" role="heading" align="center" px="s8">
            {title}
          </Text>
          <SenderToReceiver
            {...sender}
            receiverInfo={{ ...userNames, displayName: `${userNames.givenName} ${userNames.familyName}` }}
            receiverImageUri={detail?.profileImage?.medium}
            profileBottomText
          />
          <AmountView amount={amount} isPreApproved={isPreApproved} />
          <NotesView
            {...sender}
            senderKivoTag={varnHandle}
            category={paymentPurposeTags.find(({ name }) => name === purposeCategory)}
            note={note}
          />
        </Stack>
      </ScrollView>
      <StickyFooter noBorder noBackground>
        {/* In the footer, because the end of the list can be out of view on a small phone. */}
        <ErrorMessage message={problem} />
        <CustomButton
          label={isPreApproved ? 'Done' : 'Accept Payment'}
          loading={isLoading}
          onPress={isPreApproved ? finish : requestApproval}
        />
      </StickyFooter>
    </CustomBottomSheet>
  );
}
