import { stores } from '../../stores/stores';
import { Page, readOpening } from './identityPages';

const { session, user } = stores;

test.each([
  ['found with the identity', { ssn: '512346789' }, null, false, true, Page.EMAIL],
  ['on record', null, { type: 'ssn' }, false, true, Page.EMAIL],
  ['on record, but has to be checked again', null, { type: 'ssn' }, true, false, Page.EMAIL],
  // A user can be signed in by their device in the middle of a sign-up.
  ['unknown', null, null, false, false, Page.SSN],
])('a social security number that is %s', (_, prefill, idDoc, hasPrefillError, skipSSN, first) => {
  session.setPrefillError(hasPrefillError);
  user.setKycDetails(prefill);
  user.setUserDetail({ userId: 'kim', idDoc });
  expect(readOpening({ activePageValue: Page.EMAIL })).toMatchObject({ skipSSN, first });
});
