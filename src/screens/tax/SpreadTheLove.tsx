import { ScrollView } from 'react-native';
import { RoundedButton } from '../../components/button/RoundedButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { FormPage } from '../../components/layout/FormPage';
import { showToast } from '../../components/toast/showToast';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useReported } from '../../hooks/useOpened';
import { screenHeight, screenWidth } from '../../platform/screen';
import { shareText } from '../../platform/sharing';
import { useServices } from '../../services/useServices';
import { report } from '../../telemetry/events';
import { sleep } from '../../utils/records';
import {
  checkAppIstalledOrAndroid,
  handleSocialMediaShare,
  type SharePlatform,
  shareMessage,
} from './sharing';

const NOTICE_MS = 3000;

/** On small phones the cards are smaller, so that the next card and the share buttons are visible. */
const width = Math.min(320, screenWidth - 56, (screenHeight - 270) * (320 / 420));
const cardSize = { width, height: width * (420 / 320) };

const cards = ['card_1', 'card_2_1', 'card_3', 'card_4', 'card_5'];

const buttons: [platform: SharePlatform, name: string, icon: string][] = [
  ['facebook', 'Facebook', 'icons/facebook'],
  ['twitter', 'Twitter', 'icons/twitter'],
  ['Linkedin', 'LinkedIn', 'icons/linkedin'],
  ['share generic', 'Share', 'icons/share-icon'],
];

async function share(platform: SharePlatform) {
  report('clicked', '(KA) Clicked Share on Spread the Love Screen', { platform });
  if (!(await checkAppIstalledOrAndroid(platform)))
    return showToast({ type: 'error', message: "Your phone doesn't have the selected app." });
  const isShared = await handleSocialMediaShare(platform);
  if (isShared) return;
  const outcome = await shareText(shareMessage).catch(() => undefined);
  if (outcome !== 'copied') return;
  // If `handleSocialMediaShare` has shown an error, this leaves time to read it.
  if (isShared === undefined) await sleep(NOTICE_MS);
  showToast({ type: 'success', message: 'Copied. Paste it wherever you like.' });
}

export function SpreadTheLove() {
  const { nav } = useServices();
  useReported('clicked', '(KA) Opened Spread the Love Screen');
  return (
    <FormPage
      title="Spread the love"
      buttonLabel="Done"
      onSubmit={() => {
        report('clicked', '(KA) Clicked Done on Spread the Love Screen');
        nav.push('PostAuth', { screen: 'TaxLanding' });
      }}
    >
      <ScrollView
        horizontal
        tabIndex={0}
        aria-label="Cards to share"
        showsHorizontalScrollIndicator={false}
        style={{ marginHorizontal: -16 }}
        contentContainerStyle={{ gap: 16, paddingHorizontal: 16 }}
      >
        {cards.map((card, index) => (
          <CustomImage
            key={card}
            source={pictureAddress(`kivo-app/images/Spread_the_love_${card}.png`)}
            alt={`Card ${index + 1} of ${cards.length}`}
            contentFit="cover"
            style={{ ...cardSize, borderRadius: 20 }}
          />
        ))}
      </ScrollView>
      <Stack row align="center" gap="s3" my="s6">
        <Text preset="body medium">Share:</Text>
        {buttons.map(([platform, name, icon]) => (
          <RoundedButton
            key={platform}
            accessibilityLabel={name}
            icon={icon}
            width={48}
            height={48}
            border="black"
            shadow={undefined}
            onPress={() => share(platform)}
          />
        ))}
      </Stack>
    </FormPage>
  );
}
