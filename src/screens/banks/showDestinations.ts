import { services } from '../../services/services';

/** Closes the page in front for the places that money can go to: they may stand beneath it, and have asked. */
export function showDestinations(isInstantTransfer: boolean): void {
  const { nav } = services;
  nav.pop();
  if (nav.front() === 'DisbursalDestination') return;
  nav.push('PostAuth', { screen: 'DisbursalDestination', params: { isInstantTransfer } });
}
