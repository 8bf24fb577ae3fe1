import { observable, reaction, runInAction } from 'mobx';
import { useCallback } from 'react';
import { dataOf } from '../../api/dataOf';
import { showToast } from '../../components/toast/showToast';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getPrimaryCards } from '../../operations/feed';
import type { PrimaryCard } from '../../operations/feedResponses';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { within } from '../../utils/within';

/** The user's reactions to a card. */
export interface CardMarks {
  isHelpful: boolean;
  isUnhelpful: boolean;
  isBookmarked: boolean;
  userNotes: readonly string[];
}

interface StoredMarks {
  marks: CardMarks;
  /** As last confirmed by the backend. */
  saved: CardMarks;
  /** The version of the last change. A response to an earlier request doesn't contain that change. */
  changedAt: number;
  /** The number of open requests, and whether one of them has failed. */
  openRequests: number;
  hasFailed: boolean;
  /**
   * The latest request. The next one waits for it: if both ran at the same time, the first could arrive last and win.
   */
  lastRequest: Promise<unknown>;
}

/** Stored outside of the components, because lists reuse their rows for other cards while the user scrolls. */
const stored = observable.map<string, StoredMarks>({}, { deep: false });
/** Notes that the user hasn't saved yet. */
const drafts = observable.map<string, string>({}, { deep: false });
let version = 0;

reaction(
  () => stores.user.detail?.userId,
  () => {
    stored.clear();
    drafts.clear();
  },
);

const marksIn = ({ isHelpful, isUnhelpful, isBookmarked, userNotes }: PrimaryCard): CardMarks => ({
  isHelpful: !!isHelpful,
  isUnhelpful: !!isUnhelpful,
  isBookmarked: !!isBookmarked,
  userNotes: userNotes ?? [],
});

const update = (id: string, change: Partial<StoredMarks>) =>
  runInAction(() => {
    const before = stored.get(id);
    if (before) stored.set(id, { ...before, ...change });
  });

/** Loading cards doesn't wait longer than this for open requests. */
const SAVE_MS = 5000;

/** Resolves when the backend has saved all marks. Cards that are requested earlier lack the latest ones. */
export const whenMarksSaved = (): Promise<unknown> =>
  within(SAVE_MS, () => Promise.all([...stored.values()].map(({ lastRequest }) => lastRequest)));

/** Call this before requesting cards, and pass the result to `storeMarks` with the response. */
export const marksVersion = (): number => version;

/** Stores the marks of loaded cards, except those that the user has changed since the request was sent. */
export function storeMarks(cards: readonly PrimaryCard[], requestedAt: number): void {
  runInAction(() => {
    for (const card of cards) {
      const marks = marksIn(card);
      const before = stored.get(card._id);
      if (before && (before.openRequests || before.changedAt > requestedAt)) continue;
      stored.set(card._id, {
        marks,
        saved: marks,
        changedAt: requestedAt,
        openRequests: 0,
        hasFailed: false,
        lastRequest: Promise.resolve(),
      });
    }
  });
}

export const isSaved = (card: PrimaryCard): boolean =>
  stored.get(card._id)?.marks.isBookmarked ?? !!card.isBookmarked;

const hasSameReactions = (actual: CardMarks, expected: CardMarks) =>
  actual.isHelpful === expected.isHelpful &&
  actual.isUnhelpful === expected.isUnhelpful &&
  actual.isBookmarked === expected.isBookmarked;

function missingNotes(actual: CardMarks, expected: CardMarks): string[] {
  const notes = actual.userNotes.map((note) => note.trim());
  return expected.userNotes.filter((note) => {
    const index = notes.indexOf(note.trim());
    if (index >= 0) notes.splice(index, 1);
    return index < 0;
  });
}

/** After a failed request: loads the marks that the backend has, and shows an error if something wasn't saved. */
async function settle(id: string, fetch: GraphQLFetch) {
  const { marks: expected, saved } = stored.get(id)!;
  const requestedAt = version;
  const result = await fetch(getPrimaryCards, { variables: { input: { cardId: id } } });
  const now = stored.get(id);
  // The user has signed out, or has changed the marks again. In that case the last request does this.
  if (!now || now.openRequests || now.changedAt > requestedAt) return;
  const cards = dataOf(result)?.getPrimaryCards;
  const card = Array.isArray(cards) ? cards[0] : undefined;
  const marks = card ? marksIn(card) : saved;
  update(id, { marks, saved: marks, hasFailed: false });
  const unsavedNotes = missingNotes(marks, expected);
  if (unsavedNotes.length) setDraft(id, [...unsavedNotes, drafts.get(id)].filter(Boolean).join('\n'));
  if (!unsavedNotes.length && hasSameReactions(marks, expected)) return;
  // The message names what wasn't saved, because another screen may be in front.
  const unsavedKind = unsavedNotes.length
    ? 'note'
    : marks.isBookmarked === expected.isBookmarked
      ? 'reaction'
      : 'bookmark';
  showToast({ type: 'error', message: `Your ${unsavedKind} wasn’t saved. Please try again.` });
}

/** Shows a change of a card's marks at once, and saves it with `send`, which resolves with false if that fails. */
export async function changeMarks(
  card: PrimaryCard,
  change: (marks: CardMarks) => Partial<CardMarks>,
  { fetch, send }: { fetch: GraphQLFetch; send: () => Promise<boolean> },
): Promise<void> {
  const id = card._id;
  if (!stored.has(id)) storeMarks([card], version);
  const { marks, openRequests, lastRequest } = stored.get(id)!;
  const isSameUser = watchUser();
  const request = lastRequest.then(() => isSameUser() && send());
  version += 1;
  update(id, {
    marks: { ...marks, ...change(marks) },
    changedAt: version,
    openRequests: openRequests + 1,
    lastRequest: request,
  });
  const isTaken = await request;
  const after = isSameUser() && stored.get(id);
  if (!after) return;
  version += 1;
  update(id, {
    changedAt: version,
    openRequests: after.openRequests - 1,
    hasFailed: after.hasFailed || !isTaken,
  });
  if (after.openRequests > 1) return;
  if (after.hasFailed || !isTaken) await settle(id, fetch);
  else update(id, { saved: after.marks });
}

export function useMarks(card: PrimaryCard): CardMarks {
  const marks = useObserved(useCallback(() => stored.get(card._id)?.marks, [card._id]));
  return marks ?? marksIn(card);
}

export const setDraft = (id: string, text: string): void => runInAction(() => void drafts.set(id, text));
export const useDraft = (id: string): string => useObserved(useCallback(() => drafts.get(id) ?? '', [id]));
