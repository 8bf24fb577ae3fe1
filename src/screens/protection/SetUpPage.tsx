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
  /** Of the header and of the picture's ground. */
  color: Color;
  picture: string;
  children: ReactNode;
  footer: ReactNode;
}

/** Low phones show less of the picture, and all that it is about. */
const height = Math.min(screenWidth * 0.6, Math.max(120, screenHeight - 430));

/** A step of the set-up: a picture that goes on in the header, and what it is about. */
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
