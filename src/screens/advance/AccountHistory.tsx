import { useState } from 'react';
import { ScrollView } from 'react-native';
import { SearchFilter } from '../../components/status/SearchFilter';
import { Stack } from '../../components/ui/Stack';
import { bankIcon } from '../../domains/banks/pictures';
import type { AccountMonths } from '../../operations/moneyAnswers';
import { fullMonth } from '../../utils/dates';
import { FigureRow } from './FigureRows';

/** For each linked account, whether we found transactions in the last months. */
export function AccountHistory({ historyRecords }: { historyRecords: readonly AccountMonths[] }) {
  const [selected, setSelected] = useState(0);
  return (
    <Stack mt="s2">
      {/* From edge to edge of the card. */}
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        tabIndex={0}
        style={{ marginHorizontal: -16 }}
      >
        {historyRecords.map(({ institution_id, institution_name, mask }, place) => (
          <SearchFilter
            key={place}
            typeRadioButton
            accountId={`${place}`}
            accountName={`${institution_name} Checking ${mask}`}
            iconUrl={bankIcon(institution_id)}
            iconSize={28}
            selected={place === selected}
            onSelect={() => setSelected(place)}
            lastItem={place === historyRecords.length - 1}
          />
        ))}
      </ScrollView>
      {historyRecords[selected]?.monthlyData.map(({ monthYear, accnt_history: isThere }) => (
        <FigureRow
          key={monthYear}
          icon={`icons/${isThere ? 'cheatsheet_transaction_exist' : 'account_info_question_mark'}`}
          title={fullMonth(monthYear)}
          subtitle={`Transactions ${isThere ? '' : 'not found'}`}
        />
      ))}
    </Stack>
  );
}
