import { useResult } from '../../components/toast/useResult';
import { NO_RESPONSE } from '../../constants/messages';
import { useServices } from '../../services/useServices';

interface Outcome {
  isDone: boolean;
  /** Replaces the default text. */
  message?: string;
}

/**
 * Opens the screen with the outcome of a subscription or a change of plan. After a success it replaces the current
 * screen, so that the user can't go back and pay again. After a failure the user can go back and retry, unless `before`
 * closes the current screen.
 */
export function useOutcome() {
  const { nav } = useServices();
  const showResult = useResult();

  return function showOutcome({ isDone, message }: Outcome, before?: () => void) {
    const params = isDone
      ? ({ screen: 'SubscriptionSuccess', subscriptionMessage: message } as const)
      : ({ screen: 'Error', errorMessage: message } as const);
    function open() {
      if (isDone) return nav.replace('Loose', { screen: 'Feedbacks', params });
      before?.();
      nav.push('Loose', { screen: 'Feedbacks', params });
    }
    showResult(
      open,
      isDone
        ? { type: 'success', message: message ?? 'You have successfully subscribed.' }
        : { type: 'error', message: message ?? NO_RESPONSE },
    );
  };
}
