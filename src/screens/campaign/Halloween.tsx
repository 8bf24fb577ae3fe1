import { useState } from 'react';
import { ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Container } from '../../components/layout/Container';
import { Header } from '../../components/layout/Header';
import { HeaderRight } from '../../components/layout/HeaderRight';
import { ScreenStatusBar } from '../../components/layout/ScreenStatusBar';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { checkLimit, type Refusal } from '../../domains/payments/checkLimit';
import { LimitMessage } from '../../domains/payments/LimitMessage';
import { usePendingDues } from '../../domains/wallet/usePendingDues';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked, opened, report } from '../../telemetry/events';
import { campaign } from './colors';
import { GameRules } from './GameRules';
import { HowToWinSteps } from './HowToWinSteps';
import { StickerAvatar } from './StickerAvatar';
import { progressText, type Sticker } from './stickers';
import { Timer } from './Timer';
import { useLockedSticker } from './useLockedSticker';
import { useStickers } from './useStickers';

declare module '../../constants/routes' {
  interface ScreenParams {
    Halloween: { comingFromNoteScreen: boolean };
  }
}

interface StickerContainerProps
  extends Pick<ReturnType<typeof useStickers>, 'stickers' | 'count' | 'isUnknown' | 'reload'> {
  onPressSticker: (sticker: Sticker) => unknown;
}

const hill = { borderTopLeftRadius: '50%', borderTopRightRadius: '50%' } as const;

/** The user's stickers, on top of the lower part of the banner. */
const StickerContainer = ({ stickers, count, isUnknown, reload, onPressSticker }: StickerContainerProps) => (
  <Stack align="center" style={{ marginTop: -screenWidth * 0.12 }}>
    {/* The banner continues behind the text. This arch covers it, so that the text stays readable. */}
    <Stack pin="top" height={120} background={campaign.deep} style={hill} />
    <Text preset="headingLarge" role="heading" color="white" align="center" mt="s4">
      Earn up to $30
    </Text>
    <Text preset="small" color="white" align="center" mt="s1" mb="s4" px="s6">
      Collect all the trick or treat stickers and win cash prizes
    </Text>
    <Stack
      width={screenWidth * 0.9}
      height={140}
      justify="center"
      gap="s4"
      px="s3"
      radius="br40"
      background="white"
      shadow="sh20"
    >
      {isUnknown ? (
        <LoadFailed compact onRetry={reload} message="We couldn’t load your stickers." />
      ) : (
        <>
          <Text preset="h4 medium" align="center">
            {progressText(count, '!')}
          </Text>
          <Stack row justify="between">
            {stickers.map((sticker) => (
              <StickerAvatar key={sticker.name} data={sticker} onPressSticker={onPressSticker} />
            ))}
          </Stack>
        </>
      )}
    </Stack>
  </Stack>
);

/** The main button opens the scratch card, returns to the payment that the user has started, or starts a new one. */
function useMainButton(hasCard: boolean) {
  const { comingFromNoteScreen } = useParams<'Halloween'>();
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [refusal, setRefusal] = useState<Refusal>();
  const [isChecking, setIsChecking] = useState(false);
  const label = hasCard ? 'Redeem Rewards' : 'Send money & earn rewards';

  async function openNext() {
    report('clicked', `(KA) Clicked ${label} on Halloween Campaign Homepage`);
    if (hasCard) return nav.push('PostAuth', { screen: 'HalloweenRedeem' });
    if (comingFromNoteScreen) return nav.pop();
    setIsChecking(true);
    const refused = await checkLimit(fetch, 'SEND');
    setIsChecking(false);
    setRefusal(refused);
    if (!refused) return later(() => nav.push('PostAuth', { screen: 'SendTo' }));
    if (refused.isLimit)
      opened('KA) Send & Receive Daily funds loading limit exceeded', { transactionType: 'SEND' });
  }
  return { label, refusal, isChecking, openNext };
}

/** A seasonal contest: users collect five stickers by sending money, and win a prize. */
export function Halloween() {
  useOpened('(KA) Opened Halloween Campaign Page', undefined, { iterable: true });
  const { top } = useSafeAreaInsets();
  const end = usePendingDues().fundSummaryResp?.fundsSummary.halloweenCampaignEndTime;
  const { hasCard, ...stickers } = useStickers();
  const { label, refusal, isChecking, openNext } = useMainButton(hasCard);
  const { showLocked, lockedSheet } = useLockedSticker('Halloween Campaign Page', () =>
    clicked('(KA) Clicked got it on sticker locked modal window'),
  );
  return (
    <Stack fill background="white">
      <ScreenStatusBar isLight />
      <ScrollView
        tabIndex={0}
        aria-label="Trick or Treat! contest"
        showsVerticalScrollIndicator={false}
        // On iOS, pulling the screen down would show the white background above the purple one.
        bounces={false}
      >
        <Stack pin="top" height={top + 46 + screenWidth * 0.65 + 110} background={campaign.deep} />
        <Stack pt={top}>
          <Header
            title="Trick or Treat! contest"
            backButtonColor="white"
            headerRightComponent={<HeaderRight color="white" />}
          />
        </Stack>
        <CustomImage
          source={pictureAddress('kivo-app/images/halloweenBanner.png')}
          style={{ width: screenWidth, height: screenWidth * 0.65 }}
        />
        <StickerContainer {...stickers} onPressSticker={showLocked} />
        <Stack gap="s6" py="s6">
          <Timer end={end} />
          <Container>
            <HowToWinSteps />
          </Container>
          <Container>
            <GameRules />
          </Container>
        </Stack>
      </ScrollView>
      <StickyFooter noBorder>
        <LimitMessage refusal={refusal} />
        <CustomButton label={label} loading={isChecking} onPress={openNext} />
      </StickyFooter>
      {lockedSheet}
    </Stack>
  );
}
