import { renderHook } from '@testing-library/react-native';
import { graphql } from '../operations/graphql';
import { signOut } from '../security/useSignOut';
import { stores } from '../stores/stores';
import { useGraphQLFetch } from './useGraphQLFetch';

jest.mock('../platform/connectivity', () => ({ isConnected: async () => true }));

const change = graphql(`mutation { markNotificationsRead }`);

test('what a page still sends after its person has left is never done for the next one', async () => {
  const http = jest.fn(async (_: string, _init: RequestInit) => new Response('{"data": {}}'));
  global.fetch = http as unknown as typeof fetch;
  const tokenOfLast = () => (http.mock.lastCall![1].headers as Record<string, string>).Authorization;

  stores.session.setTokens('access', 'refresh', 'ann-token', 3600);
  const { result: ofAnn } = renderHook(useGraphQLFetch);
  await ofAnn.current(change);
  expect(tokenOfLast()).toBe('ann-token');

  await signOut();
  stores.session.setTokens('access', 'refresh', 'bob-token', 3600);
  await ofAnn.current(change);
  expect(tokenOfLast()).toBeUndefined();
  const { result: ofBob } = renderHook(useGraphQLFetch);
  await ofBob.current(change);
  expect(tokenOfLast()).toBe('bob-token');
});
