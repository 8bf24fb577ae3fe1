import { config } from '../../config/config';
import { showAlert } from '../alert';
import { tell } from '../outside/tell';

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
  /** Without the chat's own kit people are told where to write instead. */
  async startChatWidget(): Promise<void> {
    const tags = ['kivoapp'];
    tell('supportChat', 'showFAQs', {
      tags,
      contactusFilterTags: tags,
      filteredViewTitle: 'Tags',
      filterType: 'category',
    });
    await showAlert('Support', `Please write to ${config.supportEmail}. We answer within a day.`);
  },
  resetUser: (): void => tell('supportChat', 'resetUser'),
  setPushRegistrationToken: (_token: string): void => tell('supportChat', 'setPushRegistrationToken'),
};
