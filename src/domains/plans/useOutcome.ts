import { showToast } from '../../components/toast/showToast';
import { NO_RESPONSE } from '../../constants/messages';
import { useLater } from '../../hooks/useLater';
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
  const { later } = useLater();

  return function showOutcome({ isDone, message }: Outcome, before?: () => void) {
    const params = isDone
      ? { screen: 'SubscriptionSuccess', subscriptionMessage: message }
      : { screen: 'Error', errorMessage: message };
    const isShown = later(() => {
      if (isDone) return nav.replace('Loose', { screen: 'Feedbacks', params });
      before?.();
      nav.push('Loose', { screen: 'Feedbacks', params });
    });
    // The user has left the screen, so a toast shows the outcome.
    if (!isShown && isDone)
      showToast({ type: 'success', message: message ?? 'You have successfully subscribed.' });
    else if (!isShown) showToast({ type: 'error', message: message ?? NO_RESPONSE });
  };
}
