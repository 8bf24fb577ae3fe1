import { config } from '../../config/config';
import { showAlert } from '../alert';
import { tell } from '../outside/tell';

/** The chat with the service's people. */
export const supportChat = {
  init(appId: string, _appKey: string): void {
    tell('supportChat', 'init', {
      appId,
      domain: config.supportChatDomain,
      teamMemberInfoVisible: true,
      cameraCaptureEnabled: false,
      gallerySelectionEnabled: true,
      responseExpectationEnabled: true,
      showNotificationBanner: true,
      notificationSoundEnabled: true,
    });
  },
  /** Without the chat's own kit people are told where to write instead. */
  async open(): Promise<void> {
    tell('supportChat', 'open');
    await showAlert('Support', `Please write to ${config.supportEmail}. We answer within a day.`);
  },
  resetUser: (): void => tell('supportChat', 'resetUser'),
};
