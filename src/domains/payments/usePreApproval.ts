import { useEffect, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { searchKivoTag } from '../../operations/payments';
import { getValidPhoneNumber } from '../../utils/contact';

/** Payments to a user of the app are pre-approved by default. The sender can change that. */
export function usePreApproval(number?: string) {
  const fetch = useGraphQLFetch();
  const [isPreApproved, setIsPreApproved] = useState(false);
  useEffect(() => {
    const digits = getValidPhoneNumber(number);
    if (!digits) return;
    let isLatest = true;
    const input = { phoneNumber: `+1${digits}` };
    fetch(searchKivoTag, { variables: { input }, isVGS: true }).then((result) => {
      const match = dataOf(result)?.searchKivoTag;
      if (isLatest) setIsPreApproved(match?.success === true);
    });
    return () => {
      isLatest = false;
    };
  }, [number, fetch]);
  return [isPreApproved, setIsPreApproved] as const;
}
