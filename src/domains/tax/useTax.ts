import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLoad } from '../../hooks/useLoad';
import { getColumnTaxReturnMutation, initializeTaxFilingMutation } from '../../operations/tax';
import type { TaxFiling } from '../../operations/taxAnswers';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { taxDataFormatting } from './taxDataFormatting';

export interface TaxData {
  taxInfo?: TaxFiling;
  taxReturn?: ReturnType<typeof taxDataFormatting>;
}

const NOTHING: TaxData = {};
const readUserId = () => stores.user.detail?.userId;

/**
 * Where the person stands with the tax return, loaded anew each time the page comes into view. Whoever forces a fetch
 * gets a new link to the partner's page, which begins the filing anew: that happens once, as the page opens.
 */
export function useTax(forceFetch = false) {
  const fetch = useGraphQLFetch();
  const uniqueIdentifier = useObserved(readUserId);
  const isOpened = useRef(false);

  const load = useCallback(async (): Promise<GraphQLFetchResult<TaxData>> => {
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
  }, [fetch, uniqueIdentifier, forceFetch]);

  const { loading, start } = useLoad(load);
  useFocusEffect(
    useCallback(() => {
      if (!uniqueIdentifier || (forceFetch && isOpened.current)) return;
      isOpened.current = true;
      start();
    }, [start, uniqueIdentifier, forceFetch]),
  );
  const { data, isLoading, hasFailed, reload } = loading;
  return { taxCompleteData: data ?? NOTHING, isLoading, hasFailed, reload };
}
