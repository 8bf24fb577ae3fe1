import { config } from '../../config/config';
import { showAlert } from '../alert';
import { openInAppBrowser } from '../browser';
import { reportCall } from '../outside/outsideCalls';
import { randomBytes } from '../random';
import { keyValueStore } from '../storage';

/** The sandbox finds this phone's conversation by a random id, which says nothing about the user. */
const CONVERSATION_KEY = 'kivo-support-chat';

async function conversationId(): Promise<string> {
  const savedId = await keyValueStore.get(CONVERSATION_KEY);
  if (savedId) return savedId;
  const id = randomBytes(8).join('-');
  await keyValueStore.set(CONVERSATION_KEY, id);
  return id;
}

/** The chat with the support team, and its help articles. */
export const supportChat = {
  initFreshChat: async (_appId: string, _appKey: string): Promise<void> => reportCall('supportChat', 'init'),
  /** Test builds open the sandbox's chat. Others show the email address if the chat isn't available. */
  async startChatWidget(): Promise<void> {
    reportCall('supportChat', 'showFAQs');
    if (config.outsideUrl)
      return openInAppBrowser(`${config.outsideUrl}/chat?conversation=${await conversationId()}`);
    await supportChat.showAddress();
  },
  /** For users without access to the chat. */
  async showAddress(): Promise<void> {
    await showAlert('Support', `Please write to ${config.supportEmail}. We answer within a day.`);
  },
  /** The next user starts a new conversation. */
  async resetUser(): Promise<void> {
    reportCall('supportChat', 'resetUser');
    if (config.outsideUrl) await keyValueStore.delete(CONVERSATION_KEY);
  },
  setPushRegistrationToken: (_token: string): void => reportCall('supportChat', 'setPushRegistrationToken'),
};
