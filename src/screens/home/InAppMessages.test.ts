import { act, render, screen } from '@testing-library/react-native';
import { runInAction } from 'mobx';
import { createElement } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { hideToast, showToast } from '../../components/toast/showToast';
import * as alert from '../../platform/alert';
import { marketing } from '../../platform/marketing';
import { stores } from '../../stores/stores';
import InAppMessages from './InAppMessages';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}));

const { global: flow, preference, session } = stores;
const message = { id: 'm1', html: '<p>Hi</p>', report: jest.fn() };
const openSheet = jest.fn();
const settle = () => act(() => jest.advanceTimersByTimeAsync(2000));

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(marketing, 'fetchMessages').mockResolvedValue([message]);
  openSheet.mockClear();
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const home = (isHomeReady = true, isSheetOpen = false) =>
  createElement(InAppMessages, { isHomeReady, isSheetOpen, openSheet });

test.each([
  ['a toast', () => showToast({ message: 'Saved' }), hideToast],
  ['a payment', () => session.setMoneyState('moving'), () => session.setMoneyState(null)],
  ['a payment link', () => flow.addPaymentLink('n1'), () => flow.removePaymentLink('n1')],
  [
    'a sign-out, for example because the session has expired',
    () => session.setIsSignoutInProgress(true),
    () => session.setIsSignoutInProgress(false),
  ],
  [
    'the choice of a lock',
    () => session.setIsBlockedForBiometricRegistration(true),
    () => session.setIsBlockedForBiometricRegistration(false),
  ],
])('a message waits for the end of %s', async (_, begin, end) => {
  runInAction(begin);
  render(home());
  await settle();
  expect(openSheet).not.toHaveBeenCalled();
  act(end);
  await settle();
  expect(openSheet.mock.calls).toEqual([['inAppMessage', { message, onClosed: expect.any(Function) }]]);
});

test('a message waits until Home has loaded and its sheets are closed, and the next one for the next visit', async () => {
  render(home(false));
  await settle();
  screen.rerender(home(true, true));
  await settle();
  expect(openSheet).not.toHaveBeenCalled();
  screen.rerender(home(true, false));
  await settle();
  expect(openSheet).toHaveBeenCalledTimes(1);
  screen.rerender(home(true, true));
  screen.rerender(home(true, false));
  await settle();
  expect(openSheet).toHaveBeenCalledTimes(1);
});

test('a message isn’t shown if a sheet or an alert has opened while it was fetched, or if it was shown before', async () => {
  let respond = (_: (typeof message)[]) => {};
  jest.mocked(marketing.fetchMessages).mockImplementationOnce(
    () =>
      new Promise((resolve) => {
        respond = resolve;
      }),
  );
  render(home());
  await settle();
  screen.rerender(home(true, true));
  await act(async () => respond([message]));
  screen.unmount();

  const isAlertOpen = jest.spyOn(alert, 'isAlertOpen').mockReturnValue(true);
  render(home());
  await settle();
  isAlertOpen.mockReturnValue(false);
  preference.addShownMessage('m1');
  render(home());
  await settle();
  expect(marketing.fetchMessages).toHaveBeenCalledTimes(3);
  expect(openSheet).not.toHaveBeenCalled();
  preference.clear();
});

test('after a failed request, or if the user has left the app meanwhile, the next return to the app shows the message', async () => {
  let changeState = (_: AppStateStatus) => {};
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    changeState = (state) => {
      AppState.currentState = state;
      listener(state as never);
    };
    return { remove: () => undefined } as never;
  });
  jest.mocked(marketing.fetchMessages).mockRejectedValueOnce(new SyntaxError('Not JSON'));
  render(home());
  await settle();
  act(() => changeState('background'));
  act(() => changeState('active'));
  act(() => changeState('background'));
  await settle();
  expect(marketing.fetchMessages).toHaveBeenCalledTimes(2);
  expect(openSheet).not.toHaveBeenCalled();
  act(() => changeState('active'));
  await settle();
  expect(openSheet).toHaveBeenCalledTimes(1);

  // The user looks at another app before they close the message. The next one waits for the next visit.
  screen.rerender(home(true, true));
  act(() => changeState('background'));
  act(() => changeState('active'));
  screen.rerender(home(true, false));
  act(openSheet.mock.lastCall[1].onClosed);
  await settle();
  expect(openSheet).toHaveBeenCalledTimes(1);
});
