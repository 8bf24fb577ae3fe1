import { NavigationContainer } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { useColorScheme } from 'react-native';
import { Stack } from '../components/ui/Stack';
import { getNavigationTheme } from '../components/ui/theme';
import { useBackKey } from '../hooks/useBackKey';
import { useServices } from '../services/useServices';
import { useLinks } from './links/useLinks';
import { type InitialRoute, RootNavigator } from './RootNavigator';

/** Renders nothing until start-up has chosen the first screen. */
export const AppNavigator = observer(function AppNavigator({
  initialRoute,
}: {
  initialRoute?: InitialRoute;
}) {
  const { nav } = useServices();
  const [isReady, setIsReady] = useState(false);
  // Renders again when the phone switches between light and dark mode, which changes the theme below.
  useColorScheme();
  useLinks(isReady);
  // `NavigationContainer` handles the back key on phones only. In browsers, screens without a back arrow need this.
  useBackKey(() => {
    if (!nav.n.isReady() || !nav.n.canGoBack()) return false;
    nav.n.goBack();
    return true;
  });
  if (!initialRoute) return null;
  return (
    <NavigationContainer
      ref={nav.n}
      theme={getNavigationTheme()}
      onReady={() => {
        nav.onReady();
        setIsReady(true);
      }}
      onStateChange={nav.onStateChange}
      onUnhandledAction={nav.onUnhandledAction}
      documentTitle={{ enabled: false }}
    >
      <Stack fill background="black">
        <RootNavigator initialRoute={initialRoute} />
      </Stack>
    </NavigationContainer>
  );
});
