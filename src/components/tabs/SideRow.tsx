import { ScrollView, type ScrollViewProps } from 'react-native';

/** Browsers only: at its end a row hands no swipe on to what it stands in. */
const keepsSwipes = { overscrollBehaviorX: 'contain' } as object;

/** A row that scrolls sideways inside `SwipeTabs`, without changing the tab. */
export const SideRow = ({ style, ...props }: ScrollViewProps) => (
  <ScrollView
    horizontal
    nestedScrollEnabled
    showsHorizontalScrollIndicator={false}
    {...props}
    style={[keepsSwipes, style]}
  />
);
