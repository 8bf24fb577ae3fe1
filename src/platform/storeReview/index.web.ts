import { reportCall } from '../outside/outsideCalls';

/** There is no store to ask in browsers. */
export async function requestStoreReview(): Promise<void> {
  reportCall('storeReview', 'request');
}
