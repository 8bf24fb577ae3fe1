import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { BackHandler } from 'react-native';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import VerifyOTP from './VerifyOTP';

const { Navigator, Screen } = createNativeStackNavigator();
const Empty = () => null;
const { nav } = services;
const front = () => nav.n.getCurrentRoute()?.name;

test('while a code is checked, the back key does nothing, and the response opens no screen over another one', async () => {
  let respond = () => {};
  const held = new Promise<void>((resolve) => {
    respond = resolve;
  });
  global.fetch = (async () => {
    await held;
    return new Response(JSON.stringify({ data: { phoneOTPverification: { success: true } } }));
  }) as typeof fetch;
  const keys: Parameters<typeof BackHandler.addEventListener>[1][] = [];
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, handler) => {
    keys.unshift(handler);
    return { remove: () => keys.splice(keys.indexOf(handler), 1) } as never;
  });
  stores.session.setPhoneNumber('212-555-0170');
  stores.session.setTokenizedPhoneNumber('tok_phone');
  render(
    <NavigationContainer ref={nav.n}>
      <Navigator>
        <Screen name="SignIn" component={Empty} />
        <Screen name="VerifyOTP" component={VerifyOTP} initialParams={{ flow: 'onboarding' }} />
        <Screen name="HelpAndSupport" component={Empty} />
        <Screen name="PreAuth" component={Empty} />
      </Navigator>
    </NavigationContainer>,
  );
  act(() => nav.n.dispatch(StackActions.push('VerifyOTP')));
  fireEvent.changeText(screen.getByLabelText('Code'), '1234');
  act(() => void keys.some((handler) => handler({} as never)));
  expect(front()).toBe('VerifyOTP');

  act(() => nav.push('HelpAndSupport'));
  await act(async () => respond());
  await act(() => new Promise((resolve) => setTimeout(resolve, 100)));
  expect(front()).toBe('HelpAndSupport');
  await act(async () => nav.pop());
  expect(front()).toBe('PreAuth');
});
