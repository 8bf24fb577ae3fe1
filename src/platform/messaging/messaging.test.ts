import type { NotificationResponse } from 'expo-notifications';

const mockListeners: ((response: unknown) => void)[] = [];
let mockLast: unknown = null;
jest.mock('expo-notifications', () => ({
  getLastNotificationResponse: () => mockLast,
  clearLastNotificationResponse: () => {
    mockLast = null;
  },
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
])('a message that is tapped on %s contains its data', (_, content, trigger) => {
  const pressed = jest.fn();
  messaging.onPressed('push', pressed);
  const request = { identifier: 'm1', content, trigger };
  mockListeners.at(-1)!({ notification: { request } } as unknown as NotificationResponse);
  expect(pressed.mock.calls).toEqual([
    [{ id: 'm1', notification: text, data: expect.objectContaining(carried) }],
  ]);
});

test('every caller gets the message that started the app, or one that was tapped during the start', async () => {
  const press = (identifier: string) => {
    mockLast = { notification: { request: { identifier, content: text, trigger: null } } };
  };
  expect(await messaging.getInitialMessage()).toBeNull();
  press('m1');
  const first = await messaging.getInitialMessage();
  expect(first?.id).toBe('m1');
  // `linkService` recognises a message that it has opened by its object.
  expect(await messaging.getInitialMessage()).toBe(first);
  press('m2');
  expect((await messaging.getInitialMessage())?.id).toBe('m2');
});
