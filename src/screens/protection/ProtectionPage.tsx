import { pageOfRoute } from '../../hooks/pageOfRoute';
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

export default pageOfRoute({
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
});
