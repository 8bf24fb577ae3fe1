import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { WebPage } from '../../components/web/WebPage';
import { useParams } from '../../hooks/useParams';

declare module '../../constants/routes' {
  interface ScreenParams {
    MyGiftCardDetailWeb: { rewardLink: string };
  }
}

/** For gift cards that are redeemed on the shop's web page. */
export function MyGiftCardDetailWeb() {
  const { rewardLink = '' } = useParams<'MyGiftCardDetailWeb'>();
  return (
    <LayoutWrapper title="My Gift Cards" withSafeView>
      <WebPage url={rewardLink} label="Your gift card" />
    </LayoutWrapper>
  );
}
