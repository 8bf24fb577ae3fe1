import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { RenderIcon } from '../../components/image/RenderIcon';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { useResult } from '../../components/toast/useResult';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { CircularWaves, WAVES } from '../../domains/payments/CircularWaves';
import { AmountView, NotesView, SenderToReceiver } from '../../domains/payments/PaymentPicture';
import { pictureOf, type SendMoneyParams } from '../../domains/payments/receiver';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useParams } from '../../hooks/useParams';
import type { ReceiverMode } from '../../operations/paymentResponses';
import { screenWidth } from '../../platform/screen';
import { useStores } from '../../stores/useStores';
import { clicked, opened } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { inDollars, toCents } from '../../utils/money';
import { sendPayment, showFailure, showSuccess } from './sending';
import { MAX_PAYMENT, MIN_PAYMENT } from './split';

declare module '../../constants/routes' {
  interface ScreenParams {
    SendMoneyOverview: SendMoneyParams;
  }
}

const wording = {
  successButtonLabel: 'Go to home',
  analyticsEventData: {
    eventName: '(KA) Send & Receive Opened Amount Sent screen',
    onCloseEvent: '(KA) Send & Receive Clciked on Done on Amount Sent screen',
  },
} as const;

const ModeOfPaymentView = ({ type }: { type?: ReceiverMode }) => (
  <Stack size={Math.round(screenWidth * 0.3)} center radius="br100" background="#DBEAFE">
    <RenderIcon
      url={type === 'QR_CODE' ? 'icons/payment_mode_qr_code' : 'icons/payment_mode_link'}
      size={60}
    />
  </Stack>
);

const PoweredByView = () => (
  <Stack row center gap="s2">
    <Text preset="xsmall">Powered by</Text>
    <CustomImage
      source={pictureAddress('kivo-app/images/kivo-logo-bold')}
      style={{ width: 100, height: 30 }}
    />
  </Stack>
);

function amountsOf({ amount = {} }: Partial<SendMoneyParams>) {
  const { amountKivo, amountBrella, amountOther, totalAmountToBeSent } = amount;
  const parts = { kivo: toCents(amountKivo), brella: toCents(amountBrella), other: toCents(amountOther) };
  const total = toCents(totalAmountToBeSent);
  const isSplitComplete = parts.kivo + parts.brella + parts.other === total;
  return { ...parts, total, canBeSent: isSplitComplete && total >= MIN_PAYMENT && total <= MAX_PAYMENT };
}

function useReviewed(params: SendMoneyParams) {
  const fetch = useGraphQLFetch();
  const { move, isMoving, notice } = useMoneyMovement();
  const showResult = useResult();
  const { receiverMode, isPreApproved, amount } = params;
  const amounts = amountsOf(params);

  useEffect(() => {
    if (!receiverMode) return;
    const action = `(KA) Send & Receive Opened Review Send Money Screen - ${receiverMode}` as const;
    PushEvent({ category: 'opened', action, label: `${action} `, additionalData: { isPreApproved } });
  }, [receiverMode, isPreApproved]);

  async function send() {
    clicked('(KA) Send & Receive Clicked Send on Send Review screen', {
      isPreApproved,
      receiverMode,
      totalAmountToBeSent: amount?.totalAmountToBeSent,
    });
    const outcome = await move({ lock: 'sendMoney', send: () => sendPayment(fetch, amounts, params) });
    if (outcome.kind === 'refused') showFailure(showResult, outcome.message);
    if (outcome.kind !== 'done') return;
    if (receiverMode === 'CONTACT')
      opened('(KA) Send & Receive Opened Send Money Success Screen - Contacts', { isPreApproved });
    showSuccess(showResult, outcome.data, amounts.total, params, wording);
  }
  return { amounts, send, isMoving, notice };
}

export default observer(function SendMoneyOverview() {
  const params = {
    receiverMode: 'CONTACT',
    isPreApproved: false,
    ...useParams<'SendMoneyOverview'>(),
  } as const;
  const { contactInfo, receiverMode, isPreApproved, reason, note } = params;
  const { amounts, send, isMoving, notice } = useReviewed(params);
  const { detail } = useStores().user;
  const sender = {
    senderFirstName: detail?.firstName,
    senderLastName: detail?.lastName,
    senderImageUri: detail?.profileImage?.medium,
  };
  const paymentType = receiverMode === 'QR_CODE' ? 'QR Code' : 'Payment link';
  return (
    <LayoutWrapper title="Review payment" withSafeView>
      <CircularWaves size={WAVES}>
        <ScrollView tabIndex={0} style={{ width: '100%' }} contentContainerStyle={{ flexGrow: 1 }}>
          <Stack align="center" justify="evenly" gap="s4" py="s4" style={{ flexGrow: 1 }}>
            {contactInfo ? (
              <SenderToReceiver
                {...sender}
                receiverInfo={contactInfo}
                receiverImageUri={pictureOf(contactInfo)}
                profileBottomText
              />
            ) : (
              <ModeOfPaymentView type={receiverMode} />
            )}
            <AmountView
              amount={amounts.total / 100}
              isPreApproved={isPreApproved}
              paymentType={contactInfo ? undefined : paymentType}
            />
            <NotesView {...sender} senderKivoTag={detail?.varnHandle} category={reason} note={note} />
            <PoweredByView />
          </Stack>
        </ScrollView>
        <StickyFooter noBorder noBackground>
          <ErrorMessage message={notice} />
          {!amounts.canBeSent && <ErrorMessage message="This amount can’t be sent. Please enter it again." />}
          <CustomButton
            label={`Send  ${inDollars(amounts.total / 100)}`}
            loading={isMoving}
            disabled={!amounts.canBeSent}
            onPress={send}
          />
        </StickyFooter>
      </CircularWaves>
    </LayoutWrapper>
  );
});
