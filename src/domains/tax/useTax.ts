import { useCallback, useEffect } from 'react';
import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLoad } from '../../hooks/useLoad';
import { getColumnTaxReturnMutation, initializeTaxFilingMutation } from '../../operations/tax';
import type { TaxFiling } from '../../operations/taxAnswers';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { taxDataFormatting } from './taxDataFormatting';

interface TaxData {
  taxInfo?: TaxFiling;
  taxReturn?: ReturnType<typeof taxDataFormatting>;
}

const NOTHING: TaxData = {};
const readUserId = () => stores.user.detail?.userId;

/** Where the person stands with the tax return; empty until that has come. */
export function useTax(forceFetch = false) {
  const fetch = useGraphQLFetch();
  const uniqueIdentifier = useObserved(readUserId);

  const load = useCallback(async (): Promise<GraphQLFetchResult<TaxData>> => {
    const input = { uniqueIdentifier, existingUser: true, forceFetch };
    const begun = await fetch(initializeTaxFilingMutation, { variables: { input } });
    if (!begun || begun.isError) return begun;
    const found = await fetch(getColumnTaxReturnMutation, { variables: { input: { uniqueIdentifier } } });
    if (!found) return found;
    const partner = found.isError ? undefined : found.data?.getColumnTaxReturn?.tax_returns?.[0];
    const taxInfo = begun.data?.initializeTaxFiling ?? undefined;
    return { data: { taxInfo, taxReturn: taxDataFormatting(partner) } };
  }, [fetch, uniqueIdentifier, forceFetch]);

  const { loading, start } = useLoad(load);
  useEffect(() => {
    if (uniqueIdentifier) start();
  }, [start, uniqueIdentifier]);
  return { taxCompleteData: loading.data ?? NOTHING, isLoading: loading.isLoading };
}
