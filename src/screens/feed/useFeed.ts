import { useEffect, useRef, useState } from 'react';
import { alertChanges } from '../../domains/feed/alertChanges';
import { isSaved } from '../../domains/feed/cardMarks';
import { getBookmarkedCardData, getFeedData } from '../../domains/feed/getFeedData';
import { useAnotherDay } from '../../hooks/onReturn';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useReconnect } from '../../hooks/useReconnect';
import type { PrimaryCard } from '../../operations/feedResponses';
import { useObserved } from '../../stores/useObserved';
import { filterDuplicates } from '../../utils/records';

const PAGE_SIZE = 20;
/** How often the feed is requested while the backend builds it, and for how long before the user has to decide. */
const POLL_MS = 4000;
const POLL_LIMIT_MS = 60_000;

type View = 'all' | 'saved';

interface Shown {
  view: View;
  cards: readonly PrimaryCard[];
  /** The number of cards in the last page, or `undefined` before the first page. */
  lastCount?: number;
  isLoading: boolean;
  /** The next page didn't load. Another attempt requests the same page. */
  hasFailed: boolean;
  /** The backend is still building the feed. With "late", the user can choose to wait longer. */
  building?: 'soon' | 'late';
}

const empty = (view: View): Shown => ({ view, cards: [], isLoading: true, hasFailed: false });

/** Loads cards page by page: all of them, or only those that the user has bookmarked. */
export function useFeed() {
  const [shown, setShown] = useState<Shown>(() => empty('all'));
  /** Responses of earlier requests are ignored: the user may have chosen another view since then. */
  const lastRequestId = useRef(0);
  const pages = useRef(0);
  const buildingSince = useRef(0);
  /** The last request, which is repeated if it failed. */
  const lastRequest = useRef<Pick<Shown, 'view' | 'cards'>>(shown);
  const fetch = useGraphQLFetch();
  const { later, cancel } = useLater();

  async function load({ view, cards }: Pick<Shown, 'view' | 'cards'>) {
    cancel();
    lastRequestId.current += 1;
    const requestId = lastRequestId.current;
    lastRequest.current = { view, cards };
    const isFirst = !cards.length;
    if (isFirst) pages.current = 0;
    setShown((now) => ({ ...now, isLoading: true, hasFailed: false }));
    const response = await (view === 'saved'
      ? // Removed bookmarks are no longer in the backend's list, so the offset doesn't count them.
        getBookmarkedCardData(fetch, cards.filter(isSaved).length, PAGE_SIZE)
      : getFeedData(fetch, pages.current * PAGE_SIZE, PAGE_SIZE));
    if (requestId !== lastRequestId.current) return;

    if (response.generatingFeed) {
      buildingSince.current ||= Date.now();
      const isLate = Math.abs(Date.now() - buildingSince.current) > POLL_LIMIT_MS;
      setShown({ ...empty(view), isLoading: false, building: isLate ? 'late' : 'soon' });
      if (!isLate) later(() => load({ view, cards: [] }), POLL_MS);
      return;
    }
    buildingSince.current = 0;
    const newCards = Array.isArray(response.data) ? response.data : undefined;
    if (newCards) pages.current += 1;
    setShown((now) => ({
      view,
      isLoading: false,
      hasFailed: !newCards,
      lastCount: newCards?.length,
      cards: newCards ? filterDuplicates([...cards, ...newCards]) : now.cards,
    }));
  }

  useEffect(() => {
    void load(empty('all'));
    return () => {
      lastRequestId.current = -1;
    };
  }, []);

  // The tab stays mounted while the app runs, so it has to reload on a new day.
  useAnotherDay(() => load({ view: shown.view, cards: [] }));

  const changes = useObserved(alertChanges);
  const changesShown = useRef(changes);
  const { later: whenInFront } = useLater();
  useEffect(() => {
    if (changes === changesShown.current) return;
    changesShown.current = changes;
    whenInFront(() => load(empty(lastRequest.current.view)));
  }, [changes]);

  const loadNext = () => load(shown.hasFailed ? lastRequest.current : shown);
  useReconnect(shown.hasFailed, loadNext);

  return {
    ...shown,
    hasEnded: shown.lastCount !== undefined && shown.lastCount < PAGE_SIZE,
    show(view: View) {
      setShown(empty(view));
      void load(empty(view));
    },
    loadNext,
    /** Continues to wait for the feed after the time limit. */
    keepWaiting() {
      buildingSince.current = 0;
      return load(empty('all'));
    },
  };
}
