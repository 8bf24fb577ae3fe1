import { useRef } from 'react';
import type { View } from 'react-native';
import { CustomActivityIndicator } from '../../components/button/CustomActivityIndicator';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Shareable, shareView } from '../../components/share/Shareable';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { isLowScreen } from '../../components/ui/screenSize';
import { Text } from '../../components/ui/Text';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { inDollars } from '../../utils/money';
import { campaign } from './colors';
import { Hooray } from './Hooray';
import { RewardBlock } from './RewardBlock';
import { ScratchCard } from './ScratchCard';
import { wonWith } from './stickers';
import { useScratchedReward } from './useScratchedReward';
import { useCampaignStats } from './useStickers';

declare module '../../constants/routes' {
  interface ScreenParams {
    HalloweenRedeem: { rewardAmount: number };
  }
}

const AREA = Math.min(isLowScreen ? 250 : 340, screenWidth);
const CIRCLE = 130;

const Rays = ({ isRevealed, isHidden }: { isRevealed?: boolean; isHidden: boolean }) => (
  <CustomImage
    source={pictureAddress(`kivo-app/icons/backCompSticker${isRevealed ? 'Revealed' : ''}.png`)}
    contentFit="cover"
    style={{ position: 'absolute', top: -2, left: 2, width: AREA, height: AREA, opacity: isHidden ? 0 : 1 }}
  />
);

function Prize({ amount, isLoading }: { amount?: number; isLoading: boolean }) {
  return (
    <Stack
      center
      role="status"
      size={CIRCLE}
      radius="br100"
      background="white"
      style={{ borderWidth: 10, borderColor: campaign.purple }}
    >
      {isLoading && <CustomActivityIndicator size={70} />}
      {!!amount && (
        <Text
          preset="text40 semiBold"
          color={campaign.purple}
          numberOfLines={1}
          adjustsFontSizeToFit
          minimumFontScale={0.6}
        >
          {`+ ${inDollars(amount)}`}
        </Text>
      )}
    </Stack>
  );
}

/** The scratch card, or the amount under it if it's already known. */
function Reward({ knownAmount }: { knownAmount?: number }) {
  const { rewardAmount } = useParams<'HalloweenRedeem'>();
  const area = useRef<View>(null);
  const { amount, isLoading, revealed, card, start, reveal } = useScratchedReward(knownAmount);

  function onScratchStarted() {
    clicked('(KA) Clicked on scratch card', { amount: rewardAmount });
    void start();
  }
  function onScratch() {
    const action = '(KA) Revealed reward on scratch card screen';
    PushEvent({ category: 'revealed', action, label: action, additionalData: { amount: rewardAmount } });
    reveal();
  }
  async function share() {
    clicked('(KA) Clicked share on halloween reward screen');
    const text = `Score! I've just won ${inDollars(amount)} in the Kivo Trick or Treat Treasure Hunt!`;
    await shareView(area.current, { name: 'trick-or-treat', text });
  }

  return (
    <>
      <Hooray text={revealed ? "You've earned the reward" : "You've won a spooky scratch card"} />
      {/* A margin on `Shareable` itself would move the content out of the shared picture. */}
      <Stack align="center" style={{ marginTop: isLowScreen ? 8 : 30 }}>
        <Shareable
          ref={area}
          center
          size={AREA}
          // The shared picture doesn't include the background of the screen.
          background={campaign.background}
          style={{ overflow: 'hidden' }}
        >
          <Rays isHidden={revealed && !amount} />
          <Rays isRevealed isHidden={!revealed || !amount} />
          <Prize amount={amount} isLoading={isLoading} />
          {!revealed && (
            <Stack pin="all" center>
              <ScratchCard key={card} onScratchStarted={onScratchStarted} onScratch={onScratch} />
            </Stack>
          )}
        </Shareable>
      </Stack>
      <Stack align="center" px="s4" gap="s2" mt={isLowScreen ? 's2' : 's6'}>
        {revealed ? (
          <Text align="center" style={{ maxWidth: 240 }}>
            Now it’s time to show-off your reward to your friends
          </Text>
        ) : (
          <>
            <Text preset="heading" color={campaign.purple} align="center">
              Scratch the card to reveal your reward
            </Text>
            <Text preset="small" color="#7A5A9E" align="center">
              Your reward will be credited to your Kivo Balance within 48 hours
            </Text>
          </>
        )}
      </Stack>
      <Stack fill />
      {revealed && !!amount && (
        <StickyFooter noBorder noBackground>
          <CustomButton label="Share" onPress={share} />
        </StickyFooter>
      )}
    </>
  );
}

/** For users who follow a link before they have collected all stickers. */
function NoCardYet() {
  const { nav } = useServices();
  return (
    <>
      <Stack fill center px="s6" gap="s6">
        <RewardBlock status="GHOST" lock scrWidth={Math.min(screenWidth, 340)} />
        <Text preset="h3" role="heading" color={campaign.purple} align="center" style={{ maxWidth: 260 }}>
          Collect all 5 stickers to win up to $30
        </Text>
      </Stack>
      <StickyFooter noBorder noBackground>
        <CustomButton
          label="View my stickers"
          onPress={() =>
            nav.push('PostAuth', { screen: 'Halloween', params: { comingFromNoteScreen: false } })
          }
        />
      </StickyFooter>
    </>
  );
}

/** Without an amount in the parameters, the backend knows whether the user has scratched the card before. */
function LoadedReward() {
  const { stats, hasFailed, reload } = useCampaignStats();
  if (!stats) {
    return hasFailed ? (
      <LoadFailed onRetry={reload} />
    ) : (
      <Stack fill center>
        <CustomActivityIndicator size={70} />
      </Stack>
    );
  }
  return stats.SCRATCH_CARD ? <Reward knownAmount={wonWith(stats)} /> : <NoCardYet />;
}

export function HalloweenRedeem() {
  const { rewardAmount } = useParams<'HalloweenRedeem'>();
  useOpened('(KA) Opened scratch card screen', { amount: rewardAmount });
  return (
    <LayoutWrapper title="Scratch card" withSafeView background={campaign.background}>
      <Stack fill background={campaign.background}>
        {rewardAmount ? <Reward knownAmount={rewardAmount} /> : <LoadedReward />}
      </Stack>
    </LayoutWrapper>
  );
}
