import { StyleSheet } from 'react-native';
import { faces } from '../../constants/tokens';
import { screenHeight, screenWidth } from '../../platform/screen';
import { currencyFormatted } from '../../utils/money';
import { RoundedTick } from '../icons/svgImages';
import { RenderIcon } from '../image/RenderIcon';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface AmountViewProps {
  /** Shown without formatting. */
  amount?: number | string;
  currencyMargin?: number;
  amountFontSize?: number;
}

const rings = [0.94, 0.72];
/** On low screens the circle is smaller, so that the content below it stays visible. */
const side = Math.min(screenWidth, screenHeight * 0.46);
const scale = Math.min(1, side / 375);

export function AmountView({ amount, currencyMargin = 0, amountFontSize = 62 }: AmountViewProps) {
  const circle = side / 2;
  return (
    <Stack center size={side * 0.94} style={{ alignSelf: 'center' }}>
      {rings.map((share) => (
        <Stack
          key={share}
          size={side * share}
          radius="br100"
          border={share > 0.8 ? 'grey70' : 'grey60'}
          style={styles.ring}
        />
      ))}
      <Stack center size={circle} radius="br100" background="kivoGreenLight" px="s3">
        <Stack row role="img" aria-label={currencyFormatted(amount)} style={{ maxWidth: circle - 24 }}>
          <Text
            style={{
              fontSize: 36 * scale,
              lineHeight: 44 * scale,
              marginTop: currencyMargin,
              fontFamily: faces.displaySemibold,
            }}
          >
            $
          </Text>
          <Text
            numberOfLines={1}
            adjustsFontSizeToFit
            shrink
            minimumFontScale={0.4}
            style={{
              fontSize: amountFontSize * scale,
              lineHeight: amountFontSize * scale * 1.2,
              fontFamily: faces.displaySemibold,
            }}
          >
            {amount}
          </Text>
        </Stack>
        <Stack style={{ position: 'absolute', top: circle * 0.16, right: circle * 0.14 }}>
          <RenderIcon url="icons/kivo-star-icon-2" size={24 * scale} />
        </Stack>
        <Stack style={{ position: 'absolute', bottom: 6, right: 12 }}>
          <RoundedTick color="kivoGreenDark" size={36 * scale} />
        </Stack>
      </Stack>
    </Stack>
  );
}

const styles = StyleSheet.create({ ring: { position: 'absolute' } });
