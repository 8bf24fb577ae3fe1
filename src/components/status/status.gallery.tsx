import { useState } from 'react';
import { ScrollView } from 'react-native';
import { sleep } from '../../utils/records';
import { Specimen } from '../gallery/Specimen';
import { Stack } from '../ui/Stack';
import { ErrorState } from './ErrorState';
import { LoadFailed } from './LoadFailed';
import { NoRecords } from './NoRecords';
import { SearchFilter } from './SearchFilter';
import { StatusLabel } from './StatusLabel';
import { StatusType } from './StatusType';

const all = [
  [StatusType.SUCCESS, 'Verified'],
  [StatusType.ERROR, 'Past due'],
  [StatusType.WARNING, 'Pending'],
  [StatusType.DISABLED, 'Not started'],
  [StatusType.DEFAULT, 'Cancelled'],
] as const;

const accounts = [
  { id: '', name: '' },
  { id: 'checking', name: 'Everyday Checking' },
  { id: 'savings', name: 'Savings', logo: 'icons/banks/ins_3' },
];

function Filters({ typeRadioButton }: { typeRadioButton?: boolean }) {
  const [chosen, setChosen] = useState('checking');
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} tabIndex={0}>
      {accounts.map(({ id, name, logo }, index) => (
        <SearchFilter
          key={id}
          accountId={id}
          accountName={name}
          iconUrl={logo}
          selected={chosen === id}
          typeRadioButton={typeRadioButton}
          lastItem={index === accounts.length - 1}
          onSelect={() => setChosen(id)}
          onUnselect={() => setChosen('')}
        />
      ))}
    </ScrollView>
  );
}

export default function StatusGallery() {
  return (
    <>
      <Specimen name="StatusLabel">
        <Stack row wrap gap="s2">
          {all.map(([status, label]) => (
            <StatusLabel key={status} status={status} label={label} />
          ))}
        </Stack>
      </Specimen>
      <Specimen name="StatusLabel, outline">
        <Stack row wrap gap="s2">
          {all.map(([status, label]) => (
            <StatusLabel key={status} status={status} label={label} outline />
          ))}
        </Stack>
      </Specimen>
      <Specimen name="StatusLabel, text">
        <Stack row wrap gap="s4">
          {all.map(([status, label]) => (
            <StatusLabel key={status} status={status} label={label} text />
          ))}
        </Stack>
      </Specimen>
      <Specimen name="SearchFilter" wide>
        <Filters />
      </Specimen>
      <Specimen name="SearchFilter, one of them always chosen" wide>
        <Filters typeRadioButton />
      </Specimen>
      <Specimen name="LoadFailed" height={280}>
        <LoadFailed onRetry={() => sleep(1500)} />
      </Specimen>
      <Specimen name="LoadFailed, another action on" height={280}>
        <LoadFailed
          message="This comes with a plan."
          onRetry={() => {}}
          action={{ icon: 'lock', label: 'Choose Plan', go: () => {} }}
        />
      </Specimen>
      <Specimen name="LoadFailed, compact">
        <LoadFailed compact message="Your cards didn’t load." onRetry={() => sleep(1500)} />
      </Specimen>
      <Specimen name="NoRecords">
        <NoRecords height={280} />
      </Specimen>
      <Specimen name="ErrorState, with a heading">
        <ErrorState
          height={280}
          heading="No transactions yet"
          message="Your payments appear here as soon as money moves."
        />
      </Specimen>
    </>
  );
}
