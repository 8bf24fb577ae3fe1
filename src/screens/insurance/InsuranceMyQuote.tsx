import { useEffect } from 'react';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { Text } from '../../components/ui/Text';
import { WebPage } from '../../components/web/WebPage';
import { type Ad, reportAdEvent } from '../../domains/feed/reportAdEvent';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useParams } from '../../hooks/useParams';

interface InsuranceMyQuoteParams {
  url: string;
  /** The user came from an ad in the feed. The backend then records that the page was opened. */
  isFromAdCard: boolean;
  card: Ad;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    InsuranceMyQuote: InsuranceMyQuoteParams;
  }
}

export function InsuranceMyQuote() {
  const { url, isFromAdCard, card } = useParams<'InsuranceMyQuote'>();
  const fetch = useGraphQLFetch();

  useEffect(() => {
    if (isFromAdCard) reportAdEvent(fetch, card ?? {}, 'redirect-success');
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
