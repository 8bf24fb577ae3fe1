import { act, render, screen, userEvent } from '@testing-library/react-native';
import { places } from '../../platform/places';
import { SheetHost } from '../sheet/SheetHost';
import { addressOf, initGooglePlaces } from './initGooglePlaces';

const home = { id: 'p1', title: '1420 Barton Springs Rd', subtitle: 'Austin, TX 78704' };
const part = (type: string, name: string, shortName = name) => ({
  types: [type, 'locality'],
  name,
  shortName,
});
const suggest = jest.spyOn(places, 'suggest');
const find = jest.spyOn(places, 'find');

beforeEach(() => {
  jest.useFakeTimers();
  places.isIncluded = true;
  suggest.mockReset().mockResolvedValue([home]);
  find.mockReset().mockResolvedValue({ name: home.title, addressComponents: [part('postal_code', '78704')] });
});
afterEach(() => {
  // Past the rest after the last picker.
  jest.advanceTimersByTime(1000);
  jest.useRealTimers();
});

test.each([
  ['no parts', [], {}],
  [
    'two neighbourhoods',
    [part('neighborhood', 'Zilker'), part('neighborhood', 'Holly')],
    { address2: 'ZilkerHolly' },
  ],
  [
    'a borough and a city',
    [part('sublocality_level_1', 'Brooklyn'), part('locality', 'New York')],
    { city: 'New York' },
  ],
  ['a state', [part('administrative_area_level_1', 'Texas', 'TX')], { state: 'TX' }],
  ['a part that is a city only by its second type', [part('route', 'Main St')], {}],
])('the address of a place with %s', (_, addressComponents, expected) => {
  const empty = { success: true, address1: '1 Main St', address2: '', city: '', state: '', zipCode: '' };
  expect(addressOf({ name: '1 Main St', addressComponents })).toEqual({ ...empty, ...expected });
});

async function open() {
  render(<SheetHost />);
  let answer!: ReturnType<typeof initGooglePlaces>;
  act(() => {
    answer = initGooglePlaces();
  });
  return { answer, user: userEvent.setup({ advanceTimers: jest.advanceTimersByTime }) };
}

test('the chosen suggestion is the answer, and the picker is gone', async () => {
  const { answer, user } = await open();
  await user.type(screen.getByLabelText('Street and number'), '1420 Bar');
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(suggest.mock.calls.at(-1)).toEqual(['1420 Bar', 'US']);
  await user.press(screen.getByRole('button', { name: `${home.title}, ${home.subtitle}` }));
  expect(await answer).toMatchObject({ success: true, address1: home.title, zipCode: '78704' });
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('closed without a choice it fails, and the focus it gives back does not open it again', async () => {
  const { answer, user } = await open();
  await user.press(screen.getByRole('button', { name: 'Close' }));
  expect(await answer).toEqual({ success: false, errorMessage: 'No address was chosen' });
  expect(await initGooglePlaces()).toMatchObject({ success: false });
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('a search that fails says so and can be tried again', async () => {
  const { user } = await open();
  suggest.mockRejectedValueOnce(new Error('Down'));
  await user.type(screen.getByLabelText('Street and number'), '1');
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(screen.getByText(/can’t look up addresses/)).toBeOnTheScreen();
  await user.type(screen.getByLabelText('Street and number'), '4');
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(screen.getByText(home.title)).toBeOnTheScreen();
  await user.press(screen.getByRole('button', { name: 'Close' }));
});

test('a build without the search answers at once', async () => {
  places.isIncluded = false;
  expect(await initGooglePlaces()).toEqual({
    success: false,
    errorMessage: 'The address search is not included in this build',
  });
});
