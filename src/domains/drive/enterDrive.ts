import type { PageIn } from '../../constants/routes';
import { services } from '../../services/services';
import { lookUp } from '../../utils/records';

/** The page that goes on where the person stands in the driving programme; nothing for a place that isn't known. */
export function enterDrive(place: string | undefined, flowName: string, isFromHub = false): void {
  const pages: Record<string, PageIn<'PostAuth'>> = {
    TERMS_OF_SERVICE: { screen: 'TermsOfServicesKivoDrive' },
    EXPLAINER: { screen: 'ZendriveCarousel', params: isFromHub ? { flowName } : undefined },
    KIVODRIVE: { screen: 'KivoDriveStart', params: { flowName } },
    NOT_AVAILABLE: { screen: 'KivoDriveNotAvailable' },
    HOMEPAGE: { screen: 'KivoDrive', params: { flowName: isFromHub ? 'CarInsurance' : flowName } },
  };
  const page = lookUp(pages, place);
  if (page) services.nav.push('PostAuth', page);
}
