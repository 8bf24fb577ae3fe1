/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

interface Notification {
  _id: string;
  sentAt: string;
  status: string;
}

const list = 'query userNotifications($input: UserNotificationInput) { userNotifications(input: $input) }';
const count = '{ getUser { unreadNotificationCount } }';

const sandbox = testSandbox();

test('notifications load page by page, and reading them clears the badge', async () => {
  const token = await sandbox.tokenOf('ann@kivo.test');
  const page = (number: number): Promise<Notification[]> => sandbox.read(token, list, { page: number });
  const isUnread = ({ status }: Notification) => status === 'unread';

  const pages = [await page(1), await page(2)];
  expect(pages[0]).toHaveLength(25);
  expect(pages[1]!.length).toBeLessThan(25);
  expect(await page(3)).toEqual([]);
  const all = pages.flat();
  expect(new Set(all.map(({ _id }) => _id)).size).toBe(all.length);
  expect(all.map(({ sentAt }) => sentAt)).toEqual(
    all
      .map(({ sentAt }) => sentAt)
      .sort()
      .reverse(),
  );
  expect(await sandbox.read(token, count)).toEqual({ unreadNotificationCount: all.filter(isUnread).length });
  expect(all.some(isUnread)).toBe(true);

  await sandbox.send('mutation { markNotificationsRead }', undefined, { token });
  expect((await page(1)).some(isUnread)).toBe(false);
  expect(await sandbox.read(token, count)).toEqual({ unreadNotificationCount: 0 });
});
