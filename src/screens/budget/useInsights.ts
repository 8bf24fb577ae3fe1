import { useEffect, useRef, useState } from 'react';
import { getFeedData } from '../../domains/feed/getFeedData';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useReconnect } from '../../hooks/useReconnect';
import type { PrimaryCard } from '../../operations/feedResponses';
import { filterDuplicates } from '../../utils/records';

const PAGE = 20;

/** The next page to request. After a page without cards it's the last incomplete one, which may have grown since. */
export function pageAfter(page: number, cardCount: number): number {
  const next = Math.floor(cardCount / PAGE) + 1;
  return page === next ? page + 1 : next;
}

/** The cards of the budget. Each new `index` loads another page. */
export function useInsights(index: number) {
  const [cards, setCards] = useState<PrimaryCard[]>([]);
  const [isLoading, setIsLoading] = useState(true);
  const [hasFailed, setHasFailed] = useState(false);
  const fetch = useGraphQLFetch();
  const page = useRef(1);
  const isBusy = useRef(false);
  const isUnmounted = useRef(false);

  async function load(number: number) {
    isBusy.current = true;
    page.current = number;
    setIsLoading(true);
    const { data } = await getFeedData(fetch, (number - 1) * PAGE, PAGE, true);
    isBusy.current = false;
    if (isUnmounted.current) return;
    const newCards = Array.isArray(data) ? data : [];
    if (newCards.length) setCards((previous) => filterDuplicates([...previous, ...newCards]));
    setHasFailed(!data);
    setIsLoading(false);
  }

  useEffect(() => {
    isUnmounted.current = false;
    return () => {
      isUnmounted.current = true;
    };
  }, []);
  const first = useRef(index);
  useEffect(() => {
    if (index === first.current) load(1);
    // A page that failed is requested again before the next one.
    else if (!isBusy.current) load(hasFailed ? page.current : pageAfter(page.current, cards.length));
  }, [index]);

  const retry = () => load(page.current);
  useReconnect(hasFailed && !isLoading, retry);

  return { cards, isLoading, hasFailed, retry };
}
