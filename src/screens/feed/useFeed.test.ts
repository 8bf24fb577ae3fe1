/*
 * Tests how the feed hook handles slow, late and failed responses. The requests are mocked and the
 * clock is faked, so each test decides what arrives and when. The mock for the change of day hands
 * its callback to the tests, which can then begin a new day themselves.
 */
import { act, renderHook } from '@testing-library/react-native';
import { type FeedPage, getBookmarkedCardData, getFeedData } from '../../domains/feed/getFeedData';
import { useFeed } from './useFeed';

jest.mock('../../domains/feed/getFeedData');
/**
 * Holds the callback from the hook's latest render. Until a hook has been rendered, calling it
 * does nothing.
 */
let beginDay = () => {};
jest.mock('../../hooks/onReturn', () => ({
  useAnotherDay: (run: () => void) => {
    beginDay = run;
  },
}));
const feed = jest.mocked(getFeedData);
const saved = jest.mocked(getBookmarkedCardData);

/**
 * Makes a response with one card per id, in the given order.
 */
const page = (...ids: string[]): FeedPage => ({ skip: 0, limit: 20, data: ids.map((_id) => ({ _id })) });
const building: FeedPage = { skip: 0, limit: 20, generatingFeed: true, data: { generatingFeed: true } };
/**
 * The asynchronous variant also lets promises settle between timers. A response can thus start the
 * next timer within the same advance.
 */
const advance = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a feed that is being built is requested every four seconds, and after a minute only when the user taps', async () => {
  feed.mockReset().mockResolvedValue(building);
  const { result } = renderHook(useFeed);
  await advance(30_000);
  // One request at the start and seven more after 4, 8 and so on up to 28 seconds make eight.
  expect(feed).toHaveBeenCalledTimes(8);
  expect(result.current.building).toBe('soon');
  await advance(60_000);
  expect(result.current.building).toBe('late');
  const calls = feed.mock.calls.length;
  // Another minute passes without a new request, which shows that the polling has stopped and not
  // just slowed down.
  await advance(60_000);
  expect(feed).toHaveBeenCalledTimes(calls);

  feed.mockResolvedValue(page('a'));
  await act(() => result.current.keepWaiting());
  expect(result.current.building).toBeUndefined();
  expect(result.current.cards).toEqual([{ _id: 'a' }]);
});

test('responses for a view that the user has left are ignored', async () => {
  // Keeps the first request open until the test resolves it, after the user has moved to the saved
  // cards.
  let respondLate = (_: FeedPage) => {};
  feed.mockReset().mockReturnValueOnce(new Promise((resolve) => (respondLate = resolve)));
  saved.mockResolvedValue(page('saved'));
  const { result } = renderHook(useFeed);
  await act(async () => result.current.show('saved'));
  await act(async () => respondLate(page('a', 'b')));
  expect(result.current).toMatchObject({ view: 'saved', cards: [{ _id: 'saved' }], isLoading: false });
});

test('the cards of a new day replace the old ones, even if they load only at the second attempt', async () => {
  feed.mockReset().mockResolvedValueOnce(page('old'));
  const { result } = renderHook(useFeed);
  await advance(0);
  // The first response of the new day has no data and counts as a failure, so the old card stays
  // on screen. The second has both cards.
  feed.mockResolvedValueOnce({ skip: 0, limit: 20 }).mockResolvedValue(page('new', 'old'));
  await act(async () => beginDay());
  expect(result.current).toMatchObject({ hasFailed: true, cards: [{ _id: 'old' }] });
  // The retry has to replace the list. If it were appended, the card "old" would appear twice.
  await act(() => result.current.loadNext());
  expect(result.current.cards).toEqual([{ _id: 'new' }, { _id: 'old' }]);
});
