import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import type { Color } from '../../constants/tokens';
import { windowWidth } from '../../platform/screen';
import { useScrollRest } from '../layout/useScrollRest';
import { Stack } from '../ui/Stack';
import { TabBar } from './TabBar';
import { TextTabs } from './TextTabs';
import { useOpenPanel } from './useOpenPanel';

/** So soon after a tap only the scroll before it can have come to rest. */
const LED_MS = 250;

/** Browsers only: a fast swipe stops at the next page, as on phones. */
const stops = { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as object;

interface SwipeTabsProps {
  tabs: readonly { label: string; page: ReactNode }[];
  /** The place of the chosen one; another one given here is scrolled to. */
  current: number;
  /** Somebody tapped or swiped to another tab. */
  onChange: (place: number) => unknown;
  /** Labels as in `TabBar` or as in `TextTabs`. */
  look?: 'bar' | 'text';
  background?: Color;
}

/**
 * The parts of a page side by side, to tap or to swipe between. It fills what its parent leaves; each part is drawn with
 * its first showing and scrolls by itself. What scrolls sideways inside is a `SideRow`.
 */
export function SwipeTabs({ tabs, current, onChange, look = 'bar', background }: SwipeTabsProps) {
  const pages = useRef<ScrollView>(null);
  /** The tab that the pages rest at, or are on their way to. */
  const heading = useRef<number>(undefined);
  const ledAt = useRef(0);
  const panels = useOpenPanel(current);
  const [start] = useState({ x: current * windowWidth, y: 0 });
  const [shown, setShown] = useState(() => new Set([current]));
  const show = (...places: number[]) =>
    setShown((before) =>
      places.every((place) => before.has(place)) ? before : new Set([...before, ...places]),
    );

  const rest = useScrollRest(({ contentOffset }) => {
    const place = Math.round(contentOffset.x / windowWidth);
    if (place === heading.current || !tabs[place] || Date.now() - ledAt.current < LED_MS) return;
    heading.current = place;
    onChange(place);
  });

  useEffect(() => {
    if (heading.current === current) return;
    const isFirst = heading.current === undefined;
    heading.current = current;
    ledAt.current = Date.now();
    show(current);
    pages.current?.scrollTo({ x: current * windowWidth, animated: !isFirst });
  }, [current]);

  const Labels = look === 'bar' ? TabBar : TextTabs;
  return (
    <Stack fill background={background}>
      <Labels
        labels={tabs.map(({ label }) => label)}
        current={current}
        onChange={(place) => place !== current && onChange(place)}
        background={background}
      />
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        contentOffset={start}
        style={{ flex: 1 }}
        scrollEventThrottle={16}
        {...rest}
        onScroll={(event) => {
          rest.onScroll?.(event);
          // A swipe shows the next page before it has come to rest.
          const at = event.nativeEvent.contentOffset.x / windowWidth;
          show(Math.floor(at), Math.ceil(at));
        }}
      >
        {tabs.map(({ label, page }, place) => (
          // With a height of its own: else, in a browser, a list is as high as its rows and doesn't scroll.
          <Stack
            key={place}
            ref={(panel) => {
              panels.current[place] = panel;
            }}
            width={windowWidth}
            height="100%"
            role="tabpanel"
            aria-label={label}
            // Screen readers on phones would go on into the next page.
            accessibilityElementsHidden={place !== current}
            importantForAccessibility={place === current ? 'auto' : 'no-hide-descendants'}
            style={stops}
          >
            {shown.has(place) && page}
          </Stack>
        ))}
      </ScrollView>
    </Stack>
  );
}
