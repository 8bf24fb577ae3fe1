/** The App Store link opens the app's reviews. */
export const StoreLinks = {
  APP_STORE_LINK:
    process.env.EXPO_PUBLIC_APP_STORE_LINK || 'https://apps.apple.com/us/app/kivo?see-all=reviews',
  PLAY_STORE_LINK:
    process.env.EXPO_PUBLIC_PLAY_STORE_LINK || 'https://play.google.com/store/apps/details?id=app.kivo',
} as const;
