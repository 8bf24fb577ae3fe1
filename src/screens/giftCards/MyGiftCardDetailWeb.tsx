import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { WebPage } from '../../components/web/WebPage';
import { useParams } from '../../hooks/useParams';

/** The page on which a bought gift card is redeemed. */
export function MyGiftCardDetailWeb() {
  const { rewardLink = '' } = useParams<{ rewardLink: string }>();
  return (
    <LayoutWrapper title="My Gift Cards" withSafeView>
      <WebPage url={rewardLink} label="Your gift card" />
    </LayoutWrapper>
  );
}
