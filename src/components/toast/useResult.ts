import { useEffect, useRef, useState } from 'react';
import { useLater } from '../../hooks/useLater';
import { services } from '../../services/services';
import { showToast, type ToastRequest } from './showToast';

/** Runs `show` when the screen is in front. If the screen closes first, `toast` reports the result instead. */
export type ShowResult = (show: () => unknown, toast?: ToastRequest) => void;

/**
 * For results that users must learn even if they leave the screen, such as the end of a payment:
 *
 *     showResult(() => nav.replace('PostAuth', success), { type: 'success', message: 'Funds withdrawn' });
 *
 * After a sign-out nothing is shown, because the result isn't for the next user.
 */
export function useResult(): ShowResult {
  const { later } = useLater();
  const [generation] = useState(() => services.nav.generation);
  const waiting = useRef<ToastRequest>(undefined);

  function report(toast?: ToastRequest) {
    if (toast && services.nav.generation === generation) showToast(toast);
  }
  useEffect(() => () => report(waiting.current), []);

  return (show, toast) => {
    waiting.current = toast;
    const isOpen = later(() => {
      waiting.current = undefined;
      show();
    });
    if (!isOpen) report(toast);
  };
}
