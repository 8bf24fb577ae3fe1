import { useEffect, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { searchKivoTag } from '../../operations/payments';
import { getValidPhoneNumber } from '../../utils/contact';

/** Payments to somebody who is known here start out approved; the person may still change that. */
export function usePreApproval(number?: string) {
  const fetch = useGraphQLFetch();
  const [isPreApproved, setIsPreApproved] = useState(false);
  useEffect(() => {
    const digits = getValidPhoneNumber(number);
    if (!digits) return;
    let isLatest = true;
    const input = { phoneNumber: `+1${digits}` };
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
