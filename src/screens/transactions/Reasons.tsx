import { useState } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Container } from '../../components/layout/Container';
import { PageHeading } from '../../components/layout/PageHeading';
import { BottomPanel } from '../../components/sheet/BottomPanel';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { type PaymentTag, paymentPurposeTags } from '../../domains/payments/paymentPurposeTags';
import { useOpened } from '../../hooks/useOpened';
import { clicked, opened } from '../../telemetry/events';

interface ReasonsProps {
  onSelectReason: (tag: PaymentTag) => unknown;
  onPressClose: () => void;
}

const TITLE = 'Select a tag';

function TagChip({
  tag,
  isSelected,
  onPress,
}: {
  tag: PaymentTag;
  isSelected: boolean;
  onPress: () => void;
}) {
  const { name, imageUrl, color } = tag;
  return (
    <Press
      role="radio"
      aria-checked={isSelected}
      onPress={onPress}
      row
      align="center"
      gap="s2"
      px="s3"
      py="s2"
      radius="br100"
      background={isSelected ? `${color}1A` : 'white'}
      border={isSelected ? `${color}80` : '#D1D5DB'}
    >
      <RenderIcon url={imageUrl} size={17} />
      <Text preset="medium" color={isSelected ? color : 'black'} style={{ fontSize: 13, lineHeight: 18 }}>
        {name}
      </Text>
    </Press>
  );
}

/** What a payment was for, chosen afterwards. */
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
          <Stack row wrap gap="s3" role="radiogroup" aria-label={TITLE}>
            {paymentPurposeTags.map((tag) => (
              <TagChip key={tag.name} tag={tag} isSelected={tag === chosen} onPress={() => choose(tag)} />
            ))}
          </Stack>
        </Container>
      </ScrollView>
      <Stack px="s4" pt="s6" pb="s8">
        <CustomButton label="Confirm" disabled={!chosen} onPress={confirm} />
      </Stack>
    </BottomPanel>
  );
}
