import { messaging } from '../../platform/messaging';
import type { PushMessage } from '../../platform/messaging/types';
import { deepLinkGetInitialURL, deepLinkSubscribe } from './linkService';

test('each push message opens its page once, also when Android renders the app anew', async () => {
  const listeners = new Map<string, (message: PushMessage) => void>();
  jest.spyOn(messaging, 'onPressed').mockImplementation((kind, listener) => {
    listeners.set(kind, listener);
    return () => listeners.delete(kind);
  });
  const initial = jest.spyOn(messaging, 'getInitialMessage');
  /** All messages have the same id, as messages with the same tag do. */
  const tap = (from: string) => {
    const message = { id: 'balance', data: { url: `kivo://feed?from=${from}` } };
    initial.mockResolvedValue(message);
    return message;
  };
  tap('first');
  expect([await deepLinkGetInitialURL(), await deepLinkGetInitialURL()]).toEqual([
    'kivo://feed?from=first',
    undefined,
  ]);
  const stop = deepLinkSubscribe();
  for (const kind of ['push', 'local']) {
    listeners.get(kind)!(tap(kind));
    expect(await deepLinkGetInitialURL()).toBeUndefined();
  }
  stop();
  tap('next');
  expect(await deepLinkGetInitialURL()).toBe('kivo://feed?from=next');
});
