jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);

jest.mock('@react-native-community/netinfo', () =>
  require('@react-native-community/netinfo/jest/netinfo-mock.js'),
);

jest.mock('expo-crypto', () => ({
  getRandomBytes: (count: number) => crypto.getRandomValues(new Uint8Array(count)),
}));

// The phones' push service needs a phone; the browser's plays all of it by itself.
jest.mock('../src/platform/messaging', () => jest.requireActual('../src/platform/messaging/index.web'));

// Components ask for the safe area wherever they stand; a test without a provider has a screen without bars.
jest.mock('react-native-safe-area-context', () => {
  const { useContext } = require('react');
  const actual = jest.requireActual('react-native-safe-area-context');
  const noBars = { top: 0, right: 0, bottom: 0, left: 0 };
  return { ...actual, useSafeAreaInsets: () => useContext(actual.SafeAreaInsetsContext) ?? noBars };
});

// Tests lay nothing out: a long list would find no end to its screen and draw every row. This one has room for nine.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const measured = (height: number) => () => ({ x: 0, y: 0, width: 390, height });
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: measured(900),
    measureFirstChildLayout: measured(900),
    measureItemLayout: measured(100),
  };
});
// A frame later it would note for itself how long that took: a change that no test waits for.
jest.mock('@shopify/flash-list/dist/recyclerview/hooks/useOnLoad', () => ({ useOnListLoad: () => ({}) }));

// A message on the console that a test did not ask for is a fault.
const levels = ['error', 'warn'] as const;
const prints = levels.map((level) => console[level].bind(console));
function watchConsole() {
  for (const [place, level] of levels.entries()) {
    jest.spyOn(console, level).mockImplementation((...args: unknown[]) => {
      prints[place]!(...args);
      throw new Error(`Unexpected console.${level}: ${String(args[0]).slice(0, 400)}`);
    });
  }
}
watchConsole();
// A test that restores all mocks takes the watch away with them.
beforeEach(watchConsole);
