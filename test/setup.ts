import { clearSharedResponses } from '../src/api/sharedResponses';

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);

jest.mock('@react-native-community/netinfo', () =>
  require('@react-native-community/netinfo/jest/netinfo-mock.js'),
);

jest.mock('expo-crypto', () => ({
  getRandomBytes: (count: number) => crypto.getRandomValues(new Uint8Array(count)),
}));

// The push service of phones needs a device. The browser's version is simulated completely.
jest.mock('../src/platform/messaging', () => jest.requireActual('../src/platform/messaging/index.web'));

// Alerts wait until the app is in front, which it never is in Jest's own mock.
jest.requireActual('react-native').AppState.currentState = 'active';

// Components read the safe area anywhere, also in tests without a provider. Those get a screen without bars.
jest.mock('react-native-safe-area-context', () => {
  const { useContext } = require('react');
  const actual = jest.requireActual('react-native-safe-area-context');
  const noBars = { top: 0, right: 0, bottom: 0, left: 0 };
  return { ...actual, useSafeAreaInsets: () => useContext(actual.SafeAreaInsetsContext) ?? noBars };
});

// Screens ignore touches for a moment after they open. The end of that pause is a state update that no test waits for,
// so on a slow machine it would fail the test.
jest.mock('../src/components/ui/TouchPause', () => ({
  TouchPause: () => null,
  TouchPauseOnReturn: () => null,
}));

// Tests have no layout, so a long list would render all of its rows. With these sizes nine rows fit.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const measured = (height: number) => () => ({ x: 0, y: 0, width: 390, height });
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: measured(900),
    measureFirstChildLayout: measured(900),
    measureItemLayout: measured(100),
  };
});
// The list would measure its own loading time one frame later, and cause a state update that no test waits for.
jest.mock('@shopify/flash-list/dist/recyclerview/hooks/useOnLoad', () => ({ useOnListLoad: () => ({}) }));

// Components share a response for a moment. Without this, a test could get the response of the test before it.
afterEach(clearSharedResponses);

// Fails a test that prints an unexpected error or warning.
const levels = ['error', 'warn'] as const;
const originals = levels.map((level) => console[level].bind(console));
function failOnConsole() {
  for (const [index, level] of levels.entries()) {
    jest.spyOn(console, level).mockImplementation((...args: unknown[]) => {
      originals[index]!(...args);
      throw new Error(`Unexpected console.${level}: ${String(args[0]).slice(0, 400)}`);
    });
  }
}
failOnConsole();
// `jest.restoreAllMocks()` also removes this check, so each test installs it again.
beforeEach(failOnConsole);
