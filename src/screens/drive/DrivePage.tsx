import type { ComponentType } from 'react';
import { useRouteName } from '../../hooks/useRouteName';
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

const pages: Record<string, ComponentType> = {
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
};

/** The page of the driving programme that its route names. All of them come in one file: what they share loads with them, not before the first screen. */
export default function DrivePage() {
  const Page = pages[useRouteName()] ?? CarInsurance;
  return <Page />;
}
