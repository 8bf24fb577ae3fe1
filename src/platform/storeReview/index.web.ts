import { tell } from '../outside/tell';

/** There is no store to ask in browsers. */
export async function requestStoreReview(): Promise<void> {
  tell('storeReview', 'request');
}
