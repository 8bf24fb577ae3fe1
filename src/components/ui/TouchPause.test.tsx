import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Press } from './Press';
import { TouchPause, TouchPauseOnReturn } from './TouchPause';

jest.unmock('./TouchPause');

const touch = () => act(() => screen.root.props.onStartShouldSetResponder());

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the pause blocks early touches, and a late one ends it even if its timer is lost', () => {
  render(<TouchPause />);
  act(() => jest.advanceTimersByTime(250));
  touch();
  expect(screen.toJSON()).not.toBeNull();
  jest.clearAllTimers();
  jest.setSystemTime(Date.now() + 1000);
  touch();
  expect(screen.toJSON()).toBeNull();
});

test('a page that returns to the front is only blocked where the user tapped, once for each tap', () => {
  render(<Press label="Back" onPress={() => undefined} />);
  const tap = (nativeEvent: object) => fireEvent.press(screen.getByRole('button'), { nativeEvent });
  const pause = () => render(<TouchPauseOnReturn />).toJSON();
  tap({ pageY: 700 });
  expect(pause()).toHaveStyle({ top: 660, height: 80 });
  expect(pause()).toBeNull();
  render(<Press label="Back" onPress={() => undefined} />);
  tap({ key: 'Enter' });
  expect(pause()).toBeNull();
});
