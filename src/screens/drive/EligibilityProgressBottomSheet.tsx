import type { Ref } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { atLeast } from '../../components/sheet/positions';
import { useRoomBelow } from '../../components/ui/phoneBar';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { ProgressComponentKivoDrive } from './ProgressComponentKivoDrive';

const steps = [
  {
    title: 'Drive atleast for 30 days',
    subtitle: 'To become eligible for discount, you need to be connected for atleast 30 days',
  },
  {
    title: 'Complete  300 miles',
    subtitle: 'To be eligible, you need to drive for atleast 300 miles',
  },
  {
    title: 'Get personalised insurance quotes',
    subtitle: 'Get your insurance discount offer basis on how well you drive',
  },
].map((step) => ({ ...step, isCompleted: true }));

const Content = ({ onButtonPress }: { onButtonPress: () => void }) => (
  <Stack fill pb={useRoomBelow(24)}>
    <ScrollView tabIndex={0} style={{ flex: 1 }} showsVerticalScrollIndicator={false}>
      <Text role="heading" preset="h3" my="s4">
        When do I get eligible for personalised offers
      </Text>
      <ProgressComponentKivoDrive data={steps} />
    </ScrollView>
    <CustomButton label="Got it" onPress={onButtonPress} mt="s4" />
  </Stack>
);

export const EligibilityProgressBottomSheet = ({
  eligibilityProgressBottomSheetRef,
  onButtonPress,
}: {
  eligibilityProgressBottomSheetRef: Ref<SheetHandle>;
  onButtonPress: () => void;
}) => (
  <CustomBottomSheet
    bottomSheetModalRef={eligibilityProgressBottomSheetRef}
    snapPoints={[atLeast(500, '60%')]}
    label="Eligibility"
  >
    <Content onButtonPress={onButtonPress} />
  </CustomBottomSheet>
);
