import { useState } from 'react';
import { ScrollView } from 'react-native';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Picker } from '../../components/ui/Picker';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { TextField } from '../../components/ui/TextField';
import { useReported } from '../../hooks/useOpened';
import { report } from '../../telemetry/events';
import { CancelAndSave } from './CancelAndSave';

const reasons = ['Information is incorrect', 'Information outdated', 'Other'];
const options = reasons.map((reason) => ({ value: reason, label: reason }));

export default function NewIncomeCategory() {
  const [reason, setReason] = useState(reasons[0]);
  const [isNothing, setIsNothing] = useState(false);
  useReported('opened', '(KA) Opened Add another sub category');

  function type(text: string) {
    report('entered', '(KA) Entered Select amount');
    if (text === '0') report('entered', '(KA) Re-Entered Select amount');
    setIsNothing(text === '0');
  }

  return (
    <LayoutWrapper modal title="New category" withSafeView withKeyboardAvoidingView>
      <ScrollView tabIndex={0} style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
        <Container>
          <FeatureListItem
            iconUri="icons/Group_1_1_pryvi0.png"
            iconSize={48}
            title="Projected Monthly Income"
            subtitle="$2,030"
            suffixComponent={
              <Press
                label="Edit projected monthly income"
                onPress={() => report('clicked', '(KA) Clicked Edit Projected monthly income')}
                center
                size={44}
              >
                <RenderIcon url="icons/edit_grey_overlay_yhiprs.png" size={32} />
              </Press>
            }
          />
          <FeatureListItem iconUri="icons/Add_cyiizn.png" iconSize={48} title="Choose Category" lastItem />
          <Stack pl={64}>
            <Picker
              placeholder="Select..."
              options={options}
              value={reason}
              onOpen={() => report('clicked', '(KA) Clicked Choose category ')}
              onChange={(next) => {
                report('selected', '(KA) Selected category ');
                setReason(next);
              }}
            />
            <TextField
              label="Select Amount"
              placeholder="$0"
              maxLength={30}
              onFocus={() => report('clicked', '(KA) Clicked Select amount')}
              onChangeText={type}
              errorMessage={isNothing ? 'Please enter the amount greater than 0.' : undefined}
            />
          </Stack>
        </Container>
      </ScrollView>
      <CancelAndSave category="clicked" />
    </LayoutWrapper>
  );
}
