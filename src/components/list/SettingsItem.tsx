import type { ReactNode } from 'react';
import { colorValue } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { RenderIcon } from '../image/RenderIcon';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

/** Where a line may end before the title breaks in the middle of a word. */
const BREAK = '\u200B';

interface SettingsItemProps {
  icon?: string;
  title?: string;
  /** A text that the title goes on from. */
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
          // In one line of text, so that what doesn't fit goes on below it.
          <Text mb={subtitle ? 's1' : undefined}>
            {titlePrefix}
            {!!titlePrefix && BREAK}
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
