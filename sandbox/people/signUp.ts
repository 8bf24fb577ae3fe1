import { unfinished } from './first';
import { createPerson, type Person } from './person';

export const signUpPeople = (): Person[] => [
  createPerson(
    'Sign-up broken off after the address; has another e-mail that is verified already',
    'Ivy Lane',
    unfinished('addressScreen', {
      emailVerified: false,
      prefill: { emails: [{ email: 'ivy.lane@work.test', emailVerified: true }] },
    }),
  ),
  createPerson(
    'The identity check failed at the end of the sign-up',
    'Ziva Thorn',
    unfinished('EmailEnterScreen', { kycCheck: 'failed', emailVerified: true }),
  ),
  createPerson(
    'Sign-up broken off after the name; the e-mail needs no review',
    'Runa Lowry',
    unfinished('nameScreen', { skipEmailReview: true }),
  ),
];
