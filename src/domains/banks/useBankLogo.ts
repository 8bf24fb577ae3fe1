import { useEffect, useState } from 'react';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getBankLogo } from './getBankLogo';

/** The logo as a `data:` address, empty until it has loaded. */
export function useBankLogo(institutionId?: string | null) {
  const fetch = useGraphQLFetch();
  const [bankLogo, setBankLogo] = useState('');

  useEffect(() => {
    if (!institutionId) return;
    let isCurrent = true;
    getBankLogo(fetch, institutionId).then(({ logo }) => {
      if (isCurrent && logo) setBankLogo(`data:image/png;base64,${logo}`);
    });
    return () => {
      isCurrent = false;
    };
  }, [fetch, institutionId]);

  return { bankLogo };
}
