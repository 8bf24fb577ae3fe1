import type { DimensionValue, StyleProp, TextStyle } from 'react-native';
import { screenWidth } from '../../platform/screen';
import { CustomImage } from '../image/CustomImage';
import { pictureAddress } from '../image/pictureAddress';
import { Container } from '../layout/Container';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

const MISSING_DATA = pictureAddress('v1669849195/kivo-app/images/missing-data_cxmehk.png');

export interface ErrorStateProps {
  height?: DimensionValue;
  message?: string;
  heading?: string;
  imageUri?: string;
  imageSize?: { width: number; height: number };
  /** Replaces the default margin above the message. */
  messageStyle?: StyleProp<TextStyle>;
}

const side = screenWidth * 0.35;

export const ErrorState = ({
  height = '100%',
  message = 'Error',
  heading,
  imageUri = MISSING_DATA,
  imageSize = { width: side, height: side },
  messageStyle,
}: ErrorStateProps) => (
  <Stack height={height}>
    <Container fill>
      <Stack center style={{ flexGrow: 1 }}>
        <CustomImage source={imageUri} style={imageSize} />
        {!!heading && (
          <Text role="heading" preset="h2 medium" align="center" mt="s4">
            {heading}
          </Text>
        )}
        <Text align="center" style={messageStyle ?? { marginTop: 16 }}>
          {message}
        </Text>
      </Stack>
    </Container>
  </Stack>
);
