import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render, screen, userEvent } from '@testing-library/react-native';
import SignIn from './SignIn';

const { Navigator, Screen } = createNativeStackNavigator();

test('an email that is still invalid after a change shows the error again', async () => {
  render(
    <NavigationContainer>
      <Navigator>
        <Screen name="SignIn" component={SignIn} />
      </Navigator>
    </NavigationContainer>,
  );
  const field = screen.getByLabelText('Enter email or phone');
  const send = screen.getByRole('button', { name: 'Send code' });
  for (const typed of ['ann', '@kivo']) {
    await userEvent.type(field, typed);
    expect(screen.queryByText(/valid email/)).toBeNull();
    await userEvent.press(send);
    expect(screen.getByText(/valid email/)).toBeTruthy();
    expect(send).toBeDisabled();
  }
});
