import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text, type TextProps } from 'react-native';

const STEP = 0.95;

function shrinkToPlace(element: HTMLElement, size: number, lineHeight: number | undefined, minimum: number) {
  const draw = (scale: number) => {
    element.style.fontSize = `${size * scale}px`;
    if (lineHeight) element.style.lineHeight = `${lineHeight * scale}px`;
  };
  const words = document.createRange();
  words.selectNodeContents(element);
  // A fraction of a point is enough for browsers to cut a word; the element's own sizes are whole numbers.
  const isCut = () =>
    words.getBoundingClientRect().width > element.getBoundingClientRect().width ||
    element.scrollWidth > element.clientWidth ||
    element.scrollHeight > element.clientHeight + 1;
  let scale = 1;
  draw(scale);
  while (isCut() && scale > minimum) {
    scale = Math.max(minimum, scale * STEP);
    draw(scale);
  }
}

/** Browsers would cut off a text that is too long for its lines; this one shrinks, as it does on phones. */
export function FittedText({ ref, ...props }: TextProps & { ref?: Ref<Text> }) {
  const text = useRef<Text>(null);
  useImperativeHandle(ref, () => text.current as Text);
  const { fontSize = 16, lineHeight } = StyleSheet.flatten(props.style) ?? {};

  useLayoutEffect(() => {
    const element = text.current as unknown as HTMLElement;
    const shrink = () => shrinkToPlace(element, fontSize, lineHeight, props.minimumFontScale ?? 0.5);
    shrink();
    // The typeface may still be on its way.
    void document.fonts?.ready.then(shrink);
  });
  return <Text {...props} ref={text} />;
}
