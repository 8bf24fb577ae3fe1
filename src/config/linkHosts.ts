/** Hosts whose links open in the app. The phones' projects name them too. */
export const linkHosts = {
  web: process.env.EXPO_PUBLIC_LINK_WEB_HOST || 'kivo.example',
  app: process.env.EXPO_PUBLIC_LINK_APP_HOST || 'app.kivo.example',
  development: process.env.EXPO_PUBLIC_LINK_DEVELOPMENT_HOST || 'dev.kivo.example',
  /** Short links of install attribution, and its own domain for the product. */
  short: process.env.EXPO_PUBLIC_LINK_SHORT_HOST || 'go.kivo.example',
  attribution: process.env.EXPO_PUBLIC_LINK_ATTRIBUTION_HOST || 'kivo.onelink.example',
};
