import { Animated, StyleSheet } from 'react-native';
import { screenWidth } from '../../platform/screen';
import { CustomImage } from '../image/CustomImage';
import { ProgressiveImage } from '../image/ProgressiveImage';
import { pictureAddress } from '../image/pictureAddress';
import { FeatureListItem } from '../list/FeatureListItem';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { groundAt, pictureOpacityAt } from './scrolling';
import { pictureHeight, ROOM_BELOW, ROOM_FOR_FEATURES } from './slideLayout';
import type { CarouselSlide } from './slides/slide';
import { TitleSubTitle } from './TitleSubTitle';

interface CarouselItemProps {
  item: CarouselSlide;
  index: number;
  /** Offset of the list, shared by everything that moves with it. */
  scrollX: Animated.Value;
  palette: string[];
  /** Height of the carousel. */
  area: number;
  /** The first slide greets with the logo. */
  isLanding?: boolean;
  /** Off until the slide is near, so that a carousel loads no pictures that nobody sees. */
  withPicture?: boolean;
  imageScaleFactor?: number;
  /** Kept free under the texts. */
  roomBelow?: number;
}

export const LOGO = pictureAddress('v1671799923/kivo-app/icons/kivo-logo_v1rvh5');
const square = { width: screenWidth, height: screenWidth };

function Landing({ item, scrollX, palette }: CarouselItemProps) {
  const backgroundColor = groundAt(scrollX, palette, screenWidth);
  return (
    <Stack width={screenWidth} height="100%">
      <Animated.View style={[styles.landingGround, { backgroundColor }]} />
      <Stack center height={50} width={screenWidth} style={styles.greeting}>
        <CustomImage source={LOGO} alt="Kivo" style={styles.logo} />
        <Text align="center">#1 Smart Wallet App</Text>
      </Stack>
      <CustomImage source={item.image} style={styles.landingPicture} />
    </Stack>
  );
}

/** One page of an explainer carousel, as wide as the screen. */
export function CarouselItem(props: CarouselItemProps) {
  const { item, index, scrollX, palette, area, isLanding, withPicture = true, imageScaleFactor = 1 } = props;
  const { roomBelow = ROOM_BELOW } = props;
  if (isLanding) return <Landing {...props} />;
  const height = pictureHeight(item.featureList ? area - ROOM_FOR_FEATURES : area, undefined, roomBelow);
  const backgroundColor = groundAt(scrollX, palette, screenWidth);
  const opacity = pictureOpacityAt(scrollX, index, screenWidth);
  return (
    <Stack width={screenWidth} height="100%" style={{ paddingBottom: roomBelow }}>
      <Animated.View style={[styles.pictureArea, { height, backgroundColor }]}>
        <Animated.View style={[styles.picture, { height, opacity }]}>
          {withPicture && (
            <ProgressiveImage
              source={item.image}
              // The ground shines through until it is here.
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
          {item.featureList.map(({ id, icon, title, description }, place, all) => (
            <Stack key={id} mx="s4">
              <FeatureListItem
                allowTitleWrap
                iconUri={icon}
                iconSize={48}
                title={title}
                subtitle={description}
                maxSubTitleLines={3}
                maxContentWidth="100%"
                lastItem={place === all.length - 1}
              />
            </Stack>
          ))}
        </Stack>
      )}
    </Stack>
  );
}

const styles = StyleSheet.create({
  landingGround: { position: 'absolute', top: 0, left: 0, right: 0, height: '60%' },
  greeting: { position: 'absolute', top: '12%' },
  logo: { width: 160, height: 66, marginRight: -22 },
  // Between the greeting and the dots, whatever the height of the phone.
  landingPicture: { position: 'absolute', top: '24%', bottom: ROOM_BELOW, left: 0, right: 0 },
  pictureArea: { width: '100%', flexShrink: 1, alignItems: 'center', overflow: 'hidden' },
  picture: { width: screenWidth, alignItems: 'center', justifyContent: 'center' },
});
