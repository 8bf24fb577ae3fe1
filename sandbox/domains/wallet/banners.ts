import { type Context, type Input, open } from '../../context';
import { amountText } from '../../money/ledger';
import type { Open } from '../../money/open';
import { paymentsIn } from '../../money/payments';
import type { Person } from '../../people/person';
import { Refusal } from '../../refusal';

interface Banner {
  _id: string;
  description: string;
  title: string;
  linkText: string;
  deepLink: string;
  imageId: string;
  isFor: (person: Person) => boolean;
}

const green = {
  primaryColor: '#E3F6EC',
  primaryCardBackground: '#E3F6EC',
  secondaryCardBackground: '#C9EDDA',
  titleColor: '#12372A',
  descriptionColor: '#3F6B58',
  buttonColor: '#12372A',
  buttonTextColor: '#FFFFFF',
};

/** Banners for features that the user hasn't used yet, the most useful first. */
const banners: Banner[] = [
  {
    _id: 'cheat-sheet',
    description: 'Brella',
    title: 'See what brings you closer to a cash advance',
    linkText: 'Open cheat sheet',
    deepLink: 'kivo://cheat-sheet',
    imageId: 'brella-cheat-sheet.png',
    isFor: ({ detail }) => detail.userLoanStatus === 1,
  },
  {
    _id: 'upgrade',
    description: 'Brella',
    title: 'Your new plan unlocked money for you',
    linkText: 'See the amount',
    deepLink: 'kivo://putting-together/upgrade',
    imageId: 'brella-unlocked.png',
    isFor: ({ detail }) => detail.subscriptionChangeType === 'upgrade' && !detail.subscriptionChangeModalSeen,
  },
  {
    _id: 'budget',
    description: 'Budget',
    title: 'Know where your money goes each month',
    linkText: 'Start a budget',
    deepLink: 'kivo://budget-carousel',
    imageId: 'budget-start.png',
    isFor: ({ detail }) => !(detail.pfmDetails as { isOnboarded?: boolean }).isOnboarded,
  },
  {
    _id: 'gift-cards',
    description: 'Gift cards',
    title: 'Turn your balance into a gift card',
    linkText: 'Choose one',
    deepLink: 'kivo://giftcards/buy',
    imageId: 'giftcards.png',
    isFor: () => true,
  },
  {
    _id: 'boost',
    description: 'Kivo boost',
    title: 'Good habits pay: unlock your first badge',
    linkText: 'See boosts',
    deepLink: 'kivo://cash-boost',
    imageId: 'boost-badges.png',
    isFor: ({ offers }) => !!offers?.boost,
  },
  {
    _id: 'drive',
    description: 'Kivo Drive',
    title: 'Drive well and pay less for your car insurance',
    linkText: 'Start driving',
    deepLink: 'kivo://kivo-drive',
    imageId: 'drive-start.png',
    isFor: ({ offers }) => !!offers?.boost,
  },
  {
    _id: 'insurance',
    description: 'Auto Insurance',
    title: 'Compare quotes in two minutes',
    linkText: 'Compare now',
    deepLink: 'kivo://kivo-drive-car-insurance',
    imageId: 'car-insurance.png',
    isFor: ({ offers }) => !!offers?.boost,
  },
  {
    _id: 'tax',
    description: 'Taxes',
    title: 'Your tax return is nearly done',
    linkText: 'Go on',
    deepLink: 'kivo://tax-landing',
    imageId: 'tax-return.png',
    isFor: ({ taxReturn }) => !!taxReturn && taxReturn.status !== 'submitted',
  },
];

/** Payments that wait for this user's approval. */
const approvalBanners = ({ ledger, person }: Open) =>
  paymentsIn(ledger)
    .filter(({ sender, state, requests }) => sender === person && state === 'waiting' && requests.length)
    .map(({ receiver, cents, requests }) => ({
      _id: requests.at(-1)!.id,
      description: 'Approval requested',
      title: `${receiver?.detail.firstName} waits for your ${amountText(cents)}`,
      linkText: 'Review',
      deepLink: `kivo://home/moneyApprovalRequest?transferactivityId=${requests.at(-1)!.id}`,
      imageId: 'paymentApproval.png',
    }));

export const bannersFor = (state: Open<Person>) =>
  [
    ...approvalBanners(state),
    ...banners.filter(({ isFor }) => isFor(state.person)).map(({ isFor, ...banner }) => banner),
  ]
    .filter(({ _id }) => !state.person.bannersSeen.has(_id))
    .map((card) => ({ ...card, ...green }));

/** Dismisses a banner or shows it again. */
export function updateSwipecard(
  { input }: Input<{ swipecard: { _id: string; isSeen: boolean } }>,
  context: Context,
) {
  const state = open(context);
  const { person } = state;
  const { _id = '', isSeen = true } = input?.swipecard ?? {};
  if (![...banners, ...approvalBanners(state)].some((banner) => banner._id === _id))
    throw new Refusal('There is no such card.');
  if (isSeen) person.bannersSeen.add(_id);
  else person.bannersSeen.delete(_id);
  return { success: true, swipecards: bannersFor(state) };
}
