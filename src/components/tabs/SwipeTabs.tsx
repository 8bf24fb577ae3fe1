import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import type { Color } from '../../constants/tokens';
import { windowWidth } from '../../platform/screen';
import { useScrollEnd } from '../layout/useScrollEnd';
import { Stack } from '../ui/Stack';
import { TabBar } from './TabBar';
import { TextTabs } from './TextTabs';
import { useOpenPanel } from './useOpenPanel';

/** A scroll that ends this soon after a tab was selected had started before that, so it doesn't change the tab. */
const IGNORED_MS = 250;

/** Without this, a fast swipe in a browser skips pages. */
const snapToEachPage = { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as object;

interface SwipeTabsProps {
  tabs: readonly { label: string; page: ReactNode }[];
  /** Index of the selected tab. Changing it scrolls to that tab. */
  current: number;
  /** Called when the user taps or swipes to another tab. */
  onChange: (index: number) => unknown;
  /** Shows the labels with `TabBar` or `TextTabs`. */
  look?: 'bar' | 'text';
  background?: Color;
}

/**
 * Tabs whose pages lie side by side, to tap or to swipe between. They fill the height that their parent leaves. Each
 * page is rendered when it is first shown, and scrolls by itself. Rows that scroll sideways have to be a
 * `HorizontalRow`, or they would switch the tab.
 */
export function SwipeTabs({ tabs, current, onChange, look = 'bar', background }: SwipeTabsProps) {
  const pages = useRef<ScrollView>(null);
  /** Index of the tab that is shown or being scrolled to. */
  const target = useRef(current);
  const selectedAt = useRef(0);
  const panels = useOpenPanel(current);
  const [start] = useState({ x: current * windowWidth, y: 0 });
  const [shown, setShown] = useState(() => new Set([current]));
  const show = (...indexes: number[]) =>
    setShown((before) =>
      indexes.every((index) => before.has(index)) ? before : new Set([...before, ...indexes]),
    );

  const scrollEndProps = useScrollEnd(({ contentOffset }) => {
    const index = Math.round(contentOffset.x / windowWidth);
    // The clock may have been set back since.
    const isFromTap = Math.abs(Date.now() - selectedAt.current) < IGNORED_MS;
    if (index === target.current || !tabs[index] || isFromTap) return;
    target.current = index;
    onChange(index);
  });

  // Browsers ignore `contentOffset`. In a normal effect, this could come so late that it undoes the user's first swipe.
  useLayoutEffect(() => pages.current?.scrollTo({ ...start, animated: false }), []);

  useEffect(() => {
    if (target.current === current) return;
    target.current = current;
    selectedAt.current = Date.now();
    show(current);
    pages.current?.scrollTo({ x: current * windowWidth, animated: true });
  }, [current]);

  const Labels = look === 'bar' ? TabBar : TextTabs;
  return (
    <Stack fill background={background}>
      <Labels
        labels={tabs.map(({ label }) => label)}
        current={current}
        onChange={(index) => index !== current && onChange(index)}
        background={background}
      />
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        contentOffset={start}
        style={{ flex: 1 }}
        scrollEventThrottle={16}
        {...scrollEndProps}
        onScroll={(event) => {
          scrollEndProps.onScroll?.(event);
          // A swipe uncovers the next page before it ends.
          const at = event.nativeEvent.contentOffset.x / windowWidth;
          show(Math.floor(at), Math.ceil(at));
        }}
      >
        {tabs.map(({ label, page }, index) => (
          // Without a height, a list in a browser grows to the height of all its rows and doesn't scroll.
          <Stack
            key={index}
            ref={(panel) => {
              panels.current[index] = panel;
            }}
            width={windowWidth}
            height="100%"
            role="tabpanel"
            aria-label={label}
            // Otherwise screen readers on phones continue on the next page.
            accessibilityElementsHidden={index !== current}
            importantForAccessibility={index === current ? 'auto' : 'no-hide-descendants'}
            style={snapToEachPage}
          >
            {shown.has(index) && page}
          </Stack>
        ))}
      </ScrollView>
    </Stack>
  );
}
