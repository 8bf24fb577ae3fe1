import { useCallback, useEffect, useRef } from 'react';
import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { WebPage } from '../../components/web/WebPage';
import { recordPaidTip } from '../../domains/tax/tips';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useLoad } from '../../hooks/useLoad';
import { useParams } from '../../hooks/useParams';
import { createTaxStripeCheckoutSessionMutation } from '../../operations/tax';
import { stores } from '../../stores/stores';
import { parseAddress } from '../../utils/parseAddress';
import { type TipParams, thank, tipReport } from './tipRoad';

interface CheckoutParams extends TipParams {
  tipAmount: number;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    StripeCheckout: CheckoutParams;
  }
}

/** Whether the checkout says that this person has paid. */
export function isPaidBy(userId: string | null | undefined, address: string): boolean {
  const page = parseAddress(address);
  return (
    !!userId && !!page?.pathname.endsWith('/success') && page.searchParams.get('uniqueIdentifier') === userId
  );
}

/** Takes the tip on the payment service's own page. The app never sees the card. */
export function StripeCheckout() {
  const { tipAmount = 0, taxFilingStatus } = useParams<'StripeCheckout'>();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const isPaid = useRef(false);

  const open = useCallback(async (): Promise<GraphQLFetchResult<string>> => {
    const input = { uniqueIdentifier: stores.user.detail?.userId, tipAmount };
    const answer = await fetch(createTaxStripeCheckoutSessionMutation, { variables: { input } });
    if (!answer || answer.isError) return answer;
    const address = answer.data?.createTaxStripeCheckoutSession?.url;
    return address ? { data: address } : { isError: true, error: {} };
  }, [fetch, tipAmount]);
  const { loading, start } = useLoad(open);
  useEffect(() => {
    tipReport(taxFilingStatus)('opened', '(KA) Opened Stripe Checkout');
    start();
  }, [start]);

  function follow(address: string) {
    if (isPaid.current || !isPaidBy(stores.user.detail?.userId, address)) return;
    isPaid.current = true;
    recordPaidTip(tipAmount);
    later(() => thank(taxFilingStatus));
  }

  return (
    <LayoutWrapper title="Tax" withSafeView>
      <Stack fill>
        {loading.data || loading.isLoading ? (
          <WebPage url={loading.data} label="Tip by card" onMoved={follow} />
        ) : (
          <LoadFailed message="The payment page didn’t load." onRetry={loading.reload} />
        )}
      </Stack>
    </LayoutWrapper>
  );
}
