import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text, type TextProps } from 'react-native';
import { useInFront } from '../../hooks/useInFront';

const STEP = 0.95;

function shrinkToFit(element: HTMLElement, size: number, lineHeight: number | undefined, minimum: number) {
  // While another page covers this one, all sizes are 0, and no text would count as cut off.
  if (!element.clientWidth) return;
  const draw = (scale: number) => {
    element.style.fontSize = `${size * scale}px`;
    if (lineHeight) element.style.lineHeight = `${lineHeight * scale}px`;
  };
  const textRange = document.createRange();
  textRange.selectNodeContents(element);
  // Browsers cut off a word that is too wide by a fraction of a pixel, but round `scrollWidth` and `clientWidth`. So
  // the exact sizes are compared as well.
  const isCut = () =>
    textRange.getBoundingClientRect().width > element.getBoundingClientRect().width ||
    element.scrollWidth > element.clientWidth ||
    element.scrollHeight > element.clientHeight + 1;
  let scale = 1;
  draw(scale);
  while (isCut() && scale > minimum) {
    scale = Math.max(minimum, scale * STEP);
    draw(scale);
  }
}

/** Shrinks a text that is too long for its lines, as phones do by themselves. Browsers would cut it off. */
export function FittedText({ ref, ...props }: TextProps & { ref?: Ref<Text> }) {
  const text = useRef<Text>(null);
  useImperativeHandle(ref, () => text.current as Text);
  const { fontSize = 16, lineHeight } = StyleSheet.flatten(props.style) ?? {};
  // Renders and measures again when the page returns to the front.
  useInFront();

  useLayoutEffect(() => {
    const element = text.current as unknown as HTMLElement;
    const shrink = () => shrinkToFit(element, fontSize, lineHeight, props.minimumFontScale ?? 0.5);
    shrink();
    // The font may still be loading.
    void document.fonts?.ready.then(shrink);
  });
  return <Text {...props} ref={text} />;
}
