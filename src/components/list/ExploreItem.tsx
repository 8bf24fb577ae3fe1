/*
 * Draws a feature as a coloured card with an icon, a title and a description, and lets a press
 * through only if no pause is running.
 */
import { useEffect, useRef } from 'react';
import type { Color } from '../../constants/tokens';
import { RenderIcon } from '../image/RenderIcon';
import { Press } from '../ui/Press';
import { Text } from '../ui/Text';

interface ExploreItemProps {
  title: string;
  description: string;
  imageUri: string;
  bgColor: Color;
  onPress: () => void;
}

/**
 * Counted from the tap that was accepted. Ignored taps don't make it longer.
 */
const PAUSE_MS = 1000;

/** Ignores the second tap of a double tap, which would open the feature twice. */
export function ExploreItem({ title, description, imageUri, bgColor, onPress }: ExploreItemProps) {
  // A ref changes at once, without a render, so even a very quick second tap finds it set.
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pause.current), []);

  // Taps at 0, 300 and 1100 ms call `onPress` at 0 and 1100.
  function press() {
    if (pause.current) return;
    pause.current = setTimeout(() => {
      pause.current = undefined;
    }, PAUSE_MS);
    onPress();
  }

  return (
    <Press
      onPress={press}
      p="s4"
      gap="s2"
      radius="br40"
      shadow="sh10"
      background={bgColor}
      style={{ flexGrow: 1 }}
    >
      <RenderIcon url={imageUri} size={24} />
      <Text preset="h4 medium">{title}</Text>
      <Text style={{ fontSize: 13, lineHeight: 17 }}>{description}</Text>
    </Press>
  );
}
