import type { Ref } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { isLowScreen } from '../../components/ui/screenSize';
import { Text } from '../../components/ui/Text';
import { RewardBlock } from './RewardBlock';
import type { Sticker } from './stickers';

interface StickerLockedBottomSheetProps {
  stickerLockedBottomSheetRef: Ref<SheetHandle>;
  onButtonPress: () => unknown;
  data?: Sticker;
}

/** Tells the user who has to claim money to unlock a sticker. */
export const StickerLockedBottomSheet = ({
  stickerLockedBottomSheetRef,
  onButtonPress,
  data,
}: StickerLockedBottomSheetProps) => (
  <CustomBottomSheet
    bottomSheetModalRef={stickerLockedBottomSheetRef}
    snapPoints={[isLowScreen ? '85%' : '65%']}
    label="Sticker Locked"
  >
    {data && (
      <ScrollView tabIndex={0} aria-label="Sticker Locked" showsVerticalScrollIndicator={false}>
        <RewardBlock status={data.name} lock scrWidth={280} />
        <Text preset="headingLarge" role="heading" align="center">
          Sticker Locked
        </Text>
        <Text color="secondary" align="center" mt="s3" mb="s4">
          {`Remind ${data.receiverName ?? 'the receiver'} to claim money within 72 hours from the transaction initiation to unlock the sticker.`}
        </Text>
      </ScrollView>
    )}
    <StickyFooter noBorder>
      <CustomButton label="Okay got it" onPress={onButtonPress} />
    </StickyFooter>
  </CustomBottomSheet>
);
