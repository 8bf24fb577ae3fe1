/*
 * Asks for one of four location permissions or settings in a tall bottom sheet. `permissionName`
 * picks the picture and texts from `kinds`, and the screen that owns the sheet decides what the
 * button does and when the sheet closes. The sheet itself handles no permission: it only passes
 * presses on through `onButtonPress` and `onBackPress`.
 */
import { type Ref, useState } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { Icon } from '../../components/icons/Icon';
import { ProgressiveImage } from '../../components/image/ProgressiveImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { HeaderRight } from '../../components/layout/HeaderRight';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { Press } from '../../components/ui/Press';
import { useRoomBelow } from '../../components/ui/phoneBar';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useOpened } from '../../hooks/useOpened';
import { screenHeight, screenWidth } from '../../platform/screen';

/**
 * The keys are the permitted values of `permissionName`, whose type is derived from this object. A
 * new entry here therefore becomes a valid prop value without further typing, but needs all four
 * fields that `Content` reads.
 */
const kinds = {
  AlmostReady: {
    picture: 'banners/almostReady.png',
    title: 'You are almost ready to take a test drive and save.',
    subtitle:
      'Please allow location access as this is needed to track your driving and provide you a personalized discount based on your driving score.',
    button: 'Allow Permission',
  },
  TurnOnLocation: {
    picture: 'banners/locationServices.png',
    title: 'Turn on location services!',
    subtitle:
      'Without this, we will not be able to analyze your driving behavior and generate discount offers.',
    button: 'Go to settings',
  },
  ChangeLocationAccessToAlways: {
    picture: 'banners/alwaysLocation.png',
    title: 'Change location access to “Always”',
    subtitle: 'This helps us analyze your driving behaviour even if you don’t have the app open.',
    button: 'Allow Permission',
  },
  TurnOnPreciseLocation: {
    picture: 'banners/PreciseLocation.png',
    title: 'Turn on precise location',
    subtitle:
      'We can’t activate Kivo Drive and analyze your driving behavior to offer a discount without it.',
    button: 'Allow Permission',
  },
};

interface LocationServicesProps {
  permissionName: keyof typeof kinds;
  onButtonPress: () => void;
  /**
   * Shows the button as loading, for example while the owner waits for the answer to a permission
   * request.
   */
  isButtonLoading?: boolean;
  /** Leaves the screen, which doesn't work without this permission. */
  onBackPress: () => void;
}

/**
 * The smaller limit wins, so the picture fits both narrow and low screens. At 400 by 800 the
 * limits are 320 and 288, so the picture is 288 wide and, with the factor 1.1 below, about 317
 * high.
 */
const side = Math.min(screenWidth * 0.8, screenHeight * 0.36);

/**
 * Lays out a fixed header and button around a scrolling middle part, so large text or a low screen
 * never pushes the button out of reach. `useRoomBelow` is a hook although it's called inside the
 * markup, so no condition or early return may come before it.
 */
function Content({ permissionName, ...props }: LocationServicesProps) {
  // `useState` takes its initial value once. A later change of `permissionName` leaves the picture
  // and texts as they are until this component mounts again.
  const [{ picture, title, subtitle, button }] = useState(kinds[permissionName]);
  return (
    <Stack fill pb={useRoomBelow(24)}>
      <Stack row align="center" gap="s2">
        <Press label="Back" onPress={props.onBackPress} center size={44} ml={-12}>
          <Icon name="left" size={22} />
        </Press>
        <Text preset="h4" role="heading" fill>
          Allow location access
        </Text>
        {/* The sheet covers this button of the screen, and drivers need it to leave the programme. */}
        <Stack mr={-16}>
          <HeaderRight />
        </Stack>
      </Stack>
      <ScrollView
        tabIndex={0}
        style={{ flex: 1 }}
        contentContainerStyle={{ flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12 }}
        showsVerticalScrollIndicator={false}
      >
        <Text preset="headingLarge" align="center">
          {title}
        </Text>
        <Text color="secondary" align="center">
          {subtitle}
        </Text>
        <ProgressiveImage
          source={pictureAddress(`kivo-app/${picture}`)}
          contentFit="contain"
          style={{ width: side, height: side * 1.1 }}
        />
      </ScrollView>
      <CustomButton label={button} loading={props.isButtonLoading} onPress={props.onButtonPress} mt="s4" />
    </Stack>
  );
}

/** Users can't swipe this sheet away: only its screen closes it, once the permission is granted or the user leaves. */
export function LocationServicesBottomSheet({
  locationServicesRef,
  ...props
}: LocationServicesProps & { locationServicesRef: Ref<SheetHandle> }) {
  // All three closing gestures are switched off below. The back action goes to the same
  // `onBackPress` as the arrow in the header, so both ways out end in the owner's handler.
  useOpened('(KA) Opened Allow Location Access Screen');
  return (
    <CustomBottomSheet
      bottomSheetModalRef={locationServicesRef}
      snapPoints={['90%']}
      label="Allow location access"
      enablePanDownToClose={false}
      enableHandlePanningGesture={false}
      enableContentPanningGesture={false}
      onBackPress={props.onBackPress}
    >
      <Content {...props} />
    </CustomBottomSheet>
  );
}
