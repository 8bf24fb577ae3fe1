import type { ComponentType } from 'react';
import { useRouteName } from '../../hooks/useRouteName';
import { AddSecureAdditionalData } from './AddSecureAdditionalData';
import { AllIDPAlerts } from './AllIDPAlerts';
import { IDInsurance } from './IDInsurance';
import { IDPCreditAndDebitCards } from './IDPCreditAndDebitCards';
import { ProtectDataCarousel } from './ProtectDataCarousel';
import { ProtectDataSettings } from './ProtectDataSettings';
import { ProtectDetail } from './ProtectDetail';
import { ProtectDetailData } from './ProtectDetailData';
import { SecureAdditionalData } from './SecureAdditionalData';
import { SettingItUp } from './SettingItUp';
import { UserProtectedData } from './UserProtectedData';

const pages: Record<string, ComponentType> = {
  AddSecureAdditionalData,
  AllIDPAlerts,
  IDInsurance,
  IDPCreditAndDebitCards,
  ProtectDataCarousel,
  ProtectDataSettings,
  ProtectDetail,
  ProtectDetailData,
  SecureAdditionalData,
  SettingItUp,
  UserProtectedData,
};

/** The page of identity protection that its route names. They come in one file, with all that they share. */
export default function ProtectionPage() {
  const Page = pages[useRouteName()] ?? IDInsurance;
  return <Page />;
}
