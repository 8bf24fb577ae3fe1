import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { BackHandler } from 'react-native';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import VerifyOTP from './VerifyOTP';

const { Navigator, Screen } = createNativeStackNavigator();
const Empty = () => null;
const { nav } = services;
const front = () => nav.n.getCurrentRoute()?.name;

function openCodeScreen(flow: string) {
  render(
    <NavigationContainer ref={nav.n}>
      <Navigator>
        <Screen name="SignIn" component={Empty} />
        <Screen name="VerifyOTP" component={VerifyOTP} initialParams={{ flow }} />
        <Screen name="HelpAndSupport" component={Empty} />
        <Screen name="PreAuth" component={Empty} />
      </Navigator>
    </NavigationContainer>,
  );
  act(() => nav.n.dispatch(StackActions.push('VerifyOTP')));
}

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
  openCodeScreen('onboarding');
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

test('a wait-list that is turned on after the code was accepted also applies to the next attempt', async () => {
  const { session, user } = stores;
  session.setTokens('access', 'refresh', 'id', 3600);
  session.setEmail('ned@kivo.test');
  user.setUserDetail({ isKycCompleted: true });
  global.fetch = (async (_, init) => {
    if (String(init?.body).includes('getUser')) throw new Error('No response');
    return new Response(JSON.stringify({ data: { verifyEmailOtp: { success: true } } }));
  }) as typeof fetch;
  openCodeScreen('verify_identity');
  fireEvent.changeText(screen.getByLabelText('Code'), '1234');
  const tryAgain = await screen.findByText('Try again');
  session.setGetStatusData({ sendUsersToWaitlist: true });
  fireEvent.press(tryAgain);
  await waitFor(() => expect(front()).toBe('PreAuth'));
});
