import { useEffect, useState } from 'react';
import type { ViewStyle } from 'react-native';
import { lastTap } from './lastTap';
import { Stack } from './Stack';

/** Longer than a double tap takes, shorter than anybody reads. */
const PAUSE_MS = 300;

/**
 * Takes the first touches in place of what has just opened, so that a double tap never confirms what nobody has read
 * yet. Pages, sheets and the steps of a `FormPage` have it already; elsewhere it stands last in what turns its pages by its
 * own buttons, with the page as its key.
 */
export function TouchPause({ around }: { around?: ViewStyle }) {
  const [opened] = useState(Date.now);
  const [isOver, setIsOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsOver(true), PAUSE_MS);
    return () => clearTimeout(timer);
  }, []);
  /** A timer that gets lost must not lock the page: the first late touch ends the pause as well. */
  function meet() {
    if (Math.abs(Date.now() - opened) > PAUSE_MS) setIsOver(true);
    return false;
  }
  // Phones leave out boxes that draw nothing, and their touches would pass.
  return isOver ? null : (
    <Stack pin="all" collapsable={false} onStartShouldSetResponder={meet} style={around} />
  );
}

/** More than a finger moves between two taps. */
const REACH = 40;

/**
 * For a page that comes back, or that a sheet has covered: takes only what is tapped where something led back, since the second tap of a double one
 * would press what lay beneath. Everything else can be pressed and scrolled at once, as people know the page already.
 */
export function TouchPauseOnReturn({ isAfterSheet = false }) {
  const [tapped] = useState(isAfterSheet ? lastTap.look : lastTap.take);
  if (tapped === undefined) return null;
  return <TouchPause around={{ top: tapped - REACH, bottom: undefined, height: 2 * REACH }} />;
}
