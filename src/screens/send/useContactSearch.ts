import { startTransition, useEffect, useMemo, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import type { Receiver } from '../../domains/payments/receiver';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { searchKivoTag } from '../../operations/payments';
import { getValidPhoneNumber } from '../../utils/contact';
import { foundContact, searchContacts } from './contacts';

/** Between two letters, and before the backend is asked. */
const PAUSE_MS = 150;
const QUIET_MS = 1000;

/** Asks for a tag or a whole phone number; undefined for any other text. */
function inputOf(text: string) {
  if (text.startsWith('@')) return { varnHandle: text.slice(1) || undefined };
  const digits = getValidPhoneNumber(text);
  return digits ? { phoneNumber: `+1${digits}` } : undefined;
}

/** Somebody who may be here, by tag or number, until that is known. */
interface LookUp {
  asked: string;
  hasFailed?: true;
}

/**
 * Searches the contacts while the person types; somebody found here by tag or number stands before them. `turn` is
 * another one whenever the rows may have moved.
 */
export function useContactSearch(all: readonly Receiver[]) {
  const fetch = useGraphQLFetch();
  const [text, setText] = useState('');
  const [found, setFound] = useState<Receiver>();
  const [lookUp, setLookUp] = useState<LookUp>();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latest = useRef('');
  useEffect(() => () => clearTimeout(timer.current), []);

  // What is typed shows at once: going through thousands of contacts would hold up the next letter.
  const [sought, setSought] = useState('');
  useEffect(() => {
    const pause = setTimeout(() => startTransition(() => setSought(text)), PAUSE_MS);
    return () => clearTimeout(pause);
  }, [text]);
  const search = useMemo(() => searchContacts(all), [all]);
  const matches = useMemo(() => (sought.trim() ? search(sought) : all), [sought, search, all]);

  async function ask(asked: string, input: ReturnType<typeof inputOf>) {
    const answer = await fetch(searchKivoTag, { variables: { input }, isVGS: true });
    // A slow answer must not put another person where the one is that was looked for since.
    if (latest.current !== asked) return;
    const person = dataOf(answer)?.searchKivoTag;
    if (person) setFound(foundContact(person));
    setLookUp(person ? undefined : { asked, hasFailed: true });
  }

  function type(next: string) {
    setText(next);
    setFound(undefined);
    const asked = next.trim();
    latest.current = asked;
    clearTimeout(timer.current);
    const input = inputOf(asked);
    if (!input) return;
    setLookUp({ asked });
    timer.current = setTimeout(() => ask(asked, input), QUIET_MS);
  }

  const shown = useMemo(
    () => (found && !all.some(({ recordID }) => recordID === found.recordID) ? [found, ...matches] : matches),
    [found, matches, all],
  );
  // Only the text that stands there is worth waiting for.
  const pending = lookUp?.asked === text.trim() ? lookUp : undefined;
  const retry = () => type(text);
  return { text, setText: type, shown, turn: `${sought}/${found?.recordID}`, pending, retry };
}
