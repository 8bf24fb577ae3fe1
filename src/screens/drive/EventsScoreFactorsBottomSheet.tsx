import type { Ref } from 'react';
import { ScrollView } from 'react-native';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { atLeast } from '../../components/sheet/positions';
import { Text } from '../../components/ui/Text';
import { drivingEventsData } from './drivingEvents';

export const EventsScoreFactorsBottomSheet = ({
  eventsScoreFactorsBottomSheetRef,
}: {
  eventsScoreFactorsBottomSheetRef: Ref<SheetHandle>;
}) => (
  <CustomBottomSheet
    bottomSheetModalRef={eventsScoreFactorsBottomSheetRef}
    snapPoints={[atLeast(625, '75%')]}
    label="What are the events?"
  >
    <Text role="heading" preset="body medium" my="s3">
      What are the events?
    </Text>
    <ScrollView tabIndex={0} style={{ flex: 1 }} showsVerticalScrollIndicator={false}>
      {drivingEventsData.map(({ title, definition, icon }, index) => (
        <FeatureListItem
          key={title}
          title={title}
          subtitle={definition}
          iconUri={icon}
          iconSize={24}
          allowSubTitleWrap
          maxSubTitleLines={4}
          maxContentWidth="95%"
          lastItem={index === drivingEventsData.length - 1}
        />
      ))}
    </ScrollView>
  </CustomBottomSheet>
);
