import { useGraphQL } from '../../hooks/useGraphQL';
import { getDoshJWTQuery } from '../../operations/rewards';

/** The token for the view of the cash-back partner, empty until it has loaded. */
export function useDosh(): { doshJWTToken: string } {
  const { data } = useGraphQL(getDoshJWTQuery);
  return { doshJWTToken: data?.getDoshJWT ?? '' };
}
