import { NavigationContainer } from '@react-navigation/native';
import { render, screen } from '@testing-library/react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '../components/ui/Text';
import TabNavigator from './TabNavigator';

function MockPage() {
  const { top, bottom } = useSafeAreaInsets();
  return <Text>{`${top} above, ${bottom} below`}</Text>;
}
jest.mock('./stacks', () => ({ genStackNavigator: () => MockPage }));

test('a screen above the tab bar has an inset at the top only', () => {
  render(
    <SafeAreaInsetsContext value={{ top: 47, bottom: 34, left: 0, right: 0 }}>
      <NavigationContainer>
        <TabNavigator />
      </NavigationContainer>
    </SafeAreaInsetsContext>,
  );
  expect(screen.getByText('47 above, 0 below')).toBeOnTheScreen();
});
