import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { Stack } from '../../components/ui/Stack';
import type { Color } from '../../constants/tokens';
import { screenHeight, screenWidth } from '../../platform/screen';

interface SetUpPageProps {
  title: string;
  /** The background of the header and the picture. */
  color: Color;
  picture: string;
  children: ReactNode;
  footer: ReactNode;
}

/** The picture is smaller on low screens, to leave room for the texts. */
const height = Math.min(screenWidth * 0.6, Math.max(120, screenHeight - 430));

export const SetUpPage = ({ title, color, picture, children, footer }: SetUpPageProps) => (
  <LayoutWrapper title={title} withSafeView isIconBackground background={color}>
    <ScrollView
      tabIndex={0}
      style={{ flex: 1 }}
      contentContainerStyle={{ flexGrow: 1 }}
      showsVerticalScrollIndicator={false}
    >
      <Stack background={color}>
        <CustomImage
          source={pictureAddress(`kivo-app/images/${picture}`)}
          style={{ width: screenWidth, height }}
        />
      </Stack>
      <Stack background="white" pt="s6" style={{ flexGrow: 1 }}>
        {children}
      </Stack>
    </ScrollView>
    {footer}
  </LayoutWrapper>
);
