import type { RefObject } from 'react';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { Text } from '../../components/ui/Text';
import { openBudget } from '../../domains/budget/openBudget';
import { clicked } from '../../telemetry/events';
import { openTax } from './openTax';

interface MoreMenuBottomSheetProps {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
  noOfUserInstitutions?: number;
  /** The status of the user's tax return. */
  taxStatus?: string;
}

export function MoreMenuBottomSheet({
  bottomSheetModalRef,
  noOfUserInstitutions,
  taxStatus,
}: MoreMenuBottomSheetProps) {
  function choose(event: Parameters<typeof clicked>[0], open: () => void) {
    clicked(event);
    bottomSheetModalRef.current?.dismiss();
    open();
  }
  return (
    <CustomBottomSheet bottomSheetModalRef={bottomSheetModalRef} snapPoints={[250]} label="Choose an option">
      <Text preset="heading" role="heading" mt="s2">
        Choose an option
      </Text>
      <FeatureListItem
        title="File taxes for free"
        subtitle="All combinations - Federal, State, W2, 1099"
        iconUri="icons/tax"
        onPress={() => choose('(KA) Clicked File your taxes on More', () => openTax(taxStatus))}
      />
      <FeatureListItem
        title="Manage money better"
        subtitle="Avoid overdrafts, get alerts on spends"
        iconUri="icons/Bill"
        lastItem
        onPress={() =>
          choose('(KA) Clicked Manage money better on more on Kivo home', () =>
            openBudget(noOfUserInstitutions),
          )
        }
      />
    </CustomBottomSheet>
  );
}
