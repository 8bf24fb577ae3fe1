import { fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { windowWidth } from '../../platform/screen';
import { SwipeTabs } from './SwipeTabs';

const tabs = ['Details', 'Impact', 'Advice'].map((label) => ({ label, page: null }));

test('a scroll that comes to rest as somebody taps on leads to no other tab', () => {
  jest.useFakeTimers();
  const change = jest.fn();
  const draw = (current: number) => <SwipeTabs tabs={tabs} current={current} onChange={change} />;
  const restAt = (place: number) =>
    fireEvent(screen.UNSAFE_getAllByType(ScrollView).at(-1)!, 'momentumScrollEnd', {
      nativeEvent: { contentOffset: { x: place * windowWidth, y: 0 } },
    });
  render(draw(1));
  screen.rerender(draw(2));
  restAt(1);
  expect(change).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1000);
  restAt(2);
  expect(change).not.toHaveBeenCalled();
  restAt(0);
  expect(change).toHaveBeenCalledWith(0);
  jest.useRealTimers();
});
