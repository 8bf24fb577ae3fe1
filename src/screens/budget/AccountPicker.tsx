import { type RefObject, useState } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { atLeast } from '../../components/sheet/positions';
import { useRoomBelow } from '../../components/ui/phoneBar';
import { Stack } from '../../components/ui/Stack';
import { Radio } from '../../components/ui/Tick';
import { AccountName } from '../../domains/banks/AccountName';
import { clicked } from '../../telemetry/events';
import type { BudgetAccount } from './accounts';

interface AccountPickerProps {
  sheet: RefObject<SheetHandle | null>;
  accounts: readonly BudgetAccount[];
  applied: string;
  onApply: (id: string) => void;
}

export const AccountPicker = (props: AccountPickerProps) => (
  <CustomBottomSheet
    bottomSheetModalRef={props.sheet}
    snapPoints={[atLeast(400, '52%')]}
    enablePanDownToClose={false}
    noPadding
    label="Choose an account"
  >
    <Choice {...props} />
  </CustomBottomSheet>
);

/** Mounted each time the sheet opens, so the selection starts with the applied account. */
function Choice({ accounts, applied, onApply }: AccountPickerProps) {
  const [chosen, setChosen] = useState(applied);
  const room = useRoomBelow(16);

  function choose({ id, title }: BudgetAccount) {
    clicked(`(KA) Clicked On ${title} bank account`);
    setChosen(id);
  }

  return (
    <Stack fill>
      <ScrollView role="radiogroup" aria-label="Accounts" contentContainerStyle={{ paddingHorizontal: 16 }}>
        {accounts.map((account, index) => (
          <FeatureListItem
            key={account.id}
            iconUri={account.logo}
            fallbackIconUri="icons/Bank"
            iconSize={36}
            titleSuffixComponent={
              <Stack shrink>
                <AccountName preset="h4 medium" name={account.title} />
              </Stack>
            }
            isChildrenWhole
            isReadByChildren
            lastItem={index === accounts.length - 1}
            // A tap anywhere in the row selects the account. Screen readers use the radio button instead.
            actionLabelAsButton
            onPress={() => choose(account)}
          >
            <Radio
              hideLabel
              label={account.title}
              checked={account.id === chosen}
              onChange={() => choose(account)}
            />
          </FeatureListItem>
        ))}
      </ScrollView>
      <Stack px="s4" pt="s3" pb={room}>
        <CustomButton
          label="Apply"
          onPress={() => {
            clicked('(KA) Clicked on apply on All bank accounts pop up');
            onApply(chosen);
          }}
        />
      </Stack>
    </Stack>
  );
}
