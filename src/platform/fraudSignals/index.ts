import { config } from '../../config/config';
import { reportCall } from '../outside/outsideCalls';

interface Options {
  clientId: string;
  sessionKey: string;
  enableClipboardTracking: boolean;
  environment: string;
  flow: string;
}

let changes: Record<string, number> = {};

/** The SDK is only available to customers of its maker, so test builds simulate it. */
function requireSdk() {
  if (!config.isTestBuild) throw new Error('The SDK for fraud signals is not included');
}

/** Collects how a form is filled in: how often each field changes, but never its text. */
export const fraudSignals = {
  async setup({ clientId, ...options }: Options): Promise<{ isReady: boolean }> {
    requireSdk();
    reportCall('fraudSignals', 'setup', options);
    return { isReady: clientId !== '' };
  },
  trackTextChange(field: string, _value: string): void {
    changes[field] = (changes[field] ?? 0) + 1;
  },
  async submit(): Promise<{ fields: number }> {
    requireSdk();
    reportCall('fraudSignals', 'submit', changes);
    const fields = Object.keys(changes).length;
    changes = {};
    return { fields };
  },
};
