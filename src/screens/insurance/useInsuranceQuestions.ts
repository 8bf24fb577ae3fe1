import { useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { showToast } from '../../components/toast/showToast';
import { renewUser } from '../../domains/user/renewUser';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useParams } from '../../hooks/useParams';
import { updateAdUserDetailsMutation } from '../../operations/drive';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { within } from '../../utils/within';
import { type Answers, toSend } from './answers';

interface InsuranceOnboardParams {
  /** The screen is part of the sign-up. */
  isOnboarding: boolean;
  /** The user came from the Car Insurance screen. */
  isOnboardingFromExplore: boolean;
  flowName: string;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    InsuranceOnboard: InsuranceOnboardParams;
  }
}

const RENEW_USER_MS = 3000;
const NOT_STORED = 'We couldn’t save your answers. Please try again.';

/** Saves the answers and opens the next screen. */
export function useInsuranceQuestions() {
  const { isOnboarding, isOnboardingFromExplore, flowName } = useParams<'InsuranceOnboard'>();
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later, cancel } = useLater();
  const [isLoading, setIsLoading] = useState(false);
  /**
   * Each tap on a button gets a new ID. If the user skips while the answers are being saved, the response no longer
   * opens a screen.
   */
  const lastActionId = useRef(0);
  const flow = isOnboarding ? 'Onboarding flow' : isOnboardingFromExplore ? 'Explore' : 'Swipeable auto';

  function openQuotes(move: 'push' | 'replace') {
    if (isOnboarding && !stores.settings.hasLock())
      nav.push('Loose', { screen: 'BiometricRegister', params: { fromInsuranceScreen: true } });
    else nav[move]('Loose', { screen: 'InsuranceQuotes', params: { flowName, isOnboarding } });
  }

  async function submit(answers: Answers) {
    const data = { screenName: 'auto insurance info screen', flowName: flow };
    clicked('(KA) Clicked Continue on Auto insurance info screen', data);
    lastActionId.current += 1;
    const actionId = lastActionId.current;
    setIsLoading(true);
    const response = await fetch(updateAdUserDetailsMutation, { variables: { input: toSend(answers) } });
    const stored = dataOf(response)?.updateAdUserDetails;
    if (stored?._id) {
      clicked('(KA) Auto Insurance Info Submitted', { screenType: flow }, { iterable: true });
      // With the renewed record, Car Insurance opens the quotes directly. The user waits for it only for a moment.
      await within(RENEW_USER_MS, renewUser);
      if (actionId === lastActionId.current) later(() => openQuotes('replace'));
    } else if (actionId === lastActionId.current)
      showToast({ type: 'error', message: problemIn(response) ?? NOT_STORED });
    setIsLoading(false);
  }

  function skip() {
    const data = { screenName: 'auto insurance info screen', flowName: flow };
    clicked('(KA) Clicked skip on Auto insurance info screen', data);
    lastActionId.current += 1;
    cancel();
    openQuotes('push');
  }

  return { flow, isLoading, submit, skip };
}
