import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { SwipeDeckCard } from '../carousel/SwipeDeckCard';
import { Stack } from '../ui/Stack';

export interface HalloweenCardProps {
  /** The kind of the sticker. */
  sticker: string;
  lock?: boolean | string;
}

const card = {
  _id: 'halloween-sticker',
  description: 'Trick or Treat! contest',
  title: 'Yayy! You have\n won a sticker',
  linkText: 'View',
  imageId: 'banner-halloween.png',
  primaryColor: '#E4FFEE',
  primaryCardBackground: 'rgba(146, 99, 196, 1)',
  secondaryCardBackground: '#E4D8FF',
  titleColor: '#ffffff',
  descriptionColor: 'rgba(255, 255, 255, 1)',
  buttonColor: '#FFFFFF',
  buttonTextColor: 'rgba(125, 56, 201, 1)',
};

export default function HalloweenCard({ sticker, lock }: HalloweenCardProps) {
  const { nav } = useServices();
  return (
    <Stack align="center" my="s4">
      <SwipeDeckCard
        card={card}
        onPress={() => {
          clicked('(KA) Clicked view sticker on send money success screen');
          nav.push('PostAuth', { screen: 'HalloweenHorray', params: { sticker, lock } });
        }}
      />
    </Stack>
  );
}
