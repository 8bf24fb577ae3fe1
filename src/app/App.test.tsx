import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Platform, Text } from 'react-native';
import { splash } from '../platform/splash';
import { App } from './App';
import { type Started, start } from './start';

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
jest.mock('./start', () => ({ start: jest.fn() }));
jest.mock('./NoInternetBottomSheet', () => ({ default: () => null }));
jest.mock('../platform/tracking', () => ({ tracking: { status: async () => 'granted' } }));
jest.mock('../platform/splash', () => ({ splash: { keep: jest.fn(), hide: jest.fn() } }));
jest.mock('../screens/splash/Splash', () => ({ SplashCover: mockStar }));
jest.mock('../navigation/AppNavigator', () => ({ AppNavigator: mockNavigator }));

function mockStar(props: object) {
  return <Text {...props}>star</Text>;
}
function mockNavigator({ initialRoute }: { initialRoute?: object }) {
  return initialRoute && <Text>first screen</Text>;
}

const texts = () => screen.queryAllByText(/./).map(({ props }) => props.children);

test('on Android the app’s own star replaces the system’s splash at once, and covers the first screen while it renders', async () => {
  jest.useFakeTimers();
  jest.replaceProperty(Platform, 'OS', 'android');
  let end: (outcome: Started) => void = () => undefined;
  jest.mocked(start).mockReturnValue(new Promise((resolve) => (end = resolve)));

  render(<App />);
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(splash.hide).not.toHaveBeenCalled();
  fireEvent(screen.getByText('star'), 'layout');
  expect(splash.hide).toHaveBeenCalled();

  await act(async () => end({ initialRoute: {}, appRestartRequired: false }));
  expect(texts()).toEqual(['first screen', 'star']);
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(texts()).toEqual(['first screen']);
  jest.useRealTimers();
});
