import { useState } from 'react';
import { Specimen } from '../gallery/Specimen';
import { Chip } from '../ui/Chip';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { HorizontalRow } from './HorizontalRow';
import { SwipeTabs } from './SwipeTabs';
import { TabBar } from './TabBar';
import { TextTabs } from './TextTabs';

const shops = ['Groceries', 'Fuel', 'Restaurants', 'Pharmacies', 'Pet stores', 'Gaming', 'Travel'];
const debts = ['Credit Card', 'Auto Loan', 'Student Loan', 'Mortgage', 'Personal Loan'];

const Page = ({ about }: { about: string }) => (
  <Stack p="s4" gap="s4">
    <HorizontalRow contentContainerStyle={{ gap: 8 }} aria-label={`Shops of ${about}`}>
      {shops.map((shop) => (
        <Chip key={shop} label={shop} onPress={() => undefined} />
      ))}
    </HorizontalRow>
    <Text>All about {about}</Text>
  </Stack>
);

export default function TabsGallery() {
  const [tab, setTab] = useState(0);
  const [page, setPage] = useState(0);
  const [last, setLast] = useState(1);
  return (
    <>
      <Specimen name="TabBar">
        <TabBar labels={['Bank Accounts', 'Cards']} current={tab} onChange={setTab} />
      </Specimen>
      <Specimen name="TextTabs, more than fit" wide>
        <TextTabs labels={debts} current={tab} onChange={setTab} />
      </Specimen>
      <Specimen name="SwipeTabs, with rows that scroll" wide height={180}>
        <SwipeTabs
          look="text"
          current={page}
          onChange={setPage}
          tabs={['Details', 'Impact', 'Recommendations'].map((label) => ({
            label,
            page: <Page about={label.toLowerCase()} />,
          }))}
        />
      </Specimen>
      <Specimen name="SwipeTabs, opened on the last one" wide height={120}>
        <SwipeTabs
          current={last}
          onChange={setLast}
          tabs={[
            { label: 'Buy new', page: <Text m="s4">Two hundred shops</Text> },
            { label: 'My gift cards', page: <Text m="s4">Your own cards</Text> },
          ]}
        />
      </Specimen>
    </>
  );
}
