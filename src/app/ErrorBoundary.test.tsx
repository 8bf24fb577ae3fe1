import { act, render, screen, userEvent } from '@testing-library/react-native';
import { outsideCalls } from '../platform/outside/outsideCalls';
import * as restart from '../platform/restart';
import { stores } from '../stores/stores';
import { ErrorBoundary } from './ErrorBoundary';
import { FallbackScreen } from './FallbackScreen';

jest.mock('../platform/connectivity', () => ({ isConnected: async () => false }));

function Broken(): never {
  throw new Error('No such account');
}

test('after a rendering error the user can restart the app, which signs them out', async () => {
  const { session, settings, user } = stores;
  session.setIsAuthenticated(true);
  settings.setBiometricEnabled(true);
  user.setUserDetail({ userId: 'ann' });
  const restartApp = jest.spyOn(restart, 'restartApp').mockResolvedValue();
  // React also logs the error that the boundary catches.
  jest.spyOn(console, 'error').mockImplementation(() => undefined);

  render(
    <ErrorBoundary fallback={FallbackScreen}>
      <Broken />
    </ErrorBoundary>,
  );
  const caught = outsideCalls.find(({ call }) => call === 'captureException');
  expect(caught?.details[0]).toBe('Error: No such account');

  await userEvent.press(screen.getByRole('button', { name: 'Start again' }));
  await act(async () => undefined);
  expect(restartApp).toHaveBeenCalledTimes(1);
  expect(user.detail).toBeNull();
  expect(session.isAuthenticated).toBe(false);
  // The next start must not ask for biometrics, because the session has ended.
  expect(settings.biometricEnabled).toBe(false);
});
