/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const sandbox = testSandbox();
const cards = 'query q($input: GetPrimaryCardInput) { getPrimaryCards(input: $input) }';
const saved = 'query q($input: GetBookmarkedCardsInput) { getBookmarkedCards(input: $input) }';
const change = (name: string, type: string) =>
  `mutation m($input: ${type}) { ${name}(input: $input) { success } }`;

interface Card {
  _id: string;
  cardTypeId: string;
  generatedComment: string;
  secondaryCardId: string;
  primaryCardInfo?: { transactions?: { amount: number }[]; totalAmount?: number };
}

test('a feed can contain a card of every kind, and each total is the sum of its transactions', async () => {
  const odette = await sandbox.signIn('odette');
  const all: Card[] = await odette.read(cards, { skip: 0, limit: 100 });
  expect(all).toHaveLength(45);
  expect(new Set(all.map(({ _id }) => _id)).size).toBe(45);
  expect(new Set(all.map(({ cardTypeId }) => cardTypeId)).size).toBeGreaterThanOrEqual(32);
  const lists = all.flatMap(({ primaryCardInfo }) => (primaryCardInfo?.transactions ? primaryCardInfo : []));
  expect(lists.length).toBeGreaterThan(3);
  for (const { transactions = [], totalAmount } of lists)
    expect(Math.round(transactions.reduce((sum, { amount }) => sum + amount, 0) * 100)).toBe(
      Math.round(totalAmount! * 100),
    );
  expect(await odette.read(saved, { skip: 0, limit: 100 })).toHaveLength(25);
});

test('a like removes a dislike; bookmarks and notes are kept, and an empty note is refused', async () => {
  const ann = await sandbox.signIn('ann');
  const [{ _id: cardId }] = await ann.read(cards, { skip: 3, limit: 1 });
  const mark = (name: string, marked: boolean) => ann.send(change(name, 'FeedCardInput'), { cardId, marked });
  await mark('unhelpfulCard', true);
  await mark('helpfulCard', true);
  await mark('bookmarkCard', true);
  const note = (text: string) =>
    ann.send(change('addNoteToCard', 'AddNoteToCardInput'), { cardId, note: text });
  expect((await note('  ')).error?.message).toBe('A note needs some words.');
  await note('Ask Ben');
  expect(await ann.read(cards, { cardId })).toEqual([
    expect.objectContaining({
      isHelpful: true,
      isUnhelpful: false,
      isBookmarked: true,
      userNotes: ['Ask Ben'],
    }),
  ]);
  expect(await ann.read(saved, {})).toHaveLength(1);
});

test('a kind of card that is switched off disappears from the feed, but not from the bookmarks', async () => {
  const odette = await sandbox.signIn('odette');
  const keysOf = (list: { cardKey: string }[]) => [...new Set(list.map(({ cardKey }) => cardKey))];
  const [all, bookmarks] = [
    await odette.read(cards, { limit: 100 }),
    await odette.read(saved, { limit: 100 }),
  ];
  const setAlert = change('updatePfmSettings', 'UpdatePfmSettingsInput');
  const choose = (type: string, isEnabled: boolean, category = 'feed') =>
    odette.send(setAlert, { category, type, isEnabled });
  await choose('spend', false, 'email');
  expect(keysOf(await odette.read(cards, { limit: 100 }))).toEqual(keysOf(all));
  for (const type of ['income', 'identityTheft']) await choose(type, false);
  const left = keysOf(await odette.read(cards, { limit: 100 }));
  const hidden = keysOf(all).filter((key) => !left.includes(key));
  expect(hidden.sort()).toEqual(['identity_alert', 'income_deposited', 'payday']);
  expect(await odette.read(saved, { limit: 100 })).toHaveLength(bookmarks.length);
  for (const type of ['income', 'identityTheft']) await choose(type, true);
  expect(await odette.read(cards, { limit: 100 })).toHaveLength(all.length);
});

test('a reminder reaches the inbox at its time, and can’t be set for the past', async () => {
  const ann = await sandbox.signIn('ann');
  const [{ _id: cardId }] = await ann.read(cards, { limit: 1 });
  const remind = (minutes: number) => {
    const date = new Date(Date.now() + minutes * 60_000).toISOString().replace(/\.\d+/, '');
    return ann.send(change('remindLater', 'RemindLaterInput'), { cardId, date });
  };
  const first = async () =>
    (
      await ann.read('query q($input: UserNotificationInput) { userNotifications(input: $input) }', {
        page: 1,
      })
    )[0];
  expect((await remind(-5)).error?.message).toBe('Please choose a time that is still to come.');
  expect((await remind(20)).success).toBe(true);
  expect((await first()).url).not.toContain(cardId);
  const { unreadNotificationCount: before } = await ann.read('{ getUser { unreadNotificationCount } }');
  await sandbox.post('/sandbox/clock', { seconds: 1300 });
  expect(await ann.read('{ getUser { unreadNotificationCount } }')).toEqual({
    unreadNotificationCount: before + 1,
  });
  expect((await first()).url).toBe(`kivo://primaryCard/${cardId}`);
});

test('a feed that takes half a minute to build is ready half a minute after its first request', async () => {
  const tomas = await sandbox.signIn('tomas');
  expect(await tomas.read(cards, { limit: 20 })).toEqual({ generatingFeed: true });
  await sandbox.post('/sandbox/clock', { seconds: 29 });
  expect(await tomas.read(cards, { limit: 20 })).toEqual({ generatingFeed: true });
  await sandbox.post('/sandbox/clock', { seconds: 2 });
  expect(await tomas.read(cards, { limit: 20 })).toHaveLength(20);
});
