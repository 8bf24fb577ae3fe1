import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { Stack } from '../../components/ui/Stack';
import { useOpened } from '../../hooks/useOpened';
import type { UpcomingSpend } from '../../operations/budgetResponses';
import { UpcomingBillsList } from './UpcomingBillsList';

interface PfmUpcomingBillsProps {
  /** For a tab of another screen, which already has a title and a frame. */
  nestedComponent?: boolean;
  /** Bills that the other screen has already loaded. */
  data?: readonly UpcomingSpend[];
}

export default function PfmUpcomingBills({ nestedComponent, data }: PfmUpcomingBillsProps) {
  useOpened('(KA) Opened Upcoming Bills Screen');
  if (nestedComponent) {
    return (
      <Stack mt="s2">
        <UpcomingBillsList data={data} />
      </Stack>
    );
  }
  return (
    <LayoutWrapper title="Upcoming Bills" withSafeView withScroll>
      <PageHeading title="Upcoming Bills" />
      <UpcomingBillsList />
    </LayoutWrapper>
  );
}
