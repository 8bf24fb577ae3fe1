import { showToast } from '../../components/toast/showToast';
import { NO_ANSWER } from '../../constants/messages';
import { useLater } from '../../hooks/useLater';
import { useServices } from '../../services/useServices';

interface Outcome {
  isDone: boolean;
  /** In place of the usual words. */
  message?: string;
}

/**
 * Opens the page that tells how a subscription or its change ended. What is paid gives its place to that page: no way
 * back leads to terms that would be paid once more. After a failure the person may try again, unless `before` closes
 * the page.
 */
export function useOutcome() {
  const { nav } = useServices();
  const { later } = useLater();

  return function showOutcome({ isDone, message }: Outcome, before?: () => void) {
    const params = isDone
      ? { screen: 'SubscriptionSuccess', subscriptionMessage: message }
      : { screen: 'Error', errorMessage: message };
    const isTold = later(() => {
      if (isDone) return nav.replace('Loose', { screen: 'Feedbacks', params });
      before?.();
      nav.push('Loose', { screen: 'Feedbacks', params });
    });
    // Whoever has left the page hears of it too.
    if (!isTold && isDone)
      showToast({ type: 'success', message: message ?? 'You have successfully subscribed.' });
    else if (!isTold) showToast({ type: 'error', message: message ?? NO_ANSWER });
  };
}
