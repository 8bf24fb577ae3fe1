import { useRef } from 'react';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { showToast } from '../../components/toast/showToast';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { goHome } from '../../services/goHome';
import { services } from '../../services/services';
import { readIsSignedIn } from '../../stores/readers';
import { useObserved } from '../../stores/useObserved';
import { clicked, opened } from '../../telemetry/events';
import { LeaveProgramBottomSheet } from './LeaveProgramBottomSheet';
import { leaveDriving } from './leaveDriving';

/** These screens show the user's drives, so they have to close when the user leaves the program. */
const DRIVER_SCREENS = ['KivoDrive', 'TripInfo', 'KivoDriveScoreFactors', 'InsuranceOffersModal'];

/**
 * For responses that arrive after the user has left the screen. If one of these screens is still open under the current
 * one, it closes as soon as the user gets back to it.
 */
async function leaveDriverPages() {
  const { nav } = services;
  while (!DRIVER_SCREENS.includes(nav.front() ?? '')) {
    if (!nav.canGoBack()) return;
    await nav.whenClosed();
  }
  goHome();
}

/**
 * Lets the user leave the driving program from any screen:
 *
 *     const { canLeave, askToLeave, leaveSheet } = useLeaveProgram('HelpAndSupport');
 *
 * The screen renders `leaveSheet`, and shows its button for `askToLeave` only if `canLeave` is true.
 */
export function useLeaveProgram(openedOn: string, pressedOn = openedOn) {
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const canLeave = useObserved(readIsSignedIn);
  const sheet = useRef<SheetHandle>(null);
  const isLeaving = useRef(false);

  async function leave() {
    if (isLeaving.current) return;
    isLeaving.current = true;
    const { problem, isSignedOut } = await leaveDriving(fetch);
    isLeaving.current = false;
    if (isSignedOut) return;
    if (problem) return showToast({ type: 'error', message: problem });
    if (!later(goHome)) await leaveDriverPages();
  }

  function askToLeave() {
    if (isLeaving.current) {
      return showToast({ type: 'info', message: 'You are leaving the program. This can take a moment.' });
    }
    opened('(KA) Opened Leave The Program Bottom Sheet', { flowName: openedOn }, { iterable: true });
    sheet.current?.present();
  }

  const choose = (label: 'No' | 'Leave') => () => {
    clicked(`(KA) Clicked '${label}' on Leave The Program Bottom Sheet`, { flowName: pressedOn });
    sheet.current?.dismiss();
    if (label === 'Leave') leave();
  };

  const leaveSheet = (
    <LeaveProgramBottomSheet
      leaveProgramBottomSheetRef={sheet}
      onButtonPress={choose('No')}
      onLinkPress={choose('Leave')}
    />
  );
  return { canLeave, askToLeave, leaveSheet };
}
