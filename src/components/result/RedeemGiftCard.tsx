import { RenderIcon } from '../image/RenderIcon';
import { Press } from '../ui/Press';
import { Text } from '../ui/Text';

export const RedeemGiftCard = ({ onPress }: { onPress?: () => unknown }) => (
  <Press
    row
    center
    gap="s2"
    width={170}
    height={44}
    my="s6"
    radius={14}
    disabled={!onPress}
    onPress={onPress}
    style={{ borderWidth: 2, alignSelf: 'center' }}
  >
    <Text preset="small bold">Redeem gift card</Text>
    <RenderIcon url="icons/rightArrow1.png" size={8} tintColor="black" />
  </Press>
);
