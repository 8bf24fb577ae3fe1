/** Links to these hosts open in the app. The native projects for Android and iOS have to list them too. */
export const linkHosts = {
  web: process.env.EXPO_PUBLIC_LINK_WEB_HOST || 'kivo.example',
  app: process.env.EXPO_PUBLIC_LINK_APP_HOST || 'app.kivo.example',
  development: process.env.EXPO_PUBLIC_LINK_DEVELOPMENT_HOST || 'dev.kivo.example',
  /** The attribution service's short links, and its domain for this app. */
  short: process.env.EXPO_PUBLIC_LINK_SHORT_HOST || 'go.kivo.example',
  attribution: process.env.EXPO_PUBLIC_LINK_ATTRIBUTION_HOST || 'kivo.onelink.example',
};
