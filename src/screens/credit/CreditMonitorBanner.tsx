import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { Color } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';

const METER = pictureAddress('kivo-app/images/credit-meter.png');
const width = Math.min(156, screenWidth * 0.4);

export const CreditMonitorBanner = ({ bgColor = 'blue80' }: { bgColor?: Color }) => (
  <Stack row align="center" gap="s4" p="s4" radius="br40" background={bgColor}>
    <CustomImage source={METER} style={{ width, height: (width * 23) / 39 }} />
    <Text preset="medium" fill>
      Stay updated on the changes that are impacting your score
    </Text>
  </Stack>
);
