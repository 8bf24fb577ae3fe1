import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { isLowScreen } from '../../components/ui/screenSize';
import { Text } from '../../components/ui/Text';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { campaign } from './colors';
import { Hooray } from './Hooray';
import { RewardBlock } from './RewardBlock';
import { StickerAvatar } from './StickerAvatar';
import { kindFor, nameOf, progressText, receiverToRemind } from './stickers';
import { useLockedSticker } from './useLockedSticker';
import { useStickers } from './useStickers';

declare module '../../constants/routes' {
  interface ScreenParams {
    HalloweenHorray: { sticker: string; lock: boolean | string };
  }
}

/** The sticker is smaller on low screens, so that the text about missing stickers is visible without scrolling. */
const WIDTH = isLowScreen ? 200 : screenWidth;

const COLLECT_ALL = 'Collect all 5 stickers to win up to $30';

/** Shows the sticker for a payment. It's locked until the receiver claims the money. */
export function HalloweenHorray() {
  const { sticker, lock } = useParams<'HalloweenHorray'>();
  // A link can open this screen. Its parameters are always texts, and can have any value.
  const kind = kindFor(sticker);
  const isLocked = lock === true || lock === 'true';
  useOpened('(KA) Opened sticker hooray screen', { stickerName: sticker, isLocked: lock });
  const { nav } = useServices();
  const { stickers, count, hasCard, isUnknown, isSettled, reload } = useStickers();
  const { showLocked, lockedSheet } = useLockedSticker('Hooray Halloween Campaign Page');

  const receiver = receiverToRemind(stickers, kind);
  const message = isLocked
    ? receiver
      ? `Remind ${receiver} to claim money to unlock the sticker.`
      : COLLECT_ALL
    : hasCard
      ? 'You have earned all 5 stickers!'
      : COLLECT_ALL;

  function openNext() {
    clicked(
      hasCard
        ? '(KA) Clicked Redeem Rewards on sticker hooray screen'
        : '(KA) Clicked view my stickers on sticker hooray screen',
    );
    if (hasCard) nav.push('PostAuth', { screen: 'HalloweenRedeem' });
    else nav.push('PostAuth', { screen: 'Halloween', params: { comingFromNoteScreen: false } });
  }

  return (
    <LayoutWrapper title="Hooray!" withSafeView background={campaign.background}>
      <Stack fill background={campaign.background}>
        <ScrollView tabIndex={0} aria-label="Hooray!" showsVerticalScrollIndicator={false}>
          <Hooray
            text={
              isLocked
                ? `Halloween ${kind.toLowerCase()} sticker on it's way.`
                : 'You have unlocked a sticker'
            }
          />
          <RewardBlock status={kind} lock={isLocked} scrWidth={WIDTH} />
          <Stack px="s6" gap="s2">
            <Text preset="text40 semiBold" role="heading" color={campaign.purple} align="center">
              {`Halloween ${nameOf(kind)}`}
            </Text>
            <Text align="center">{message}</Text>
          </Stack>
          <Stack
            width={screenWidth * 0.9}
            mt="s10"
            mb="s4"
            radius="br40"
            background={campaign.strip}
            style={{ alignSelf: 'center', minHeight: 70 }}
          >
            {isUnknown ? (
              <Stack px="s4">
                <LoadFailed compact onRetry={reload} message="We couldn’t load your stickers." />
              </Stack>
            ) : (
              <>
                <Stack row justify="evenly" style={{ marginTop: -27 }}>
                  {stickers.map((item) => (
                    <StickerAvatar key={item.name} data={item} onPressSticker={showLocked} hoorayScreen />
                  ))}
                </Stack>
                {count > 0 && (
                  <Text preset="small medium" align="center" mt="s4" mb="s2">
                    {progressText(count)}
                  </Text>
                )}
              </>
            )}
          </Stack>
        </ScrollView>
        {isSettled && (
          <StickyFooter noBorder noBackground>
            <CustomButton label={hasCard ? 'Redeem Rewards' : 'View my stickers'} onPress={openNext} />
          </StickyFooter>
        )}
      </Stack>
      {lockedSheet}
    </LayoutWrapper>
  );
}
