import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { DueItem } from '../../operations/walletResponses';
import { formatDateToDDMMMYYYY } from '../../utils/dates';
import { currencyFormatted } from '../../utils/money';

export const DueListItems = ({ dues = [] }: { dues?: DueItem[] }) =>
  dues.map(({ name, waived, description, amount, dueDate }, index) => (
    <FeatureListItem
      key={index}
      hideIcon
      title={[name, waived && 'Waived'].filter(Boolean).join(' - ')}
      subtitle={description}
      lastItem={index === dues.length - 1}
    >
      <Stack align="end">
        <Text preset="h4 medium">{currencyFormatted(amount)}</Text>
        <Text preset="small" color="secondary">
          {formatDateToDDMMMYYYY(dueDate)}
        </Text>
      </Stack>
    </FeatureListItem>
  ));
