import { fireEvent, render, screen } from '@testing-library/react-native';
import { AddressFields, useAddress } from './AddressFields';

function Form() {
  const form = useAddress({ address1: '', address2: '', city: '', state: '', zipCode: '' });
  return <AddressFields form={form} labels={{ address1: 'Street', address2: 'Apartment' }} />;
}

test.each([
  ['tx ', 'TX', false],
  // Nebraska is "NE".
  ['New York', 'NEW YORK', true],
])('the state "%s" becomes "%s", and is refused: %s', (typed, shown, isRefused) => {
  render(<Form />);
  fireEvent.changeText(screen.getByLabelText('State'), typed);
  expect(screen.getByLabelText('State')).toHaveProp('value', shown);
  expect(screen.queryAllByText('Please enter a valid two character state code.')).toHaveLength(
    isRefused ? 1 : 0,
  );
});
