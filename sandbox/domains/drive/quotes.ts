import { type Context, caller, type Input } from '../../context';
import { pictureAt } from '../../pictures/address';
import { Refusal } from '../../refusal';

interface Answers {
  currentInsuranceProvider: string;
  employmentType: string;
  totalAnnualIncome: string;
  employer: string;
}

const LONGEST_EMPLOYER = 25;

const insurers = [
  {
    carrier: 'Fairway Mutual',
    headline: 'Good drivers save $540 a year',
    points: [
      'Pay by the month, without a fee',
      'Accident forgiveness &amp; roadside help',
      'Cancel at any time',
    ],
  },
  {
    carrier: 'Harbor & Pine',
    headline: 'Insurance that ends when your trip does',
    points: ['Only the miles that you drive', 'One price for the whole family'],
  },
  {
    carrier: 'Bluebonnet Auto',
    headline: 'Made in Texas, for Texan roads',
    points: ['Hail is covered', 'Repairs within 48 hours', 'A person picks up the phone'],
  },
];

const fileOf = (carrier: string) =>
  carrier
    .toLowerCase()
    .replace(/[^a-z]+/g, '_')
    .replace(/_$/, '');

/** The app sends the answers one at a time, so they are added to the earlier ones. */
export function updateAdUserDetails({ input }: Input<Answers>, context: Context) {
  const { detail } = caller(context);
  const { currentInsuranceProvider = '', employer = '' } = input ?? {};
  if (!currentInsuranceProvider) throw new Refusal('Please choose your insurance provider.');
  if (employer.length > LONGEST_EMPLOYER) throw new Refusal('The name of an employer has up to 25 letters.');
  const details = { ...(detail.adUserDetails as object | undefined), ...input };
  detail.adUserDetails = details;
  return { _id: `ad-${detail.userId}`, details };
}

export function getInsuranceQuotes(_: unknown, context: Context) {
  const { origin } = context;
  caller(context);
  return insurers.map(({ carrier, headline, points }, index) => {
    const logo = `insurer_icons/${fileOf(carrier)}`;
    return {
      ad_id: `quote-${index + 1}`,
      carrier,
      headline,
      description: `<ul><li>${points.join('</li><li>')}</li></ul>`,
      large_image_url: pictureAt(origin, `${logo}_wide.png`),
      small_image_url: pictureAt(origin, `${logo}.png`),
      click_url: `${origin}/quote?insurer=${encodeURIComponent(carrier)}&position={position}&total={total_ads}`,
    };
  });
}
