import { createContext, type Ref, useContext } from 'react';
import { Text as NativeText, type TextProps as NativeTextProps, type TextStyle } from 'react-native';
import { type Color, colorValue, type TextPreset, textStyle, typography } from '../../constants/tokens';
import { FittedText } from './FittedText';
import { type LayoutProps, splitLayout } from './layout';
import { Spoken } from './Spoken';

export interface TextProps
  extends NativeTextProps,
    Omit<LayoutProps, 'align' | 'justify' | 'row' | 'wrap' | 'gap'> {
  /** One text style, or one refined by a second: "small bold". */
  preset?: TextPreset;
  color?: Color;
  align?: 'left' | 'center' | 'right';
  underline?: boolean;
  ref?: Ref<NativeText>;
}

/** A text within a text takes over what it doesn't say itself. */
const Inside = createContext(false);

/** Browsers let the keyboard reach a link within a text, but press only links of their own. Phones never send this. */
const pressedByEnter = {
  onKeyDown: ({ key, currentTarget }: { key: string; currentTarget: { click(): void } }) => {
    if (key === 'Enter') currentTarget.click();
  },
};

const { fontSize, lineHeight, fontFamily } = typography.body;

function baseStyle(own: TextStyle): TextStyle {
  return own.fontSize ? { fontFamily } : { fontFamily, fontSize, lineHeight };
}

/** All text of the app. It keeps its size whatever text size the phone is set to. */
export function Text({ preset, color, align, underline, style, children, ...props }: TextProps) {
  const inside = useContext(Inside);
  const [layout, rest] = splitLayout(props);
  const Shown = props.adjustsFontSizeToFit ? FittedText : NativeText;
  const own = preset ? textStyle(preset) : {};
  const text = (
    <Shown
      allowFontScaling={false}
      {...(props.role === 'link' && pressedByEnter)}
      {...rest}
      style={[
        !inside && baseStyle(own),
        own,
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
      <Spoken>{children}</Spoken>
    </>
  );
}
