import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { WebPage } from '../../components/web/WebPage';
import { useParams } from '../../hooks/useParams';
import { type OtherPaymentParams, paymentAddress } from './hostedPage';
import { useCardPayment } from './useCardPayment';
import { usePaymentPage } from './usePaymentPage';

declare module '../../constants/routes' {
  interface ScreenParams {
    OtherPayment: OtherPaymentParams;
  }
}

/** Shows the payment service's web page, on which the user pays by card. */
export default function OtherPayment() {
  const params = useParams<'OtherPayment'>();
  const { root, referralCode, hasFailed, reload } = usePaymentPage();
  const follow = useCardPayment(root, params);
  const address = root && referralCode ? paymentAddress(root, referralCode, params) : undefined;
  return (
    <LayoutWrapper title="Return Funds" withSafeView background="kivoGreenLight">
      <Stack fill background="white">
        {address || !hasFailed ? (
          <WebPage url={address} label="Payment by card" onMoved={follow} />
        ) : (
          <LoadFailed message="The payment page didn’t load." onRetry={reload} />
        )}
      </Stack>
    </LayoutWrapper>
  );
}
