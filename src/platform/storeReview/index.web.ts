import { tell } from '../outside/tell';

/** A browser's app comes from no store. */
export async function requestStoreReview(): Promise<void> {
  tell('storeReview', 'request');
}
