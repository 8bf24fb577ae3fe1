import { useGraphQL } from '../../hooks/useGraphQL';
import { getDoshJWTQuery } from '../../operations/rewards';

/** The token that opens the cash-back partner's view; empty until it has come. */
export function useDosh(): { doshJWTToken: string } {
  const { data } = useGraphQL(getDoshJWTQuery);
  return { doshJWTToken: data?.getDoshJWT ?? '' };
}
