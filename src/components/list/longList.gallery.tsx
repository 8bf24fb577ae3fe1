import { Specimen } from '../gallery/Specimen';
import { Icon } from '../icons/Icon';
import { FeatureListItem } from './FeatureListItem';
import { LongList } from './LongList';

const merchants = ['Corner Market', 'Harbor Fuel', 'Prairie Power', 'Tuesday Books', 'North Diner'];
const press = () => undefined;

const payments = Array.from({ length: 2000 }, (_, place) => ({
  title: merchants[(place * 7) % merchants.length]!,
  subtitle: `Payment ${place + 1}`,
  amount: `$${((place * 37) % 400) + 3}.${String((place * 53) % 100).padStart(2, '0')}`,
}));

const icon = <Icon name="plus" size={22} />;

const renderPayment = ({ title, subtitle, amount }: (typeof payments)[number]) => (
  <FeatureListItem
    title={title}
    subtitle={subtitle}
    actionLabel={amount}
    customIcon={icon}
    backgroundColor="kivoGreenLight"
    onPress={press}
  />
);

/** As long as lists get: what scrolls well here scrolls well everywhere. */
export default function LongListGallery() {
  return (
    <Specimen name="LongList, 2,000 rows" height={720}>
      <LongList data={payments} rowHeight={74} renderRow={renderPayment} />
    </Specimen>
  );
}
