import { config } from '../../config/config';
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
  resetUser: (): void => tell('supportChat', 'resetUser'),
};
