import { Icon } from '../icons/Icon';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { BackButton } from './BackButton';

interface HeaderModalProps {
  /** "share" shows the share button. */
  rightAction?: string;
  onRightAction?: () => unknown;
  onBackPress?: () => unknown;
}

/** Header of screens that open over another one. */
export const HeaderModal = ({ rightAction, onRightAction, onBackPress }: HeaderModalProps) => (
  <Stack row height={60} align="center" justify="between">
    <BackButton icon="close" size={20} onPress={onBackPress} />
    {rightAction === 'share' ? (
      <Press label="Share" onPress={onRightAction} mr="s4">
        <Icon name="share" />
      </Press>
    ) : (
      <Stack size={60} />
    )}
  </Stack>
);
