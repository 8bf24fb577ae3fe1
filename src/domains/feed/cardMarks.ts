import { observable, reaction, runInAction } from 'mobx';
import { useCallback } from 'react';
import { dataOf } from '../../api/dataOf';
import { showToast } from '../../components/toast/showToast';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getPrimaryCards } from '../../operations/feed';
import type { PrimaryCard } from '../../operations/feedAnswers';
import { watchPerson } from '../../stores/session';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { within } from '../../utils/within';

/** What a person did with a card. */
export interface CardMarks {
  isHelpful: boolean;
  isUnhelpful: boolean;
  isBookmarked: boolean;
  userNotes: readonly string[];
}

interface Held {
  marks: CardMarks;
  /** As the backend had them last. */
  known: CardMarks;
  /** When they last changed here: an answer that was asked for before knows nothing of it. */
  changedAt: number;
  /** Calls that are under way, and whether the backend has to be asked what came of them. */
  calls: number;
  isInDoubt: boolean;
  /** The last of the calls. The next one waits for it: side by side, the first could arrive last and be kept. */
  lastCall: Promise<unknown>;
}

/** They belong to the card, wherever it is shown: lists draw their rows anew as they scroll. */
const held = observable.map<string, Held>({}, { deep: false });
/** What is typed and not saved yet. */
const drafts = observable.map<string, string>({}, { deep: false });
let turn = 0;

reaction(
  () => stores.user.detail?.userId,
  () => {
    held.clear();
    drafts.clear();
  },
);

const marksIn = ({ isHelpful, isUnhelpful, isBookmarked, userNotes }: PrimaryCard): CardMarks => ({
  isHelpful: !!isHelpful,
  isUnhelpful: !!isUnhelpful,
  isBookmarked: !!isBookmarked,
  userNotes: userNotes ?? [],
});

const put = (id: string, change: Partial<Held>) =>
  runInAction(() => {
    const before = held.get(id);
    if (before) held.set(id, { ...before, ...change });
  });

/** Nobody waits longer for what is still on its way to the backend. */
const TOLD_MS = 5000;

/** Comes when the backend knows all that the person did with cards: what it is asked for before lacks the last of it. */
export const marksTold = (): Promise<unknown> =>
  within(TOLD_MS, () => Promise.all([...held.values()].map(({ lastCall }) => lastCall)));

/** For whoever loads cards: the moment before the call, for `keepMarks`. */
export const marksTurn = (): number => turn;

/** Keeps what the backend knows of these cards, unless the person has done something since it was asked. */
export function keepMarks(cards: readonly PrimaryCard[], askedAt: number): void {
  runInAction(() => {
    for (const card of cards) {
      const marks = marksIn(card);
      const before = held.get(card._id);
      if (before && (before.calls || before.changedAt > askedAt)) continue;
      held.set(card._id, {
        marks,
        known: marks,
        changedAt: askedAt,
        calls: 0,
        isInDoubt: false,
        lastCall: Promise.resolve(),
      });
    }
  });
}

export const isSaved = (card: PrimaryCard): boolean =>
  held.get(card._id)?.marks.isBookmarked ?? !!card.isBookmarked;

const holds = (has: CardMarks, wanted: CardMarks) =>
  has.isHelpful === wanted.isHelpful &&
  has.isUnhelpful === wanted.isUnhelpful &&
  has.isBookmarked === wanted.isBookmarked;

function missingNotes(has: CardMarks, wanted: CardMarks): string[] {
  const there = has.userNotes.map((note) => note.trim());
  return wanted.userNotes.filter((note) => {
    const place = there.indexOf(note.trim());
    if (place >= 0) there.splice(place, 1);
    return place < 0;
  });
}

/** After a call that failed: shows what the backend has, and says so where that is something else. */
async function settle(id: string, fetch: GraphQLFetch) {
  const { marks: wanted, known } = held.get(id)!;
  const askedAt = turn;
  const answer = await fetch(getPrimaryCards, { variables: { input: { cardId: id } } });
  const now = held.get(id);
  // Somebody else is here by now, or went on meanwhile: then the last call settles it.
  if (!now || now.calls || now.changedAt > askedAt) return;
  const cards = dataOf(answer)?.getPrimaryCards;
  const card = Array.isArray(cards) ? cards[0] : undefined;
  const marks = card ? marksIn(card) : known;
  put(id, { marks, known: marks, isInDoubt: false });
  const lost = missingNotes(marks, wanted);
  if (lost.length) setDraft(id, [...lost, drafts.get(id)].filter(Boolean).join('\n'));
  if (!lost.length && holds(marks, wanted)) return;
  // By now another page may be in front.
  const what = lost.length ? 'note' : marks.isBookmarked === wanted.isBookmarked ? 'reaction' : 'bookmark';
  showToast({ type: 'error', message: `Your ${what} wasn’t saved. Please try again.` });
}

/** Shows at once what somebody did with a card, and tells the backend by `call`, which says whether that was taken. */
export async function changeMarks(
  card: PrimaryCard,
  change: (marks: CardMarks) => Partial<CardMarks>,
  { fetch, call }: { fetch: GraphQLFetch; call: () => Promise<boolean> },
): Promise<void> {
  const id = card._id;
  if (!held.has(id)) keepMarks([card], turn);
  const { marks, calls, lastCall } = held.get(id)!;
  const isSameUser = watchPerson();
  const ownCall = lastCall.then(() => isSameUser() && call());
  turn += 1;
  put(id, {
    marks: { ...marks, ...change(marks) },
    changedAt: turn,
    calls: calls + 1,
    lastCall: ownCall,
  });
  const isTaken = await ownCall;
  const after = isSameUser() && held.get(id);
  if (!after) return;
  turn += 1;
  put(id, { changedAt: turn, calls: after.calls - 1, isInDoubt: after.isInDoubt || !isTaken });
  if (after.calls > 1) return;
  if (after.isInDoubt || !isTaken) await settle(id, fetch);
  else put(id, { known: after.marks });
}

export function useMarks(card: PrimaryCard): CardMarks {
  const own = useObserved(useCallback(() => held.get(card._id)?.marks, [card._id]));
  return own ?? marksIn(card);
}

export const setDraft = (id: string, text: string): void => runInAction(() => void drafts.set(id, text));
export const useDraft = (id: string): string => useObserved(useCallback(() => drafts.get(id) ?? '', [id]));
