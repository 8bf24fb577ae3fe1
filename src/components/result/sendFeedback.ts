import { graphQLFetcher } from '../../api/graphQLFetcher';
import { rateUsAction, storeUserFeedbackData } from '../../operations/shared';
import { stores } from '../../stores/stores';

/** Feedback and ratings never trouble the person: whatever becomes of them, the flow goes on. */
export async function mutationStoreFeedback(input: { action: 'like' | 'dislike'; feedback: string }) {
  await graphQLFetcher(storeUserFeedbackData, { variables: { input }, token: stores.session.idToken });
}

export async function mutationRateUsAction(input: { action: 'rateUs' | 'maybeLater' }) {
  await graphQLFetcher(rateUsAction, { variables: { input }, token: stores.session.idToken });
}
