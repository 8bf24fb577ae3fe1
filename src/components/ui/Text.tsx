import { createContext, type Ref, useContext } from 'react';
import { Text as NativeText, type TextProps as NativeTextProps, type TextStyle } from 'react-native';
import { type Color, colorValue, type TextPreset, textStyle, typography } from '../../constants/tokens';
import { Announcement } from './Announcement';
import { FittedText } from './FittedText';
import { type LayoutProps, splitLayout } from './layout';

export interface TextProps
  extends NativeTextProps,
    Omit<LayoutProps, 'align' | 'justify' | 'row' | 'wrap' | 'gap'> {
  /** A text style, or two combined: "small bold". */
  preset?: TextPreset;
  color?: Color;
  align?: 'left' | 'center' | 'right';
  underline?: boolean;
  ref?: Ref<NativeText>;
}

/** `true` inside another text, whose style a nested text inherits. */
const Inside = createContext(false);

/**
 * In browsers the Tab key stops at a link within a text, but Enter only works for real links. Phones never send this
 * event.
 */
const pressedByEnter = {
  onKeyDown: ({ key, currentTarget }: { key: string; currentTarget: { click(): void } }) => {
    if (key === 'Enter') currentTarget.click();
  },
};

const { fontSize, lineHeight, fontFamily } = typography.body;

function baseStyle(presetStyle: TextStyle): TextStyle {
  return presetStyle.fontSize ? { fontFamily } : { fontFamily, fontSize, lineHeight };
}

/** Ignores the text size of the phone's settings. */
export function Text({ preset, color, align, underline, style, children, ...props }: TextProps) {
  const inside = useContext(Inside);
  const [layout, rest] = splitLayout(props);
  const Shown = props.adjustsFontSizeToFit ? FittedText : NativeText;
  const presetStyle = preset ? textStyle(preset) : {};
  const text = (
    <Shown
      allowFontScaling={false}
      {...(props.role === 'link' && pressedByEnter)}
      {...rest}
      style={[
        !inside && baseStyle(presetStyle),
        presetStyle,
        (color || !inside) && { color: colorValue(color ?? 'primary') },
        align && { textAlign: align },
        underline && { textDecorationLine: 'underline' },
        layout,
        style,
      ]}
    >
      {inside || typeof children === 'string' ? (
        children
      ) : (
        <Inside.Provider value>{children}</Inside.Provider>
      )}
    </Shown>
  );
  if (props.role !== 'alert' && props.role !== 'status' && !props['aria-live']) return text;
  return (
    <>
      {text}
      <Announcement>{children}</Announcement>
    </>
  );
}
