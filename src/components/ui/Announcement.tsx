import { isValidElement, type ReactNode, useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';
import { useInFront } from '../../hooks/useInFront';

function wordsOf(node: ReactNode): string {
  if (typeof node === 'string' || typeof node === 'number') return String(node);
  if (Array.isArray(node)) return node.map(wordsOf).join('');
  return isValidElement<{ children?: ReactNode }>(node) ? ` ${wordsOf(node.props.children)} ` : '';
}

/** Screen readers on phones don't announce new content by its role, so it has to be announced explicitly. */
export function Announcement({ children }: { children: ReactNode }) {
  const isInFront = useInFront();
  const words = wordsOf(children).replace(/\s+/g, ' ').trim();
  useEffect(() => {
    // With `queue`, the announcement waits until the label of the pressed button has been read.
    if (words && isInFront) AccessibilityInfo.announceForAccessibilityWithOptions(words, { queue: true });
  }, [words]);
  return null;
}
