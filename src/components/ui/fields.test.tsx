import { fireEvent, render, screen } from '@testing-library/react-native';
import * as localization from 'expo-localization';
import { useState } from 'react';
import { Keyboard, Platform } from 'react-native';
import { AmountField } from './AmountField';
import { daysOfMonth } from './calendarDays';
import { DateField } from './DateField';
import { Picker } from './Picker';
import { valueAt } from './Slider';
import { Checkbox, Radio } from './Tick';
import { TimeField } from './TimeField';

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

test.each([
  // year, month, gaps before its first day, days
  [2024, 2, 4, 29],
  [2023, 2, 3, 28],
  [2024, 9, 0, 30],
])('%d-%d begins after %d gaps and has %d days', (year, month, gaps, count) => {
  const days = daysOfMonth(year, month);
  expect(days.indexOf(`${year}-0${month}-01`)).toBe(gaps);
  expect(days.filter(Boolean)).toHaveLength(count);
});

test('a date of birth is chosen by year, month and day, within its limits', () => {
  const onChange = jest.fn();
  function Form() {
    const [day, setDay] = useState<string>();
    return (
      <DateField
        label="Date of birth"
        value={day}
        min="1930-01-01"
        max="2006-03-10"
        onChange={(next) => {
          onChange(next);
          setDay(next);
        }}
      />
    );
  }
  render(<Form />);
  press('Date of birth, MM/DD/YYYY');
  press('2006');
  expect(screen.getByRole('button', { name: 'Apr' })).toBeDisabled();
  press('Mar');
  expect(screen.getByRole('button', { name: 'Mar 11, 2006' })).toBeDisabled();
  press('Mar 1, 2006');
  expect(onChange.mock.calls).toEqual([['2006-03-01']]);
  expect(screen.getByRole('button', { name: 'Date of birth, 03/01/2006' })).toBeOnTheScreen();
});

test.each([
  [',', '12,5', ['12.5']],
  ['.', '۱۲٫۵', ['12.5']],
  ['.', '.75', ['0.75']],
  // What is left of 100 when the user has deleted the 1 to type another digit.
  ['.', '00', ['00']],
  // Here a comma can only separate thousands.
  ['.', '1,2', []],
])('with "%s" on the number keyboard, "%s" is accepted as %j', (decimalSeparator, text, expected) => {
  const phone = localization.getLocales()[0]!;
  jest.spyOn(localization, 'getLocales').mockReturnValue([{ ...phone, decimalSeparator }]);
  const onChange = jest.fn();
  render(<AmountField value="" onChange={onChange} />);
  fireEvent.changeText(screen.getByLabelText('Amount in dollars'), text);
  expect(onChange.mock.calls.flat()).toEqual(expected);
});

test('a picker only reports a new choice', () => {
  const onChange = jest.fn();
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  const options = [
    { value: 'TX', label: 'Texas' },
    { value: 'AK', label: 'Alaska' },
  ];
  render(<Picker label="State" options={options} value="TX" onChange={onChange} />);
  for (const name of ['Texas', 'Alaska']) {
    press('State, Texas');
    fireEvent.press(screen.getByRole('radio', { name }));
  }
  expect(onChange.mock.calls).toEqual([['AK']]);
  // The keyboard of another field would cover the options.
  expect(dismiss).toHaveBeenCalledTimes(2);
});

test('a checkbox can be unchecked, a selected radio button can’t', () => {
  const onChange = jest.fn();
  render(
    <>
      <Checkbox label="Agree" checked onChange={onChange} />
      <Radio label="Plus" checked onChange={onChange} />
    </>,
  );
  fireEvent.press(screen.getByRole('checkbox', { name: 'Agree', checked: true }));
  fireEvent.press(screen.getByRole('radio', { name: 'Plus', checked: true }));
  expect(onChange.mock.calls).toEqual([[false]]);
});

test.each([
  [-0.2, 0],
  [0.49, 20],
  [0.52, 20],
  [0.55, 22.5],
  [1.4, 40],
])('a slider from 0 to 40 in steps of 2.5, moved to share %d, has the value %d', (share, value) => {
  expect(valueAt(share, { min: 0, max: 40, step: 2.5 })).toBe(value);
});

test('a chosen time is never before the earliest possible one', () => {
  const onChange = jest.fn();
  render(<TimeField label="Time" value="17:05" min="15:20" onChange={onChange} />);
  press('Time, 5:05 PM');
  expect(screen.getByRole('button', { name: 'AM' })).toBeDisabled();
  expect(screen.getByRole('button', { name: '12 PM' })).toBeDisabled();
  press('3 PM');
  expect(screen.getByRole('button', { name: '15 minutes' })).toBeDisabled();
  press('Set 3:20 PM');
  press('Time, 5:05 PM');
  press('11 PM');
  press('55 minutes');
  press('Set 11:55 PM');
  expect(onChange.mock.calls).toEqual([['15:20'], ['23:55']]);
});

test('on Android the field for a code isn’t fully transparent, because TalkBack would skip it', () => {
  const platform = jest.replaceProperty(Platform, 'OS', 'android');
  const { CodeInput } = require('./CodeInput') as typeof import('./CodeInput');
  platform.restore();
  const ignore = () => undefined;
  render(
    <CodeInput value="" length={4} label="PIN" onChangeText={ignore} onFocus={ignore} onBlur={ignore} />,
  );
  expect(screen.getByLabelText('PIN')).not.toHaveStyle({ opacity: 0 });
});
