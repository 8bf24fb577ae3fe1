import { openURL } from 'expo-linking';
import { links } from '.';

jest.mock('expo-linking', () => ({
  addEventListener: () => ({ remove: () => undefined }),
  openURL: jest.fn(async () => true),
}));

test('the app’s own links never leave it, where another app could take them', async () => {
  const heard: string[] = [];
  const stop = links.onLink((url) => heard.push(url));
  await links.open('kivo://home?nid=7');
  await links.open('https://kivo.example/terms');
  stop();
  await links.open('varn://home?nid=8');
  expect(heard).toEqual(['kivo://home?nid=7']);
  expect(jest.mocked(openURL).mock.calls).toEqual([['https://kivo.example/terms']]);
});
