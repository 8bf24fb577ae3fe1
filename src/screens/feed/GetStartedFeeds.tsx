import { useEffect, useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import { RoundedButton } from '../../components/button/RoundedButton';
import { feedGetStarted } from '../../components/carousel/slides/feed';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { atLeast } from '../../components/sheet/positions';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useServices } from '../../services/useServices';

export function GetStartedFeeds() {
  const { nav } = useServices();
  const sheet = useRef<SheetHandle>(null);
  const [index, setIndex] = useState(0);
  useEffect(() => sheet.current?.present(), []);
  const isLast = index === feedGetStarted.length - 1;
  const slide = feedGetStarted[index]!;

  function openNext() {
    if (!isLast) return setIndex(index + 1);
    sheet.current?.dismiss();
    nav.pop();
  }

  return (
    <Stack fill background="white">
      <CustomImage
        source={pictureAddress('kivo-app/images/feed-blurred_dgxisc.jpg')}
        contentFit="cover"
        style={{ width: '100%', height: '100%' }}
      />
      <CustomBottomSheet
        bottomSheetModalRef={sheet}
        snapPoints={[atLeast(430, '65%')]}
        label={slide.title}
        enablePanDownToClose={false}
        enableHandlePanningGesture={false}
        enableContentPanningGesture={false}
        onBackPress={() => nav.pop()}
      >
        <ScrollView
          tabIndex={0}
          contentContainerStyle={{ flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16 }}
        >
          <CustomImage key={slide.id} source={slide.image} style={{ width: 180, height: 180 }} />
          <Text preset="h3" role="heading" align="center">
            {slide.title}
          </Text>
          <Text color="secondary" align="center">
            {slide.subTitle}
          </Text>
        </ScrollView>
        <Stack row justify="end" py="s4">
          <RoundedButton
            accessibilityLabel={isLast ? 'Continue' : 'Next'}
            glyph="chevRight"
            iconSize={20}
            tintColor="white"
            backgroundColor="black"
            p="s4"
            onPress={openNext}
          />
        </Stack>
      </CustomBottomSheet>
    </Stack>
  );
}
