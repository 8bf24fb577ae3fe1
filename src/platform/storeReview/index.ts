import { requestReview } from 'expo-store-review';

/** Asks for a rating in the store's own dialog. The store decides whether it shows one. */
export const requestStoreReview = (): Promise<void> => requestReview();
