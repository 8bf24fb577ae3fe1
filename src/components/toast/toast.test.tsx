import { act, render, screen, userEvent } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { links } from '../../platform/links';
import { CustomToast } from './CustomToast';
import { hideToast, showToast, type ToastRequest } from './showToast';
import { writeMail } from './writeMail';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  act(hideToast);
  jest.useRealTimers();
});

const show = (request: ToastRequest) => act(() => showToast(request));
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
/** A toast is removed only after it has faded out. */
const fade = () => wait(300);

test('a toast closes after its time, or without auto-hide when it is tapped', async () => {
  render(<CustomToast />);
  show({ type: 'success', message: 'Saved', displayTime: 2000, autoHide: true });
  wait(1900);
  expect(screen.getByText('Saved')).toBeOnTheScreen();
  wait(200);
  fade();
  expect(screen.queryByText('Saved')).toBeNull();

  const onPress = jest.fn();
  show({ message: 'Get help', autoHide: false, onPress });
  wait(60_000);
  await userEvent.press(screen.getByText('Get help'));
  fade();
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Get help')).toBeNull();
});

test('a new toast replaces the current one and is shown for its full time', () => {
  render(<CustomToast />);
  show({ type: 'error', message: 'First', displayTime: 2000 });
  wait(1500);
  show({ type: 'error', message: 'Second', displayTime: 2000 });
  wait(1500);
  expect(screen.queryByText('First')).toBeNull();
  expect(screen.getByText('Second')).toBeOnTheScreen();
});

test('screen readers announce each toast once, even if the current one has the same message', () => {
  const announce = jest.mocked(AccessibilityInfo.announceForAccessibilityWithOptions).mockClear();
  render(<CustomToast />);
  const request: ToastRequest = { type: 'error', message: 'Incorrect PIN entered!' };
  for (const count of [1, 2]) {
    show(request);
    fade();
    expect(announce).toHaveBeenCalledTimes(count);
  }
});

test.each([
  ['success', 3],
  ['successWithTick', 3],
  ['error', undefined],
  ['errorSmallText', undefined],
] as const)('a toast of the kind %s has at most %s lines', (type, lines) => {
  render(<CustomToast />);
  show({ type, message: 'A long story' });
  expect(screen.getByText('A long story').props.numberOfLines).toBe(lines);
});

test('without a mail app, a toast shows the address to write to', async () => {
  jest.spyOn(links, 'open').mockRejectedValueOnce(new Error('There is no such program'));
  render(<CustomToast />);
  await act(() => writeMail('reviews@kivo.test'));
  expect(screen.getByText('Please write to reviews@kivo.test')).toBeOnTheScreen();
});
