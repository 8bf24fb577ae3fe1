import { NavigationContext } from '@react-navigation/native';
import { renderHook } from '@testing-library/react-native';
import { type ComponentProps, createElement, type ReactNode } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { useAnotherDay, useInView } from './onReturn';

jest.mock('@react-navigation/native', () => {
  const { createContext, useEffect } = jest.requireActual('react');
  return { NavigationContext: createContext(undefined), useFocusEffect: useEffect };
});

const listeners = new Set<(state: AppStateStatus) => void>();
const changeState = (...states: AppStateStatus[]) => {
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

test('returning to the app runs `useInView`, and on another day also `useAnotherDay`', () => {
  const [inView, anotherDay] = [jest.fn(), jest.fn()];
  const { unmount } = renderHook(() => {
    useInView(inView);
    useAnotherDay(anotherDay);
  });
  const counts = () => [inView.mock.calls.length, anotherDay.mock.calls.length];
  expect(counts()).toEqual([1, 0]);
  // The phone's own dialogs make the app inactive, but the user hasn't left it.
  changeState('inactive', 'active');
  expect(counts()).toEqual([1, 0]);
  changeState('inactive', 'background', 'active');
  expect(counts()).toEqual([2, 0]);
  changeState('background');
  jest.setSystemTime(new Date(2027, 0, 1, 0, 10));
  changeState('active');
  expect(counts()).toEqual([3, 1]);
  unmount();
  expect(listeners.size).toBe(0);
});

test('`useAnotherDay` of a covered screen waits until the user is back on it', () => {
  const anotherDay = jest.fn();
  let comeBack = () => {};
  const screen = {
    isFocused: () => false,
    addListener: (_: string, listener: () => void) => {
      comeBack = listener;
      return () => undefined;
    },
  };
  const value = screen as unknown as ComponentProps<typeof NavigationContext>['value'];
  const wrapper = ({ children }: { children: ReactNode }) =>
    createElement(NavigationContext, { value }, children);
  renderHook(() => useAnotherDay(anotherDay), { wrapper });
  changeState('background');
  jest.setSystemTime(new Date(2027, 0, 1, 0, 10));
  changeState('active');
  expect(anotherDay).not.toHaveBeenCalled();
  screen.isFocused = () => true;
  comeBack();
  expect(anotherDay).toHaveBeenCalledTimes(1);
});
