import { useState } from 'react';
import { SearchFilter } from '../../components/status/SearchFilter';
import { HorizontalRow } from '../../components/tabs/HorizontalRow';
import { Stack } from '../../components/ui/Stack';
import { bankIcon } from '../../domains/banks/pictures';
import type { AccountMonths } from '../../operations/advanceResponses';
import { fullMonth } from '../../utils/dates';
import { FigureRow } from './FigureRows';

/** For each linked account, whether we found transactions in the last months. */
export function AccountHistory({ historyRecords }: { historyRecords: readonly AccountMonths[] }) {
  const [selected, setSelected] = useState(0);
  return (
    <Stack mt="s2">
      {/* The negative margins let the accounts scroll up to the edges of the card. */}
      <HorizontalRow tabIndex={0} style={{ marginHorizontal: -16 }}>
        {historyRecords.map(({ institution_id, institution_name, mask }, index) => (
          <SearchFilter
            key={index}
            typeRadioButton
            accountId={`${index}`}
            accountName={[institution_name, 'Checking', mask].filter(Boolean).join(' ')}
            iconUrl={bankIcon(institution_id)}
            iconSize={28}
            selected={index === selected}
            onSelect={() => setSelected(index)}
            lastItem={index === historyRecords.length - 1}
          />
        ))}
      </HorizontalRow>
      {historyRecords[selected]?.monthlyData?.map(({ monthYear, accnt_history: hasTransactions }) => (
        <FigureRow
          key={monthYear}
          icon={`icons/${hasTransactions ? 'cheatsheet_transaction_exist' : 'account_info_question_mark'}`}
          title={fullMonth(monthYear)}
          subtitle={`Transactions ${hasTransactions ? '' : 'not found'}`}
        />
      ))}
    </Stack>
  );
}
