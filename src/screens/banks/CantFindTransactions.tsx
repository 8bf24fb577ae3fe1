import { FormPage } from '../../components/layout/FormPage';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';

const reasons = [
  'The account number in the pdf you are searching for and the bank account number linked to your Kivo account (Check in Settings -\u2060> Bank Accounts) may not be the same.',
  'There might be a delay in seeing the transactions depending on your bank. Please check your bank statement again within 24 hours.',
];

export default function CantFindTransactions() {
  return (
    <FormPage
      title="Can’t find the Kivo debit and credit transactions"
      subTitle="Below might be one of the issues you can check for"
    >
      {reasons.map((reason) => (
        <Stack key={reason} row gap="s4" mb="s6">
          <Stack size={12} mt={5} radius="br100" background="grey50" style={{ flexShrink: 0 }} />
          <Text shrink>{reason}</Text>
        </Stack>
      ))}
    </FormPage>
  );
}
