import { StyleSheet } from 'react-native';
import { faces } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { RoundedTick } from '../icons/svgImages';
import { RenderIcon } from '../image/RenderIcon';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface AmountViewProps {
  /** Shown exactly as it is given. */
  amount?: number | string;
  currencyMargin?: number;
  amountFontSize?: number;
}

const rings = [0.94, 0.72];

/** The amount that was moved, in a large bubble. */
export function AmountView({ amount, currencyMargin = 0, amountFontSize = 62 }: AmountViewProps) {
  const circle = screenWidth / 2;
  return (
    <Stack center size={screenWidth * 0.94} style={{ alignSelf: 'center' }}>
      {rings.map((share) => (
        <Stack
          key={share}
          size={screenWidth * share}
          radius="br100"
          border={share > 0.8 ? 'grey70' : 'grey60'}
          style={styles.ring}
        />
      ))}
      <Stack center size={circle} radius="br100" background="kivoGreenLight" px="s3">
        <Stack row style={{ maxWidth: circle - 24 }}>
          <Text
            style={{
              fontSize: 36,
              lineHeight: 44,
              marginTop: currencyMargin,
              fontFamily: faces.displaySemibold,
            }}
          >
            $
          </Text>
          <Text
            numberOfLines={1}
            adjustsFontSizeToFit
            minimumFontScale={0.4}
            style={{
              fontSize: amountFontSize,
              lineHeight: amountFontSize * 1.2,
              fontFamily: faces.displaySemibold,
            }}
          >
            {amount}
          </Text>
        </Stack>
        <Stack style={{ position: 'absolute', top: circle * 0.16, right: circle * 0.14 }}>
          <RenderIcon url="icons/kivo-star-icon-2" size={24} />
        </Stack>
        <Stack style={{ position: 'absolute', bottom: 6, right: 12 }}>
          <RoundedTick color="kivoGreenDark" size={36} />
        </Stack>
      </Stack>
    </Stack>
  );
}

const styles = StyleSheet.create({ ring: { position: 'absolute' } });
