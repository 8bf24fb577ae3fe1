import { NavigationContainer } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { useServices } from '../services/useServices';
import { type InitialRoute, RootNavigator } from './RootNavigator';

/** The app's one navigation container. Until start-up has chosen the first page there is none. */
export function AppNavigator({ initialRoute }: { initialRoute?: InitialRoute }) {
  const { nav } = useServices();
  if (!initialRoute) return <View />;
  return (
    <SafeAreaProvider>
      <NavigationContainer
        ref={nav.n}
        onReady={nav.onReady}
        onStateChange={nav.onStateChange}
        onUnhandledAction={nav.onUnhandledAction}
        documentTitle={{ enabled: false }}
      >
        <View style={styles.page}>
          <RootNavigator initialRoute={initialRoute} />
        </View>
      </NavigationContainer>
    </SafeAreaProvider>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#000000' } });
