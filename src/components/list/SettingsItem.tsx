import type { ReactNode } from 'react';
import { colorValue } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { RenderIcon } from '../image/RenderIcon';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface SettingsItemProps {
  icon?: string;
  title?: string;
  titlePrefix?: ReactNode;
  subtitle?: string;
  /** A switch, a chevron, an edit icon. */
  children?: ReactNode;
  withBorder?: boolean;
}

export const SettingsItem = ({
  icon,
  title,
  titlePrefix,
  subtitle,
  children,
  withBorder = false,
}: SettingsItemProps) => (
  <Stack row align="center">
    <Stack ml="s2" mr="s6">
      <RenderIcon url={icon} size={20} />
    </Stack>
    <Stack
      row
      fill
      align="center"
      justify="between"
      style={withBorder && { borderBottomWidth: 1, borderBottomColor: colorValue('grey60') }}
    >
      <Stack py="s3" shrink style={{ maxWidth: screenWidth - 100 }}>
        {(!!titlePrefix || !!title) && (
          <Stack row align="center" mb={subtitle ? 's1' : undefined}>
            {titlePrefix}
            {!!title && (
              // Else a long address would reach beneath what stands at the end.
              <Text shrink style={{ minWidth: 0 }}>
                {title}
              </Text>
            )}
          </Stack>
        )}
        {!!subtitle && (
          <Text preset="small" color="grey20">
            {subtitle}
          </Text>
        )}
      </Stack>
      {children}
    </Stack>
  </Stack>
);
