import { requestReview } from 'expo-store-review';

/** The store decides whether it shows its dialog. */
export const requestStoreReview = (): Promise<void> => requestReview();
