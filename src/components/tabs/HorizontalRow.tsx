import { ScrollView, type ScrollViewProps } from 'react-native';

/** Without this, browsers switch the tab when a swipe reaches the end of the row. */
const containSwipes = { overscrollBehaviorX: 'contain' } as object;

/** A row that scrolls sideways inside `SwipeTabs`, without changing the tab. */
export const HorizontalRow = ({ style, ...props }: ScrollViewProps) => (
  <ScrollView
    horizontal
    nestedScrollEnabled
    keyboardShouldPersistTaps="handled"
    showsHorizontalScrollIndicator={false}
    {...props}
    style={[containSwipes, style]}
  />
);
