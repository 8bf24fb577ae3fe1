import { NavigationContext } from '@react-navigation/native';
import { renderHook } from '@testing-library/react-native';
import { type ComponentProps, createElement, type ReactNode } from 'react';
import { graphql } from '../operations/graphql';
import { signOut } from '../security/useSignOut';
import { stores } from '../stores/stores';
import { useGraphQLFetch } from './useGraphQLFetch';

jest.mock('../platform/connectivity', () => ({ isConnected: async () => true }));

const change = graphql(`mutation { markNotificationsRead }`);

const http = jest.fn(async (_: string, _init: RequestInit) => new Response('{"data": {}}'));
global.fetch = http as unknown as typeof fetch;
const tokenOfLast = () => (http.mock.lastCall![1].headers as Record<string, string>).Authorization;

test('what a page still sends after its person has left is never done for the next one', async () => {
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

test('what comes of a call when somebody else has signed in is told to nobody', async () => {
  stores.session.setTokens('access', 'refresh', 'ann-token', 3600);
  const { result } = renderHook(useGraphQLFetch);
  let answer = (_: Response) => {};
  http.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const hear = jest.fn();
  void result.current(change).then(hear);
  await signOut();
  stores.session.setTokens('access', 'refresh', 'bob-token', 3600);
  answer(new Response('{"errors": [{"message": "Not yours"}]}'));
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(hear).not.toHaveBeenCalled();
});

test('signed out, the page on which somebody signs in acts for them, and those before it don’t', async () => {
  const openPage = () => {
    const page = { isFocused: () => true };
    const value = page as unknown as ComponentProps<typeof NavigationContext>['value'];
    const wrapper = ({ children }: { children: ReactNode }) =>
      createElement(NavigationContext, { value }, children);
    return { page, fetch: renderHook(useGraphQLFetch, { wrapper }).result.current };
  };
  stores.session.setTokens('access', 'refresh', 'mia-token', 3600);
  const form = openPage();
  await form.fetch(change);
  expect(tokenOfLast()).toBe('mia-token');

  form.page.isFocused = () => false;
  const code = openPage();
  stores.session.clear();
  stores.session.setTokens('access', 'refresh', 'ann-token', 3600);
  await form.fetch(change);
  expect(tokenOfLast()).toBeUndefined();
  await code.fetch(change);
  expect(tokenOfLast()).toBe('ann-token');
});
