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

/** The app's one navigation container. Until start-up has chosen the first page there is none. */
export const AppNavigator = observer(function AppNavigator({
  initialRoute,
}: {
  initialRoute?: InitialRoute;
}) {
  const { nav } = useServices();
  const [isReady, setIsReady] = useState(false);
  // Drawn again when the phone turns dark or light.
  useColorScheme();
  useLinks(isReady);
  // The container does this on phones only; in a browser nobody else would take the key on a page without an arrow.
  useBackKey(() => {
    if (!nav.n.isReady() || !nav.n.canGoBack()) return false;
    nav.n.goBack();
    return true;
  });
  if (!initialRoute) return <Stack />;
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
