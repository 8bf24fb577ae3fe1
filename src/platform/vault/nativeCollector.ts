import { DeviceEventEmitter, NativeEventEmitter, NativeModules, Platform } from 'react-native';
import { within } from '../../utils/within';
import type { Collected, FormCollector } from './types';

interface IosVault {
  submitSignupField(callback: (answer: string | string[]) => void): void;
  clearAndUnsubscribeAllVGSFields(): void;
}

const TRIES = 3;
const ANSWER_MS = 30_000;
const GATEWAY_ERROR = /^.{6}50[24]/;

const modules = () => NativeModules as { VGSCollect?: { submitAsync(): void }; VGSManager?: IosVault };

/** The phones' part of the vault is native code of its own. Without it nobody can type into a secure field. */
export const hasNativeVault = (): boolean =>
  !!(Platform.OS === 'ios' ? modules().VGSManager : modules().VGSCollect);

const readAliases = (text: string): Collected => {
  try {
    return { aliases: JSON.parse(text) };
  } catch {
    return { hasFailed: true };
  }
};

/** Android answers with one of two events. */
const submitOnAndroid = () =>
  new Promise<Collected | 'again'>((resolve) => {
    const source = modules().VGSManager
      ? new NativeEventEmitter(NativeModules.VGSManager)
      : DeviceEventEmitter;
    const subscriptions = [
      source.addListener('vgsResponse', (text: string) => end(readAliases(text))),
      source.addListener('VGSCollectOnVGSResponse', (text: string) => {
        if (text === 'Field is valid') return;
        if (GATEWAY_ERROR.test(text)) end('again');
        else end(text.includes('Code: 1001') ? { invalid: text } : { hasFailed: true });
      }),
    ];
    function end(outcome: Collected | 'again') {
      for (const subscription of subscriptions) subscription.remove();
      resolve(outcome);
    }
    modules().VGSCollect?.submitAsync();
  });

/** iOS answers a callback: with aliases as JSON, or with words. */
const submitOnIos = () =>
  new Promise<Collected | 'again'>((resolve) => {
    modules().VGSManager?.submitSignupField((answer) => {
      if (answer.includes('Something went wrong.')) return resolve('again');
      const isRecord = typeof answer === 'string' && answer.startsWith('{');
      resolve(isRecord ? readAliases(answer) : { invalid: answer });
    });
  });

/** Submits the vault's own fields. The page in front holds the only ones that are mounted and filled. */
export class NativeCollector implements FormCollector {
  async submit(): Promise<Collected> {
    if (!hasNativeVault()) return { hasFailed: true };
    for (let left = TRIES; left > 0; left--) {
      const outcome = await within(ANSWER_MS, Platform.OS === 'ios' ? submitOnIos : submitOnAndroid);
      if (!outcome) break;
      if (outcome !== 'again') return outcome;
    }
    return { hasFailed: true };
  }
  close(): void {
    modules().VGSManager?.clearAndUnsubscribeAllVGSFields?.();
  }
}
