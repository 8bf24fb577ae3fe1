import { observer } from 'mobx-react-lite';
import { CustomImage } from '../../components/image/CustomImage';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { Box } from '../../components/skeleton/Box';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { OwnPicture } from '../../domains/user/OwnPicture';
import { useBackKey } from '../../hooks/useBackKey';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import type { SentMoney, TransactionDetail } from '../../operations/paymentResponses';
import { getReceiveMoneyQRCode } from '../../operations/payments';
import { goHome } from '../../services/goHome';
import { useServices } from '../../services/useServices';
import { useStores } from '../../stores/useStores';
import { inDollars } from '../../utils/money';

interface PaymentQRParams {
  /** The response to a payment that was just sent. */
  sendMoneyQRResponse: SentMoney;
  /** An earlier payment. */
  data: TransactionDetail;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    PaymentQR: PaymentQRParams;
  }
}

const SIDE = 200;

const Code = ({ address }: { address?: string }) => (
  <CustomImage source={address} alt="QR code of this payment" style={{ width: SIDE, height: SIDE }} />
);

function LoadedCode({ internalTransferId }: Pick<TransactionDetail, 'internalTransferId'>) {
  const { data, isLoading, error, reload } = useGraphQL(getReceiveMoneyQRCode, {
    variables: { input: { internalTransferId } },
  });
  const address = data?.getReceiveMoneyQRCode?.qrcode;
  if (address) return <Code address={address} />;
  return isLoading ? (
    <Box width={SIDE} height={SIDE} marginBottom={0} />
  ) : (
    // The negative margins keep the frame at its usual height, unless the error message is long.
    <Stack my={-30}>
      <LoadFailed message="The code didn’t load." error={error} onRetry={reload} />
    </Stack>
  );
}

/** Shows a payment's QR code, which the recipient scans. */
export default observer(function PaymentQR() {
  const { nav } = useServices();
  const { sendMoneyQRResponse, data } = useParams<'PaymentQR'>();
  const { user } = useStores();
  const payment = sendMoneyQRResponse ?? data;
  const isApproved = payment?.isPreApproved === true;
  useOpened('(KA) Opened QR code screen');

  // The screens that led to a new payment are done, so the user goes back to Home.
  const goBack = () => (data ? nav.pop() : goHome());
  useBackKey(() => {
    goBack();
    return true;
  });

  return (
    <LayoutWrapper title="Payment QR" withSafeView withScroll onBackPress={goBack}>
      <Stack align="center" px="s4" pb="s8">
        <Text preset="h1" role="heading" align="center" my="s6">
          {isApproved ? 'Payment approved' : 'Approval needed'}
        </Text>
        <Stack
          p={10}
          radius={40}
          style={{ borderWidth: 10, borderColor: isApproved ? '#44A069' : '#E19B11', overflow: 'hidden' }}
        >
          <Stack width={SIDE} center style={{ minHeight: SIDE }}>
            {sendMoneyQRResponse ? (
              <Code address={sendMoneyQRResponse.qrcode} />
            ) : (
              <LoadedCode internalTransferId={data?.internalTransferId} />
            )}
          </Stack>
        </Stack>
        <Stack mt="s8">
          <OwnPicture size={80} />
        </Stack>
        <Text preset="heading" color="secondary" align="center" mt="s4">
          {user.getFullName()}
        </Text>
        <Text preset="xlarge">{inDollars(Math.abs(payment?.amount ?? 0))}</Text>
      </Stack>
    </LayoutWrapper>
  );
});
