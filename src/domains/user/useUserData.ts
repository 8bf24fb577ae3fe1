import { useEffect, useState } from 'react';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { loadUser } from './renewUser';

const readDetail = () => stores.user.detail;

/** The person's record: the stored one, which a fresh one replaces on all pages at once. */
export function useUserData() {
  const data = useObserved(readDetail);
  const [isLoading, setIsLoading] = useState(true);

  useEffect(() => {
    loadUser().then(() => setIsLoading(false));
  }, []);

  return { data, isLoading };
}
