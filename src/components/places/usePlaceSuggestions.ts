import { useEffect, useState } from 'react';
import { type PlaceSuggestion, places } from '../../platform/places';

/** Typing has paused for this long. */
const PAUSE_MS = 250;

interface Found {
  suggestions: PlaceSuggestion[];
  state: 'waiting' | 'found' | 'failed';
}

const nothing: Found = { suggestions: [], state: 'waiting' };

/** The addresses that fit what was typed so far; earlier ones stay until the new ones are there. */
export function usePlaceSuggestions(text: string, country: string): Found {
  const [found, setFound] = useState(nothing);
  const input = text.trim();
  useEffect(() => {
    if (!input) return setFound(nothing);
    let isLatest = true;
    const timer = setTimeout(async () => {
      const next = await places.suggest(input, country).then(
        (suggestions): Found => ({ suggestions, state: 'found' }),
        (): Found => ({ suggestions: [], state: 'failed' }),
      );
      if (isLatest) setFound(next);
    }, PAUSE_MS);
    return () => {
      isLatest = false;
      clearTimeout(timer);
    };
  }, [input, country]);
  return found;
}
