import { authenticateAsync } from 'expo-local-authentication';
import { Alert, AppState, type AppStateStatus } from 'react-native';
import { biometrics } from '../biometrics';
import { showAlert } from '.';

jest.mock('expo-local-authentication', () => ({ authenticateAsync: jest.fn() }));

const listeners = new Set<(state: AppStateStatus) => void>();
function changeState(state: AppStateStatus) {
  AppState.currentState = state;
  for (const listener of listeners) listener(state);
}

const prompt = jest.mocked(authenticateAsync);
let alert: jest.SpyInstance;

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.add(listener as (state: AppStateStatus) => void);
    return { remove: () => listeners.delete(listener as never) } as never;
  });
  alert = jest.spyOn(Alert, 'alert').mockImplementation((_title, _message, buttons) => {
    buttons?.at(-1)?.onPress?.();
  });
});
afterEach(() => {
  changeState('active');
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test('an alert or prompt that is requested in the background appears when the user is back', async () => {
  prompt.mockResolvedValue({ success: true });
  changeState('background');
  const answers = Promise.all([
    showAlert('Authenticate', 'Please unlock', 'Unlock'),
    biometrics.prompt('Unlock'),
  ]);
  // The state of iPhones while another prompt closes.
  changeState('inactive');
  await jest.advanceTimersByTimeAsync(1000);
  expect([alert, prompt].map((shown) => shown.mock.calls.length)).toEqual([0, 0]);
  changeState('active');
  expect(await answers).toEqual([true, true]);
  expect(listeners.size).toBe(0);
});

test('an alert that Android closes because another one opens counts as refused', async () => {
  alert.mockImplementation((_title, _message, _buttons, options) => options?.onDismiss?.());
  expect(await showAlert('Authenticate', 'Please unlock', 'Unlock', 'Cancel')).toBe(false);
});

test('the alert about a prompt that was dismissed by leaving the app waits for the user', async () => {
  prompt.mockResolvedValue({ success: false, error: 'user_cancel' });
  const answer = biometrics.prompt('Unlock').then(() => showAlert('Authenticate', 'Please unlock', 'Unlock'));
  await jest.advanceTimersByTimeAsync(100);
  // Android reports this after the end of the prompt.
  changeState('background');
  await jest.advanceTimersByTimeAsync(1000);
  expect(alert).not.toHaveBeenCalled();
  changeState('active');
  expect(await answer).toBe(true);
});
