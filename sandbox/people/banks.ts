import { hasLostBank } from './pasts';
import { createPerson, type Person } from './person';

/** Users whose bank connections are broken. */
export const bankPeople = (): Person[] => [
  createPerson('Has two banks and has to sign in to the first one again', 'Lea Frost', {
    checkingAccountsLinked: 2,
    money: { past: hasLostBank('inactive') },
  }),
  createPerson('The bank ended the connection to the only account', 'Rex Lund', {
    money: { past: hasLostBank('invalid') },
  }),
];
