import { messaging } from '../../platform/messaging';
import type { PushMessage } from '../../platform/messaging/types';
import { deepLinkGetInitialURL, deepLinkSubscribe } from './linkService';

test('a push message opens its page once, also when Android renders the app anew', async () => {
  const listeners = new Map<string, (message: PushMessage) => void>();
  jest.spyOn(messaging, 'onPressed').mockImplementation((kind, listener) => {
    listeners.set(kind, listener);
    return () => listeners.delete(kind);
  });
  const initial = jest.spyOn(messaging, 'getInitialMessage');
  const message = (id: string) => ({ id, data: { url: `kivo://feed?from=${id}` } });
  initial.mockResolvedValue(message('first'));
  expect([await deepLinkGetInitialURL(), await deepLinkGetInitialURL()]).toEqual([
    'kivo://feed?from=first',
    undefined,
  ]);
  const stop = deepLinkSubscribe();
  for (const kind of ['push', 'local']) {
    listeners.get(kind)!(message(kind));
    initial.mockResolvedValue(message(kind));
    expect(await deepLinkGetInitialURL()).toBeUndefined();
  }
  stop();
  initial.mockResolvedValue(message('next'));
  expect(await deepLinkGetInitialURL()).toBe('kivo://feed?from=next');
});
