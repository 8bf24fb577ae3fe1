import { showToast } from '../components/toast/showToast';
import { telematics } from '../platform/telematics';
import { PushEvent } from '../telemetry/PushEvent';
import { lookUp } from '../utils/records';

const kinds: Record<string, { action: `(KA) ${string}`; label: string; isShown?: boolean }> = {
  'on-drive-start': {
    action: '(KA) Zendrive Drive Started',
    label: 'Your Kivo Drive trip has started!',
    isShown: true,
  },
  'on-drive-resume': { action: '(KA) Zendrive Drive Resumed', label: 'Drive resumed' },
  'on-drive-end': {
    action: '(KA) Zendrive Drive Ended',
    label: 'Your Kivo Drive trip has ended!',
    isShown: true,
  },
  'on-drive-analyzed': { action: '(KA) Zendrive Drive Analyzed', label: 'Drive analyzed' },
  'on-potential-accident': {
    action: '(KA) Zendrive Potential Accident',
    label: 'Potential accident detected',
  },
  'on-settings-changed': { action: '(KA) Zendrive On Settings Change', label: 'Settings changed' },
};

/** Called as soon as the app's code has loaded, because a drive can start before the first screen is shown. */
export const listenToDrives = (): (() => void) =>
  telematics.onEvent((event) => {
    const entry = lookUp(kinds, event.kind);
    if (!entry) return;
    const { action, label, isShown } = entry;
    if (isShown) showToast({ type: 'success', message: label, displayTime: 2000, autoHide: true });
    PushEvent({ category: 'submitted', action, label, additionalData: event });
  });
