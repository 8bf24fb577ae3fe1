import { accountPeople } from './account';
import { advancePeople } from './advance';
import { bankPeople } from './banks';
import { budgetPeople } from './budget';
import { campaignPeople } from './campaign';
import { creditPeople } from './credit';
import { drivingPeople } from './drive';
import { feedPeople } from './feed';
import { firstPeople } from './first';
import { homePeople } from './home';
import { payingPeople } from './payments';
import { numberFrom, type Person } from './person';
import { planPeople } from './plans';
import { protectedPeople } from './protection';
import { rewardedPeople } from './rewards';
import { sendingPeople } from './send';
import { signUpPeople } from './signUp';
import { taxPeople } from './tax';
import { withdrawingPeople } from './withdraw';

/**
 * The seeded users by subject. A running number makes their ids and phone numbers. Each subject starts at a number of
 * its own, so that a new user in one subject doesn't change those in others.
 */
const subjects: [firstNumber: number, people: () => Person[], areaCode?: string][] = [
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
  [1, accountPeople, '512'],
  [1, campaignPeople, '704'],
  [1, creditPeople, '404'],
  [1, drivingPeople, '602'],
  [1, feedPeople, '303'],
  [1, protectedPeople, '503'],
  [1, rewardedPeople, '702'],
  [1, taxPeople, '615'],
];

/** Users who sign up get numbers from here on. */
const NEWCOMERS = 100;

export function seedPeople(): Person[] {
  const people = subjects.flatMap(([first, create, areaCode]) => {
    numberFrom(first, areaCode);
    return create();
  });
  numberFrom(NEWCOMERS);
  return people;
}
