import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { runInAction } from 'mobx';
import { appAnalytics } from '../platform/appAnalytics';
import { outsideCalls } from '../platform/outside/outsideCalls';
import { stores } from '../stores/stores';
import { initServices, services } from './services';
import { en } from './texts/en';

const mockLocales = jest.fn(() => [{ languageCode: 'hi', languageTag: 'hi-IN' }]);
jest.mock('../platform/locale', () => ({ preferredLocales: () => mockLocales() }));

const { nav, t } = services;

test('running start-up twice counts as one launch', async () => {
  const { appLaunches } = stores.ui;
  await initServices();
  await initServices();
  expect(stores.ui.appLaunches).toBe(appLaunches + 1);
});

test.each([
  ['with another language', '', [{ languageCode: 'hi', languageTag: 'hi-IN' }]],
  ['without a language', '', []],
  ['with a language chosen in the app', 'ru', []],
])('on a phone %s, missing translations fall back to English', (_, language, locales) => {
  mockLocales.mockReturnValue(locales);
  runInAction(() => Object.assign(stores.ui, { language }));
  t.setup();
  expect(t.do('error.otp.error')).toBe('The code is incorrect. Please try again');
  expect(t.do('common.fallback.technical')).toBe(en.error.fallback.technical);
});

test('arguments are inserted into a text unchanged', () => {
  const original = en.error.otp.send;
  en.error.otp.send = '{1} and {1}, then {2}';
  expect(t.do('error.otp.send', ['$&', 5])).toBe('$& and $&, then 5');
  expect(t.do('error.otp.send', [])).toBe('{1} and {1}, then {2}');
  en.error.otp.send = original;
});

test('navigation does nothing before the first screen, never closes it, and logs each screen view', async () => {
  nav.push('App');
  nav.popUntil(2);
  const { Navigator, Screen } = createNativeStackNavigator();
  render(
    <NavigationContainer ref={nav.n} onReady={nav.onReady} onStateChange={nav.onStateChange}>
      <Navigator>
        {['Home', 'Report', 'EnterPIN', 'App'].map((name) => (
          <Screen key={name} name={name}>
            {() => null}
          </Screen>
        ))}
      </Navigator>
    </NavigationContainer>,
  );
  const names = () => nav.n.getRootState()!.routes.map(({ name }) => name);
  const move = (work: () => void) => act(async () => work());
  expect(names()).toEqual(['Home']);
  outsideCalls.length = 0;

  await move(() => nav.push('Report'));
  await move(() => nav.push('Report', {}));
  await move(() => nav.replace('EnterPIN'));
  expect(names()).toEqual(['Home', 'Report', 'EnterPIN']);
  await move(() => nav.show('Report'));
  expect(names()).toEqual(['Home', 'Report']);
  await move(() => nav.popUntil(3));
  await move(nav.pop);
  await move(nav.popToTop);
  expect(names()).toEqual(['Home']);
  expect(outsideCalls.map(({ details }) => details[0])).toEqual(
    ['Report', 'Report', 'EnterPIN', 'Report', 'Home'].map((name) => ({
      screen_name: name,
      screen_class: name,
    })),
  );

  jest.spyOn(appAnalytics, 'logScreenView').mockRejectedValueOnce(new Error('Not counted'));
  await move(() => nav.push('Report'));
  expect(nav.r).toBe('Home');

  // A link to the tabs leaves no screen open below them, and returns to them if they are open.
  await move(() => nav.navigate('App'));
  expect(names()).toEqual(['App']);
  const [tabs] = nav.n.getRootState()!.routes;
  await move(() => nav.push('Report'));
  await move(() => nav.navigate('App'));
  expect(nav.n.getRootState()!.routes.map(({ key }) => key)).toEqual([tabs!.key]);
});
