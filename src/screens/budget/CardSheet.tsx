import type { RefObject } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { atLeast } from '../../components/sheet/positions';
import { useRoomBelow } from '../../components/ui/phoneBar';
import { Stack } from '../../components/ui/Stack';
import { LoadedCard } from './LoadedCard';

interface CardSheetProps {
  sheet: RefObject<SheetHandle | null>;
  cardId?: string;
}

/** Explains why an account will probably be overdrawn. */
export const CardSheet = ({ sheet, cardId }: CardSheetProps) => (
  <CustomBottomSheet
    bottomSheetModalRef={sheet}
    snapPoints={[atLeast(580, '75%')]}
    noPadding
    label="Overdraft likely"
  >
    <Explanation cardId={cardId} onClose={() => sheet.current?.dismiss()} />
  </CustomBottomSheet>
);

function Explanation({ cardId, onClose }: { cardId?: string; onClose: () => void }) {
  const room = useRoomBelow(16);
  return (
    <Stack fill>
      <ScrollView tabIndex={0} keyboardShouldPersistTaps="handled" contentContainerStyle={{ flexGrow: 1 }}>
        <LoadedCard cardId={cardId} onLeave={onClose} />
      </ScrollView>
      <Stack px="s4" pt="s3" pb={room}>
        <CustomButton label="Close" onPress={onClose} />
      </Stack>
    </Stack>
  );
}
