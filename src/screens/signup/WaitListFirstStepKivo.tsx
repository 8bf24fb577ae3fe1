import { useEffect } from 'react';
import { FeedbackState } from '../../components/result/FeedbackState';
import { useUserData } from '../../domains/user/useUserData';
import { useDisableBack } from '../../hooks/useDisableBack';
import { screenWidth } from '../../platform/screen';
import { useSignOut } from '../../security/useSignOut';
import { clicked, opened } from '../../telemetry/events';

export default function WaitListFirstStepKivo() {
  // The previous screen is for linking the bank, which is done.
  useDisableBack();
  const { data } = useUserData();
  const { loading, signOut } = useSignOut();
  const userLoanStatus = data?.userLoanStatus;
  const isLoaded = !!data;

  useEffect(() => {
    if (isLoaded) opened('(KA) Opened First Step to open account screen', { userLoanStatus });
  }, [isLoaded]);

  return (
    <FeedbackState
      isSplitView
      splitImageViewBgColor="#EDF4FF"
      pageTitle=" "
      forceHeaderToFront
      hideBack
      imageURL="kivo-app/images/first-step-kivo.png"
      imageSize={{ width: screenWidth, height: screenWidth }}
      title="Awesome! You took the first step to Kivo!"
      title2Liner
      info="Your account will be ready soon, so be on the look out for an email from us in your inbox. This could take a while."
      buttonLabel="Log out"
      isLoading={loading}
      onButtonPress={() => {
        clicked('(KA) Clicked Log out on Fist step to Open account screen', { userLoanStatus });
        return signOut();
      }}
    />
  );
}
