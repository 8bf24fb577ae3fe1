import { useRef, useState } from 'react';
import type { View } from 'react-native';
import { screenWidth } from '../../platform/screen';
import { RenderIcon } from '../image/RenderIcon';
import { PageModal } from './PageModal';
import { Press } from './Press';
import { Stack } from './Stack';
import { Text } from './Text';
import { TriangleView } from './TriangleView';

interface HintProps {
  message: string;
  /** For screen readers: what the hint is about. */
  label: string;
}

const TIP = 12;
const WIDTH = Math.min(280, screenWidth - 32);

/** An icon that opens a bubble with an explanation. The next press closes it, wherever it is. */
export function Hint({ message, label }: HintProps) {
  const icon = useRef<View>(null);
  const [anchor, setAnchor] = useState<{ x: number; y: number }>();
  const left = anchor && Math.max(16, Math.min(anchor.x - WIDTH / 2, screenWidth - WIDTH - 16));
  return (
    <>
      <Press
        ref={icon}
        label={label}
        aria-expanded={!!anchor}
        size={18}
        center
        onPress={() => icon.current?.measureInWindow((x, y, width) => setAnchor({ x: x + width / 2, y }))}
      >
        <RenderIcon url="icons/info.png" size={12} />
      </Press>
      <PageModal
        visible={!!anchor}
        // The icon's position is measured in the whole window, so the modal has to cover all of it.
        statusBarTranslucent
        navigationBarTranslucent
        onClose={() => setAnchor(undefined)}
        aria-label={label}
      >
        <Press pin="all" label="Close" bounce={false} onPress={() => setAnchor(undefined)} />
        {anchor && (
          <Stack
            width={WIDTH}
            style={{
              position: 'absolute',
              left,
              top: anchor.y,
              pointerEvents: 'none',
              transform: [{ translateY: '-100%' }],
            }}
          >
            <Stack background="primary" radius="br30" p="s4">
              <Text preset="small" color="white">
                {message}
              </Text>
            </Stack>
            <TriangleView
              size={TIP}
              borderColor="#000000"
              backgroundColor="#000000"
              style={{ marginLeft: anchor.x - (left ?? 0) - TIP / 2, transform: [{ rotate: '180deg' }] }}
            />
          </Stack>
        )}
      </PageModal>
    </>
  );
}
