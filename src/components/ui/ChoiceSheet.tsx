import type { ReactNode } from 'react';
import { Icon } from '../icons/Icon';
import { PageModal } from './PageModal';
import { Press } from './Press';
import { usePhoneBar } from './phoneBar';
import { Stack } from './Stack';
import { Text } from './Text';
import { TouchPause } from './TouchPause';

interface ChoiceSheetProps {
  title: string;
  visible: boolean;
  onClose: () => void;
  children: ReactNode;
}

/** The sheet in which a field offers its values. */
export function ChoiceSheet({ title, visible, onClose, children }: ChoiceSheetProps) {
  const bar = usePhoneBar();
  return (
    <PageModal visible={visible} onClose={onClose} aria-label={title}>
      <Stack fill justify="end" background="rgba(0, 0, 0, 0.5)">
        <Press pin="all" aria-hidden bounce={false} onPress={onClose} tabIndex={-1} />
        <Stack
          background="white"
          pb={Math.max(16, bar)}
          style={{ borderTopLeftRadius: 24, borderTopRightRadius: 24, maxHeight: '80%' }}
        >
          <Stack row align="center" justify="between" pl="s4" pr="s2" pt="s3">
            <Text preset="heading" role="heading" shrink>
              {title}
            </Text>
            <Press label="Close" size={44} center onPress={onClose}>
              <Icon name="close" size={20} />
            </Press>
          </Stack>
          {children}
        </Stack>
        <TouchPause />
      </Stack>
    </PageModal>
  );
}
