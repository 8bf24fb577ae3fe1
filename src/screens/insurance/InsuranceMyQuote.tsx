import { useEffect } from 'react';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { Text } from '../../components/ui/Text';
import { WebPage } from '../../components/web/WebPage';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useParams } from '../../hooks/useParams';
import { createAdEventMutation } from '../../operations/feed';
import { stores } from '../../stores/stores';

interface InsuranceMyQuoteParams {
  url: string;
  /** An ad of the feed led here, and hears of it. */
  isFromAdCard: boolean;
  card: { adUserId?: string; adUnitId?: string; providerType?: string };
}

/** The page of an insurer's quote. */
export function InsuranceMyQuote() {
  const { url, isFromAdCard, card } = useParams<InsuranceMyQuoteParams>();
  const fetch = useGraphQLFetch();

  useEffect(() => {
    if (!isFromAdCard) return;
    const { adUserId, adUnitId, providerType } = card ?? {};
    const { userId } = stores.user.detail ?? {};
    const input = { userId, adUserId, adUnitId, eventType: 'redirect-success', providerType };
    void fetch(createAdEventMutation, { variables: { input } });
  }, []);

  return (
    <LayoutWrapper title="Quote" withSafeView>
      {url ? (
        <WebPage url={url.replace('{position}', '1').replace('{total_ads}', '1')} label="Insurance quote" />
      ) : (
        <Text color="secondary" align="center" m="s6">
          This quote has no page.
        </Text>
      )}
    </LayoutWrapper>
  );
}
