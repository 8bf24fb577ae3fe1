import type { RefObject } from 'react';
import { ScrollView } from 'react-native';
import { Divider } from '../../components/layout/Divider';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { useRoomBelow } from '../../components/ui/phoneBar';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { screenHeight } from '../../platform/screen';
import { type OptionRow, simulateScoreOptions } from './simulation';

function Options({ onChoose }: { onChoose: (row: OptionRow) => void }) {
  const room = useRoomBelow(16);
  return (
    <ScrollView contentContainerStyle={{ paddingHorizontal: 16, paddingBottom: room }}>
      <Text preset="h2" role="heading" mb="s4">
        Choose from the list
      </Text>
      {simulateScoreOptions.map(({ section, options }, index) => (
        <Stack key={section}>
          {index > 0 && <Divider />}
          <Text preset="small" color="secondary" mt="s2">
            {section}
          </Text>
          {options.map((row) => (
            <FeatureListItem
              key={row.key}
              hideIcon
              lastItem
              allowTitleWrap
              maxContentWidth="100%"
              title={row.label}
              onPress={() => onChoose(row)}
            />
          ))}
        </Stack>
      ))}
    </ScrollView>
  );
}

export const OptionsSheet = ({
  sheet,
  onChoose,
}: {
  sheet: RefObject<SheetHandle | null>;
  onChoose: (row: OptionRow) => void;
}) => (
  <CustomBottomSheet
    bottomSheetModalRef={sheet}
    snapPoints={[screenHeight - 100, '100%']}
    noPadding
    label="Choose from the list"
  >
    <Options onChoose={onChoose} />
  </CustomBottomSheet>
);
