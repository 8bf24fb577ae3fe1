import { NavigationContext } from '@react-navigation/native';
import { renderHook } from '@testing-library/react-native';
import type { ComponentProps, PropsWithChildren } from 'react';
import { BALANCE_NOT_LOADED } from '../../constants/messages';
import { useCardPageCheck } from './useCardPageCheck';

type Screen = ComponentProps<typeof NavigationContext.Provider>['value'];

test.each([
  ['that its balance didn’t load', true, BALANCE_NOT_LOADED],
  ['that it was not sent, if the user has left it', false, expect.stringContaining('was not sent')],
])('without a connection, a payment by card says %s', async (_, isFocused, message) => {
  const screen = { isFocused: () => isFocused } as Screen;
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationContext.Provider value={screen}>{children}</NavigationContext.Provider>
  );
  const { result } = renderHook(useCardPageCheck, { wrapper });
  expect(await result.current(() => undefined)).toEqual(message);
});
