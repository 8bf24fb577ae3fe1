import { memo, useMemo } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { PictureTile } from '../../components/image/PictureTile';
import { ProgressiveImage } from '../../components/image/ProgressiveImage';
import { StatusLabel } from '../../components/status/StatusLabel';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { colorValue } from '../../constants/tokens';
import { chipOf } from '../../domains/wallet/GiftCardStatus';
import type { Reward, RewardOrder } from '../../operations/rewardResponses';
import { Gradient } from '../../platform/gradient';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { inDollars } from '../../utils/money';
import { frontOf } from './pictures';

export const TILE_HEIGHT = Platform.OS === 'ios' ? 68 : 72;
const ORDER_HEIGHT = 0.6 * screenWidth;

const filled = { position: 'absolute', inset: 0 } as const;
// Created once for all tiles, because the list has hundreds of them.
const styles = StyleSheet.create({
  tile: {
    flex: 1,
    height: TILE_HEIGHT,
    borderRadius: 8,
    justifyContent: 'center',
    backgroundColor: colorValue('grey70'),
  },
  name: { padding: 8, textAlign: 'center' },
});
const rounded = { overflow: 'hidden' } as const;

interface ImageSize {
  width: number;
  height: number;
}

/** The shop's name is shown only if there is no picture. */
export const GiftCardItem = memo(function GiftCardItem({
  data,
  imageSize,
}: {
  data: Reward;
  imageSize: ImageSize;
}) {
  const { nav } = useServices();
  const { images, name, totalPrice } = data;
  const source = useMemo(() => frontOf(data, imageSize), [images, imageSize]);
  function open() {
    clicked('(KA) Clicked Gift card on Buy new gift cards', { giftCardName: name, amount: totalPrice });
    nav.push('PostAuth', { screen: 'BuyGiftCard', params: { data } });
  }
  return (
    <PictureTile source={source} label={name} style={styles.tile} onPress={open}>
      <Text preset="xsmall" numberOfLines={3} style={styles.name}>
        {name}
      </Text>
    </PictureTile>
  );
});

const READY = 'Ready to use';
const shade = [
  ['rgba(0, 0, 0, 0.4)', 0],
  ['rgba(0, 0, 0, 0.1)', 0.5],
  ['rgba(0, 0, 0, 0)', 1],
] as const;

export const OrderedGiftCard = memo(function OrderedGiftCard({ data }: { data: RewardOrder }) {
  const { nav } = useServices();
  const { totalPrice, status, rewardLink } = data;
  const name = data.productDetails?.name || data.name;
  const isReady = status === 'EXECUTED';
  const chip = isReady || !status ? undefined : chipOf(status.toLowerCase());
  const price = inDollars(totalPrice);
  function open() {
    const details = { giftCardName: name, amount: totalPrice };
    clicked('(KA) Clicked Gift card on My gift cards screen', details);
    if (rewardLink) nav.push('PostAuth', { screen: 'MyGiftCardDetailWeb', params: { rewardLink } });
    else nav.push('PostAuth', { screen: 'MyGiftCardDetail', params: { data } });
  }
  return (
    <Press
      label={[name, price, isReady ? READY : chip?.label].filter(Boolean).join(', ')}
      height={ORDER_HEIGHT}
      radius="br40"
      background="grey30"
      justify="between"
      align="start"
      mx="s4"
      mb="s4"
      p="s4"
      style={rounded}
      onPress={open}
    >
      <ProgressiveImage source={frontOf(data)} contentFit="cover" style={filled} />
      <Gradient stops={shade} style={filled} />
      <Text preset="large" color="white">
        {price}
      </Text>
      {isReady && (
        <Text preset="medium" color="white">
          {READY}
        </Text>
      )}
      {chip && (
        <Stack>
          <StatusLabel {...chip} />
        </Stack>
      )}
    </Press>
  );
});
