import { tell } from '../outside/tell';

export const appAnalytics = {
  logScreenView: async (view: { screen_name: string; screen_class: string }): Promise<void> =>
    tell('appAnalytics', 'logScreenView', view),
};
