import { stores } from '../../stores/stores';
import { Page, readOpening } from './identityPages';

const { session, user } = stores;

test.each([
  ['found with the identity', { ssn: '512346789' }, null, false, true, Page.EMAIL],
  ['on record', null, { type: 'ssn' }, false, true, Page.EMAIL],
  ['on record, but in doubt', null, { type: 'ssn' }, true, false, Page.EMAIL],
  // As for somebody whom their phone has signed in, in the middle of a sign-up.
  ['known nowhere', null, null, false, false, Page.SSN],
])('a social security number that is %s', (_, prefill, idDoc, isInDoubt, skipSSN, first) => {
  session.setPrefillError(isInDoubt);
  user.setKycDetails(prefill);
  user.setUserDetail({ userId: 'kim', idDoc });
  expect(readOpening({ activePageValue: Page.EMAIL })).toMatchObject({ skipSSN, first });
});
