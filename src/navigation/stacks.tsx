import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { Suspense } from 'react';
import { type ScreenName, type StackName, stacks } from '../constants/routes';
import { screenOf } from './screens';

export const screenDefaultOptions = (): NativeStackNavigationOptions => ({ headerShown: false });

/** A stack of the named screens. It opens on the first one when its caller names none. */
export function genStackNavigator(names: readonly ScreenName[]) {
  const Stack = createNativeStackNavigator();
  return function StackNavigator() {
    return (
      <Stack.Navigator
        screenOptions={screenDefaultOptions()}
        screenLayout={({ children }) => <Suspense fallback={null}>{children}</Suspense>}
      >
        {names.map((name) => (
          <Stack.Screen key={name} name={name} component={screenOf(name)} />
        ))}
      </Stack.Navigator>
    );
  };
}

export const stackNavigators: Record<StackName, () => React.JSX.Element> = {
  Loose: genStackNavigator(stacks.Loose),
  PreAuth: genStackNavigator(stacks.PreAuth),
  PostAuth: genStackNavigator(stacks.PostAuth),
};
