import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Stack } from '../../components/ui/Stack';
import { isLowScreen } from '../../components/ui/screenSize';
import { Text } from '../../components/ui/Text';

interface CelebrationProps {
  title: string;
  text: string;
  /** Shows the picture above the texts, not below them. */
  isPictureFirst?: boolean;
  children?: ReactNode;
}

/** On low phones a larger picture would push the texts below the button. */
const side = isLowScreen ? 190 : 280;

const Picture = () => (
  <CustomImage
    source={pictureAddress('kivo-app/images/tax_success.png')}
    style={{ width: side, height: side, alignSelf: 'center' }}
  />
);

export const Celebration = ({ title, text, isPictureFirst, children }: CelebrationProps) => (
  <ScrollView tabIndex={0} aria-label={title} contentContainerStyle={{ flexGrow: 1 }}>
    <Stack style={{ minHeight: isLowScreen ? 220 : 400 }} justify="end">
      <CustomImage
        source={pictureAddress('kivo-app/images/tax_bg_3.png')}
        contentFit="cover"
        style={{ position: 'absolute', inset: 0 }}
      />
      {isPictureFirst && <Picture />}
      {!isPictureFirst && <Words title={title} text={text} />}
      {!isPictureFirst && <Picture />}
    </Stack>
    {isPictureFirst && <Words title={title} text={text} />}
    {children}
  </ScrollView>
);

const Words = ({ title, text }: Pick<CelebrationProps, 'title' | 'text'>) => (
  <Stack align="center" px="s6" py="s6" gap="s2">
    <Text preset="large" role="heading" align="center">
      {title}
    </Text>
    <Text preset="small" color="secondary" align="center">
      {text}
    </Text>
  </Stack>
);
