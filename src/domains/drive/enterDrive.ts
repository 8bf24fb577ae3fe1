import { services } from '../../services/services';
import { lookUp } from '../../utils/records';

type Push = Parameters<typeof services.nav.push<'PostAuth'>>[1];

/** The page that goes on where the person stands in the driving programme; nothing for a place that isn't known. */
export function enterDrive(place: string | undefined, flowName: string, isFromHub = false): void {
  const pages: Record<string, Push> = {
    TERMS_OF_SERVICE: { screen: 'TermsOfServicesKivoDrive' },
    EXPLAINER: { screen: 'ZendriveCarousel', params: isFromHub ? { flowName } : undefined },
    KIVODRIVE: { screen: 'KivoDriveStart', params: { flowName } },
    NOT_AVAILABLE: {
      screen: 'KivoDriveNotAvailable',
      params: isFromHub ? { pathFrom: 'carInsurance' } : undefined,
    },
    HOMEPAGE: { screen: 'KivoDrive', params: { flowName: isFromHub ? 'CarInsurance' : flowName } },
  };
  const page = lookUp(pages, place);
  if (page) services.nav.push('PostAuth', page);
}
