import { isExplored } from '../../domains/user/isExplored';
import { services } from '../../services/services';

/** Opens tax filing. Users who haven't started see its intro once. */
export function openTax(returnStatus?: string): void {
  const isNew = returnStatus === 'NOT_STARTED' && !isExplored('tax');
  services.nav.push('PostAuth', { screen: isNew ? 'TaxCarousel' : 'TaxLanding' });
}
