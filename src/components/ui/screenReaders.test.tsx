import { fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Platform, Text, type TextInput } from 'react-native';
import { BarChartStacked } from '../charts/BarChartStacked';
import { Chip } from './Chip';
import { ProgressBar } from './ProgressBar';
import { Slider } from './Slider';
import { Switch } from './Switch';
import { TextField } from './TextField';

test('screen readers get the selected state, the progress and the values of a chart', () => {
  const graph = [{ date: '2024-03-01', value1: 4, value2: 3 }];
  const colors = { color1: 'black', color2: 'grey50', color3: 'white' } as const;
  render(
    <>
      <Chip label="Rent" selected />
      <ProgressBar label="Completion" progress={40} />
      <BarChartStacked height={10} data={{ ...colors, label1: 'Bills', label2: 'Food', graph }} />
    </>,
  );
  expect(screen.getByRole('button', { name: 'Rent', selected: true })).toBeOnTheScreen();
  expect(screen.getByRole('progressbar', { name: 'Completion', value: { now: 40 } })).toBeOnTheScreen();
  expect(screen.getByRole('img', { name: 'Mar: Bills $4, Food $3' })).toBeOnTheScreen();
});

test('a switch has a name: React Native ignores its `aria-label`', () => {
  render(<Switch label="Unlock with your face" value />);
  expect(screen.getByRole('switch').props.accessibilityLabel).toBe('Unlock with your face');
});

test('on iOS a slider is adjusted by swipes, and a double tap doesn’t change it', () => {
  const change = jest.fn();
  render(<Slider label="Tip" value={25} onChange={change} />);
  const slider = screen.getByLabelText('Tip');
  expect([slider.props.role, slider.props.accessibilityRole]).toEqual([undefined, 'adjustable']);
  // Without a handler, iOS would turn the double tap into a touch in the middle of the track.
  expect(slider.props.onAccessibilityTap).toEqual(expect.any(Function));
  fireEvent(slider, 'accessibilityTap');
  // Android sends this for a double tap.
  fireEvent(slider, 'accessibilityAction', { nativeEvent: { actionName: 'activate' } });
  expect(change).not.toHaveBeenCalled();
  fireEvent(slider, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  expect(change).toHaveBeenCalledWith(26);
});

test('on Android a filled field is read with its visible label', () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  render(<TextField label="City" value="Austin" />);
  const label = screen.getByText('City', { includeHiddenElements: false });
  const field = screen.getByDisplayValue('Austin');
  expect(field.props['aria-labelledby']).toBe(label.props.id ?? label.props.nativeID);
  expect(field.props['aria-label']).toBeUndefined();
});

test('a press beside the text of a field opens the field', () => {
  const field = createRef<TextInput>();
  render(<TextField ref={field} label="Phone number" left={<Text>+1</Text>} />);
  const focus = jest.spyOn(field.current!, 'focus');
  fireEvent(screen.getByText('+1'), 'responderRelease');
  expect(focus).toHaveBeenCalled();
});
