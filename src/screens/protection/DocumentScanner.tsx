import { RenderIcon } from '../../components/image/RenderIcon';
import { Looping } from '../../components/ui/Looping';
import { Stack } from '../../components/ui/Stack';

const PATH = 90;
const SWEEP_MS = 2000;

const corners = [
  { top: 0, left: 0, turn: '90deg' },
  { bottom: 0, left: 0, turn: '0deg' },
  { top: 0, right: 0, turn: '180deg' },
  { bottom: 0, right: 0, turn: '270deg' },
];

/** A frame in which a line moves up and down. */
export const DocumentScanner = () => (
  <Stack pin="all" aria-hidden style={{ pointerEvents: 'none' }}>
    {corners.map(({ turn, ...position }) => (
      <Stack key={turn} style={{ position: 'absolute', ...position, transform: [{ rotate: turn }] }}>
        <RenderIcon url="icons/imageCorners" size={20} />
      </Stack>
    ))}
    <Stack px="s4" pt="s6">
      <Looping translateY={[0, PATH]} ms={SWEEP_MS} returns>
        <Stack
          height={5}
          radius="br100"
          background="#22C55E"
          style={{ boxShadow: '0 0 12px 2px rgba(34, 197, 94, 0.6)' }}
        />
      </Looping>
    </Stack>
  </Stack>
);
