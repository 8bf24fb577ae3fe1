import { graphQLFetcher } from '../../api/graphQLFetcher';
import { rateUsAction, storeUserFeedbackData } from '../../operations/shared';
import { stores } from '../../stores/stores';
import { within } from '../../utils/within';

/** How long somebody waits for their opinion to arrive. The call itself goes on. */
const WAIT_MS = 4000;

/** Feedback and ratings never trouble the person: whatever becomes of them, the flow goes on. */
export async function mutationStoreFeedback(input: { action: 'like' | 'dislike'; feedback: string }) {
  const options = { variables: { input }, token: stores.session.idToken };
  await within(WAIT_MS, () => graphQLFetcher(storeUserFeedbackData, options));
}

export async function mutationRateUsAction(input: { action: 'rateUs' | 'maybeLater' }) {
  // Whoever has answered isn't asked again by the next page.
  stores.user.setUserDetail({ showRateUsPopUp: false });
  const options = { variables: { input }, token: stores.session.idToken };
  await within(WAIT_MS, () => graphQLFetcher(rateUsAction, options));
}
