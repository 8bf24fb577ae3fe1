import { act, renderHook } from '@testing-library/react-native';
import { useContactSearch } from './useContactSearch';

interface Options {
  variables: { input: { varnHandle?: string; phoneNumber?: string } };
}
const mockResponses: Record<string, () => void> = {};
const mockFetch = jest.fn(
  (_: unknown, { variables }: Options) =>
    new Promise((resolve) => {
      const { varnHandle = '' } = variables.input;
      const userDetails = { id: varnHandle, firstName: varnHandle, varnHandle };
      mockResponses[varnHandle] = () => resolve({ data: { searchKivoTag: { success: true, userDetails } } });
    }),
);
jest.mock('../../hooks/useGraphQLFetch', () => ({ useGraphQLFetch: () => mockFetch }));

const noContacts: never[] = [];

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a late response never replaces the result of the latest search', async () => {
  const { result } = renderHook(() => useContactSearch(noContacts));
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  for (const tag of ['ann', 'ben']) {
    act(() => result.current.setText(`@${tag}`));
    await wait(1500);
  }
  for (const tag of ['ben', 'ann']) {
    mockResponses[tag]!();
    await wait(100);
    expect(result.current.shown).toMatchObject([{ varnHandle: 'ben' }]);
  }
  // Names are only searched in the contacts, so the response to the search before is ignored too.
  act(() => result.current.setText('@cy'));
  await wait(1500);
  act(() => result.current.setText('Dora'));
  mockResponses.cy!();
  await wait(100);
  expect(result.current.shown).toEqual([]);
});

const number = { phoneNumber: '+12025550102' };
test.each([
  ['2025550102', [number]],
  ['(202) 555-0102', [number]],
  ['+12025550102', [number]],
  [' 1 202.555.0102', [number]],
  ['@yan_moreau_of_austin_texas', [{ varnHandle: 'yan_moreau_of_austin_texas' }]],
  ['+44 7911 123456', []],
  ['202555010', []],
  ['Ben Ortega', []],
])('a search for "%s" sends the requests %j', async (text, inputs) => {
  mockFetch.mockClear();
  const { result } = renderHook(() => useContactSearch(noContacts));
  act(() => result.current.setText(text));
  await act(() => jest.advanceTimersByTimeAsync(1500));
  expect(mockFetch.mock.calls.map(([, { variables }]) => variables.input)).toEqual(inputs);
});
