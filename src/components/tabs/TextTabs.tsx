import { useEffect, useRef } from 'react';
import { type DimensionValue, ScrollView } from 'react-native';
import { type Color, colorValue } from '../../constants/tokens';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface TextTabsProps {
  labels: readonly string[];
  /** By default two tabs share the width. More tabs are as wide as their labels, and scroll if they don't fit. */
  widths?: readonly DimensionValue[];
  current: number;
  onChange: (tab: number) => void;
  background?: Color;
}

/** How much of the previous tab stays visible. */
const PEEK = 48;

export function TextTabs({ labels, widths, current, onChange, background }: TextTabsProps) {
  const scrolls = !widths && labels.length > 2;
  const row = useRef<ScrollView>(null);
  const starts = useRef<number[]>([]);
  useEffect(() => {
    const start = starts.current[current];
    if (start !== undefined) row.current?.scrollTo({ x: Math.max(0, start - PEEK), animated: true });
  }, [current]);

  const tabs = labels.map((label, index) => {
    const isCurrent = index === current;
    return (
      <Press
        key={index}
        role="tab"
        aria-selected={isCurrent}
        bounce={false}
        center
        width={scrolls ? undefined : (widths?.[index] ?? `${100 / labels.length}%`)}
        px={scrolls ? 's4' : 's0'}
        style={scrolls && { flexGrow: 1 }}
        height={48}
        onLayout={({ nativeEvent }) => {
          starts.current[index] = nativeEvent.layout.x;
        }}
        onPress={() => onChange(index)}
      >
        <Text
          preset={isCurrent ? 'small semiBold' : 'small'}
          color={isCurrent ? 'primary' : 'secondary'}
          numberOfLines={1}
        >
          {label}
        </Text>
        {isCurrent && <Stack pin="bottom" height={4} background="primary" />}
      </Press>
    );
  });

  return (
    <Stack
      row
      role="tablist"
      background={background}
      style={{ borderBottomWidth: 1, borderBottomColor: colorValue('grey60') }}
    >
      {scrolls ? (
        <ScrollView
          ref={row}
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={{ minWidth: '100%' }}
        >
          {tabs}
        </ScrollView>
      ) : (
        tabs
      )}
    </Stack>
  );
}
