import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useNavigationState } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { Platform, View, type ViewStyle } from 'react-native';
import { tabBarDefaultOptions } from '../components/tabs/tabOptions';
import { AboveBar } from '../components/ui/phoneBar';
import { useTabBarHeight } from '../components/ui/theme';
import { clicked } from '../telemetry/events';
import { TabPageFrame } from './PageFrame';
import { genStackNavigator } from './stacks';

const tabs = [
  { name: 'HomeNavigator', title: 'Home', component: genStackNavigator(['Home'], TabPageFrame) },
  { name: 'FeedNavigator', title: 'Feed', component: genStackNavigator(['Feed'], TabPageFrame) },
  { name: 'ExploreNavigator', title: 'Explore', component: genStackNavigator(['Explore'], TabPageFrame) },
] as const;

const Tabs = createBottomTabNavigator();

const shown: ViewStyle = { flex: 1 };
const hidden = { flex: 1, visibility: 'hidden' } as ViewStyle;

/** In browsers the other tabs stay in the document, so without this the Tab key would move through them. */
function OnlyInFront({ name, children }: { name: string; children: ReactNode }) {
  const isOpen = useNavigationState(({ routes, index }) => routes[index]?.name === name);
  return Platform.OS === 'web' ? <View style={isOpen ? shown : hidden}>{children}</View> : children;
}

export default function TabNavigator() {
  const height = useTabBarHeight();
  return (
    <Tabs.Navigator
      initialRouteName="HomeNavigator"
      screenLayout={({ children, route }) => (
        <AboveBar bar="tabs">
          <OnlyInFront name={route.name}>{children}</OnlyInFront>
        </AboveBar>
      )}
    >
      {tabs.map(({ name, title, component }) => (
        <Tabs.Screen
          key={name}
          name={name}
          component={component}
          options={{ ...tabBarDefaultOptions(name, height), title }}
          listeners={{
            tabPress: () => clicked(`(KA) Clicked ${title}`),
          }}
        />
      ))}
    </Tabs.Navigator>
  );
}
