import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { showToast } from '../../components/toast/showToast';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useReconnect } from '../../hooks/useReconnect';
import { listRewards } from '../../operations/giftCards';
import type { Reward } from '../../operations/rewardAnswers';
import { filterDuplicates } from '../../utils/records';

const QUIET_MS = 500;

interface Shown {
  /** The text that the cards were found for. */
  of?: string;
  cards: readonly Reward[];
  hasFailed?: boolean;
}

const none: Shown = { cards: [] };

/**
 * The gift cards on sale, searched by the backend while somebody types. The latest text decides what is shown, whichever
 * answer comes last.
 */
export function useCatalogue() {
  const fetch = useGraphQLFetch();
  const [text, setText] = useState('');
  const [shown, setShown] = useState<Shown>(none);
  const [isLoading, setIsLoading] = useState(true);
  const latest = useRef(0);
  const cards = useRef<readonly Reward[]>([]);

  async function fetchGiftCardData(
    name: string | undefined,
    change: (found: readonly Reward[]) => readonly Reward[],
  ) {
    latest.current += 1;
    const own = latest.current;
    setIsLoading(true);
    const response = await fetch(listRewards, { variables: { input: name === undefined ? {} : { name } } });
    if (own !== latest.current) return true;
    const found = dataOf(response)?.listRewards;
    if (found) cards.current = change(found);
    setShown((before) => (found ? { of: name ?? '', cards: cards.current } : { ...before, hasFailed: true }));
    setIsLoading(false);
    return !!found;
  }

  const load = () =>
    fetchGiftCardData(text, (found) =>
      // Once the text is gone the matches stay on top.
      filterDuplicates(text.trim() ? found : [...cards.current, ...found]),
    );

  const isFocused = useIsFocused();
  useEffect(() => {
    // Beneath another page nobody sees them: they are loaded when it is closed.
    if (!isFocused) return;
    const pause = setTimeout(load, QUIET_MS);
    return () => clearTimeout(pause);
  }, [text, isFocused]);
  useReconnect(!!shown.hasFailed, load);
  // Whoever has left hears of nothing.
  useEffect(
    () => () => {
      latest.current += 1;
    },
    [],
  );

  return {
    text,
    setText,
    cards: shown.cards,
    isLoading,
    /** Nothing fits what is typed, or nothing is there at all, and the last load brought nothing either. */
    hasFailed: !!shown.hasFailed && (!shown.cards.length || shown.of !== text),
    reload: load,
    async onRefresh() {
      const isFresh = await fetchGiftCardData(undefined, (found) => found);
      if (!isFresh) showToast({ type: 'error', message: 'The gift cards didn’t load.' });
    },
  };
}
