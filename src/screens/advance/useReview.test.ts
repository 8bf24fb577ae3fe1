import { act, renderHook } from '@testing-library/react-native';
import { stores } from '../../stores/stores';
import { useReview } from './useReview';

jest.mock('../../platform/connectivity', () => ({
  isConnected: async () => true,
  onConnectivity: () => () => undefined,
}));

const found = { income: [{ _id: 'pay', name: 'Pay' }], bills: [{ _id: 'rent', name: 'Rent' }] };
let saveBills: () => void;

beforeEach(() => {
  jest.useFakeTimers();
  stores.session.setTokens('access', 'refresh', 'ann-token', 3600);
  global.fetch = jest.fn(async (_: string, { body }: RequestInit) => {
    const { operationName } = JSON.parse(String(body));
    if (operationName === 'userBillsReview') await new Promise<void>((resolve) => (saveBills = resolve));
    const data = { [operationName]: { success: true }, getUsersIncomeBills: found };
    return new Response(JSON.stringify({ data }));
  }) as unknown as typeof fetch;
});
afterEach(() => {
  jest.runAllTimers();
  jest.useRealTimers();
});
const settle = () => act(() => jest.advanceTimersByTimeAsync(10));

test('going back while a page is being saved stays on the previous page and keeps the selection', async () => {
  const { result } = renderHook(() => useReview(0));
  await settle();
  const selectAndContinue = async (id: string) => {
    act(() => result.current.toggle(id, true));
    act(() => void result.current.saveAndContinue());
    await settle();
  };
  await selectAndContinue('pay');
  await selectAndContinue('rent');
  expect(result.current).toMatchObject({ activePage: 1, isSaving: true });

  act(() => result.current.goBack());
  expect(result.current).toMatchObject({ activePage: 0, isSaving: false });
  saveBills();
  await settle();
  expect(result.current.activePage).toBe(0);
  expect([...result.current.selection]).toEqual(['rent']);
});
