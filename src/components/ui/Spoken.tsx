import { isValidElement, type ReactNode, useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';
import { useInFront } from '../../hooks/useInFront';

function wordsOf(part: ReactNode): string {
  if (typeof part === 'string' || typeof part === 'number') return String(part);
  if (Array.isArray(part)) return part.map(wordsOf).join('');
  return isValidElement<{ children?: ReactNode }>(part) ? ` ${wordsOf(part.props.children)} ` : '';
}

/** Screen readers of phones say what has just appeared only when they are told to, whatever its role. */
export function Spoken({ children }: { children: ReactNode }) {
  const isInFront = useInFront();
  const words = wordsOf(children).replace(/\s+/g, ' ').trim();
  useEffect(() => {
    // In turn: what was pressed is still being said.
    if (words && isInFront) AccessibilityInfo.announceForAccessibilityWithOptions(words, { queue: true });
  }, [words]);
  return null;
}
