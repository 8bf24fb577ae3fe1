import { askUser } from '../prompt/askUser';
import type { BiometryType, SensorCheck } from './index';

export const NONE_ENROLLED = 'BIOMETRIC_ERROR_NONE_ENROLLED';

/** Browsers have no sensor, so a test or developer can choose one in `localStorage`. */
const sensor = (): SensorCheck => {
  const type = localStorage.getItem('kivo-sensor') ?? 'TouchID';
  if (type === 'none') return { available: false };
  if (type === 'unenrolled') return { available: false, error: NONE_ENROLLED };
  return { available: true, biometryType: type as BiometryType };
};

export const biometrics = {
  check: async (): Promise<SensorCheck> => sensor(),
  prompt: (message: string): Promise<boolean> =>
    askUser({ title: message, message: 'Is it you?', accept: 'It is me', refuse: 'Cancel' }),
};
