/*
 * Shows the start page of the driving programme and records how far the user has got. Opening the
 * page saves the step `KIVODRIVE`; pressing the button saves `TERMS_OF_SERVICE` and moves on to
 * the terms. The hardware back key and the back button on the page both present a sheet instead of
 * leaving, and only the link in that sheet leads out to the hub.
 */
import { useEffect, useRef } from 'react';
import { FeedbackState } from '../../components/result/FeedbackState';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { useUserData } from '../../domains/user/useUserData';
import { useBackKey } from '../../hooks/useBackKey';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useOpened } from '../../hooks/useOpened';
import { updateKivodriveUserScreen } from '../../operations/drive';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { DiscontinueKivoDriveBottomSheet } from './DiscontinueKivoDriveBottomSheet';
import { useFlowName } from './flowName';
import { openHub } from './openHub';

const driveInstructionsData = [
  { iconUri: 'icons/enable.png', title: 'Enable location services in your phone' },
  { iconUri: 'icons/driveNormally.png', title: 'Drive as you normally do' },
  { iconUri: 'icons/unlock.png', title: 'Unlock awesome offers & enjoy savings!' },
];

/**
 * Saves on the backend which step the user has reached. Each request waits for the previous one, so that the latest
 * step is saved last.
 */
function useStepUpdate() {
  const fetch = useGraphQLFetch();
  // The tail of the queue. It lives in a ref so that it survives renders without causing one, and
  // it starts resolved so that the first request has nothing to wait for.
  const lastRequest = useRef<Promise<unknown>>(Promise.resolve());
  // The braces matter: the function returns nothing, so the effect below can pass its result
  // straight to React, which accepts only a cleanup function or `undefined` there.
  return (screen: 'KIVODRIVE' | 'TERMS_OF_SERVICE') => {
    lastRequest.current = lastRequest.current.then(() =>
      fetch(updateKivodriveUserScreen, { variables: { input: { screen } } }),
    );
  };
}

export function KivoDriveStart() {
  const flowName = useFlowName();
  useOpened('(KA) Opened Kivo Drive Start Screen', { flowName }, { iterable: true });
  // The result is dropped here. The terms screen that follows calls the same hook and reads the
  // user's insurer from it.
  useUserData();
  const { nav } = useServices();
  const updateUserScreenName = useStepUpdate();
  const sheet = useRef<SheetHandle>(null);
  // The empty list keeps this to the mount; `updateUserScreenName` is a new function on each
  // render and would repeat the request as a dependency.
  useEffect(() => updateUserScreenName('KIVODRIVE'), []);

  const askToStay = () => sheet.current?.present();
  // `true` reports the key press as handled, by React Native's convention, so the default step
  // back doesn't happen behind the sheet.
  useBackKey(() => {
    askToStay();
    return true;
  });

  function start() {
    clicked("(KA) Clicked 'Start' on Kivo Drive Start Screen");
    // Only queued, not awaited: navigation goes ahead at once, even on a slow connection.
    updateUserScreenName('TERMS_OF_SERVICE');
    nav.push('PostAuth', { screen: 'TermsOfServicesKivoDrive' });
  }

  return (
    <>
      <FeedbackState
        isSplitView
        splitImageViewBgColor="#FFF2D9"
        imageURL="kivo-app/banners/kivoStart.png"
        imageSize={{ width: screenWidth, height: screenWidth / 0.93, marginBottom: 25 }}
        showOnlySupportIcon
        helpReturnScreen="KivoDriveStart"
        showBackBtnInSplitView
        onBackPress={askToStay}
        title="Kivo Drive"
        driveInstructionsData={driveInstructionsData}
        buttonLabel="Start"
        onButtonPress={start}
      />
      <DiscontinueKivoDriveBottomSheet
        discontinueKivoDriveBottomSheetRef={sheet}
        onButtonPress={() => sheet.current?.dismiss()}
        onLinkPress={() => {
          // Closes the sheet before leaving, so that it doesn't stay open over the hub.
          sheet.current?.dismiss();
          openHub('KivoDriveStart');
        }}
      />
    </>
  );
}
