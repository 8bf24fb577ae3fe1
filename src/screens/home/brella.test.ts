import type { UserDetail } from '../../operations/user';
import { brellaLook, nextBrellaStep } from './brella';

const upgraded = { subscriptionChangeType: 'upgrade' };
const open = { brellaEnabled: true, brellaBalance: 1234.5 };
type User = Partial<UserDetail>;

test.each<[User, object | undefined, subtitle: string, actionLabel: string]>([
  [{ userLoanStatus: 2, unlockedLoanAmount: 100 }, open, 'You are qualified for $100!', 'Subscribe'],
  [{ userLoanStatus: 2 }, open, 'You are qualified!', 'Subscribe'],
  [{ userLoanStatus: 3 }, open, 'Access cash for emergencies', '$1,234.50'],
  [{ userLoanStatus: 3 }, { brellaEnabled: true }, 'Access cash for emergencies', 'View'],
  [{ userLoanStatus: 3, ...upgraded }, open, 'Access cash for emergencies', 'Review'],
  [{ userLoanStatus: 1 }, {}, 'Review qualification', 'Review'],
  [{ userLoanStatus: 2, ...upgraded }, {}, 'Review qualification', 'Review'],
  [{ userLoanStatus: 2 }, {}, 'You are on waitlist!', 'Subscribe'],
  [{ userLoanStatus: 3 }, {}, 'You are on waitlist!', '$0.00'],
  [{ userLoanStatus: 9 }, {}, 'Subscribe for instant cash', 'Check'],
  [{ userLoanStatus: 3 }, undefined, 'Access cash for emergencies', 'View'],
])('%j with %j reads "%s"', (user, funds, subtitle, actionLabel) => {
  expect(brellaLook(user, funds)).toMatchObject({ subtitle, actionLabel });
});

const returnsTo = (screen: string) => ({ returnScreen: { screen } });

test.each<
  [
    User,
    noOfUserInstitutions: number | undefined,
    isIntroSeen: boolean,
    flow: string | undefined,
    page: object,
  ]
>([
  [
    { userLoanStatus: 1, ...upgraded },
    1,
    true,
    'UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST',
    { screen: 'PuttingTogether' },
  ],
  [{ userLoanStatus: 1 }, 1, true, undefined, { screen: 'CheatSheetCarousel' }],
  [
    { userLoanStatus: 1, carouselsExplored: { cheatSheet: true } },
    1,
    false,
    undefined,
    { screen: 'PuttingTogether' },
  ],
  [{ userLoanStatus: 9 }, 1, true, undefined, { path: 'Loose', screen: 'Feedbacks' }],
  [
    { userLoanStatus: 2 },
    undefined,
    false,
    'brella',
    { screen: 'BrellaCarousel', params: returnsTo('LinkBankAccount') },
  ],
  [{ userLoanStatus: 2 }, 0, true, 'brella', { screen: 'LinkBankAccount', params: { flow: 'brella' } }],
  [{ userLoanStatus: 2 }, 1, false, 'brella', { screen: 'PuttingTogether' }],
  [
    { userLoanStatus: 3 },
    1,
    false,
    'BRELLA_WITH_ULS_3',
    { screen: 'BrellaCarousel', params: returnsTo('PuttingTogether') },
  ],
])(
  'the next screen for %j with %j banks, intro seen: %j',
  (user, noOfUserInstitutions, isIntroSeen, flow, page) => {
    const next = nextBrellaStep(user, { noOfUserInstitutions, isIntroSeen });
    expect(next).toMatchObject({ page });
    expect(next.flow).toBe(flow);
  },
);
