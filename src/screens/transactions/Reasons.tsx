import { useState } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { Container } from '../../components/layout/Container';
import { PageHeading } from '../../components/layout/PageHeading';
import { BottomPanel } from '../../components/sheet/BottomPanel';
import { Stack } from '../../components/ui/Stack';
import type { PaymentTag } from '../../domains/payments/paymentPurposeTags';
import { TagChips } from '../../domains/payments/TagChips';
import { useOpened } from '../../hooks/useOpened';
import { clicked, opened } from '../../telemetry/events';

interface ReasonsProps {
  onSelectReason: (tag: PaymentTag) => unknown;
  onPressClose: () => void;
}

const TITLE = 'Select a tag';

/** Adds a tag to a payment that was sent without one. */
export function Reasons({ onSelectReason, onPressClose }: ReasonsProps) {
  const [chosen, setChosen] = useState<PaymentTag>();
  useOpened('(KA) Opened Select a tag screen');

  function choose(tag: PaymentTag) {
    clicked('(KA) Selected category on select a tag screen', { selectedTag: tag.name });
    setChosen(tag);
  }
  function confirm() {
    if (!chosen) return;
    opened('(KA) Clicked continue on Select a tag screen');
    return onSelectReason(chosen);
  }

  return (
    <BottomPanel label={TITLE} onClose={onPressClose}>
      <ScrollView
        tabIndex={0}
        style={{ flexGrow: 0, flexShrink: 1 }}
        contentContainerStyle={{ paddingTop: 24 }}
      >
        <PageHeading
          compact
          title={TITLE}
          subTitle="Selecting a tag will help you in identifying & recalling this transaction in future."
        />
        <Container>
          <TagChips label={TITLE} chosen={chosen} onChoose={choose} />
        </Container>
      </ScrollView>
      <Stack px="s4" pt="s6" pb="s8">
        <CustomButton label="Confirm" disabled={!chosen} onPress={confirm} />
      </Stack>
    </BottomPanel>
  );
}
