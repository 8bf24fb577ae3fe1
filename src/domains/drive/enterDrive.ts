import type { PageIn } from '../../constants/routes';
import { services } from '../../services/services';
import { lookUp } from '../../utils/records';
import { refuseJoining } from './refuseJoining';

/**
 * Opens the screen for the user's current step in the driving program. `step` comes from the backend; unknown steps
 * open nothing.
 */
export function enterDrive(step: string | undefined, flowName: string, isFromHub = false): void {
  const pages: Record<string, PageIn<'PostAuth'>> = {
    TERMS_OF_SERVICE: { screen: 'TermsOfServicesKivoDrive' },
    EXPLAINER: { screen: 'ZendriveCarousel', params: isFromHub ? { flowName } : undefined },
    KIVODRIVE: { screen: 'KivoDriveStart', params: { flowName } },
    NOT_AVAILABLE: { screen: 'KivoDriveNotAvailable' },
    HOMEPAGE: { screen: 'KivoDrive', params: { flowName: isFromHub ? 'CarInsurance' : flowName } },
  };
  const page = lookUp(pages, step);
  if (page && !refuseJoining(page.screen)) services.nav.push('PostAuth', page);
}
