import { services } from '../../services/services';

/** The way out of the programme's pages: the hub, with nothing beneath it but the tabs. */
export function openHub(flowName: string): void {
  const { nav } = services;
  nav.backToTabs();
  nav.push('PostAuth', { screen: 'CarInsurance', params: { flowName } });
}
