import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { deactivateKivodriver } from '../../operations/drive';
import { telematics } from '../../platform/telematics';
import { leaveDriving } from './leaveDriving';

const left = { data: { deactivateKivodriver: { success: true } } };
const lost = { isError: true as const, error: { message: 'No answer', isUnanswered: true as const } };
const status = (driverId?: string) => ({ data: { getKivodriverStatus: { driverId } } });

test.each<[string, GraphQLFetchResult<object>, GraphQLFetchResult<object>, string | undefined]>([
  ['let go', left, undefined, undefined],
  ['refused', { isError: true, error: { message: 'Not today.' } }, undefined, 'Not today.'],
  ['offline', undefined, undefined, 'Please check your internet connect and try again.'],
  ['let go, without an answer', lost, status(), undefined],
  ['kept, without an answer', lost, status('driver-1'), 'No answer'],
  ['without any answer', lost, lost, expect.stringContaining('don’t know yet')],
])('whoever is %s', async (_, answer, standing, problem) => {
  const teardown = jest.spyOn(telematics, 'teardown').mockClear().mockResolvedValue();
  const fetch = async (document: unknown) => (document === deactivateKivodriver ? answer : standing);
  expect(await leaveDriving(fetch as GraphQLFetch)).toEqual(problem ? { problem } : {});
  expect(teardown).toHaveBeenCalledTimes(problem ? 0 : 1);
});
