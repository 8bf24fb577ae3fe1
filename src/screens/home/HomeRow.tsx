import { FeatureListItem } from '../../components/list/FeatureListItem';
import type { RowProps } from '../../components/list/rowParts';

/** A row of Home. Its words are read whole on small phones too, beside a large amount. */
export const HomeRow = (props: RowProps) => (
  <FeatureListItem allowTitleWrap maxSubTitleLines={3} {...props} />
);
