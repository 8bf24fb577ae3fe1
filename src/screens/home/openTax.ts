import { isExplored } from '../../domains/user/isExplored';
import { services } from '../../services/services';

/** Tax filing: its intro for whoever hasn't begun and hasn't seen it. */
export function openTax(returnStatus?: string): void {
  const isNew = returnStatus === 'NOT_STARTED' && !isExplored('tax');
  services.nav.push('PostAuth', { screen: isNew ? 'TaxCarousel' : 'TaxLanding' });
}
