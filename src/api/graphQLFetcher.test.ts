import type { TadaDocumentNode } from 'gql.tada';
import { version } from '../constants/build';
import { getBudgetProjections } from '../operations/budget';
import { getPrimaryCards } from '../operations/feed';
import { graphql } from '../operations/graphql';
import { idProtectionQuery } from '../operations/protection';
import { userQuery } from '../operations/user';
import { fundsSummaryQuery } from '../operations/wallet';
import { SecureStaticEnv } from '../stores/secureEnv';
import { stores } from '../stores/stores';
import * as telemetry from '../telemetry/PushEvent';
import { dataOf } from './dataOf';
import { fetcher } from './fetcher';
import { type GraphQLFetchResult, graphQLFetcher, isUnanswered, isUnknown } from './graphQLFetcher';

let mockIsOnline = true;
jest.mock('../platform/connectivity', () => ({ isConnected: async () => mockIsOnline }));

const mutation = graphql(`mutation { markNotificationsRead }`);
const doshToken = graphql(`query getDoshJWT { getDoshJWT }`);
const http = jest.fn<Promise<Response>, [string, RequestInit]>();
const report = jest.spyOn(telemetry, 'PushEvent').mockImplementation(() => undefined);

const respondWith = (status: number, body: string) => async () => new Response(body, { status });
const json = (status: number, body: object) => respondWith(status, JSON.stringify(body));

beforeEach(() => {
  jest.useFakeTimers();
  global.fetch = http as unknown as typeof fetch;
  http.mockReset();
  report.mockClear();
  mockIsOnline = true;
  stores.global.setIterableCampaignId(null);
});
afterEach(() => {
  jest.runAllTimers();
  jest.useRealTimers();
});

const errorBody = (message: string, code?: string) => ({ errors: [{ message, extensions: { code } }] });

test.each([
  ['data', json(200, { data: { markNotificationsRead: 1 } }), { data: { markNotificationsRead: 1 } }],
  [
    'data with errors',
    json(200, { data: {}, ...errorBody('No') }),
    { isError: true, error: { message: 'No', code: undefined } },
  ],
  [
    'a refusal with a code',
    json(400, errorBody('Dues first', 'DUES_PENDING')),
    { isError: true, error: { message: 'Dues first', code: 'DUES_PENDING' } },
  ],
  [
    'a gateway error in HTML',
    respondWith(504, 'Gateway Time-out'),
    { isError: true, error: { statusCode: 504 } },
  ],
  [
    'a gateway error in JSON',
    json(502, { message: 'Busy' }),
    { isError: true, error: { statusCode: 502, message: 'Busy' } },
  ],
  ['success without data', respondWith(200, '<html>'), { isError: true, error: { statusCode: 200 } }],
  [
    'a broken connection',
    async () => Promise.reject(new TypeError('Network request failed')),
    { isError: true, error: { message: 'Some error occurred. Please try again.', isUnanswered: true } },
  ],
])('%s is returned as an outcome', async (_, respond, expected) => {
  http.mockImplementation(respond);
  const result = await graphQLFetcher(mutation);
  expect(result).toEqual(expected);
  expect(report).toHaveBeenCalledTimes(result?.isError ? 1 : 0);
});

test.each([
  ['30 s', 30_000, {}],
  ['as long as the caller says', 70_000, { limitMs: 70_000 }],
])('a request without a response ends after %s', async (_, ms, options) => {
  http.mockImplementation(() => new Promise(() => undefined));
  const ended = jest.fn();
  graphQLFetcher(mutation, options).then(ended);
  fetcher('https://api.test/getMetaInfoV2').catch(ended);
  await jest.advanceTimersByTimeAsync(ms - 1);
  expect(ended).toHaveBeenCalledTimes(ms > 30_000 ? 1 : 0);
  await jest.advanceTimersByTimeAsync(1);
  expect(ended).toHaveBeenCalledTimes(2);
  expect(isUnanswered(ended.mock.lastCall[0])).toBe(ms > 30_000);
  expect(http.mock.calls[0]![1].signal?.aborted).toBe(true);
});

test.each<[string, GraphQLFetchResult<unknown>, boolean, boolean]>([
  ['offline', undefined, false, false],
  ['data', { data: {} }, false, false],
  ['no response', { isError: true, error: { isUnanswered: true } }, true, true],
  ['a gateway time-out', { isError: true, error: { statusCode: 504 } }, false, true],
  ['a success without valid JSON', { isError: true, error: { statusCode: 200 } }, false, true],
  ['a gateway’s rate limit', { isError: true, error: { statusCode: 429 } }, false, false],
  ['an error from the backend', { isError: true, error: { message: 'No' } }, false, false],
])(
  '%s: whether a response arrived, and whether a mutation may have succeeded',
  (_, response, unanswered, unknown) => {
    expect([isUnanswered(response), isUnknown(response)]).toEqual([unanswered, unknown]);
  },
);

test('nulls are removed from lists and JSON values, but stay in fields of our schema and where they have a meaning', async () => {
  const record = { list: [null, { a: null, b: 0 }], none: null };
  http.mockImplementation(async (_, { body }) =>
    json(200, { data: { [JSON.parse(String(body)).operationName]: record } })(),
  );
  const requests = [
    fundsSummaryQuery,
    getPrimaryCards,
    idProtectionQuery,
    getBudgetProjections,
    userQuery,
  ].map((document) => graphQLFetcher<object, unknown>(document as TadaDocumentNode<object, unknown>));
  const results = (await Promise.all(requests)).map((result) => Object.values(dataOf(result)!)[0]);
  const withoutGaps = { list: [{ a: null, b: 0 }], none: null };
  const bare = { list: [{ b: 0 }] };
  expect(results).toStrictEqual([bare, bare, withoutGaps, withoutGaps, withoutGaps]);
});

test('offline, no request is sent and no event is logged', async () => {
  mockIsOnline = false;
  expect(await graphQLFetcher(mutation)).toBeUndefined();
  expect(await fetcher('https://api.test/getMetaInfoV2')).toBeUndefined();
  expect(http).not.toHaveBeenCalled();
  expect(report).not.toHaveBeenCalled();
});

test('headers without a value are left out', async () => {
  http.mockImplementation(json(200, { data: {} }));
  await graphQLFetcher(mutation);
  stores.global.setIterableCampaignId('42');
  SecureStaticEnv.VGS_GRAPHQL_URL = 'https://vault.test/graphql';
  await graphQLFetcher(mutation, { token: 'raw-token', isVGS: true });

  const [plain, full] = http.mock.calls;
  const client = { appVersion: version, appPlatform: 'ios', 'Content-Type': 'application/json' };
  expect(plain).toMatchObject(['https://api.test/graphql', { method: 'POST' }]);
  expect(plain![1].headers).toEqual(client);
  expect(full![0]).toBe('https://vault.test/graphql');
  expect(full![1].headers).toEqual({ ...client, campaignId: '42', Authorization: 'raw-token' });
});

test('without the vault’s URL no request is sent to it', async () => {
  SecureStaticEnv.VGS_GRAPHQL_URL = undefined;
  expect(await graphQLFetcher(mutation, { isVGS: true })).toEqual({
    isError: true,
    error: { message: 'Some error occurred. Please try again.' },
  });
  expect(http).not.toHaveBeenCalled();
});

test('the event for a failed request contains no variables or tokens', async () => {
  http.mockImplementation(json(400, errorBody('No', 'NOPE')));
  await graphQLFetcher(mutation, { token: 'secret', variables: {} });
  expect(report.mock.calls[0]?.[0]?.additionalData).toEqual({
    exception: { operation: 'markNotificationsRead', message: 'No', code: 'NOPE', statusCode: 400 },
  });
});

test('a refused token calls `onTokenExpiry`, except for the Dosh token, and users read that they have to sign in', async () => {
  const onTokenExpiry = jest.fn(async () => undefined);
  const message = 'Error: jwt expired at 12:00';
  http.mockImplementation(json(401, errorBody(message)));
  const ended = { error: { message: 'Your session has ended. Please sign in again.' } };
  const token = 'old';
  expect(await graphQLFetcher(mutation, { token, onTokenExpiry })).toMatchObject(ended);
  expect(onTokenExpiry).toHaveBeenCalledTimes(1);
  expect(await graphQLFetcher(doshToken, { token, onTokenExpiry })).toMatchObject(ended);
  expect(await graphQLFetcher(mutation, { token })).toMatchObject(ended);
  expect(onTokenExpiry).toHaveBeenCalledTimes(1);
  // Before a sign-in there is no session that could have ended.
  expect(await graphQLFetcher(mutation)).toMatchObject({ error: { message } });
});

test('the user record is requested once in three seconds, unless `bypassDedup` is set', async () => {
  http.mockImplementation(json(200, { data: { getUser: {} } }));
  SecureStaticEnv.VGS_GRAPHQL_URL = 'https://vault.test/graphql';
  const get = (bypassDedup = false) => graphQLFetcher(userQuery, { isVGS: true, bypassDedup });

  const responses = await Promise.all([get(), get()]);
  expect(responses).toEqual([{ data: { getUser: {} } }, { data: null }]);
  jest.advanceTimersByTime(2000);
  await get(true);
  expect(http).toHaveBeenCalledTimes(2);
  jest.advanceTimersByTime(900);
  expect(await get()).toEqual({ data: null });
  jest.advanceTimersByTime(200);
  await get();
  expect(http).toHaveBeenCalledTimes(3);
});

test('REST responses up to status 300 have data; invalid JSON rejects', async () => {
  const get = () => fetcher('https://api.test/getMetaInfoV2');
  http.mockImplementation(json(300, { a: 1, missing: null }));
  expect(await get()).toStrictEqual({ status: 300, statusText: '', data: { a: 1 } });
  expect(http.mock.calls[0]?.[1].headers).toMatchObject({ 'client-type': 'android_native' });
  http.mockImplementation(json(301, { a: 1 }));
  expect(await get()).not.toHaveProperty('data');
  http.mockImplementation(respondWith(200, '<html>'));
  await expect(get()).rejects.toThrow();
});
