import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen } from '@testing-library/react-native';
import * as productAnalytics from '../../telemetry/productAnalytics';
import { FeedbackState } from './FeedbackState';

const { Navigator, Screen } = createNativeStackNavigator();

test('a thumb on a result reports the previous screen', () => {
  const log = jest.spyOn(productAnalytics, 'logMixPanelEvent').mockImplementation(() => undefined);
  render(
    <NavigationContainer initialState={{ index: 1, routes: [{ name: 'Transfer' }, { name: 'Done' }] }}>
      <Navigator>
        <Screen name="Transfer">{() => null}</Screen>
        <Screen name="Done">{() => <FeedbackState title="Sent" buttonLabel="Close" showFeedback />}</Screen>
      </Navigator>
    </NavigationContainer>,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Not good' }));
  const events = log.mock.calls.map(([{ action, additionalData }]) => [action, additionalData?.screenName]);
  expect(events).toContainEqual(['(KA) Clicked thumbs down on Success screen (Sent)', 'Transfer']);
  expect(events).toContainEqual(['(KA) Opened Feedback bottom sheet (rate)', 'Sent']);
  expect(screen.queryByRole('button', { name: 'Close' })).toBeNull();
});
