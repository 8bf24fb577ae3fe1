import { useEffect, useState } from 'react';
import type { ViewStyle } from 'react-native';
import { lastTap } from './lastTap';
import { Stack } from './Stack';

/** Longer than a double tap takes, but shorter than it takes to read anything. */
const PAUSE_MS = 300;

/**
 * Blocks touches on new content for a moment, so that a double tap can't confirm something that the user hasn't read
 * yet. Pages, sheets and the steps of a `FormPage` already include it. Other components that switch between pages by
 * their own buttons have to render it last, with the page as its `key`.
 */
export function TouchPause({ area }: { area?: ViewStyle }) {
  const [opened] = useState(Date.now);
  const [isOver, setIsOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsOver(true), PAUSE_MS);
    return () => clearTimeout(timer);
  }, []);
  /** If the timer is lost, the first late touch ends the pause. Otherwise the page would stay blocked. */
  function onTouch() {
    if (Math.abs(Date.now() - opened) > PAUSE_MS) setIsOver(true);
    return false;
  }
  // React Native removes views without content, and touches would pass through.
  return isOver ? null : (
    <Stack pin="all" collapsable={false} onStartShouldSetResponder={onTouch} style={area} />
  );
}

/** A finger moves less than this between two taps. */
const REACH = 40;

/**
 * For a page that returns to the front, or whose sheet has closed. The second tap of a double tap would press what was
 * under the first one, so only that area is blocked. The rest can be used at once, because the user knows the page
 * already.
 */
export function TouchPauseOnReturn({ isAfterSheet = false }) {
  const [tapped] = useState(isAfterSheet ? lastTap.peek : lastTap.take);
  if (tapped === undefined) return null;
  return <TouchPause area={{ top: tapped - REACH, bottom: undefined, height: 2 * REACH }} />;
}
