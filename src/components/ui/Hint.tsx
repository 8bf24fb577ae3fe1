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
  /** What the bubble says. */
  message: string;
  /** What it is about, for those who don't see where it stands. */
  label: string;
}

const TIP = 12;
const WIDTH = Math.min(280, screenWidth - 32);

/** An icon that explains itself: a press opens a bubble above it, the next one closes that, wherever it falls. */
export function Hint({ message, label }: HintProps) {
  const icon = useRef<View>(null);
  const [at, setAt] = useState<{ x: number; y: number }>();
  const left = at && Math.max(16, Math.min(at.x - WIDTH / 2, screenWidth - WIDTH - 16));
  return (
    <>
      <Press
        ref={icon}
        label={label}
        aria-expanded={!!at}
        size={18}
        center
        onPress={() => icon.current?.measureInWindow((x, y, width) => setAt({ x: x + width / 2, y }))}
      >
        <RenderIcon url="icons/info.png" size={12} />
      </Press>
      <PageModal
        visible={!!at}
        // As large as the page, in whose measure the icon stands.
        statusBarTranslucent
        navigationBarTranslucent
        onClose={() => setAt(undefined)}
        aria-label={label}
      >
        <Press pin="all" label="Close" bounce={false} onPress={() => setAt(undefined)} />
        {at && (
          <Stack
            width={WIDTH}
            style={{
              position: 'absolute',
              left,
              top: at.y,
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
              style={{ marginLeft: at.x - (left ?? 0) - TIP / 2, transform: [{ rotate: '180deg' }] }}
            />
          </Stack>
        )}
      </PageModal>
    </>
  );
}
