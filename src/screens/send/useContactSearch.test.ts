import { act, renderHook } from '@testing-library/react-native';
import { useContactSearch } from './useContactSearch';

interface Options {
  variables: { input: { varnHandle?: string; phoneNumber?: string } };
}
const mockAnswers: Record<string, () => void> = {};
const mockFetch = jest.fn(
  (_: unknown, { variables }: Options) =>
    new Promise((resolve) => {
      const { varnHandle = '' } = variables.input;
      const userDetails = { id: varnHandle, firstName: varnHandle, varnHandle };
      mockAnswers[varnHandle] = () => resolve({ data: { searchKivoTag: { success: true, userDetails } } });
    }),
);
jest.mock('../../hooks/useGraphQLFetch', () => ({ useGraphQLFetch: () => mockFetch }));

const nobody: never[] = [];

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a slow answer never shows somebody else than the person looked for last', async () => {
  const { result } = renderHook(() => useContactSearch(nobody));
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  for (const tag of ['ann', 'ben']) {
    act(() => result.current.setText(`@${tag}`));
    await wait(1500);
  }
  for (const tag of ['ben', 'ann']) {
    mockAnswers[tag]!();
    await wait(100);
    expect(result.current.shown).toMatchObject([{ varnHandle: 'ben' }]);
  }
  // Nor somebody once a name is typed, which the contacts alone are searched for.
  act(() => result.current.setText('@cy'));
  await wait(1500);
  act(() => result.current.setText('Dora'));
  mockAnswers.cy!();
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
])('for "%s" the backend is asked %j', async (text, asked) => {
  mockFetch.mockClear();
  const { result } = renderHook(() => useContactSearch(nobody));
  act(() => result.current.setText(text));
  await act(() => jest.advanceTimersByTimeAsync(1500));
  expect(mockFetch.mock.calls.map(([, { variables }]) => variables.input)).toEqual(asked);
});
