import { Text } from '../ui/Text';
import { FeatureListItem } from './FeatureListItem';

interface CreditAlertInfoItemProps {
  title: string;
  value?: string;
  lastItem?: boolean;
}

/** A label and its value. */
export const CreditAlertInfoItem = ({ title, value, lastItem }: CreditAlertInfoItemProps) => (
  <FeatureListItem
    hideIcon
    title=""
    lastItem={lastItem}
    titleSuffixComponent={<Text color="secondary">{title}</Text>}
  >
    <Text preset="body medium" align="right">
      {value}
    </Text>
  </FeatureListItem>
);
