import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { lazy, Suspense, useEffect } from 'react';
import { Linking, ScrollView } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { SheetHost } from '../../components/sheet/SheetHost';
import { CustomToast } from '../../components/toast/CustomToast';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { configureDesignSystem } from '../../components/ui/theme';
import { splash } from '../../platform/splash';
import { StoresProvider } from '../../stores/useStores';
import { families } from './families';

const pages = Object.entries(families).map(([name, load]) => ({ name, Page: lazy(load) }));
const { Navigator, Screen } = createNativeStackNavigator();

/** The `?gallery=` parameter of the address: the name of a family, or "" for all of them. */
export const requestedFamily = () =>
  new URLSearchParams(globalThis.location?.search).get('gallery') ?? undefined;

function Pages() {
  const requested = requestedFamily();
  return (
    <ScrollView style={{ backgroundColor: '#FFFFFF' }} contentContainerStyle={{ paddingVertical: 24 }}>
      <Suspense fallback={null}>
        {pages
          .filter(({ name }) => !requested || name === requested)
          .map(({ name, Page }) => (
            <Stack key={name} mb="s8" testID={`family-${name}`}>
              <Press
                role="link"
                label={`${name}, by itself`}
                mx="s4"
                mb="s4"
                onPress={() => Linking.openURL(`?gallery=${name}`)}
              >
                <Text preset="h2">{name}</Text>
              </Press>
              <Page />
            </Stack>
          ))}
      </Suspense>
    </ScrollView>
  );
}

/** Shows every shared component in each of its states. Only development and test builds contain it. */
export default function Gallery() {
  useEffect(() => {
    void configureDesignSystem();
    splash.hide();
  }, []);
  return (
    <StoresProvider>
      <SafeAreaProvider>
        <NavigationContainer documentTitle={{ enabled: false }}>
          <Navigator screenOptions={{ headerShown: false }}>
            <Screen name="Gallery" component={Pages} />
          </Navigator>
        </NavigationContainer>
        <SheetHost />
        <CustomToast />
      </SafeAreaProvider>
    </StoresProvider>
  );
}
