import { useRef } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { Specimen } from '../../components/gallery/Specimen';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { Stack } from '../../components/ui/Stack';
import { PayWallBottomSheets, PaywallBottomSheetType } from './PayWallBottomSheets';

function PayWall({ type }: { type: PaywallBottomSheetType }) {
  const question = useRef<SheetHandle>(null);
  const upgrade = useRef<SheetHandle>(null);
  return (
    <Specimen name={`PayWallBottomSheets, ${type}`}>
      <Stack gap="s2">
        <CustomButton label={`Trial of ${type}`} onPress={() => question.current?.present()} />
        <CustomButton outline label={`${type} after the trial`} onPress={() => upgrade.current?.present()} />
      </Stack>
      <PayWallBottomSheets
        paywallBottomSheetsRef={question}
        paywallUpgradeBottomSheetsRef={upgrade}
        type={type}
        freeTrialEndDate="Mar 05"
      />
    </Specimen>
  );
}

export default function PayWallGallery() {
  return Object.values(PaywallBottomSheetType).map((type) => <PayWall key={type} type={type} />);
}
