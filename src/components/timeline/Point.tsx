import type { LayoutChangeEvent, ViewStyle } from 'react-native';
import { type Color, colorValue } from '../../constants/tokens';
import { Icon, type IconName } from '../icons/Icon';
import { RenderIcon } from '../image/RenderIcon';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { type PointType, PointTypes, tintOf } from './timelineLook';

export interface PointProps {
  /** A URL, or a path on the image CDN. The icon replaces the disc. */
  icon?: string;
  iconSize?: number;
  /** Shown on the disc, like `label`. */
  glyph?: IconName;
  label?: string | number;
  labelColor?: Color;
  type?: PointType;
  color?: Color;
  size?: number;
  /** Fill of an empty circle. It only applies with `isTransactionDetail`. */
  backgroundColor?: Color;
  isTransactionDetail?: boolean;
  onLayout?: (event: LayoutChangeEvent) => void;
}

export function discStyle(props: Omit<PointProps, 'icon' | 'onLayout'>): ViewStyle {
  const {
    label,
    glyph,
    type = PointTypes.CIRCLE,
    size,
    isTransactionDetail,
    backgroundColor = 'white',
  } = props;
  const color = colorValue(props.color ?? 'transparent');
  const hasLabel = label !== undefined || !!glyph;
  const base = (hasLabel ? 36 : 12) + (type === PointTypes.BULLET ? 0 : 8);
  const disc: ViewStyle = { width: size ?? base, height: size ?? base, borderRadius: base / 2 };
  if (type === PointTypes.OUTLINE) {
    return isTransactionDetail
      ? { ...disc, backgroundColor: '#FFFFFF', borderWidth: 5, borderColor: color }
      : { ...disc, borderWidth: 4, borderColor: tintOf(color) };
  }
  if (!hasLabel && type !== PointTypes.BULLET) {
    const fill = isTransactionDetail ? colorValue(backgroundColor) : '#FFFFFF';
    return { ...disc, backgroundColor: fill, borderWidth: 2, borderColor: color };
  }
  return type === PointTypes.HOLLOW ? disc : { ...disc, backgroundColor: color };
}

export function Point({ icon, iconSize = 18, onLayout, ...props }: PointProps) {
  return (
    <Stack center onLayout={onLayout} style={icon ? undefined : discStyle(props)}>
      {icon ? (
        <RenderIcon url={icon} size={iconSize} />
      ) : props.glyph ? (
        <Icon name={props.glyph} size={iconSize} color={props.labelColor ?? 'white'} />
      ) : (
        props.label !== undefined && (
          <Text preset="body medium" color={props.labelColor ?? 'white'}>
            {props.label}
          </Text>
        )
      )}
    </Stack>
  );
}
