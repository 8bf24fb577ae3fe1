import type { Color } from '../../constants/tokens';
import { Icon, type IconName } from '../icons/Icon';
import { RenderIcon } from '../image/RenderIcon';
import { Box } from '../skeleton/Box';
import type { LayoutProps } from '../ui/layout';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { usePendingGuard } from './usePendingGuard';

interface RoundedButtonProps extends Omit<LayoutProps, 'width' | 'height' | 'background'> {
  width?: number;
  height?: number;
  /** A URL, or a path on the image CDN. */
  icon?: string;
  /** A built-in icon, shown instead of `icon`. */
  glyph?: IconName;
  iconSize?: number;
  tintColor?: Color;
  /** Shown under the circle. */
  label?: string;
  /** For screen readers. Needed if there is no `label`. */
  accessibilityLabel?: string;
  backgroundColor?: Color;
  disabled?: boolean;
  /** While the promise that it returns is pending, taps are ignored. */
  onPress?: () => unknown;
  loading?: boolean;
}

export function RoundedButton({
  width = 60,
  height = 60,
  icon,
  glyph,
  iconSize = 24,
  tintColor,
  label,
  accessibilityLabel = label,
  backgroundColor,
  disabled = false,
  onPress,
  loading = false,
  ...layout
}: RoundedButtonProps) {
  const press = usePendingGuard(onPress);
  if (loading) {
    return (
      <Stack align="center" gap="s2">
        <Stack size={72}>
          <Box width={72} height={72} rounded marginBottom={0} />
        </Stack>
        {!!label && (
          <Stack height={20}>
            <Box width={50} height={20} marginBottom={0} />
          </Stack>
        )}
      </Stack>
    );
  }
  return (
    <Press
      label={accessibilityLabel}
      disabled={disabled}
      onPress={press}
      align="center"
      style={disabled && { opacity: 0.5 }}
    >
      <Stack
        center
        width={width}
        height={height}
        radius="br100"
        background={backgroundColor}
        shadow={disabled ? undefined : 'sh10'}
        {...layout}
      >
        {glyph ? (
          <Icon name={glyph} size={iconSize} color={tintColor} />
        ) : (
          <RenderIcon url={icon} size={iconSize} tintColor={tintColor} />
        )}
      </Stack>
      {!!label && (
        <Text preset="body medium" align="center" mt="s2">
          {label}
        </Text>
      )}
    </Press>
  );
}
