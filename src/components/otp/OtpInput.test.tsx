import { fireEvent, render, screen } from '@testing-library/react-native';
import { OtpInput } from './OtpInput';

test.each([
  ['58 47', ['5847']],
  ['۵۸۴۷', ['5847']],
  ['Your code is 5847. It is valid for 10 minutes.', ['5847']],
  ['58473', []],
])('"%s" is accepted as the code %j', (text, expected) => {
  const setOtp = jest.fn();
  render(<OtpInput otp="" setOtp={setOtp} />);
  fireEvent.changeText(screen.getByLabelText('Code'), text);
  expect(setOtp.mock.calls.flat()).toEqual(expected);
});
