import { services } from '../../services/services';

/** Leaves the screens of the programme: opens Car Insurance with only the tabs below it. */
export function openHub(flowName: string): void {
  const { nav } = services;
  nav.backToTabs();
  nav.push('PostAuth', { screen: 'CarInsurance', params: { flowName } });
}
