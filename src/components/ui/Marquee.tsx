import { useState } from 'react';
import { ScrollView } from 'react-native';
import type { Color, TextPreset } from '../../constants/tokens';
import { Looping } from './Looping';
import { Stack } from './Stack';
import { Text } from './Text';

interface MarqueeProps {
  text: string;
  preset?: TextPreset;
  color?: Color;
  /** Duration of one pass. */
  ms?: number;
}

/** A line of text that scrolls to the left in an endless loop. */
export function Marquee({ text, preset = 'small', color = 'secondary', ms = 20_000 }: MarqueeProps) {
  const [area, setArea] = useState(0);
  const [length, setLength] = useState(0);
  const label = (
    <Text preset={preset} color={color} numberOfLines={1}>
      {text}
    </Text>
  );
  return (
    <Stack style={{ overflow: 'hidden' }} onLayout={({ nativeEvent }) => setArea(nativeEvent.layout.width)}>
      {/* Only inside a scroll view is the text as wide as its content. */}
      <ScrollView
        horizontal
        scrollEnabled={false}
        showsHorizontalScrollIndicator={false}
        onContentSizeChange={setLength}
      >
        {area && length ? (
          <Looping translateX={[area, -length]} ms={ms}>
            {label}
          </Looping>
        ) : (
          label
        )}
      </ScrollView>
    </Stack>
  );
}
