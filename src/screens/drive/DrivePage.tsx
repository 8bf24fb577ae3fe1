import { pageOfRoute } from '../../hooks/pageOfRoute';
import { CarInsurance } from './CarInsurance';
import { InsuranceOffersModal } from './InsuranceOffersModal';
import { InsuranceProvider } from './InsuranceProvider';
import { KivoDrive } from './KivoDrive';
import { KivoDriveNotAvailable } from './KivoDriveNotAvailable';
import { KivoDriveScoreFactors } from './KivoDriveScoreFactors';
import { KivoDriveStart } from './KivoDriveStart';
import { ReviewZipCode } from './ReviewZipCode';
import { TermsOfServicesKivoDrive } from './TermsOfServicesKivoDrive';
import { TripInfo } from './TripInfo';
import { ZendriveCarousel } from './ZendriveCarousel';

export default pageOfRoute({
  CarInsurance,
  InsuranceOffersModal,
  InsuranceProvider,
  KivoDrive,
  KivoDriveNotAvailable,
  KivoDriveScoreFactors,
  KivoDriveStart,
  ReviewZipCode,
  TermsOfServicesKivoDrive,
  TripInfo,
  ZendriveCarousel,
});
