import { useEffect, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { searchKivoTag } from '../../operations/payments';

/** A number from a contact list, as the backend knows it. */
export function lookUpNumber(written: string): string {
  const signs = written.replace(/[^\p{L}\d]/gu, '');
  return `+1${signs.length > 10 ? signs.slice(1) : signs}`;
}

/** Payments to somebody who is known here start out approved; the person may still change that. */
export function usePreApproval(number?: string) {
  const fetch = useGraphQLFetch();
  const [isPreApproved, setIsPreApproved] = useState(false);
  useEffect(() => {
    if (!number) return;
    let isLatest = true;
    const input = { phoneNumber: lookUpNumber(number) };
    fetch(searchKivoTag, { variables: { input }, isVGS: true }).then((answer) => {
      const found = dataOf(answer)?.searchKivoTag;
      if (isLatest) setIsPreApproved(found?.success === true);
    });
    return () => {
      isLatest = false;
    };
  }, [number, fetch]);
  return [isPreApproved, setIsPreApproved] as const;
}
