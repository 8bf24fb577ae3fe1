import { memo, useRef } from 'react';
import { type LayoutChangeEvent, ScrollView } from 'react-native';
import { Container } from '../../components/layout/Container';
import { SearchFilter } from '../../components/status/SearchFilter';
import { SearchField } from '../../components/ui/SearchField';
import { Stack } from '../../components/ui/Stack';
import { useGraphQL } from '../../hooks/useGraphQL';
import { userAccountsQuery } from '../../operations/banks';
import { clicked, report } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { nameOfAccount } from '../banks/names';

/** The selected accounts, by the ids that their transactions contain. */
export type SelectedAccounts = Readonly<Record<string, true>>;

interface TransactionSearchAndFiltersProps {
  selectedAccounts: SelectedAccounts;
  setSelectedAccounts: (accounts: SelectedAccounts) => void;
  /** Shows only transactions of the Kivo wallet. */
  onlyKivo: boolean;
  setOnlyKivo: (isOn: boolean) => void;
  searchText: string;
  setSearchText: (text: string) => void;
  /** The name of the screen in the analytics event for a selected filter. Without it no event is sent. */
  sectionName?: string;
}

const MAX_LENGTH = 30;

function reportSearch() {
  const action = '(KA) Searched transaction on Viw transactions screen';
  PushEvent({ category: 'searched', action, label: action });
}

/** Shown above each list of transactions. The screen holds the search text and the selected filters. */
export const TransactionSearchAndFilters = memo(function TransactionSearchAndFilters({
  searchText,
  setSearchText,
  ...filters
}: TransactionSearchAndFiltersProps) {
  return (
    <Stack background="white">
      <Container>
        <SearchField
          value={searchText}
          onChangeText={setSearchText}
          maxLength={MAX_LENGTH}
          onFocus={() => clicked('(KA) Clicked on Search on View Transactions screen')}
          onBlur={() => searchText && reportSearch()}
        />
      </Container>
      <AccountChips {...filters} />
    </Stack>
  );
});

type Filters = Omit<TransactionSearchAndFiltersProps, 'searchText' | 'setSearchText'>;

/** Memoized, because typing in the search field would otherwise render all chips again with each letter. */
const AccountChips = memo(function AccountChips({
  selectedAccounts,
  setSelectedAccounts,
  onlyKivo,
  setOnlyKivo,
  sectionName,
}: Filters) {
  const { data, hasFailed } = useGraphQL(userAccountsQuery);
  const accounts = data?.getAccounts ?? [];
  const row = useRef<ScrollView>(null);
  const offsets = useRef<number[]>([]);
  // If the accounts can't be loaded, the row still appears, so that the user can remove a selected filter.
  if (!accounts.length && !hasFailed) return null;

  const saveOffset = (index: number) => ({
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      offsets.current[index] = nativeEvent.layout.x;
    },
  });

  function choose(index: number, next: SelectedAccounts, isKivo: boolean) {
    if (index === accounts.length + 1) row.current?.scrollToEnd({ animated: true });
    else row.current?.scrollTo({ x: offsets.current[index] ?? 0, animated: true });
    setSelectedAccounts(next);
    setOnlyKivo(isKivo);
    if (sectionName) report('clicked', `(KA) Clicked Transaction Filter in ${sectionName}`);
  }

  function remove(id: string) {
    const { [id]: _, ...others } = selectedAccounts;
    setSelectedAccounts(others);
  }

  return (
    <ScrollView
      ref={row}
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      style={{ marginBottom: 16 }}
    >
      <Stack {...saveOffset(0)}>
        <SearchFilter
          selected={!onlyKivo && !Object.keys(selectedAccounts).length}
          onSelect={() => choose(0, {}, false)}
        />
      </Stack>
      <Stack {...saveOffset(1)}>
        <SearchFilter
          accountId="kivo"
          accountName="Kivo"
          iconUrl="icons/merchants/kivo"
          iconSize={28}
          selected={onlyKivo}
          onSelect={() => choose(1, {}, true)}
          onUnselect={() => setOnlyKivo(false)}
        />
      </Stack>
      {accounts.map(({ _id, sourceAccountId, accountName, mask, institutionId }, index) => {
        const id = sourceAccountId ?? _id;
        return (
          <Stack key={_id} {...saveOffset(index + 2)}>
            <SearchFilter
              accountId={id}
              accountName={nameOfAccount({ accountName, mask })}
              iconUrl={`icons/banks/${institutionId}`}
              iconSize={28}
              selected={selectedAccounts[id] === true}
              lastItem={index === accounts.length - 1}
              onSelect={() => choose(index + 2, { ...selectedAccounts, [id]: true }, false)}
              onUnselect={() => remove(id)}
            />
          </Stack>
        );
      })}
    </ScrollView>
  );
});
