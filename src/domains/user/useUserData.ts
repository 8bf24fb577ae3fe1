import { useEffect, useState } from 'react';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { LoanStatus } from '../../constants/enums';
import { type UserDetail, userQuery } from '../../operations/shared';
import { stores } from '../../stores/stores';
import { useStores } from '../../stores/useStores';

/** Keeps a fresh record, and what follows from it for the session. */
function keep(record: UserDetail) {
  const { session, user } = stores;
  user.setUserDetail(record);
  session.setIsVarnHandleSet(!!record.varnHandle);
  session.setIsNoCheckingAccountsWithULSNot3(
    record.userLoanStatus !== LoanStatus.QUALIFIED_SUBSCRIBED && record.checkingAccountsLinked === 0,
  );
}

/** The person's record: the stored one until a fresh one arrives. */
export function useUserData() {
  const { user } = useStores();
  const [fetched, setFetched] = useState<UserDetail>();
  const [isLoading, setIsLoading] = useState(true);

  useEffect(() => {
    const token = stores.session.idToken;
    graphQLFetcher(userQuery, { token, isVGS: true }).then((answer) => {
      const record = answer && !answer.isError ? answer.data?.getUser : undefined;
      // An answer that comes after a sign-out belongs to somebody who has left.
      if (record && stores.session.idToken === token) {
        setFetched(record);
        if (record.firstName) keep(record);
      }
      setIsLoading(false);
    });
  }, []);

  return { data: fetched ?? user.detail, isLoading };
}
