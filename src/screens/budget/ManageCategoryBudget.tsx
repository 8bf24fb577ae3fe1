import { useState } from 'react';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { TextField } from '../../components/ui/TextField';
import { useReported } from '../../hooks/useOpened';
import { report } from '../../telemetry/events';
import { CancelAndSave } from './CancelAndSave';

export default function ManageCategoryBudget() {
  const [amount, setAmount] = useState('');
  useReported('opened', '(KA) Opened Edit Food & Drink Categories Budget');
  return (
    <LayoutWrapper modal title="Edit budget" withSafeView withKeyboardAvoidingView>
      <Container fill>
        <TextField
          label="Total food & drinks budget"
          placeholder="$0"
          maxLength={30}
          value={amount}
          onChangeText={setAmount}
          onBlur={() => amount && report('entered', '(KA) Entered Total food & drinks budget')}
        />
        <ErrorMessage message={amount === '0' ? 'Amount should be greater than 0' : undefined} />
      </Container>
      <CancelAndSave category="entered" />
    </LayoutWrapper>
  );
}
