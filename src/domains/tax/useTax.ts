import { useCallback, useRef } from 'react';
import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLoad } from '../../hooks/useLoad';
import { useInView } from '../../hooks/useReturn';
import { getColumnTaxReturnMutation, initializeTaxFilingMutation } from '../../operations/tax';
import type { TaxFiling } from '../../operations/taxAnswers';
import { stores } from '../../stores/stores';
import { loadUser } from '../user/renewUser';
import { taxDataFormatting } from './taxDataFormatting';

export interface TaxData {
  taxInfo?: TaxFiling;
  taxReturn?: ReturnType<typeof taxDataFormatting>;
}

const NOTHING: TaxData = {};

/** After a first start without a connection the record may not have come yet. */
async function getUserId() {
  const { user } = stores;
  if (!user.detail?.userId) await loadUser();
  return user.detail?.userId;
}

/**
 * Where the person stands with the tax return, loaded anew each time the page comes into view. Whoever forces a fetch
 * gets a new link to the partner's page, which begins the filing anew: that happens once, as the page opens.
 */
export function useTax(forceFetch = false) {
  const fetch = useGraphQLFetch();
  const isOpened = useRef(false);

  const load = useCallback(async (): Promise<GraphQLFetchResult<TaxData>> => {
    const uniqueIdentifier = await getUserId();
    if (!uniqueIdentifier) return { isError: true, error: {} };
    const input = { uniqueIdentifier, existingUser: true, forceFetch };
    const begun = await fetch(initializeTaxFilingMutation, { variables: { input } });
    if (!begun || begun.isError) return begun;
    const found = await fetch(getColumnTaxReturnMutation, { variables: { input: { uniqueIdentifier } } });
    // Somebody whose return doesn't come isn't somebody without one.
    if (!found || found.isError) return found;
    const taxInfo = begun.data?.initializeTaxFiling ?? undefined;
    return {
      data: { taxInfo, taxReturn: taxDataFormatting(found.data?.getColumnTaxReturn?.tax_returns?.[0]) },
    };
  }, [fetch, forceFetch]);

  const { loading, start } = useLoad(load);
  useInView(
    useCallback(() => {
      if (forceFetch && isOpened.current) return;
      isOpened.current = true;
      start();
    }, [start, forceFetch]),
  );
  const { data, isLoading, hasFailed, reload } = loading;
  return { taxCompleteData: data ?? NOTHING, isLoading, hasFailed, reload };
}
