import { addEventListener, openURL } from 'expo-linking';
import { links } from '.';

let mockLast: string | null = null;
jest.mock('expo-linking', () => ({
  addEventListener: jest.fn(),
  getLinkingURL: () => mockLast,
  clearInitialURL: () => {
    mockLast = null;
  },
  openURL: jest.fn(async () => true),
}));

test('links to the app’s screens aren’t passed to the system; early ones wait for a listener', async () => {
  const received: string[] = [];
  // The push message that starts the app opens its link before the first screen exists.
  await links.open('varn://feed');
  const stop = links.onLink((url) => received.push(url));
  await links.open('kivo://home?nid=7');
  await links.open('https://kivo.example/budget/home');
  const outside = [
    'https://kivo.example/terms',
    'https://kivo.example/help/account-review',
    'https://kivo.example.org/feed',
    'https://go.kivo.example/a/feed',
  ];
  for (const address of outside) await links.open(address);
  stop();
  expect(received).toEqual(['varn://feed', 'kivo://home?nid=7', 'https://kivo.example/budget/home']);
  expect(jest.mocked(openURL).mock.calls).toEqual(outside.map((address) => [address]));
});

test('a double tap opens a link once, and a later tap opens it again', async () => {
  const opened = jest.mocked(openURL).mockClear();
  const now = jest.spyOn(Date, 'now');
  for (const at of [0, 250, 5000]) {
    now.mockReturnValue(at);
    await links.open('https://kivo.example/survey');
  }
  now.mockRestore();
  expect(opened).toHaveBeenCalledTimes(2);
});

test('the link that started the app is returned once, and never one that was delivered already', async () => {
  mockLast = 'kivo://feed';
  expect([await links.initial(), await links.initial()]).toEqual(['kivo://feed', null]);
  const received = jest.fn();
  const stop = links.onLink(received);
  mockLast = 'kivo://home?nid=7';
  const [, deliver] = jest.mocked(addEventListener).mock.calls[0]!;
  deliver({ url: mockLast });
  stop();
  expect(received).toHaveBeenCalledWith('kivo://home?nid=7');
  expect(await links.initial()).toBeNull();
});
