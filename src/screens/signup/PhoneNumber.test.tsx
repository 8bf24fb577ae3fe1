import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render, screen, userEvent } from '@testing-library/react-native';
import PhoneNumber from './PhoneNumber';

const { Navigator, Screen } = createNativeStackNavigator();

test('a link opens a plain text field on phones without the vault’s secure fields', async () => {
  render(
    <NavigationContainer>
      <Navigator>
        <Screen name="PhoneNumber" component={PhoneNumber} />
      </Navigator>
    </NavigationContainer>,
  );
  const field = screen.getByLabelText('Phone number');
  await userEvent.type(field, '2125550170');
  expect(field).toHaveDisplayValue('212-555-0170');
});
