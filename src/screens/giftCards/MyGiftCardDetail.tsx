import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Stack } from '../../components/ui/Stack';
import { useParams } from '../../hooks/useParams';
import type { RewardOrder } from '../../operations/rewardResponses';
import { openInAppBrowser } from '../../platform/browser';
import { isWebAddress } from '../../platform/webView/isWebAddress';
import { report } from '../../telemetry/events';
import { inDollars } from '../../utils/money';
import { CardFront } from './CardFront';
import { LabelledHtml } from './LabelledHtml';

declare module '../../constants/routes' {
  interface ScreenParams {
    MyGiftCardDetail: { data: RewardOrder };
  }
}

/** For gift cards that are redeemed with a code. Those with a link open `MyGiftCardDetailWeb`. */
export function MyGiftCardDetail() {
  const { data: order = { id: '' } } = useParams<'MyGiftCardDetail'>();
  const { productDetails, expiryAndValidity, howToUse, termsAndConditions } = order;
  const [voucher] = order.vouchers ?? [];
  const { code, pin, faceValue, validityDate, url = '' } = voucher ?? {};
  const image = productDetails?.image;
  const name = productDetails?.name || order.name || 'Gift card';

  return (
    <LayoutWrapper title={name} withSafeView>
      <ScrollView tabIndex={0} style={{ flex: 1 }} showsVerticalScrollIndicator={false}>
        <Container>
          <CardFront
            source={order.productImage || (typeof image === 'string' ? image : image?.src)}
            name={name}
          />
          <Stack height={24} />
          <LabelledHtml label="Voucher Code:" html={code} />
          <LabelledHtml label="Voucher PIN:" html={pin} />
          <LabelledHtml label="Amount:" html={faceValue ? inDollars(faceValue) : undefined} />
          <LabelledHtml label="Expires and validity:" html={validityDate ?? expiryAndValidity} isBelow />
          <LabelledHtml label="How to use" html={howToUse} isBelow />
          <LabelledHtml label="Product Description:" html={productDetails?.description} isBelow />
          <LabelledHtml label="Terms and Conditions:" html={termsAndConditions} isBelow />
        </Container>
      </ScrollView>
      {isWebAddress(url) && (
        <StickyFooter noBorder>
          <CustomButton
            label="Continue to Redeem"
            onPress={() => {
              const action = '(KA) Clicked Continue to Redeem in Gift card';
              report('clicked', action);
              openInAppBrowser(url);
            }}
          />
        </StickyFooter>
      )}
    </LayoutWrapper>
  );
}
