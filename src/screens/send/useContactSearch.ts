import { startTransition, useEffect, useMemo, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import type { Receiver } from '../../domains/payments/receiver';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { searchKivoTag } from '../../operations/payments';
import { getValidPhoneNumber } from '../../utils/contact';
import { foundContact, searchContacts } from './contacts';

/** After the last letter, before the contacts are searched, and before a request is sent. */
const PAUSE_MS = 150;
const QUIET_MS = 1000;

/** The request's input for a tag or a complete phone number. `undefined` for any other text, which isn't sent. */
function inputOf(text: string) {
  if (text.startsWith('@')) return { varnHandle: text.slice(1) || undefined };
  const digits = getValidPhoneNumber(text);
  return digits ? { phoneNumber: `+1${digits}` } : undefined;
}

/** A search on the backend that is running or has failed. */
interface RemoteSearch {
  query: string;
  hasFailed?: true;
}

/**
 * Searches the contacts while the user types. A user whom the backend finds by tag or phone number is listed first.
 * `listKey` changes whenever the rows can have moved. `isForBackend` is true if the text is a tag or a complete number.
 */
export function useContactSearch(all: readonly Receiver[]) {
  const fetch = useGraphQLFetch();
  const [text, setText] = useState('');
  const [found, setFound] = useState<Receiver>();
  const [remoteSearch, setRemoteSearch] = useState<RemoteSearch>();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latest = useRef('');
  useEffect(() => () => clearTimeout(timer.current), []);

  // The text field updates at once, but the search waits: going through thousands of contacts would delay the next
  // letter.
  const [searchedText, setSearchedText] = useState('');
  useEffect(() => {
    const pause = setTimeout(() => startTransition(() => setSearchedText(text)), PAUSE_MS);
    return () => clearTimeout(pause);
  }, [text]);
  const search = useMemo(() => searchContacts(all), [all]);
  const matches = useMemo(
    () => (searchedText.trim() ? search(searchedText) : all),
    [searchedText, search, all],
  );

  async function searchBackend(query: string, input: ReturnType<typeof inputOf>) {
    const result = await fetch(searchKivoTag, { variables: { input }, isVGS: true });
    // A late response must not replace the result of a newer search.
    if (latest.current !== query) return;
    const person = dataOf(result)?.searchKivoTag;
    if (person) setFound(foundContact(person));
    setRemoteSearch(person ? undefined : { query, hasFailed: true });
  }

  function type(next: string) {
    setText(next);
    setFound(undefined);
    const query = next.trim();
    latest.current = query;
    clearTimeout(timer.current);
    const input = inputOf(query);
    if (!input) return;
    setRemoteSearch({ query });
    timer.current = setTimeout(() => searchBackend(query, input), QUIET_MS);
  }

  const shown = useMemo(
    () => (found && !all.some(({ recordID }) => recordID === found.recordID) ? [found, ...matches] : matches),
    [found, matches, all],
  );
  // Only a search for the current text counts.
  const pending = remoteSearch?.query === text.trim() ? remoteSearch : undefined;
  return {
    text,
    setText: type,
    shown,
    listKey: `${searchedText}/${found?.recordID}`,
    isForBackend: text.trim() !== '@' && !!inputOf(text.trim()),
    pending,
    retry: () => type(text),
  };
}
