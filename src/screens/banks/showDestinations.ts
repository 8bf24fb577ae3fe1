import { services } from '../../services/services';

/**
 * Closes the current screen and shows the destinations for a withdrawal. Their screen may have opened the current one.
 * In that case it is visible again and must not open twice.
 */
export function showDestinations(isInstantTransfer: boolean): void {
  const { nav } = services;
  nav.pop();
  if (nav.front() === 'DisbursalDestination') return;
  nav.push('PostAuth', { screen: 'DisbursalDestination', params: { isInstantTransfer } });
}
