import { pictureAddress } from '../../components/image/pictureAddress';
import { Divider } from '../../components/layout/Divider';
import { NoRecords } from '../../components/status/NoRecords';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { isFiller, rowsOf } from '../../domains/rewards/minimumThree';
import type { BoostOffer } from '../../operations/rewardResponses';
import { CashBoostItem, type TabName, TILE } from './CashBoostItem';

const Empty = () => (
  <Stack py="s8">
    <NoRecords
      height="auto"
      imageUri={pictureAddress('kivo-app/images/Group_2363.png')}
      imageSize={{ width: 180, height: 180 }}
      heading="No boosts yet"
      message="After your first boost transaction you will be able to view it here"
    />
  </Stack>
);

interface BoostGridProps {
  title?: string;
  boosts: readonly BoostOffer[];
  tabName: TabName;
}

export const BoostGrid = ({ title, boosts, tabName }: BoostGridProps) => (
  <Stack px="s4" pt="s6">
    {!!title && (
      <Stack mb="s4">
        <Text role="heading" preset="heading">
          {title}
        </Text>
        <Divider />
      </Stack>
    )}
    {boosts.length ? (
      rowsOf(boosts).map((row, index) => (
        <Stack key={index} row justify="between" mb="s6">
          {row.map((boost) =>
            isFiller(boost) ? (
              <Stack key={boost._id} size={TILE} />
            ) : (
              <CashBoostItem
                key={boost._id}
                data={boost}
                isHistory={tabName === 'History'}
                tabName={tabName}
              />
            ),
          )}
        </Stack>
      ))
    ) : (
      <Empty />
    )}
  </Stack>
);
