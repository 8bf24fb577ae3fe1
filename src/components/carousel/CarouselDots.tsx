import { Animated } from 'react-native';
import { colorValue } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { Stack } from '../ui/Stack';
import { dotOpacityAt } from './scrolling';

interface DotProps {
  index: number;
  scrollX: Animated.Value;
}

export const DOT = 6;

const CarouselDot = ({ index, scrollX }: DotProps) => (
  <Animated.View
    style={{
      width: DOT,
      height: DOT,
      borderRadius: DOT / 2,
      marginLeft: index ? DOT : 0,
      backgroundColor: colorValue('primary'),
      opacity: dotOpacityAt(scrollX, index, screenWidth),
    }}
  />
);

interface CarouselDotsProps {
  data: readonly { id: string }[];
  scrollX: Animated.Value;
}

export const CarouselDots = ({ data, scrollX }: CarouselDotsProps) => (
  <Stack row>
    {data.map(({ id }, index) => (
      <CarouselDot key={id} index={index} scrollX={scrollX} />
    ))}
  </Stack>
);
