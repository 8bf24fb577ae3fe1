import { advancePeople } from './advance';
import { bankPeople } from './banks';
import { budgetPeople } from './budget';
import { firstPeople } from './first';
import { homePeople } from './home';
import { payingPeople } from './payments';
import { numberFrom, type Person } from './person';
import { planPeople } from './plans';
import { sendingPeople } from './send';
import { signUpPeople } from './signUp';
import { withdrawingPeople } from './withdraw';

/**
 * Everybody who is here, by the subject that their story belongs to. Each subject has numbers of its own, so that
 * somebody new in one changes nobody in the others.
 */
const subjects: [firstNumber: number, people: () => Person[]][] = [
  [1, firstPeople],
  [30, bankPeople],
  [35, homePeople],
  [45, withdrawingPeople],
  [50, advancePeople],
  [55, payingPeople],
  [65, planPeople],
  [75, budgetPeople],
  [82, sendingPeople],
  [90, signUpPeople],
];

/** Whoever signs up gets a higher number. */
const NEWCOMERS = 100;

export function seedPeople(): Person[] {
  const people = subjects.flatMap(([first, create]) => {
    numberFrom(first);
    return create();
  });
  numberFrom(NEWCOMERS);
  return people;
}
