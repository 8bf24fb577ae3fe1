import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { CustomButton, lookOf } from './CustomButton';

const button = () => screen.getByRole('button', { name: 'Withdraw' });

test('taps are ignored while an action is pending, and work again afterwards', async () => {
  const resolvers: (() => void)[] = [];
  const onPress = jest.fn(() => new Promise<void>((resolve) => resolvers.push(resolve)));
  render(<CustomButton label="Withdraw" onPress={onPress} />);
  fireEvent.press(button());
  fireEvent.press(button());
  expect(onPress).toHaveBeenCalledTimes(1);
  await act(async () => resolvers[0]!());
  fireEvent.press(button());
  expect(onPress).toHaveBeenCalledTimes(2);
});

test('without a promise every tap counts', () => {
  const onPress = jest.fn();
  render(<CustomButton label="Withdraw" onPress={onPress} />);
  for (let taps = 0; taps < 3; taps++) fireEvent.press(button());
  expect(onPress).toHaveBeenCalledTimes(3);
});

test.each([{ loading: true }, { disabled: true }])('%j ignores taps', (state) => {
  const onPress = jest.fn();
  render(<CustomButton label="Withdraw" onPress={onPress} {...state} />);
  fireEvent.press(button());
  expect(onPress).not.toHaveBeenCalled();
});

test.each([
  [undefined, 56],
  [0, 56],
  [40, 40],
])('with the height %s a button is %d points high', (height, expected) => {
  render(<CustomButton label="Withdraw" height={height} />);
  expect(StyleSheet.flatten(button().props.style)).toMatchObject({ height: expected, borderRadius: 999 });
});

test.each([
  [{}, { fill: 'primary', text: 'white' }],
  [{ backgroundColor: 'white' }, { fill: 'white', text: 'primary' }],
  [
    { outline: true, outlineColor: 'grey40' },
    { line: 'grey40', text: 'primary' },
  ],
  [
    { disabled: true, backgroundColor: 'kivoPink' },
    { fill: 'grey70', text: 'grey40' },
  ],
] as const)('%j looks like %j', (props, look) => {
  expect(lookOf(props)).toMatchObject(look);
});
