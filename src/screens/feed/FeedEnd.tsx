import { useRef } from 'react';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { clicked, opened } from '../../telemetry/events';

export function FeedEnd() {
  const explanation = useRef<SheetHandle>(null);
  return (
    <Stack align="center" gap="s4" py="s8" background="white">
      <CustomImage
        source={pictureAddress('kivo-app/images/feed_list_reached_end')}
        contentFit="cover"
        style={{ width: 110, height: 110, borderRadius: 55 }}
      />
      <Text preset="heading" role="heading" aria-level={2}>
        You’ve reached the end
      </Text>
      <Press
        label="How is the Feed generated?"
        size={44}
        center
        onPress={() => {
          clicked('(KA) Clicked ? on feed end experience');
          opened('(KA) Opened how is this feed calculated');
          explanation.current?.present();
        }}
      >
        <Stack size={28} center radius="br100" background="black">
          <Text preset="small bold" color="white">
            ?
          </Text>
        </Stack>
      </Press>
      <MessageSheet
        bottomSheetModalRef={explanation}
        snapPoints={[480]}
        imageUrl={pictureAddress('kivo-app/images/whyAmISeeingThis_nxemvt')}
        imageSize={{ width: 250, height: 200 }}
        title="How is the Feed generated?"
        addTitleMargin
        description="Our complex algorithms use AI and deep machine learning techniques to get insights from your linked bank account"
        buttonLabel="Got it"
        onButtonPress={() => {
          clicked('(KA) Clicked got it on how is this feed calculated');
          explanation.current?.dismiss();
        }}
      />
    </Stack>
  );
}
