import type { ReactNode } from 'react';
import { colorValue } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { RenderIcon } from '../image/RenderIcon';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

/** A zero-width space, which lets a line break between the prefix and the title. */
const LINE_BREAK_POINT = '\u200B';

interface SettingsItemProps {
  icon?: string;
  title?: string;
  /** Shown before the title, in the same paragraph. */
  titlePrefix?: ReactNode;
  subtitle?: string;
  /** Shown at the end of the row, such as a switch or a chevron. */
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
          // A single text element, so that a long title continues below its prefix.
          <Text mb={subtitle ? 's1' : undefined}>
            {titlePrefix}
            {!!titlePrefix && LINE_BREAK_POINT}
            {title}
          </Text>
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
