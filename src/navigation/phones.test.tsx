import { act, render } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { testSandbox } from '../../test/sandbox';
import { dataOf } from '../api/dataOf';
import { graphQLFetcher } from '../api/graphQLFetcher';
import { SheetHost } from '../components/sheet/SheetHost';
import { config } from '../config/config';
import { modals, type ScreenName, stacks } from '../constants/routes';
import { userQuery } from '../operations/user';
import { initServices, services } from '../services/services';
import { SecureStaticEnv } from '../stores/secureEnv';
import { stores } from '../stores/stores';
import { StoresProvider } from '../stores/useStores';
import { AppNavigator } from './AppNavigator';

// These need a real phone.
jest.mock('../platform/biometrics', () => ({ biometrics: { check: async () => ({ available: false }) } }));
jest.mock('../platform/contacts', () => ({
  contacts: { checkPermission: async () => 'granted', getAll: async () => [] },
}));
jest.mock('../platform/telematics/permissions', () => ({ drivePermissions: { check: async () => true } }));
jest.mock('../platform/maps', () => jest.requireActual('../platform/maps/index.web'));
jest.mock('react-native-webview', () => ({ WebView: () => null }));

const sandbox = testSandbox();
const screen = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 59, right: 0, bottom: 34, left: 0 },
};

let pendingRequests = 0;

async function callSandbox(url: string, { method, headers, body }: RequestInit = {}): Promise<Response> {
  const path = String(url).replace(config.apiUrl, '');
  pendingRequests += 1;
  const data = await (method === 'POST'
    ? sandbox.post(path, Buffer.from(String(body)), headers as Record<string, string>)
    : sandbox.get(path)
  ).finally(() => {
    pendingRequests -= 1;
  });
  const text = typeof data === 'string' ? data : JSON.stringify(data);
  return { ok: true, status: 200, text: async () => text, json: async () => data } as Response;
}

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Waits until the screen's code and its data have loaded. */
const settle = () =>
  act(async () => {
    do await pause(40);
    while (pendingRequests);
  });

type Rendered = ReturnType<ReturnType<typeof render>['toJSON']> | string;

/** Texts outside of a `Text` component, which crash the app on phones. */
const looseTexts = (rendered: Rendered): string[] =>
  typeof rendered === 'string'
    ? [rendered]
    : [rendered]
        .flat()
        .flatMap((one) => (one?.type === 'Text' ? [] : (one?.children ?? []).flatMap(looseTexts)));

test('every screen renders with the native components of phones, without errors or warnings on the console', async () => {
  const problems: string[] = [];
  let shown = '';
  const note = (...texts: unknown[]) => {
    const problem = texts.join(' ');
    if (!problem.includes('not wrapped in act')) problems.push(`${shown}: ${problem}`);
  };
  jest.spyOn(console, 'error').mockImplementation(note);
  jest.spyOn(console, 'warn').mockImplementation(note);
  jest.spyOn(globalThis, 'fetch').mockImplementation(callSandbox as typeof fetch);

  const { AccessToken, RefreshToken, IdToken } = await sandbox.post('/sandbox/session', {
    email: 'ann@kivo.test',
  });
  SecureStaticEnv.VGS_GRAPHQL_URL = `${config.apiUrl}/vault/graphql`;
  await initServices();
  stores.session.setTokens(AccessToken, RefreshToken, IdToken, 3600);
  stores.session.setIsAuthenticated(true);
  stores.settings.setKivoPIN('8317');
  stores.settings.setKivoPINEnabled(true);
  const user = await graphQLFetcher(userQuery, { token: IdToken, isVGS: true });
  stores.user.setUserDetail(dataOf(user)!.getUser!);

  const app = render(
    <SafeAreaProvider initialMetrics={screen}>
      <StoresProvider>
        <AppNavigator initialRoute={{}} />
        <SheetHost />
      </StoresProvider>
    </SafeAreaProvider>,
  );
  await settle();
  const pages: [string, ScreenName][] = Object.entries(stacks).flatMap(([stack, names]) =>
    names.map((name): [string, ScreenName] => [stack, name]),
  );
  for (const [stack, name] of pages) {
    shown = name;
    act(() => services.nav.restart(stack as 'Loose', { screen: name as never }));
    await settle();
    for (const text of looseTexts(app.toJSON())) problems.push(`${name}: "${text}" stands outside of a Text`);
  }
  for (const name of modals.signedIn) {
    shown = name;
    act(() => services.nav.restart(name));
    await settle();
  }
  app.unmount();
  // `repeatGuard` holds back repeated requests for 3 seconds. Its timer has to end before the test does.
  await pause(3100);
  expect(problems).toEqual([]);
}, 600_000);
