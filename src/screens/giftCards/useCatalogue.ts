import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { showToast } from '../../components/toast/showToast';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useReconnect } from '../../hooks/useReconnect';
import type { Reward } from '../../operations/rewardResponses';
import { listRewards } from '../../operations/rewards';
import { filterDuplicates } from '../../utils/records';

const TYPING_PAUSE_MS = 500;

interface Shown {
  /** The search text of these cards. */
  searchText?: string;
  cards: readonly Reward[];
  hasFailed?: boolean;
}

const none: Shown = { cards: [] };

/**
 * Loads the gift cards on sale. The backend searches while the user types, and only the response for the latest text is
 * shown.
 */
export function useCatalogue() {
  const fetch = useGraphQLFetch();
  const [text, setText] = useState('');
  const [shown, setShown] = useState<Shown>(none);
  const [isLoading, setIsLoading] = useState(true);
  const lastRequestId = useRef(0);
  const cards = useRef<readonly Reward[]>([]);

  async function fetchGiftCardData(
    name: string | undefined,
    change: (found: readonly Reward[]) => readonly Reward[],
  ) {
    lastRequestId.current += 1;
    const requestId = lastRequestId.current;
    setIsLoading(true);
    const response = await fetch(listRewards, { variables: { input: name === undefined ? {} : { name } } });
    if (requestId !== lastRequestId.current) return true;
    const found = dataOf(response)?.listRewards;
    if (found) cards.current = change(found);
    setShown((before) =>
      found ? { searchText: name ?? '', cards: cards.current } : { ...before, hasFailed: true },
    );
    setIsLoading(false);
    return !!found;
  }

  const load = () =>
    fetchGiftCardData(text, (found) =>
      // After the search text has been deleted, the results stay at the top of the whole list.
      filterDuplicates(text.trim() ? found : [...cards.current, ...found]),
    );

  const isFocused = useIsFocused();
  useEffect(() => {
    // Nothing loads while another screen covers this one. It loads when that screen is closed.
    if (!isFocused) return;
    const pause = setTimeout(load, TYPING_PAUSE_MS);
    return () => clearTimeout(pause);
  }, [text, isFocused]);
  useReconnect(!!shown.hasFailed, load);
  // Responses are ignored after the user has left the screen, so that no toast appears.
  useEffect(
    () => () => {
      lastRequestId.current += 1;
    },
    [],
  );

  return {
    text,
    setText,
    cards: shown.cards,
    isLoading,
    /** The last request failed, and there are no cards to show for the current text. */
    hasFailed: !!shown.hasFailed && (!shown.cards.length || shown.searchText !== text),
    reload: load,
    async onRefresh() {
      const isFresh = await fetchGiftCardData(undefined, (found) => found);
      if (!isFresh) showToast({ type: 'error', message: 'The gift cards didn’t load.' });
    },
  };
}
