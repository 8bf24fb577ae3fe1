import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LottieAnimation } from '../../components/animation/LottieAnimation';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { BackButton } from '../../components/layout/BackButton';
import { NoControl } from '../../components/layout/HeaderControl';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { showToast } from '../../components/toast/showToast';
import { Stack } from '../../components/ui/Stack';
import { StepBar } from '../../components/ui/StepBar';
import { Text } from '../../components/ui/Text';
import { LoanStatus, ProcessFlow } from '../../constants/enums';
import { typography } from '../../constants/tokens';
import { askForNotifications } from '../../domains/signup/askForNotifications';
import { renewUser } from '../../domains/user/renewUser';
import { useUserData } from '../../domains/user/useUserData';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useNavigationPanel } from '../../hooks/useNavigationPanel';
import { updateUserMutation } from '../../operations/user';
import { screenHeight, screenWidth } from '../../platform/screen';
import { openHeldLink } from '../../push/heldLink';
import { useSignOut } from '../../security/useSignOut';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { clicked, opened } from '../../telemetry/events';
import { varnToKivoData } from './varnToKivoData';

const TERMS = '4.0';
const background = pictureAddress('kivo-app/images/waitlistbg.png');
/** The panel with the texts covers this much of the picture. */
const OVERLAP = 100;
/** The height of the longest text and the buttons, without the part of the panel that covers the picture. */
const ROOM_FOR_TEXT = 248;
/** The first page's title has one line. On a small phone the longest title has three. */
const SHORTER_TITLE = 2 * typography.h1.lineHeight;
const HEADER = 46;
/** Keeps the picture clear of the step bar under the header. */
const PICTURE_MARGIN = Math.max(HEADER, screenWidth * 0.12);
const animationHeight = (screenWidth * 500) / 390;

/** The step bar leaves out the first page. */
const pagesInStepBar = varnToKivoData.map((_, page) => page).slice(1);

export default function VarnToKivo() {
  const { nav, t } = useServices();
  const { top } = useSafeAreaInsets();
  const fetch = useGraphQLFetch();
  const { signOut } = useSignOut();
  const { inFront } = useLater();
  useUserData();
  const { activePage: page, setPage } = useNavigationPanel();
  const [isLoading, setIsLoading] = useState(false);
  const { session, global } = stores;
  const { title, description, displayImage, opened: shown, next } = varnToKivoData[page] ?? varnToKivoData[0];
  const availableHeight = screenHeight - top - ROOM_FOR_TEXT;
  const pictureHeight =
    page === 0
      ? Math.min(animationHeight, 500, availableHeight + SHORTER_TITLE)
      : Math.min(screenWidth * 1.15, availableHeight);
  // The panel covers at most a third of the picture, also on low phones.
  const imageHeight = Math.min(pictureHeight, (pictureHeight - OVERLAP - PICTURE_MARGIN) * 1.5);

  useEffect(() => opened(shown), [shown]);

  /** Saves that the user accepts the current terms, then opens the screen for their account's status. */
  async function finish() {
    setIsLoading(true);
    const isKnown = !!stores.user.detail?.userId || (await renewUser());
    const record = stores.user.detail;
    if (isKnown && record?.tncAccepted !== TERMS) {
      await fetch(updateUserMutation, { variables: { input: { tncAccepted: TERMS } } });
      renewUser();
    }
    setIsLoading(false);
    await inFront();
    if (!isKnown || !record) return showToast({ type: 'error', message: t.do('error.fallback.network') });
    const { userLoanStatus, isTaxUser, isKycCompleted, kycCheck, checkingAccountsLinked } = record;
    if (userLoanStatus === LoanStatus.BLOCKED) {
      if (!isTaxUser) {
        return signOut(() => nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'Sorry' } }));
      }
      global.setFlow(ProcessFlow.VARN_TO_KIVO);
      return nav.push('Loose', { screen: 'VerifyIdentity' });
    }
    if (session.dobMismatchPrefillError) {
      return nav.push('Loose', { screen: 'DateOfBirth', params: { isReviewDob: true } });
    }
    if (!isKycCompleted || kycCheck !== 'qualified') {
      global.setFlow(ProcessFlow.VARN_TO_KIVO);
      return askForNotifications('Loose');
    }
    session.setIsAuthenticated(true);
    if ((checkingAccountsLinked ?? 0) > 0 || isQualifiedSubscriber(record)) nav.push('App');
    else {
      if (checkingAccountsLinked === 0) session.setIsNoCheckingAccountsWithULSNot3(true);
      nav.restart('Loose', { screen: 'KycSuccess' });
    }
    openHeldLink();
  }

  function continueHandler() {
    clicked(next);
    if (page === varnToKivoData.length - 1) return finish();
    setPage(page + 1);
    global.setCurrentVarnToKivoStep(page + 1);
  }

  return (
    <Stack fill background="white">
      <ScrollView key={page} tabIndex={0} style={{ flex: 1 }}>
        <Stack height={pictureHeight + top} pt={top} style={{ marginBottom: -OVERLAP }}>
          <CustomImage source={background} contentFit="cover" style={StyleSheet.absoluteFill} />
          {page === 0 ? (
            <LottieAnimation name="varnToKivo" width={screenWidth} height={animationHeight} />
          ) : (
            <>
              <CustomImage
                source={pictureAddress(displayImage)}
                style={{ width: screenWidth, height: imageHeight, marginTop: PICTURE_MARGIN }}
              />
              <Stack pin="top" pt={top}>
                <Stack row height={HEADER} align="center" justify="between">
                  <BackButton />
                  <CustomImage
                    source={pictureAddress('kivo-app/images/kivowithstar.png')}
                    style={{ width: 78, height: 32 }}
                  />
                  <NoControl />
                </Stack>
                <StepBar pages={pagesInStepBar} current={page} />
              </Stack>
            </>
          )}
        </Stack>
        <Stack background="white" p="s6" gap="s3" style={{ flexGrow: 1 }}>
          <Text preset="h1" align="center" role="heading">
            {title}
          </Text>
          <Text preset="small" color="secondary" align="center">
            {description}
          </Text>
        </Stack>
      </ScrollView>
      <StickyFooter noBorder>
        <Stack row gap="s3">
          {page < varnToKivoData.length - 1 && (
            <Stack fill>
              <CustomButton outline label="Skip" loading={isLoading} onPress={finish} />
            </Stack>
          )}
          <Stack fill>
            <CustomButton label="Next" loading={isLoading} onPress={continueHandler} />
          </Stack>
        </Stack>
      </StickyFooter>
    </Stack>
  );
}
