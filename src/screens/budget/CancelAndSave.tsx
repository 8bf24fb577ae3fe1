import { CustomButton } from '../../components/button/CustomButton';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Stack } from '../../components/ui/Stack';
import { report } from '../../telemetry/events';

/** The buttons only report events. They neither save anything nor close the screen. */
export const CancelAndSave = ({ category }: { category: 'clicked' | 'entered' }) => (
  <StickyFooter>
    <Stack row gap="s4">
      <CustomButton
        outline
        outlineColor="grey40"
        label="Cancel"
        onPress={() => report(category, '(KA) Clicked Cancel')}
        style={{ flex: 1 }}
      />
      <CustomButton label="Save" onPress={() => report(category, '(KA) Clicked Save')} style={{ flex: 1 }} />
    </Stack>
  </StickyFooter>
);
