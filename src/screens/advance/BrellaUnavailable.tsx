import { FeedbackState } from '../../components/result/FeedbackState';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';

declare module '../../constants/routes' {
  interface ScreenParams {
    CheatSheetBrellaUnavailable: { selectedPlan: string };
  }
}

/** For users who open the cash advance of a plan but don't qualify for it. */
export default function BrellaUnavailable() {
  const { selectedPlan } = useParams<'CheatSheetBrellaUnavailable'>();
  useOpened('(KA) Opened Brella unavailable screen', { selectedPlan });
  const { nav } = useServices();

  function openCheatSheet() {
    clicked('(KA) Clicked view next steps on Brella unavailable screen');
    nav.pop();
    nav.push('PostAuth', { screen: 'CheatSheet', params: { returnScreen: 'none' } });
  }

  return (
    <FeedbackState
      pageTitle=""
      isSplitView
      splitImageViewBgColor="#F9DFAC"
      imageURL="kivo-app/images/brella-unavailable.png"
      imageSize={{ width: screenWidth, height: screenWidth / 0.9, marginBottom: 40 }}
      showOnlySupportIcon
      showBackBtnInSplitView
      onBackPress={nav.pop}
      title="Brella™ unavailable"
      info="Based on the info provided, Brella cannot be enabled for now. However, we have created a cheat sheet to help you access Brella™ in the future."
      buttonLabel="View next steps"
      onButtonPress={openCheatSheet}
    />
  );
}
