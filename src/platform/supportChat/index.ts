import { type TurboModule, TurboModuleRegistry } from 'react-native';
import { isSecondTap } from '../links/isSecondTap';
import { hasSdk } from '../outside/OutsideSdk';
import { keyValueStore } from '../storage';
import { supportChat as withoutSdk } from './index.web';

/** Our native code around the chat's SDK (`native/supportChat`). Each call resolves with whether it has succeeded. */
interface NativeChat extends TurboModule {
  start(appId: string, appKey: string): Promise<boolean>;
  open(): Promise<boolean>;
  resetUser(): Promise<boolean>;
}
const NAME = 'KivoSupportChat';

/** With any other key from the backend, the SDK throws on Android, and shows an alert about it on iPhones. */
const UUID = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i;

/** Saved at a sign-out until the SDK has removed the conversation, which it can only do after it has started. */
const RESET_KEY = 'kivo-support-chat-reset';

function createChat(native: NativeChat): typeof withoutSdk {
  let hasStarted = false;
  let isAvailable = false;
  let resets = 0;

  /** The next user must not read the conversation, so the chat stays closed until the SDK has removed it. */
  async function makeAvailable() {
    const lastReset = resets;
    isAvailable = false;
    if (!hasStarted) return;
    if (await keyValueStore.get(RESET_KEY)) {
      if (!(await native.resetUser())) return;
      await keyValueStore.delete(RESET_KEY);
    }
    isAvailable = resets === lastReset;
  }

  return {
    ...withoutSdk,
    async initFreshChat(appId, appKey) {
      hasStarted = UUID.test(appId) && UUID.test(appKey) && (await native.start(appId, appKey));
      await makeAvailable();
    },
    async startChatWidget() {
      if (isSecondTap(NAME)) return;
      if (!isAvailable || !(await native.open())) await withoutSdk.showAddress();
    },
    async resetUser() {
      resets += 1;
      isAvailable = false;
      await keyValueStore.set(RESET_KEY, 'needed');
      await makeAvailable();
    },
  };
}

const nativeChat = hasSdk(NAME) ? TurboModuleRegistry.get<NativeChat>(NAME) : null;

/** The chat with the support team, and its help articles. */
export const supportChat = nativeChat ? createChat(nativeChat) : withoutSdk;
