/*
 * Draws a label with its value at the end, as a `FeatureListItem` without an icon.
 */
import { screenWidth } from '../../platform/screen';
import { Text } from '../ui/Text';
import { FeatureListItem } from './FeatureListItem';

interface CreditAlertInfoItemProps {
  title: string;
  value?: string;
  lastItem?: boolean;
}

/**
 * The label goes in as the title's suffix and the title stays empty, so that the label can have
 * the secondary colour.
 */
export const CreditAlertInfoItem = ({ title, value, lastItem }: CreditAlertInfoItemProps) => (
  <FeatureListItem
    hideIcon
    title=""
    lastItem={lastItem}
    titleSuffixComponent={<Text color="secondary">{title}</Text>}
  >
    {/* The limited width makes a long value wrap before its label does. */}
    <Text preset="body medium" align="right" style={{ maxWidth: screenWidth / 2 }}>
      {value}
    </Text>
  </FeatureListItem>
);
