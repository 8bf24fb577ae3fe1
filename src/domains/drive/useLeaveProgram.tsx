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

/** Pages that show somebody's drives: there is nothing on them for whoever has left. */
const OF_DRIVERS = ['KivoDrive', 'TripInfo', 'KivoDriveScoreFactors', 'InsuranceOffersModal'];

/** For answers that come after the page was left: its driver's pages may still lie beneath the one in front. */
async function leaveDriverPages() {
  const { nav } = services;
  while (!OF_DRIVERS.includes(nav.front() ?? '')) {
    if (!nav.canGoBack()) return;
    await nav.whenClosed();
  }
  goHome();
}

/**
 * The way out of the driving programme, for pages that offer it:
 *
 *     const { canLeave, askToLeave, leaveSheet } = useLeaveProgram('HelpAndSupport');
 *
 * The page draws `leaveSheet`, and shows its own control for `askToLeave` only while `canLeave`.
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

  const answer = (label: 'No' | 'Leave') => () => {
    clicked(`(KA) Clicked '${label}' on Leave The Program Bottom Sheet`, { flowName: pressedOn });
    sheet.current?.dismiss();
    if (label === 'Leave') leave();
  };

  const leaveSheet = (
    <LeaveProgramBottomSheet
      leaveProgramBottomSheetRef={sheet}
      onButtonPress={answer('No')}
      onLinkPress={answer('Leave')}
    />
  );
  return { canLeave, askToLeave, leaveSheet };
}
