import { useNavigation, useRoute } from '@react-navigation/native';
import { Fragment, type ReactNode } from 'react';
import { ScrollView, type ViewStyle } from 'react-native';
import type { Color } from '../../constants/tokens';
import { LazyBoundary, lazyComponent } from '../../hooks/lazyComponent';
import { screenHeight, screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked, viewed } from '../../telemetry/events';
import type { AnimationName } from '../animation/animationFiles';
import { LottieAnimation } from '../animation/LottieAnimation';
import { CustomActivityIndicator } from '../button/CustomActivityIndicator';
import { CustomButton } from '../button/CustomButton';
import { TitleSubTitle } from '../carousel/TitleSubTitle';
import { Icon } from '../icons/Icon';
import { HelpSvgImage } from '../icons/svgImages';
import { CustomImage } from '../image/CustomImage';
import { pictureAddress } from '../image/pictureAddress';
import { RenderIcon } from '../image/RenderIcon';
import { LayoutWrapper } from '../layout/LayoutWrapper';
import { StickyFooter } from '../layout/StickyFooter';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { isLowScreen } from '../ui/screenSize';
import { Text } from '../ui/Text';
import { AnnouncedOnce } from './AnnouncedOnce';
import { FeedbackComponent } from './FeedbackComponent';
import type { HalloweenCardProps } from './HalloweenCard';
import { RedeemGiftCard } from './RedeemGiftCard';
import { transformValue } from './transformValue';
import { useThumbs } from './useThumbs';

export interface FeedbackStateProps {
  /** Any text shows a header, even a single space. Only an empty one doesn't. */
  pageTitle?: string;
  hideBack?: boolean;
  onBackPress?: () => unknown;
  forceHeaderToFront?: boolean;
  isSplitView?: boolean;
  splitImageViewBgColor?: Color;
  /** A URL, or a path on the image CDN. */
  imageURL?: string;
  imageSize?: Pick<ViewStyle, 'width' | 'height' | 'marginTop' | 'marginBottom'>;
  imageRounded?: boolean;
  lottieName?: AnimationName;
  lottieLoop?: boolean;
  lottieOverlayName?: AnimationName;
  titleAndSubTitleOnImage?: boolean;
  title?: string;
  title1Liner?: boolean;
  title2Liner?: boolean;
  info?: string;
  email?: string;
  /** Screen readers read the texts when the screen opens. For the results of payments and withdrawals. */
  isAnnounced?: boolean;
  buttonLabel?: string;
  onButtonPress?: () => unknown;
  isLoading?: boolean;
  /** Shows a round arrow button instead of the usual ones. */
  roundedButton?: boolean;
  linkLabel?: string;
  onLinkPress?: () => unknown;
  linkColor?: Color;
  linkLabelUnderline?: boolean;
  isLinkLoading?: boolean;
  /** Shows "thumbs up" and "thumbs down" instead of the buttons. */
  showFeedback?: boolean;
  showOnlySupportIcon?: boolean;
  helpReturnScreen?: string;
  showBackBtnInSplitView?: boolean;
  driveInstructionsData?: readonly { iconUri: string; title: string }[];
  redeemVoucher?: boolean;
  kivoSendTransactionId?: string;
  /** The contest sticker that the user has won with a payment. */
  halloweenSticker?: string;
  halloweenStickerLock?: boolean | string;
}

export const getLottieAnimationSpeed = (name?: string): number =>
  name === 'loading' ? 2 : name === 'success' ? 1.5 : 1;

/** Loaded on demand: only some payments during the Halloween contest need it. */
const HalloweenCard = lazyComponent<HalloweenCardProps>(() => import('./HalloweenCard'));

/** Reserves the height of the card, so that the content doesn't jump when it has loaded. */
const StickerCard = ({ halloweenSticker, halloweenStickerLock }: FeedbackStateProps) =>
  halloweenSticker ? (
    <Stack style={{ minHeight: 178 }}>
      <LazyBoundary>
        <HalloweenCard sticker={halloweenSticker} lock={halloweenStickerLock} />
      </LazyBoundary>
    </Stack>
  ) : null;

type Layout = 'split' | 'onImage' | 'centred';

export const layoutOf = ({ isSplitView, titleAndSubTitleOnImage }: FeedbackStateProps): Layout =>
  isSplitView ? 'split' : titleAndSubTitleOnImage ? 'onImage' : 'centred';

/** For buttons over the picture. */
const disc = { size: 48, center: true, radius: 'br100', background: 'rgba(0,0,0,0.12)' } as const;

/** `isDisc` matches the look of the back button beside it. */
function SupportIcon({ returnScreen, isDisc }: { returnScreen?: string; isDisc?: boolean }) {
  const { nav } = useServices();
  return (
    <Press
      label="Help"
      onPress={() =>
        nav.push('Loose', { screen: 'HelpAndSupport', params: returnScreen ? { returnScreen } : undefined })
      }
      {...(isDisc && disc)}
      style={{ position: 'absolute', top: isDisc ? 11 : 10, right: 12, zIndex: 1 }}
    >
      {HelpSvgImage('primary', isDisc ? 24 : 32)}
    </Press>
  );
}

function Picture({ imageURL, style }: { imageURL?: string; style: object }) {
  return imageURL ? <CustomImage source={pictureAddress(imageURL)} style={style} /> : null;
}

/** Share of the screen's height. On small phones the texts need more of it. */
const PICTURE_SHARE = isLowScreen ? 0.33 : 0.4;

function Split(props: FeedbackStateProps) {
  const { splitImageViewBgColor, imageURL, imageRounded, lottieOverlayName, driveInstructionsData } = props;
  const height = screenHeight * (imageRounded ? 0.5 : PICTURE_SHARE);
  const circle = screenWidth * 0.6;
  const size = imageRounded
    ? { width: circle, height: circle, borderRadius: circle / 2 }
    : {
        width: screenWidth * 0.72,
        height: height * 0.6,
        ...props.imageSize,
        maxHeight: height - Number(props.imageSize?.marginBottom ?? 0),
      };
  return (
    <>
      <Stack
        width="100%"
        height={height}
        center
        background={splitImageViewBgColor}
        mb={imageRounded ? undefined : 's6'}
        style={{ overflow: 'hidden' }}
      >
        <Picture imageURL={imageURL} style={size} />
        {!!lottieOverlayName && !imageRounded && (
          <Stack pin="all" center style={{ pointerEvents: 'none' }}>
            <LottieAnimation
              name={lottieOverlayName}
              loop={props.lottieLoop ?? false}
              width={Number(size.width)}
              height={Math.min(Number(size.height), height)}
            />
          </Stack>
        )}
        {props.showOnlySupportIcon && (
          <SupportIcon returnScreen={props.helpReturnScreen} isDisc={props.showBackBtnInSplitView} />
        )}
        {props.showBackBtnInSplitView && (
          <Press
            label="Back"
            onPress={props.onBackPress}
            {...disc}
            style={{ position: 'absolute', top: 11, left: 12 }}
          >
            <Icon name="left" size={22} />
          </Press>
        )}
      </Stack>
      <TitleSubTitle
        title={props.title}
        title1Liner={props.title1Liner}
        title2Liner={props.title2Liner}
        subTitle={props.info}
        textAlignCenter={imageRounded}
        noMarginTopForSubTitle={imageRounded}
      />
      {driveInstructionsData?.map(({ iconUri, title }) => (
        <Stack key={title} row align="center" gap="s4" px="s4" py="s3">
          <RenderIcon url={iconUri} size={32} />
          <Text preset="medium" shrink>
            {title}
          </Text>
        </Stack>
      ))}
    </>
  );
}

function OnImage(props: FeedbackStateProps) {
  const { imageURL, imageSize, title, info, isAnnounced, kivoSendTransactionId } = props;
  const { nav } = useServices();
  return (
    <Stack align="center">
      <Picture
        imageURL={imageURL}
        style={{ width: screenWidth, height: screenWidth, ...imageSize, maxHeight: screenHeight * 0.45 }}
      />
      <Stack px="s6">
        <Texts title={title} info={info} isAnnounced={isAnnounced} />
      </Stack>
      {!!kivoSendTransactionId && (
        <CustomButton
          label="View transaction"
          outline
          backgroundColor="white"
          size="small"
          mt="s6"
          onPress={() => nav.push('TransactionDetails', { params: { kivoSendTransactionId } })}
        />
      )}
      <StickerCard {...props} />
    </Stack>
  );
}

function Texts({ title, info, email, isAnnounced }: FeedbackStateProps) {
  const Box = isAnnounced ? AnnouncedOnce : Fragment;
  return (
    <Box>
      {!!title && (
        <Text role="heading" preset={info ? 'h1' : 'h3'} align="center">
          {title}
        </Text>
      )}
      {!!info && (
        <Text color="secondary" align="center" mt="s3">
          {info}
        </Text>
      )}
      {!!email && (
        <Text preset="heading" align="center" mt="s3">
          {email}
        </Text>
      )}
    </Box>
  );
}

function Centred(props: FeedbackStateProps) {
  const { lottieName, imageURL, imageSize } = props;
  const side = screenWidth * 0.35;
  const size = { width: side, height: side, ...imageSize };
  return (
    <Stack center style={{ flexGrow: 1 }}>
      {props.showOnlySupportIcon && <SupportIcon />}
      {lottieName ? (
        <LottieAnimation
          name={lottieName}
          loop={props.lottieLoop ?? false}
          speed={getLottieAnimationSpeed(lottieName)}
          width={Number(size.width)}
          height={Number(size.height)}
        />
      ) : (
        <Picture imageURL={imageURL} style={size} />
      )}
      <StickerCard {...props} />
      <Stack width="80%" mt="s6">
        <Texts {...props} />
      </Stack>
    </Stack>
  );
}

const bodies = { split: Split, onImage: OnImage, centred: Centred };

function ThumbsFooter({ title }: { title?: string }) {
  const { key, name: routeName } = useRoute();
  const navigation = useNavigation();
  const suffix = title ? `(${title})` : '';

  function report(thumb: 'up' | 'down') {
    const routes = navigation.getState()?.routes ?? [];
    const previous = routes[routes.findIndex((route) => route.key === key) - 1];
    clicked(`(KA) Clicked thumbs ${thumb} on Success screen ${suffix}`, {
      screenName: previous?.name ?? routeName,
    });
    if (thumb === 'down') {
      viewed('(KA) Opened Feedback bottom sheet (rate)', { screenName: title ?? '' });
    }
  }
  const { thumbs, sheets } = useThumbs({
    name: transformValue(title === '' ? routeName : (title ?? '')),
    screenName: title ?? '',
    onPress: (thumb, isNew) => isNew && report(thumb),
  });
  return (
    <>
      <Stack pb="s8">
        <FeedbackComponent {...thumbs} />
      </Stack>
      {sheets}
    </>
  );
}

function Footer(props: FeedbackStateProps): ReactNode {
  const { buttonLabel, linkLabel, isLinkLoading } = props;
  if (props.showFeedback) return <ThumbsFooter title={props.title} />;
  if (props.roundedButton) {
    return (
      <Press
        label={buttonLabel ?? 'Continue'}
        onPress={props.onButtonPress}
        size={64}
        center
        radius="br100"
        background="primary"
        style={{ alignSelf: 'flex-end' }}
      >
        <Icon name="chevRight" color="white" size={28} />
      </Press>
    );
  }
  return (
    <>
      {!!buttonLabel && (
        <CustomButton
          label={buttonLabel}
          loading={props.isLoading}
          disabled={isLinkLoading}
          onPress={props.onButtonPress}
        />
      )}
      {isLinkLoading && (
        <Stack align="center">
          <CustomActivityIndicator size={70} />
        </Stack>
      )}
      {!!linkLabel && !isLinkLoading && (
        <Press onPress={props.onLinkPress} py="s3" mt="s1" style={{ alignSelf: 'center' }}>
          <Text
            preset="body semiBold"
            color={props.linkColor}
            underline={props.linkLabelUnderline}
            align="center"
          >
            {linkLabel}
          </Text>
        </Press>
      )}
    </>
  );
}

/** The result screen of a flow: a picture, a title, a text and the next steps. */
export function FeedbackState(props: FeedbackStateProps) {
  const Body = bodies[layoutOf(props)];
  const hasFooter = !!props.buttonLabel || !!props.linkLabel || !!props.roundedButton;
  return (
    <LayoutWrapper
      withSafeView
      title={props.pageTitle}
      background={props.splitImageViewBgColor}
      hideBack={props.hideBack || props.isLinkLoading}
      forceHeaderToFront={props.forceHeaderToFront}
      onBackPress={props.onBackPress}
    >
      <ScrollView
        style={{ backgroundColor: 'white', marginTop: props.forceHeaderToFront && props.pageTitle ? -46 : 0 }}
        contentContainerStyle={{ flexGrow: 1, paddingBottom: 24 }}
        showsVerticalScrollIndicator={false}
        // Without this, keyboard users can't scroll to the end of a long text.
        tabIndex={0}
      >
        <Body {...props} />
        {props.redeemVoucher && <RedeemGiftCard />}
      </ScrollView>
      {hasFooter && (
        <StickyFooter noBorder>
          <Footer {...props} />
        </StickyFooter>
      )}
    </LayoutWrapper>
  );
}
