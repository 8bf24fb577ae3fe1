import { NavigationContext } from '@react-navigation/native';
import { renderHook } from '@testing-library/react-native';
import { type ComponentProps, createElement, type ReactNode } from 'react';
import { graphql } from '../operations/graphql';
import { signOut } from '../security/useSignOut';
import { stores } from '../stores/stores';
import { useGraphQLFetch } from './useGraphQLFetch';

jest.mock('../platform/connectivity', () => ({ isConnected: async () => true }));

const mutation = graphql(`mutation { markNotificationsRead }`);

const http = jest.fn(async (_: string, _init: RequestInit) => new Response('{"data": {}}'));
global.fetch = http as unknown as typeof fetch;
const lastToken = () => (http.mock.lastCall![1].headers as Record<string, string>).Authorization;

test('a screen that is still open after a sign-out never sends the next user’s token', async () => {
  stores.session.setTokens('access', 'refresh', 'ann-token', 3600);
  const { result: ofAnn } = renderHook(useGraphQLFetch);
  await ofAnn.current(mutation);
  expect(lastToken()).toBe('ann-token');

  await signOut();
  stores.session.setTokens('access', 'refresh', 'bob-token', 3600);
  await ofAnn.current(mutation);
  expect(lastToken()).toBeUndefined();
  const { result: ofBob } = renderHook(useGraphQLFetch);
  await ofBob.current(mutation);
  expect(lastToken()).toBe('bob-token');
});

test('a response that arrives after another user has signed in is dropped', async () => {
  stores.session.setTokens('access', 'refresh', 'ann-token', 3600);
  const { result } = renderHook(useGraphQLFetch);
  let respond = (_: Response) => {};
  http.mockReturnValueOnce(new Promise((resolve) => (respond = resolve)));
  const onResponse = jest.fn();
  void result.current(mutation).then(onResponse);
  await signOut();
  stores.session.setTokens('access', 'refresh', 'bob-token', 3600);
  respond(new Response('{"errors": [{"message": "Not yours"}]}'));
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(onResponse).not.toHaveBeenCalled();
});

function openScreen() {
  const screen = { isFocused: () => true };
  const value = screen as unknown as ComponentProps<typeof NavigationContext>['value'];
  const wrapper = ({ children }: { children: ReactNode }) =>
    createElement(NavigationContext, { value }, children);
  return { screen, fetch: renderHook(useGraphQLFetch, { wrapper }).result.current };
}

test('an expired token ends the session only for the screen in front, not for a covered one', async () => {
  stores.session.setTokens('access', 'refresh', 'ann-token', 3600);
  const { screen, fetch } = openScreen();
  http.mockImplementation(async () => new Response('{"errors": [{"message": "jwt expired"}]}'));
  screen.isFocused = () => false;
  expect(await fetch(mutation)).toMatchObject({ isError: true });
  expect(stores.session.idToken).toBe('ann-token');
  screen.isFocused = () => true;
  await fetch(mutation);
  expect(stores.session.idToken).toBeNull();
  http.mockImplementation(async () => new Response('{"data": {}}'));
});

test('after a sign-in only the screen in front gets the new token, not the ones under it', async () => {
  stores.session.setTokens('access', 'refresh', 'mia-token', 3600);
  const form = openScreen();
  await form.fetch(mutation);
  expect(lastToken()).toBe('mia-token');

  form.screen.isFocused = () => false;
  const code = openScreen();
  stores.session.clear();
  stores.session.setTokens('access', 'refresh', 'ann-token', 3600);
  await form.fetch(mutation);
  expect(lastToken()).toBeUndefined();
  await code.fetch(mutation);
  expect(lastToken()).toBe('ann-token');
});
