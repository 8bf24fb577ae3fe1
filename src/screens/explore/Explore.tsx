import { observer } from 'mobx-react-lite';
import { RenderIcon } from '../../components/image/RenderIcon';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { ExploreItem } from '../../components/list/ExploreItem';
import { FeedbackState } from '../../components/result/FeedbackState';
import { square } from '../../components/result/pictures';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import type { Color } from '../../constants/tokens';
import { useOpened } from '../../hooks/useOpened';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { ExploreBanner } from './ExploreBanner';

import { useExploreCards } from './useExploreCards';

function RenameBanner() {
  const { nav } = useServices();
  return (
    <Press
      row
      align="center"
      gap="s3"
      px="s4"
      height={60}
      radius="br40"
      background="#F5F1FF"
      onPress={() => {
        stores.global.clearVarnToKivoFlowSteps();
        nav.push('PostAuth', { screen: 'VarnToKivo' });
      }}
    >
      <RenderIcon url="icons/varnTokivo.png" size={36} />
      <Text preset="medium" shrink>
        Varn is now Kivo. See what’s new
      </Text>
      <RenderIcon url="icons/vector_1_a5s06y" size={10} />
    </Press>
  );
}

function Explore() {
  useOpened('(KA) Opened Explore Screen');
  const { press, isWaiting } = useExploreCards();
  const cards = stores.meta.data?.screenData?.explore?.cards ?? [];
  if (isWaiting)
    return <FeedbackState pageTitle=" " hideBack lottieName="PutItTogether" lottieLoop imageSize={square} />;
  return (
    <LayoutWrapper title="Explore" landingPage withSafeView withScroll>
      <Stack px="s4" pt="s4" pb="s8" gap="s5">
        <RenameBanner />
        <Stack row wrap mx={-6}>
          {cards.map(({ id, title, description, logoId, colour }) => (
            <Stack key={id} width="50%" px={6} pb="s3">
              <ExploreItem
                title={title}
                description={description}
                imageUri={`icons/${logoId}`}
                bgColor={colour as Color}
                onPress={() => press(id)}
              />
            </Stack>
          ))}
        </Stack>
        <ExploreBanner
          background="#FFF4DE"
          iconUri="icons/armyShield.png"
          linkLabel="Learn about Kivo’s security"
          linkEvent="(KA) Clicked Learn More on Explore screen"
          url={config.securityPage}
          picture="exploreBannerImage.png"
          pictureStyle={{ width: 76, height: 134, marginRight: 16 }}
          pictureFit="contain"
        >
          <Text preset="h4 medium">
            There’s a <Text color="yellow30">real person </Text>behind every transaction
          </Text>
        </ExploreBanner>
        <ExploreBanner
          background="#F5E0E0"
          iconUri="icons/instagram.png"
          linkLabel="Join the Kivo community"
          linkEvent="(KA) Clicked Join the Kivo community on Explore screen"
          url={config.communityPage}
          picture="instagramBannerImage.png"
          pictureStyle={{ width: 156, height: 123 }}
          pictureFit="cover"
        >
          <Text preset="h4 medium">
            Join the <Text color="#B45427">Kivo community</Text> and win exciting cash prizes!
          </Text>
        </ExploreBanner>
      </Stack>
    </LayoutWrapper>
  );
}

export default observer(Explore);
