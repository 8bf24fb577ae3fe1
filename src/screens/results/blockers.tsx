import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { dataOf } from '../../api/dataOf';
import { pictureAddress } from '../../components/image/pictureAddress';
import { FeedbackState } from '../../components/result/FeedbackState';
import { square } from '../../components/result/pictures';
import { FixedBottomSheetWrapper } from '../../components/sheet/FixedBottomSheetWrapper';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { showToast } from '../../components/toast/showToast';
import { config } from '../../config/config';
import { CHECK_CONNECTION, NO_RESPONSE } from '../../constants/messages';
import { useBackKey } from '../../hooks/useBackKey';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useOpened } from '../../hooks/useOpened';
import { deactivateAccountMutation } from '../../operations/user';
import { screenWidth } from '../../platform/screen';
import { useSignOut } from '../../security/useSignOut';
import { goHome } from '../../services/goHome';
import { services } from '../../services/services';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { useStores } from '../../stores/useStores';
import { clicked } from '../../telemetry/events';
import type { ResultName } from './params';

const { nav } = services;

const openResult = (screen: ResultName) => nav.push('Loose', { screen: 'Feedbacks', params: { screen } });

/** Opens the identity form, which then asks for all details again. After a sign-out, the user has to sign in first. */
function updateInfo() {
  const { session } = stores;
  if (!session.idToken) return nav.push('PreAuth', { screen: 'SignIn' });
  session.setPrefillError(true);
  nav.push('Loose', { screen: 'VerifyIdentity' });
}

export function AccountTemporarilyBlocked() {
  useOpened('(KA) Opened account temporarily blocked screen');
  return (
    <FeedbackState
      pageTitle=" "
      hideBack
      isSplitView
      splitImageViewBgColor="#9DCDD6"
      forceHeaderToFront
      imageURL="kivo-app/images/Frame_17.png"
      imageSize={square}
      title="Unable to proceed"
      info="Based on the information provided, we are unable to support you at this moment."
      buttonLabel="Update info & try again"
      onButtonPress={() => {
        clicked('(KA) Clicked Update info on application blocked screen');
        nav.popToTop();
      }}
      linkLabel="Delete application"
      onLinkPress={() => {
        clicked('(KA) Clicked delete application on account blocked screen');
        openResult('AreYouSure');
      }}
    />
  );
}

/** Whether the rejection is final because updating the user's details can't change it. */
function useIsFinal() {
  const { detail } = useStores().user;
  return !!detail?.updateDetailAfterBlock || (!!detail?.isKycCompleted && detail.kycCheck === 'qualified');
}

export const Sorry = observer(function Sorry() {
  const isFinal = useIsFinal();
  function deleteApplication() {
    clicked('(KA) Clicked Delete Account?');
    stores.session.setPrefillError(false);
    openResult('AreYouSure');
  }
  const label = 'Delete my application';
  return (
    <FeedbackState
      isSplitView
      splitImageViewBgColor="rgba(157, 205, 214, 1)"
      imageURL="kivo-app/images/Frame_17.png"
      imageSize={square}
      title="Unable to proceed"
      info="Based on the information provided, we can not support you at the moment. You can once again update your information and try again."
      buttonLabel={isFinal ? label : 'Update info & try again'}
      onButtonPress={
        isFinal
          ? deleteApplication
          : () => {
              clicked('(KA) Clicked on Update info & try again');
              updateInfo();
            }
      }
      linkLabel={isFinal ? undefined : label}
      onLinkPress={deleteApplication}
    />
  );
});

export const AreYouSure = observer(function AreYouSure() {
  useOpened('(KA) Opened are you sure screen');
  const { session } = useStores();
  const isFinal = useIsFinal() || session.prefillError;
  const fetch = useGraphQLFetch();
  const { signOut } = useSignOut();
  const [deleting, setDeleting] = useState<'button' | 'link'>();
  // While the request is running the user can't leave, because they wouldn't see whether the account was deleted.
  useBackKey(() => !!deleting);

  async function deleteAccount(by: 'button' | 'link') {
    const isSameUser = watchUser();
    if (!session.idToken) return nav.push('PreAuth', { screen: 'SignIn' });
    setDeleting(by);
    const response = checkSuccess(await fetch(deactivateAccountMutation));
    if (dataOf(response)) {
      // The button stays busy until the screen has closed, because a second tap would send the request again.
      return signOut(() => openResult('GoodBye'));
    }
    setDeleting(undefined);
    // If the token was refused, the user has been signed out and has already seen a message.
    if (!isSameUser()) return;
    const refusal = response?.isError ? response.error.message : undefined;
    const message = response ? refusal || NO_RESPONSE : CHECK_CONNECTION;
    showToast({ type: 'error', message });
  }

  return (
    <FeedbackState
      pageTitle=" "
      hideBack={!!deleting}
      isSplitView
      splitImageViewBgColor="#CE7EB3"
      forceHeaderToFront
      imageURL="kivo-app/images/are-you-sure-delete_wylppx.png"
      imageSize={square}
      title="Are you sure?"
      info="All your personal information is encrypted. If you proceed, it'll get deleted and you can't undo this."
      isLoading={deleting === 'button'}
      isLinkLoading={deleting === 'link'}
      linkColor="red30"
      linkLabelUnderline
      buttonLabel={isFinal ? 'Delete Account' : 'No, update info & try again'}
      onButtonPress={() => {
        if (isFinal) {
          clicked('(KA) Clicked on Delete Account');
          return deleteAccount('button');
        }
        clicked('(KA) Clicked on No, update info & try again');
        updateInfo();
      }}
      linkLabel={isFinal ? undefined : 'Yes, delete Application'}
      onLinkPress={() => {
        clicked('(KA) Clicked yes, delete application on are you sure screen');
        return deleteAccount('link');
      }}
    />
  );
});

export function GoodBye() {
  useOpened('(KA) Opened Goodbye screen');
  const { signOut } = useSignOut();
  return (
    <FeedbackState
      isSplitView
      imageRounded
      imageURL="kivo-app/images/goodBye1.png"
      imageSize={square}
      title="Good bye!"
      info="Your application has been deleted."
      buttonLabel="Close"
      onButtonPress={() => signOut()}
    />
  );
}

export function SeeYouSoon() {
  useOpened('(KA) Opened Until Next time screen');
  return (
    <FeedbackState
      pageTitle="Until next time"
      isSplitView
      splitImageViewBgColor="#FFCA62"
      forceHeaderToFront
      imageURL="kivo-app/images/see-you-soon_tiuvft.png"
      imageSize={square}
      title="Until next time"
      info=" Your Kivo account has been created. We hope to see you soon. Click on the login button to resume your journey."
      buttonLabel="Log back in"
      onButtonPress={() => {
        const { session } = stores;
        clicked('(KA) Clicked Log back in on Until next time screen');
        if (session.isAuthenticated) {
          session.clear();
          session.setIsAuthenticated(false);
        }
        nav.replace('PreAuth');
      }}
      linkLabel="Delete account"
      onLinkPress={() => {
        clicked('(KA) Clicked delete account on Until next time screen');
        openResult('AreYouSure');
      }}
    />
  );
}

/** Opens Home if the user is signed in, otherwise the landing screen. */
export const continueInApp = (): void => (stores.session.isAuthenticated ? goHome() : nav.push('PreAuth'));

export const YouAreAllSet = () => (
  <FeedbackState
    pageTitle=" "
    isSplitView
    splitImageViewBgColor="#73C496"
    imageURL="kivo-app/images/allset.png"
    imageSize={{ width: 350, height: 340 }}
    roundedButton
    title="You're all set."
    info="You can access unlimited features for next  month. We will send you a notification before it expires. You can choose to upgrade or cancel anytime."
    onButtonPress={continueInApp}
  />
);

export function KYCVerificationPending() {
  useOpened('(KA) Opened verifying details taking longer screen');
  const [isNotified, setIsNotified] = useState(false);
  return (
    <>
      <FeedbackState
        pageTitle=" "
        hideBack
        isSplitView
        splitImageViewBgColor="#DD8EC6"
        forceHeaderToFront
        imageURL="kivo-app/images/kyc_verification_pending_3x.png"
        imageSize={{ width: screenWidth, height: screenWidth / 0.99, marginBottom: 30 }}
        title="Verifying details taking longer"
        info="Sorry for the inconvenience caused. We will notify you once it’s done. Thank you for your patience and understanding."
        buttonLabel="Notify me"
        onButtonPress={() => setIsNotified(true)}
      />
      {isNotified && (
        <FixedBottomSheetWrapper height={385}>
          <KivoBottomSheet
            centerContent
            imageUrl={pictureAddress('kivo-app/images/kycPending_notify_you.png')}
            imageSize={{ width: 210, height: 120 }}
            title="We’ll notify you"
            description={`If you don’t hear from us within 24 hours, reach out to ${config.supportEmail}`}
          />
        </FixedBottomSheetWrapper>
      )}
    </>
  );
}
