import type { Drive } from '../../people/drives';
import type { Person } from '../../people/person';
import { pictureAt } from '../../pictures/address';
import { DAY, dayOf } from '../../time';
import { bandOf, ratingsFor, scores, twoPlaces } from './trips';

/** An insurer makes an offer after this many days and miles. */
const DAYS = 30;
const MILES = 300;

/** States that don't allow insurers to use driving scores. */
const UNCOVERED = ['AK', 'CA', 'HI', 'MA'];

export const isCovered = ({ detail }: Person): boolean => !UNCOVERED.includes(String(detail.state));

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);

/** The driver's statistics. Longer drives count more for the score. */
export function metricsOf(drives: Drive[], now: number) {
  const miles = sum(drives.map((drive) => drive.miles));
  const score =
    miles && Math.round(sum(drives.map((drive) => drive.miles * scores[drive.behaviour])) / miles);
  const first = Math.min(...drives.map(({ startedAt }) => startedAt));
  const days = drives.length ? (now - first) / DAY : 0;
  const progress = (Math.min(days / DAYS, 1) + Math.min(miles / MILES, 1)) / 2;
  return {
    ...(drives.length > 0 && {
      kivodriveScore: score,
      kivodriveScoreType: bandOf(score),
      eventRating: ratingsFor(score),
      dateFirstDrive: dayOf(first),
    }),
    progressPercentage: Math.floor(progress * 100),
    distanceMiles: twoPlaces(miles),
    tripsCount: drives.length,
    uniqueDrivingDays: new Set(drives.map(({ startedAt }) => new Date(startedAt).toDateString())).size,
    offerAvailable: progress === 1,
  };
}

export const offerFrom = (origin: string) => ({
  adUnit: {
    insurerName: 'Fairway Mutual',
    title: 'Your safe driving offer',
    logoUrl: pictureAt(origin, 'insurer_icons/fairway_mutual_wide.png'),
    buttonText: 'Get your discount',
    buttonClickUrl: `${origin}/insurer`,
  },
  insurerData: {
    logo: pictureAt(origin, 'insurer_icons/fairway_mutual_wide.png'),
    details: {
      title1: 'Save up to 22% on your car insurance',
      title2: 'For drivers with a score like yours',
      description: 'Fairway Mutual looks at how you drive, not at how others of your age do.',
      list: ['The discount holds for twelve months', 'Switch at any time', 'Roadside help is included'],
      buttonText: 'See my offer',
      footerText1: 'An offer of Fairway Mutual',
      footerText2: 'The final price depends on your car and where you live.',
    },
  },
});
