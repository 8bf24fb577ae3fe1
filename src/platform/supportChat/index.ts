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
  initFreshChat(appId: string, _appKey: string): void {
    reportCall('supportChat', 'init', {
      appId,
      domain: config.supportChatDomain,
      teamMemberInfoVisible: true,
      cameraCaptureEnabled: false,
      gallerySelectionEnabled: true,
      responseExpectationEnabled: true,
      showNotificationBanner: true,
      notificationSoundEnabled: true,
      themeName: 'CustomTheme.plist',
      stringsBundle: 'FCCustomLocalizable',
    });
  },
  /** The chat's SDK isn't included. Test builds open the sandbox's chat, others show the e-mail address. */
  async startChatWidget(): Promise<void> {
    const tags = ['kivoapp'];
    reportCall('supportChat', 'showFAQs', {
      tags,
      contactusFilterTags: tags,
      filteredViewTitle: 'Tags',
      filterType: 'category',
    });
    if (config.outsideUrl)
      return openInAppBrowser(`${config.outsideUrl}/chat?conversation=${await conversationId()}`);
    await supportChat.showAddress();
  },
  /** For users without access to the chat. */
  async showAddress(): Promise<void> {
    await showAlert('Support', `Please write to ${config.supportEmail}. We answer within a day.`);
  },
  /** The next user starts a new conversation. */
  resetUser(): void {
    reportCall('supportChat', 'resetUser');
    if (config.outsideUrl) keyValueStore.delete(CONVERSATION_KEY).catch(() => undefined);
  },
  setPushRegistrationToken: (_token: string): void => reportCall('supportChat', 'setPushRegistrationToken'),
};
