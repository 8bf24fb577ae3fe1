import { act, render, screen } from '@testing-library/react-native';
import { TouchPause } from './TouchPause';

const touch = () => act(() => screen.root.props.onStartShouldSetResponder());

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the pause takes early touches, and ends with a late one even if its timer got lost', () => {
  render(<TouchPause />);
  act(() => jest.advanceTimersByTime(250));
  touch();
  expect(screen.toJSON()).not.toBeNull();
  jest.clearAllTimers();
  jest.setSystemTime(Date.now() + 1000);
  touch();
  expect(screen.toJSON()).toBeNull();
});
