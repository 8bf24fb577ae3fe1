import { FeatureListItem } from '../../components/list/FeatureListItem';
import type { RowProps } from '../../components/list/rowParts';

/** Wraps long texts, so that small phones show them completely beside a large amount. */
export const HomeRow = (props: RowProps) => (
  <FeatureListItem allowTitleWrap maxSubTitleLines={3} {...props} />
);
