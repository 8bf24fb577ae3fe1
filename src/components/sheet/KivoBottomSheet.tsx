import { type ReactNode, useState } from 'react';
import { ScrollView } from 'react-native';
import { colorValue, faces, type TextPreset } from '../../constants/tokens';
import { screenHeight, screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { CustomButton } from '../button/CustomButton';
import { TextButton } from '../button/TextButton';
import { HTMLRender } from '../html/HTMLRender';
import { Icon } from '../icons/Icon';
import { HelpSvgImage } from '../icons/svgImages';
import { CustomImage } from '../image/CustomImage';
import { ProgressiveImage } from '../image/ProgressiveImage';
import { Press } from '../ui/Press';
import { useRoomBelow } from '../ui/phoneBar';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { NoInternetLogoSVG } from './NoInternetLogoSVG';

export interface KivoBottomSheetProps {
  imageUrl?: string;
  imageSize?: { width: number; height: number; marginVertical?: number };
  isBankLogo?: boolean;
  /** A badge at the edge of the bank's logo. */
  customIconUri?: string;
  noInternet?: boolean;
  title?: string;
  titleHeading?: boolean;
  headingLarge?: boolean;
  addTitleMargin?: boolean;
  boldLabel?: string;
  description?: string;
  /** "scrolling" shows a long description in a small scroll view. */
  type?: 'scrolling';
  addDescriptionFont?: boolean;
  htmlDescription?: string;
  postScript?: string;
  children?: ReactNode;
  buttonLabel?: string;
  onButtonPress?: () => unknown;
  isButtonLoading?: boolean;
  linkLabel?: string;
  onLinkPress?: () => unknown;
  isHorizontalActions?: boolean;
  buttonHighlighted?: boolean;
  linkLabelHighlighted?: boolean;
  showDashOnTop?: boolean;
  isCloseAndHelp?: boolean;
  onCloseIconPress?: () => void;
  centerContent?: boolean;
}

const html = {
  color: colorValue('grey30'),
  marginTop: 4,
  fontFamily: faces.textRegular,
  lineHeight: 20,
  textAlign: 'center',
} as const;

const badge = { position: 'absolute', right: -8, bottom: 0, width: 32, height: 32 } as const;

/** On low screens a picture shrinks to leave room for the texts, but never below this share of its size. */
const MIN_PICTURE_SCALE = 0.4;

function Picture({
  imageUrl,
  imageSize,
  isBankLogo,
  customIconUri,
  noInternet,
  isCloseAndHelp,
  room,
}: KivoBottomSheetProps & { room: number }) {
  if (isBankLogo) {
    return (
      <Stack mt={isCloseAndHelp ? undefined : 's8'} mb="s4">
        <Stack radius="br100" border="#d9d9d9">
          <ProgressiveImage source={imageUrl} style={{ width: 84, height: 84, borderRadius: 42 }} />
        </Stack>
        {!!customIconUri && <CustomImage source={customIconUri} style={badge} />}
      </Stack>
    );
  }
  if (noInternet) return <NoInternetLogoSVG />;
  if (!imageUrl) return null;
  const side = screenWidth / 2;
  const { width, height, marginVertical = 0 } = imageSize ?? { width: side, height: side };
  const share = Math.min(1, Math.max(MIN_PICTURE_SCALE, (room - 2 * marginVertical) / height));
  return (
    <CustomImage source={imageUrl} style={{ width: width * share, height: height * share, marginVertical }} />
  );
}

function Description({ htmlDescription, description, type, addDescriptionFont }: KivoBottomSheetProps) {
  if (htmlDescription) return <HTMLRender html={htmlDescription} styles={{ body: html }} />;
  if (!description) return null;
  const text = (
    <Text preset={addDescriptionFont ? 'small' : 'body'} color="secondary" align="center" my="s2" mx="s4">
      {description}
    </Text>
  );
  return type === 'scrolling' ? (
    <ScrollView tabIndex={0} nestedScrollEnabled style={{ maxHeight: screenHeight * 0.15, flexGrow: 0 }}>
      {text}
    </ScrollView>
  ) : (
    text
  );
}

function CloseAndHelp({ onCloseIconPress }: KivoBottomSheetProps) {
  const { nav } = useServices();
  return (
    <Stack row justify="between" align="center" height={26} px="s2">
      <Press label="Close" onPress={onCloseIconPress}>
        <Icon name="close" size={20} color="black" />
      </Press>
      <Press
        label="Help"
        onPress={() => {
          onCloseIconPress?.();
          nav.push('Loose', { screen: 'HelpAndSupport' });
        }}
      >
        {HelpSvgImage('primary', 24)}
      </Press>
    </Stack>
  );
}

function Actions(props: KivoBottomSheetProps) {
  const { buttonLabel, onButtonPress, isButtonLoading, linkLabel, onLinkPress, postScript } = props;
  const room = useRoomBelow(40);
  if (props.isHorizontalActions) {
    const look = (isHighlighted?: boolean) =>
      isHighlighted ? {} : ({ outline: true, outlineColor: 'grey40', color: 'primary' } as const);
    return (
      <Stack row gap="s4" pt="s2" pb={room}>
        {!!linkLabel && (
          <CustomButton
            label={linkLabel}
            onPress={onLinkPress}
            style={{ flex: 1 }}
            {...look(props.linkLabelHighlighted)}
          />
        )}
        {!!buttonLabel && (
          <CustomButton
            label={buttonLabel}
            onPress={onButtonPress}
            loading={isButtonLoading}
            style={{ flex: 1 }}
            {...look(props.buttonHighlighted)}
          />
        )}
      </Stack>
    );
  }
  return (
    <Stack pt="s2" pb={room}>
      {!!postScript && (
        <Text
          preset={props.addDescriptionFont ? 'small' : 'xsmall'}
          color="secondary"
          align="center"
          my="s2"
          mx="s4"
        >
          {postScript}
        </Text>
      )}
      {!!buttonLabel && (
        <CustomButton label={buttonLabel} onPress={onButtonPress} loading={isButtonLoading} />
      )}
      {!!linkLabel && <TextButton label={linkLabel} onPress={onLinkPress} />}
    </Stack>
  );
}

const titlePreset = ({ headingLarge, titleHeading }: KivoBottomSheetProps): TextPreset =>
  headingLarge ? 'headingLarge' : titleHeading ? 'heading' : 'h3';

/** The standard content of a sheet: a picture, a title, a text and up to two actions. */
export function KivoBottomSheet(props: KivoBottomSheetProps) {
  const { title, boldLabel, addTitleMargin, centerContent, isCloseAndHelp } = props;
  const [height, setHeight] = useState(Number.POSITIVE_INFINITY);
  const [textHeight, setTextHeight] = useState(0);
  const top = isCloseAndHelp ? 0 : 24;
  return (
    <Stack fill justify="between">
      {props.showDashOnTop && (
        <Stack pin="top" align="center">
          <Stack width={50} height={4} radius="br100" background="grey60" />
        </Stack>
      )}
      {isCloseAndHelp && <CloseAndHelp {...props} />}
      {/* On low screens the picture shrinks first, then the texts scroll, so that the actions stay visible. */}
      <ScrollView
        tabIndex={0}
        alwaysBounceVertical={false}
        keyboardShouldPersistTaps="handled"
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={{ flexGrow: 1 }}
        contentContainerStyle={{
          flexGrow: 1,
          alignItems: 'center',
          justifyContent: centerContent ? 'center' : undefined,
          paddingTop: top,
        }}
      >
        <Picture {...props} room={height - top - textHeight} />
        <Stack
          width="100%"
          align="center"
          onLayout={({ nativeEvent }) => setTextHeight(nativeEvent.layout.height)}
        >
          {!!title && (
            <Text
              role="heading"
              preset={titlePreset(props)}
              align="center"
              mt="s4"
              mx={addTitleMargin ? 's10' : undefined}
              mb={addTitleMargin ? 's2' : undefined}
            >
              {title}
            </Text>
          )}
          {!!boldLabel && (
            <Text preset="bold" my="s2" align="center">
              {boldLabel}
            </Text>
          )}
          <Description {...props} />
          {props.children}
        </Stack>
      </ScrollView>
      <Actions {...props} />
    </Stack>
  );
}
