import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import { type ComponentProps, createElement, type ReactNode } from 'react';
import { type Refetched, useRefetchFirst } from './useRefetchFirst';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each<[string, { ms: number; isLoaded: boolean; left?: 'covered' | 'closed' }, Refetched]>([
  ['a response', { ms: 3900, isLoaded: true }, 'fresh'],
  ['a refusal', { ms: 3900, isLoaded: false }, 'known'],
  ['a response after more than four seconds', { ms: 4100, isLoaded: true }, 'known'],
  ['a response for a covered screen', { ms: 3900, isLoaded: true, left: 'covered' }, 'left'],
  ['a response for a closed screen', { ms: 3900, isLoaded: true, left: 'closed' }, 'left'],
])('%s', async (_, { ms, isLoaded, left }, expected) => {
  const screen = { isFocused: () => left !== 'covered' };
  const value = screen as ComponentProps<typeof NavigationContext>['value'];
  const wrapper = ({ children }: { children: ReactNode }) =>
    createElement(NavigationContext, { value }, children);
  const { result, unmount } = renderHook(useRefetchFirst, { wrapper });
  const onEnd = jest.fn();

  act(() => {
    const load = () => new Promise<boolean>((resolve) => setTimeout(resolve, ms, isLoaded));
    void result.current.refetchFirst(load).then(onEnd);
  });
  expect(result.current.isRefetching).toBe(true);
  if (left === 'closed') unmount();
  await act(() => jest.advanceTimersByTimeAsync(4050));
  expect(onEnd).toHaveBeenCalledWith(expected);
  if (left !== 'closed') expect(result.current.isRefetching).toBe(false);
});
