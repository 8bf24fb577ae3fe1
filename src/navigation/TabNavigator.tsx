import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { tabBarDefaultOptions } from '../components/tabs/tabOptions';
import { AboveBar } from '../components/ui/phoneBar';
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

export default function TabNavigator() {
  const height = useTabBarHeight();
  return (
    <Tabs.Navigator
      initialRouteName="HomeNavigator"
      screenLayout={({ children }) => <AboveBar bar="tabs">{children}</AboveBar>}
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
