import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { config } from '../config/config';
import { type ScreenName, type StackName, stacks, testPages } from '../constants/routes';
import { PageFrame } from './PageFrame';
import { screenOf } from './screens';

export const screenDefaultOptions = (): NativeStackNavigationOptions => ({ headerShown: false });

/** A stack opens on the first of these screens unless the caller names another one. */
export function genStackNavigator(names: readonly ScreenName[], Frame = PageFrame) {
  const Stack = createNativeStackNavigator();
  return function StackNavigator() {
    return (
      <Stack.Navigator
        // As in `RootNavigator`: the back swipe of iOS would close a screen without running its back handlers.
        screenOptions={{ ...screenDefaultOptions(), gestureEnabled: false }}
        screenLayout={({ children }) => <Frame>{children}</Frame>}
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
  PostAuth: genStackNavigator([...stacks.PostAuth, ...(config.isTestBuild ? testPages : [])]),
};
