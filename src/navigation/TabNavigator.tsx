import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { ReactNode } from 'react';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { tabBarDefaultOptions } from '../components/tabs/tabOptions';
import { useTabBarHeight } from '../components/ui/theme';
import { PushEvent } from '../telemetry/PushEvent';
import { TabPageFrame } from './PageFrame';
import { genStackNavigator } from './stacks';

const tabs = [
  { name: 'HomeNavigator', title: 'Home', component: genStackNavigator(['Home'], TabPageFrame) },
  { name: 'FeedNavigator', title: 'Feed', component: genStackNavigator(['Feed'], TabPageFrame) },
  { name: 'ExploreNavigator', title: 'Explore', component: genStackNavigator(['Explore'], TabPageFrame) },
] as const;

const Tabs = createBottomTabNavigator();

/** Pages that end at the tab bar have no lower edge of the phone to keep clear of. */
function AboveTabBar({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  return <SafeAreaInsetsContext value={{ ...insets, bottom: 0 }}>{children}</SafeAreaInsetsContext>;
}

export default function TabNavigator() {
  const height = useTabBarHeight();
  return (
    <Tabs.Navigator
      initialRouteName="HomeNavigator"
      screenLayout={({ children }) => <AboveTabBar>{children}</AboveTabBar>}
    >
      {tabs.map(({ name, title, component }) => (
        <Tabs.Screen
          key={name}
          name={name}
          component={component}
          options={{ ...tabBarDefaultOptions(name, height), title }}
          listeners={{
            tabPress: () =>
              PushEvent({
                category: 'clicked',
                action: `(KA) Clicked ${title}`,
                label: `(KA) Clicked ${title}`,
              }),
          }}
        />
      ))}
    </Tabs.Navigator>
  );
}
