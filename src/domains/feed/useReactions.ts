import { dataOf } from '../../api/dataOf';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import {
  addNoteToCard,
  dislikeCard,
  likeCard,
  markCardAsBookmarked,
  updateAdUserPreferencesMutation,
} from '../../operations/feed';
import type { PrimaryCard } from '../../operations/feedAnswers';
import { changeMarks, setDraft, useMarks } from './cardMarks';
import { adKeyOf, isAd } from './cardWords';

/** What somebody can do with a card. Each shows at once, and goes again when the backend doesn't take it. */
export function useReactions(card: PrimaryCard) {
  const fetch = useGraphQLFetch();
  const marks = useMarks(card);
  const cardId = card._id;

  const tellAds = async (preferences: object) => {
    const input = { ...adKeyOf(card), ...preferences };
    const answer = await fetch(updateAdUserPreferencesMutation, { variables: { input } });
    return !!dataOf(answer)?.updateAdUserPreferences?._id;
  };

  function like() {
    const marked = !marks.isHelpful;
    const call = async () => {
      if (isAd(card)) return tellAds({ isHelpful: marked });
      const answer = await fetch(likeCard, { variables: { input: { cardId, marked } } });
      return !!dataOf(answer)?.helpfulCard?.success;
    };
    void changeMarks(card, () => ({ isHelpful: marked, isUnhelpful: false }), { fetch, call });
  }

  function dislike() {
    const marked = !marks.isUnhelpful;
    const call = async () => {
      if (isAd(card)) return tellAds({ isUnhelpful: marked });
      const answer = await fetch(dislikeCard, { variables: { input: { cardId, marked } } });
      return !!dataOf(answer)?.unhelpfulCard?.success;
    };
    void changeMarks(card, () => ({ isUnhelpful: marked, isHelpful: false }), { fetch, call });
  }

  function bookmark() {
    const marked = !marks.isBookmarked;
    const call = async () => {
      const answer = await fetch(markCardAsBookmarked, { variables: { input: { cardId, marked } } });
      return !!dataOf(answer)?.bookmarkCard?.success;
    };
    void changeMarks(card, () => ({ isBookmarked: marked }), { fetch, call });
  }

  function addNote(text: string) {
    const note = text.trim();
    if (!note) return;
    const call = async () => {
      if (isAd(card)) return tellAds({ userNotes: [...marks.userNotes, text] });
      const answer = await fetch(addNoteToCard, { variables: { input: { cardId, note } } });
      return !!dataOf(answer)?.addNoteToCard?.success;
    };
    setDraft(cardId, '');
    void changeMarks(card, ({ userNotes }) => ({ userNotes: [...userNotes, note] }), { fetch, call });
  }

  return { marks, like, dislike, bookmark, addNote };
}
