import { fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { windowWidth } from '../../platform/screen';
import { SwipeTabs } from './SwipeTabs';

const tabs = ['Details', 'Impact', 'Advice'].map((label) => ({ label, page: null }));
const endScrollAt = (index: number) =>
  fireEvent(screen.UNSAFE_getAllByType(ScrollView).at(-1)!, 'momentumScrollEnd', {
    nativeEvent: { contentOffset: { x: index * windowWidth, y: 0 } },
  });

test('a swipe right after the tabs have opened changes the tab', () => {
  const change = jest.fn();
  render(<SwipeTabs tabs={tabs} current={0} onChange={change} />);
  endScrollAt(1);
  expect(change).toHaveBeenCalledWith(1);
});

test('a scroll that ends just after a tab was selected does not change the tab', () => {
  jest.useFakeTimers();
  const change = jest.fn();
  const draw = (current: number) => <SwipeTabs tabs={tabs} current={current} onChange={change} />;
  render(draw(1));
  screen.rerender(draw(2));
  endScrollAt(1);
  expect(change).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1000);
  endScrollAt(2);
  expect(change).not.toHaveBeenCalled();
  // The clock was set back.
  jest.setSystemTime(0);
  endScrollAt(0);
  expect(change).toHaveBeenCalledWith(0);
  jest.useRealTimers();
});
