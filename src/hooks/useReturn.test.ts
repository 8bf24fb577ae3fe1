import { renderHook } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { useAnotherDay, useInView } from './useReturn';

jest.mock('@react-navigation/native', () => ({ useFocusEffect: jest.requireActual('react').useEffect }));

const listeners = new Set<(state: AppStateStatus) => void>();
const turn = (...states: AppStateStatus[]) => {
  for (const state of states) for (const listener of listeners) listener(state);
};

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2026, 11, 31, 23, 50) });
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) } as unknown as ReturnType<
      typeof AppState.addEventListener
    >;
  });
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test('whoever is back in the app finds the page in view anew, and on another day all the rest', () => {
  const [inView, anotherDay] = [jest.fn(), jest.fn()];
  const { unmount } = renderHook(() => {
    useInView(inView);
    useAnotherDay(anotherDay);
  });
  const counts = () => [inView.mock.calls.length, anotherDay.mock.calls.length];
  expect(counts()).toEqual([1, 0]);
  // The phone's own sheets lie over the app, and nobody was away.
  turn('inactive', 'active');
  expect(counts()).toEqual([1, 0]);
  turn('inactive', 'background', 'active');
  expect(counts()).toEqual([2, 0]);
  turn('background');
  jest.setSystemTime(new Date(2027, 0, 1, 0, 10));
  turn('active');
  expect(counts()).toEqual([3, 1]);
  unmount();
  expect(listeners.size).toBe(0);
});
