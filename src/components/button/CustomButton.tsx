import type { ReactNode } from 'react';
import type { GestureResponderEvent, StyleProp, TextStyle, ViewStyle } from 'react-native';
import { type Color, colorValue } from '../../constants/tokens';
import { Icon, type IconName } from '../icons/Icon';
import type { LayoutProps } from '../ui/layout';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { CustomActivityIndicator } from './CustomActivityIndicator';
import { usePendingGuard } from './usePendingGuard';

const HEIGHT = 56;
/** Labels of this length or more shrink to fit: on small phones their end would be cut off. */
const LONG_LABEL = 28;

const sizes = {
  small: { preset: 'small semiBold', px: 's4' },
  medium: { preset: 'h4', px: 's6' },
} as const;

type ButtonLayout = Omit<
  LayoutProps,
  'size' | 'height' | 'radius' | 'background' | 'border' | 'align' | 'row'
>;

export interface CustomButtonProps extends ButtonLayout {
  label: string;
  /** While the promise that it returns is pending, taps are ignored. */
  onPress?: (event: GestureResponderEvent) => unknown;
  loading?: boolean;
  disabled?: boolean;
  height?: number;
  outline?: boolean;
  outlineColor?: Color;
  /** Colour of the label. */
  color?: Color;
  backgroundColor?: Color;
  size?: keyof typeof sizes;
  labelStyle?: StyleProp<TextStyle>;
  iconSource?: IconName | ReactNode;
  iconOnRight?: boolean;
  /** Style of the container around the button. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

const isWhite = (color?: Color) => !!color && /^#fff(fff)?$/i.test(colorValue(color));

interface Look {
  fill?: Color;
  line?: Color;
  text: Color;
}

export function lookOf(
  props: Pick<CustomButtonProps, 'outline' | 'outlineColor' | 'disabled' | 'color' | 'backgroundColor'>,
): Look {
  const { outline, outlineColor, disabled, color, backgroundColor } = props;
  if (disabled) return outline ? { line: 'grey60', text: 'grey40' } : { fill: 'grey70', text: 'grey40' };
  if (outline) return { fill: backgroundColor, line: outlineColor ?? 'primary', text: color ?? 'primary' };
  const fill = backgroundColor ?? 'primary';
  return { fill, line: outlineColor, text: color ?? (isWhite(fill) ? 'primary' : 'white') };
}

export function CustomButton({
  label,
  onPress,
  loading = false,
  disabled = false,
  height,
  outline,
  outlineColor,
  color,
  backgroundColor,
  size = 'medium',
  labelStyle,
  iconSource,
  iconOnRight = false,
  style,
  ...layout
}: CustomButtonProps) {
  const press = usePendingGuard(onPress);
  const { fill, line, text } = lookOf({ outline, outlineColor, disabled, color, backgroundColor });
  const { preset, px } = sizes[size];
  const onWhite = isWhite(backgroundColor);
  const icon =
    typeof iconSource === 'string' ? (
      <Icon name={iconSource as IconName} size={18} color={text} />
    ) : (
      iconSource
    );
  return (
    <Stack style={style}>
      <Press
        label={label}
        aria-busy={loading}
        disabled={disabled}
        onPress={(event) => (loading ? undefined : press(event))}
        row
        center
        gap="s2"
        px={px}
        height={height || HEIGHT}
        radius="br100"
        background={fill}
        border={line}
        {...layout}
      >
        {!iconOnRight && icon}
        <Text
          preset={preset}
          color={text}
          align="center"
          numberOfLines={1}
          adjustsFontSizeToFit={label.length >= LONG_LABEL}
          minimumFontScale={0.75}
          shrink
          style={labelStyle}
        >
          {label}
        </Text>
        {iconOnRight && icon}
        {loading && (
          <Stack
            pin="all"
            center
            radius="br100"
            background={onWhite ? 'white' : 'primary'}
            border={onWhite ? 'grey50' : undefined}
          >
            <CustomActivityIndicator size={70} inverseColor={!onWhite} />
          </Stack>
        )}
      </Press>
    </Stack>
  );
}
