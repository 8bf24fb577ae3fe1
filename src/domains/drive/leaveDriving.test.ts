import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { deactivateKivodriver } from '../../operations/drive';
import { telematics } from '../../platform/telematics';
import { leaveDriving } from './leaveDriving';

const left = { data: { deactivateKivodriver: { success: true } } };
const denied = { data: { deactivateKivodriver: { success: false, message: 'Not today.' } } };
const lost = { isError: true as const, error: { message: 'No answer', isUnanswered: true as const } };
const status = (driverId?: string) => ({ data: { getKivodriverStatus: { driverId } } });

test.each<[string, GraphQLFetchResult<object>, GraphQLFetchResult<object>, string | undefined]>([
  ['confirmed', left, undefined, undefined],
  ['refused', { isError: true, error: { message: 'Not today.' } }, undefined, 'Not today.'],
  ['refused without an error', denied, status('driver-1'), 'Not today.'],
  ['refused because the user has left already', denied, status(), undefined],
  ['offline', undefined, undefined, 'Please check your internet connect and try again.'],
  ['confirmed, but the response is lost', lost, status(), undefined],
  ['not processed, and the response is lost', lost, status('driver-1'), 'No answer'],
  ['followed by lost responses only', lost, lost, expect.stringContaining('don’t know yet')],
])('a request to leave that is %s', async (_, result, statusResult, problem) => {
  const teardown = jest.spyOn(telematics, 'teardown').mockClear().mockResolvedValue();
  const fetch = async (document: unknown) => (document === deactivateKivodriver ? result : statusResult);
  expect(await leaveDriving(fetch as GraphQLFetch)).toEqual(problem ? { problem } : {});
  expect(teardown).toHaveBeenCalledTimes(problem ? 0 : 1);
});
