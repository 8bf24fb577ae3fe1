import { Animated, StyleSheet } from 'react-native';
import { screenWidth } from '../../platform/screen';
import { CustomImage } from '../image/CustomImage';
import { ProgressiveImage } from '../image/ProgressiveImage';
import { pictureAddress } from '../image/pictureAddress';
import { FeatureListItem } from '../list/FeatureListItem';
import { Stack } from '../ui/Stack';
import { isLowScreen } from '../ui/screenSize';
import { Text } from '../ui/Text';
import { backgroundAt, pictureOpacityAt } from './scrolling';
import { pictureHeight, ROOM_BELOW, ROOM_FOR_FEATURES } from './slideLayout';
import type { CarouselSlide } from './slides/slide';
import { TitleSubTitle } from './TitleSubTitle';

interface CarouselItemProps {
  item: CarouselSlide;
  index: number;
  /** Scroll offset of the carousel, which slides and dots follow. */
  scrollX: Animated.Value;
  palette: string[];
  /** Height of the carousel. */
  area: number;
  /** Shows the app's logo instead of the item's texts. */
  isLanding?: boolean;
  /** `false` until the slide is near, so that slides that nobody opens don't load their pictures. */
  withPicture?: boolean;
  imageScaleFactor?: number;
  /** Free space under the texts. */
  roomBelow?: number;
}

export const LOGO = pictureAddress('v1671799923/kivo-app/icons/kivo-logo_v1rvh5');
const square = { width: screenWidth, height: screenWidth };

function Landing({ item, scrollX, palette }: CarouselItemProps) {
  const backgroundColor = backgroundAt(scrollX, palette, screenWidth);
  return (
    <Stack width={screenWidth} height="100%">
      <Animated.View style={[styles.landingBackground, { backgroundColor }]} />
      <Stack center height={50} width={screenWidth} style={styles.greeting}>
        <CustomImage source={LOGO} alt="Kivo" style={styles.logo} />
        <Text align="center">#1 Smart Wallet App</Text>
      </Stack>
      <CustomImage source={item.image} style={styles.landingPicture} />
    </Stack>
  );
}

export function CarouselItem(props: CarouselItemProps) {
  const { item, index, scrollX, palette, area, isLanding, withPicture = true, imageScaleFactor = 1 } = props;
  const { roomBelow = ROOM_BELOW } = props;
  if (isLanding) return <Landing {...props} />;
  const height = pictureHeight(item.featureList ? area - ROOM_FOR_FEATURES : area, undefined, roomBelow);
  const backgroundColor = backgroundAt(scrollX, palette, screenWidth);
  const opacity = pictureOpacityAt(scrollX, index, screenWidth);
  return (
    <Stack width={screenWidth} height="100%" style={{ paddingBottom: roomBelow }}>
      <Animated.View style={[styles.pictureArea, { height, backgroundColor }]}>
        <Animated.View style={[styles.picture, { height, opacity }]}>
          {withPicture && (
            <ProgressiveImage
              source={item.image}
              // The coloured background is the placeholder.
              thumbnailSource={null}
              contentFit="cover"
              style={[
                square,
                { transform: [{ scale: imageScaleFactor * Math.min(1, height / screenWidth) }] },
              ]}
            />
          )}
        </Animated.View>
      </Animated.View>
      {!!item.subTitle && <TitleSubTitle {...item} subTitle={item.featureList ? '' : item.subTitle} />}
      {!!item.featureList && (
        <Stack mt="s2">
          {item.featureList.map(({ id, icon, title, description }, position, all) => (
            <Stack key={id} mx="s4">
              <FeatureListItem
                allowTitleWrap
                iconUri={icon}
                iconSize={48}
                title={title}
                subtitle={description}
                maxSubTitleLines={3}
                maxContentWidth="100%"
                lastItem={position === all.length - 1}
              />
            </Stack>
          ))}
        </Stack>
      )}
    </Stack>
  );
}

const styles = StyleSheet.create({
  landingBackground: { position: 'absolute', top: 0, left: 0, right: 0, height: '60%' },
  greeting: { position: 'absolute', top: '12%' },
  logo: { width: 160, height: 66, marginRight: -22 },
  // Fills the space between the greeting and the dots on phones of any height. The greeting's height is fixed, so it
  // takes a larger part of a small phone.
  landingPicture: {
    position: 'absolute',
    top: isLowScreen ? '27%' : '24%',
    bottom: ROOM_BELOW,
    left: 0,
    right: 0,
  },
  pictureArea: { width: '100%', flexShrink: 1, alignItems: 'center', overflow: 'hidden' },
  picture: { width: screenWidth, alignItems: 'center', justifyContent: 'center' },
});
