import { stores } from '../../stores/stores';
import { readOpening } from './identityPages';

const { session, user } = stores;

test.each([
  ['found with the identity', { ssn: '512346789' }, null, false, true],
  ['on record', null, { type: 'ssn' }, false, true],
  ['on record, but in doubt', null, { type: 'ssn' }, true, false],
  // As for somebody whom their phone has signed in, in the middle of a sign-up.
  ['known nowhere', null, null, false, false],
])('a social security number that is %s', (_, prefill, idDoc, isInDoubt, isSkipped) => {
  session.setPrefillError(isInDoubt);
  user.setKycDetails(prefill);
  user.setUserDetail({ userId: 'kim', idDoc });
  expect(readOpening({}).skipSSN).toBe(isSkipped);
});
