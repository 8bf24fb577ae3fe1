import { reportCall } from '../outside/outsideCalls';

interface Options {
  clientId: string;
  sessionKey: string;
  enableClipboardTracking: boolean;
  environment: string;
  flow: string;
}

let changes: Record<string, number> = {};

/** Collects how a form is filled in: how often each field changes, but never its text. */
export const fraudSignals = {
  async setup({ clientId, ...options }: Options): Promise<{ isReady: boolean }> {
    reportCall('fraudSignals', 'setup', options);
    return { isReady: clientId !== '' };
  },
  trackTextChange(field: string, _value: string): void {
    changes[field] = (changes[field] ?? 0) + 1;
  },
  async submit(): Promise<{ fields: number }> {
    reportCall('fraudSignals', 'submit', changes);
    const fields = Object.keys(changes).length;
    changes = {};
    return { fields };
  },
};
