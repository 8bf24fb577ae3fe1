import { useEffect, useState } from 'react';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { TextField } from '../../components/ui/TextField';
import { PushEvent } from '../../telemetry/PushEvent';
import { CancelAndSave } from './CancelAndSave';

/** What eating and drinking may take together. */
export default function ManageCategoryBudget() {
  const [amount, setAmount] = useState('');
  useEffect(
    () => PushEvent({ category: 'opened', action: '(KA) Opened Edit Food & Drink Categories Budget' }),
    [],
  );
  return (
    <LayoutWrapper modal title="Edit budget" withSafeView withKeyboardAvoidingView>
      <Container fill>
        <TextField
          label="Total food & drinks budget"
          placeholder="$0"
          maxLength={30}
          value={amount}
          onChangeText={setAmount}
          onBlur={() =>
            amount && PushEvent({ category: 'entered', action: '(KA) Entered Total food & drinks budget' })
          }
        />
        <ErrorMessage message={amount === '0' ? 'Amount should be greater than 0' : undefined} />
      </Container>
      <CancelAndSave category="entered" />
    </LayoutWrapper>
  );
}
