import { config } from '../../config/config';
import { showAlert } from '../alert';
import { openInAppBrowser } from '../browser';
import { tell } from '../outside/tell';
import { randomBytes } from '../random';
import { keyValueStore } from '../storage';

/** Names the conversation that the sandbox keeps for this phone, and nobody in it. */
const CONVERSATION = 'kivo-support-chat';

async function conversationId(): Promise<string> {
  const known = await keyValueStore.get(CONVERSATION);
  if (known) return known;
  const id = randomBytes(8).join('-');
  await keyValueStore.set(CONVERSATION, id);
  return id;
}

/** The chat with the service's people, and the questions that others asked before. */
export const supportChat = {
  initFreshChat(appId: string, _appKey: string): void {
    tell('supportChat', 'init', {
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
  /** Test builds open the sandbox's chat. Without the chat's own kit other people are told where to write. */
  async startChatWidget(): Promise<void> {
    const tags = ['kivoapp'];
    tell('supportChat', 'showFAQs', {
      tags,
      contactusFilterTags: tags,
      filteredViewTitle: 'Tags',
      filterType: 'category',
    });
    if (config.outsideUrl)
      return openInAppBrowser(`${config.outsideUrl}/chat?conversation=${await conversationId()}`);
    await supportChat.tellAddress();
  },
  /** For whoever can't have the chat. */
  async tellAddress(): Promise<void> {
    await showAlert('Support', `Please write to ${config.supportEmail}. We answer within a day.`);
  },
  /** The next person begins a conversation of their own. */
  resetUser(): void {
    tell('supportChat', 'resetUser');
    if (config.outsideUrl) keyValueStore.delete(CONVERSATION).catch(() => undefined);
  },
  setPushRegistrationToken: (_token: string): void => tell('supportChat', 'setPushRegistrationToken'),
};
