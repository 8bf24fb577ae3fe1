import { behaviours, type Driving, drivesOf } from './drives';
import { unfinished } from './first';
import { createPerson, type Differences, type Person } from './person';

const drives = { featuresExplored: { zendrive: true }, carouselsExplored: { zendrive: true } };

const driver = (story: string, name: string, drive: Driving, differences: Differences = drives): Person =>
  createPerson(story, name, { ...differences, drive });

const often = (driverId: string) =>
  drivesOf(
    driverId,
    ...Array.from(
      { length: 60 },
      (_, index) =>
        [index * 0.9 + 0.2, 3 + (index % 9) * 1.7, 11 + (index % 7) * 6, behaviours[index % 3]!] as const,
    ).map(([...drive]) => drive as [number, number, number, (typeof behaviours)[number]]),
  );

export const drivingPeople = (): Person[] => [
  driver(
    'Has driven three times for a score, first 8 days ago',
    'Dario Neves',
    drivesOf('driver-dario', [1, 6.4, 21, 'EXCELLENT'], [3, 12.3456, 34, 'AVERAGE'], [8, 3.2, 12, 'POOR']),
  ),
  driver(
    'Drives for a score, and is a few steps short of the first mile',
    'Greta Lind',
    drivesOf('driver-greta', [1, 0.99, 6, 'GOOD']),
  ),
  driver('Has driven 60 times, and an insurer has an offer for that', 'Hugo Marsh', often('driver-hugo')),
  createPerson('Lives where the driving programme is not available', 'Inga Storm', {
    address1: '9 Harbor Way',
    city: 'Juneau',
    state: 'AK',
    zipCode: '99801',
  }),
  driver(
    'Broke off on the way into the driving programme, with a driver that was never activated',
    'Jorin Reed',
    { page: 'TERMS_OF_SERVICE', driver: { id: 'driver-jorin', isActive: false }, drives: [] },
    { carouselsExplored: { zendrive: true }, adUserDetails: { currentInsuranceProvider: 'GEICO' } },
  ),
  createPerson(
    'Sign-up broken off before the e-mail was verified; is asked about car insurance after the tag',
    'Ayla Brooks',
    unfinished('EmailEnterScreen', { emailVerified: false, isAskedForInsurance: true }),
  ),
];
