import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render, screen, userEvent } from '@testing-library/react-native';
import PhoneNumber from './PhoneNumber';

const { Navigator, Screen } = createNativeStackNavigator();

test('a phone without the vault’s fields takes a number also from whoever came by a link', async () => {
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
