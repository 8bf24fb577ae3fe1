import type { NotificationResponse } from 'expo-notifications';

const mockListeners: ((response: unknown) => void)[] = [];
jest.mock('expo-notifications', () => ({
  setNotificationHandler: () => undefined,
  addNotificationResponseReceivedListener: (listener: (response: unknown) => void) => {
    mockListeners.push(listener);
    return { remove: () => undefined };
  },
}));

const { messaging } = jest.requireActual<typeof import('.')>('.');

const carried = { url: 'kivo://feed', itbl: { campaignId: 'spring' } };
const text = { title: 'You got $20', body: 'Ana sent it just now.' };

test.each([
  ['an iPhone', { ...text, data: null }, { type: 'push', payload: { aps: {}, ...carried } }],
  ['Android', { ...text, data: carried }, { type: 'push', remoteMessage: {} }],
])('a message pressed on %s brings what it carries', (_, content, trigger) => {
  const pressed = jest.fn();
  messaging.onPressed('push', pressed);
  const request = { identifier: 'm1', content, trigger };
  mockListeners.at(-1)!({ notification: { request } } as unknown as NotificationResponse);
  expect(pressed.mock.calls).toEqual([
    [{ id: 'm1', notification: text, data: expect.objectContaining(carried) }],
  ]);
});
