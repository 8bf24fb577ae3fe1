import { useEffect, useRef, useState } from 'react';
import { isSaved } from '../../domains/feed/cardMarks';
import { getBookmarkedCardData, getFeedData } from '../../domains/feed/getFeedData';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useReconnect } from '../../hooks/useReconnect';
import { useAnotherDay } from '../../hooks/useReturn';
import type { PrimaryCard } from '../../operations/feedAnswers';
import { filterDuplicates } from '../../utils/records';

const PAGE = 20;
/** While the feed is being built, it is asked for so often, and for so long before the person decides. */
const AGAIN_MS = 4000;
const PATIENCE_MS = 60_000;

type View = 'all' | 'saved';

interface Shown {
  view: View;
  cards: readonly PrimaryCard[];
  /** How many the last page brought; nothing before there was one. */
  lastCount?: number;
  isLoading: boolean;
  /** The next page didn't come. Another try asks for the same. */
  hasFailed: boolean;
  /** The backend is still building the feed. "late": the person may want to stop waiting. */
  building?: 'soon' | 'late';
}

const empty = (view: View): Shown => ({ view, cards: [], isLoading: true, hasFailed: false });

/** All cards page by page, or those that the person has bookmarked. */
export function useFeed() {
  const [shown, setShown] = useState<Shown>(() => empty('all'));
  /** Only the last call counts: another view may have been chosen meanwhile. */
  const calls = useRef(0);
  const pages = useRef(0);
  const buildingSince = useRef(0);
  /** What was asked for last: where it didn't come, another try asks for the same. */
  const asked = useRef<Pick<Shown, 'view' | 'cards'>>(shown);
  const fetch = useGraphQLFetch();
  const { later, cancel } = useLater();

  async function load({ view, cards }: Pick<Shown, 'view' | 'cards'>) {
    cancel();
    calls.current += 1;
    const own = calls.current;
    asked.current = { view, cards };
    const isFirst = !cards.length;
    if (isFirst) pages.current = 0;
    setShown((now) => ({ ...now, isLoading: true, hasFailed: false }));
    const response = await (view === 'saved'
      ? // Those that were taken off are no longer among them.
        getBookmarkedCardData(fetch, cards.filter(isSaved).length, PAGE)
      : getFeedData(fetch, pages.current * PAGE, PAGE));
    if (own !== calls.current) return;

    if (response.generatingFeed) {
      buildingSince.current ||= Date.now();
      const isLate = Date.now() - buildingSince.current > PATIENCE_MS;
      setShown({ ...empty(view), isLoading: false, building: isLate ? 'late' : 'soon' });
      if (!isLate) later(() => load({ view, cards: [] }), AGAIN_MS);
      return;
    }
    buildingSince.current = 0;
    const more = Array.isArray(response.data) ? response.data : undefined;
    if (more) pages.current += 1;
    setShown((now) => ({
      view,
      isLoading: false,
      hasFailed: !more,
      lastCount: more?.length,
      cards: more ? filterDuplicates([...cards, ...more]) : now.cards,
    }));
  }

  useEffect(() => {
    void load(empty('all'));
    return () => {
      calls.current = -1;
    };
  }, []);

  // The tab stays for as long as the app does.
  useAnotherDay(() => load({ view: shown.view, cards: [] }));

  const loadNext = () => load(shown.hasFailed ? asked.current : shown);
  useReconnect(shown.hasFailed, loadNext);

  return {
    ...shown,
    hasEnded: shown.lastCount !== undefined && shown.lastCount < PAGE,
    show(view: View) {
      setShown(empty(view));
      void load(empty(view));
    },
    loadNext,
    /** Waits for the feed once more. */
    waitOn() {
      buildingSince.current = 0;
      return load(empty('all'));
    },
  };
}
