import { dataOf } from '../../api/dataOf';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import {
  addNoteToCard,
  dislikeCard,
  likeCard,
  markCardAsBookmarked,
  updateAdUserPreferencesMutation,
} from '../../operations/feed';
import type { PrimaryCard } from '../../operations/feedResponses';
import { changeMarks, setDraft, useMarks } from './cardMarks';
import { adKeyOf, isAd } from './cardWords';

/** The user's reactions to a card. Each one is shown at once, and removed again if the backend doesn't save it. */
export function useReactions(card: PrimaryCard) {
  const fetch = useGraphQLFetch();
  const marks = useMarks(card);
  const cardId = card._id;

  const saveForAd = async (preferences: object) => {
    const input = { ...adKeyOf(card), ...preferences };
    const result = await fetch(updateAdUserPreferencesMutation, { variables: { input } });
    return !!dataOf(result)?.updateAdUserPreferences?._id;
  };

  function like() {
    const marked = !marks.isHelpful;
    const send = async () => {
      if (isAd(card)) return saveForAd({ isHelpful: marked });
      const result = await fetch(likeCard, { variables: { input: { cardId, marked } } });
      return !!dataOf(result)?.helpfulCard?.success;
    };
    void changeMarks(card, () => ({ isHelpful: marked, isUnhelpful: false }), { fetch, send });
  }

  function dislike() {
    const marked = !marks.isUnhelpful;
    const send = async () => {
      if (isAd(card)) return saveForAd({ isUnhelpful: marked });
      const result = await fetch(dislikeCard, { variables: { input: { cardId, marked } } });
      return !!dataOf(result)?.unhelpfulCard?.success;
    };
    void changeMarks(card, () => ({ isUnhelpful: marked, isHelpful: false }), { fetch, send });
  }

  function bookmark() {
    const marked = !marks.isBookmarked;
    const send = async () => {
      const result = await fetch(markCardAsBookmarked, { variables: { input: { cardId, marked } } });
      return !!dataOf(result)?.bookmarkCard?.success;
    };
    void changeMarks(card, () => ({ isBookmarked: marked }), { fetch, send });
  }

  function addNote(text: string) {
    const note = text.trim();
    if (!note) return;
    const send = async () => {
      if (isAd(card)) return saveForAd({ userNotes: [...marks.userNotes, text] });
      const result = await fetch(addNoteToCard, { variables: { input: { cardId, note } } });
      return !!dataOf(result)?.addNoteToCard?.success;
    };
    setDraft(cardId, '');
    void changeMarks(card, ({ userNotes }) => ({ userNotes: [...userNotes, note] }), { fetch, send });
  }

  return { marks, like, dislike, bookmark, addNote };
}
