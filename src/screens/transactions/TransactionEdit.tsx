import { useState } from 'react';
import { ScrollView } from 'react-native';
import { dataOf } from '../../api/dataOf';
import { CustomButton } from '../../components/button/CustomButton';
import { TextButton } from '../../components/button/TextButton';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { LoadFailed } from '../../components/status/LoadFailed';
import { showToast } from '../../components/toast/showToast';
import { Picker } from '../../components/ui/Picker';
import { TextField } from '../../components/ui/TextField';
import { NO_RESPONSE } from '../../constants/messages';
import { nameOfAccount } from '../../domains/banks/names';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useParams } from '../../hooks/useParams';
import { userAccountsQuery } from '../../operations/banks';
import { getPfmCategoriesQuery, updateTransactionMutation } from '../../operations/budget';
import type { TransactionDetail } from '../../operations/paymentResponses';
import { useServices } from '../../services/useServices';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { calendarDay, formatDateToMMDDYYYY } from '../../utils/dates';
import { inDollars } from '../../utils/money';

interface TransactionEditParams {
  /** Lists pass `sourceAccountId`, the details screen passes `accountInfo`. */
  transactionData: TransactionDetail & { sourceAccountId?: string };
}

declare module '../../constants/routes' {
  interface ScreenParams {
    TransactionEdit: TransactionEditParams;
  }
}

function useAccountName({ accountInfo, sourceAccountId }: Partial<TransactionEditParams['transactionData']>) {
  const accounts = useGraphQL(userAccountsQuery).data?.getAccounts;
  const account = accounts?.find((one) => one.sourceAccountId === sourceAccountId);
  if (account) return nameOfAccount(account, ' **** ');
  return accountInfo?.description ?? accountInfo?.accountName ?? (accounts && 'Kivo balance') ?? '';
}

function CategoryPicker({ value, onChange }: { value?: string; onChange: (id: string) => void }) {
  const { data, hasFailed, reload } = useGraphQL(getPfmCategoriesQuery);
  if (!data && hasFailed)
    return <LoadFailed compact message="The categories didn’t load." onRetry={reload} />;
  return (
    <Picker
      label="Choose from options"
      placeholder="Select..."
      options={(data?.getPfmCategories ?? []).map(({ _id, name }) => ({ value: _id, label: name }))}
      value={value}
      onChange={onChange}
    />
  );
}

/** Corrects the category that the backend has chosen. */
export default function TransactionEdit() {
  const { nav, t } = useServices();
  const { transactionData: transaction } = useParams<'TransactionEdit'>();
  const [category, setCategory] = useState<string>();
  const account = useAccountName(transaction ?? {});
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [isSaving, setIsSaving] = useState(false);

  async function save() {
    setIsSaving(true);
    const input = { _id: transaction?._id, userDefinedCategory: category };
    const isSameUser = watchUser();
    const result = await fetch(updateTransactionMutation, { variables: { input } });
    if (!isSameUser()) return;
    setIsSaving(false);
    if (dataOf(result)?.updateTransaction) {
      stores.global.setUpdateTransactionSuccess(true);
      return later(() => nav.pop());
    }
    const reason = result ? result.isError && result.error.message : t.do('error.fallback.network');
    showToast({ type: 'error', message: reason || NO_RESPONSE });
  }

  return (
    <LayoutWrapper modal withSafeView title="Edit transaction">
      <ScrollView tabIndex={0} showsVerticalScrollIndicator={false} style={{ flex: 1 }}>
        <Container>
          <CategoryPicker value={category} onChange={setCategory} />
          <TextField
            disabled
            label="Enter Amount"
            value={transaction ? inDollars(transaction.amount) : '$'}
          />
          <TextField disabled label="Choose transaction account" value={account} />
          <TextField
            disabled
            label="Date"
            value={formatDateToMMDDYYYY(calendarDay(transaction?.date)) ?? ''}
          />
        </Container>
      </ScrollView>
      <StickyFooter>
        <CustomButton label="Save" loading={isSaving} onPress={save} />
        <TextButton label="Cancel" onPress={() => nav.pop()} />
      </StickyFooter>
    </LayoutWrapper>
  );
}
