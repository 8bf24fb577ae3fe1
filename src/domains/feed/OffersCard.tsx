import { CustomImage } from '../../components/image/CustomImage';
import { Divider } from '../../components/layout/Divider';
import { HorizontalRow } from '../../components/tabs/HorizontalRow';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { colorValue, radii } from '../../constants/tokens';
import type { CashbackOffer, PrimaryCard } from '../../operations/feedResponses';
import { openRewards } from '../../platform/rewardsView';
import { stores } from '../../stores/stores';

const picture = {
  width: 150,
  height: 103,
  borderRadius: radii.br20,
  borderWidth: 1,
  borderColor: colorValue('grey60'),
};

const open = () => openRewards(stores.session.doshJwtToken);

const Offer = ({ logo, brandName, subTitle, offerType }: CashbackOffer) => (
  <Stack width={150}>
    <Press label={brandName} onPress={open}>
      <CustomImage source={logo} contentFit="cover" style={picture} />
    </Press>
    <Text preset="small semiBold" color="grey20" mt="s2" numberOfLines={2}>
      {brandName}
    </Text>
    <Text preset="xsmall">{subTitle}</Text>
    {offerType === 'Online' && (
      <Stack row mt="s1">
        <Stack px="s2" radius="br100" background="green30">
          <Text preset="xsmall bold" color="white">
            Online offer
          </Text>
        </Stack>
      </Stack>
    )}
  </Stack>
);

export const OffersCard = ({ card }: { card: PrimaryCard }) => (
  <>
    <Stack row align="center" justify="between" gap="s4" px="s4">
      <Text preset="h4" role="heading" aria-level={2} shrink>
        {card.cardName}
      </Text>
      <Press height={52} center onPress={open}>
        <Text preset="bold">See all</Text>
      </Press>
    </Stack>
    <Divider noMargin />
    <HorizontalRow showsHorizontalScrollIndicator={false} contentContainerStyle={{ gap: 12, padding: 16 }}>
      {card.offers?.map((offer, index) => (
        <Offer key={index} {...offer} />
      ))}
    </HorizontalRow>
  </>
);
