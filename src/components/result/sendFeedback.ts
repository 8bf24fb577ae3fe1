import { graphQLFetcher } from '../../api/graphQLFetcher';
import { rateUsAction, storeUserFeedbackData } from '../../operations/user';
import { stores } from '../../stores/stores';
import { within } from '../../utils/within';

/** The app stops waiting after this time. The request itself goes on. */
const WAIT_MS = 4000;

/** Errors are ignored, because failed feedback must not interrupt the user. */
export async function mutationStoreFeedback(input: { action: 'like' | 'dislike'; feedback: string }) {
  const options = { variables: { input }, token: stores.session.idToken };
  await within(WAIT_MS, () => graphQLFetcher(storeUserFeedbackData, options));
}

export async function mutationRateUsAction(input: { action: 'rateUs' | 'maybeLater' }) {
  // Set before the request, so that the next screen doesn't ask again.
  stores.user.setUserDetail({ showRateUsPopUp: false });
  const options = { variables: { input }, token: stores.session.idToken };
  await within(WAIT_MS, () => graphQLFetcher(rateUsAction, options));
}
