import { ProcessFlow, SubscriptionType } from '../../constants/enums';
import type { PlanFeature, SubscriptionPlan } from '../../stores/meta';
import { advanceStatusOf, type User } from './advanceStatus';
import { buttonLabel, type ChoosePlanParams, feeText, offeredPlans, preselected, stepFor } from './choice';
import { billingStart } from './FreeTrial';
import { featureRows } from './featureRows';

const { BASIC, PLUS, PRO } = SubscriptionType;
const { UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST: UPGRADE } = ProcessFlow;
const all: SubscriptionPlan[] = [
  { id: BASIC, name: 'Basic', amount: 0, frequency: 'month' },
  { id: PLUS, name: 'Plus', amount: 2.47, frequency: 'month' },
  { id: PRO, name: 'Pro', amount: 9.97, frequency: 'month' },
];

function open(user: User, flow: ProcessFlow | null = null, params: Partial<ChoosePlanParams> = {}) {
  const chooser = { user, advance: advanceStatusOf(user, flow), params };
  const plans = offeredPlans(all, user, flow);
  return { chooser, plans, suitable: plans[preselected(plans.length, chooser)]!.id };
}

test.each<[string, User, ProcessFlow | null, Partial<ChoosePlanParams>, string]>([
  ['$100 unlocked', { userLoanStatus: 2, unlockedLoanAmount: 100 }, null, {}, PRO],
  ['a cent less', { userLoanStatus: 3, unlockedLoanAmount: 99.99 }, null, {}, PLUS],
  ['waitlisted', { userLoanStatus: 1 }, null, {}, BASIC],
  ['held back while signing up', { userLoanStatus: 5 }, null, { isOnboarding: true, loanStatus: 9 }, BASIC],
  ['held back otherwise', { userLoanStatus: 9 }, null, {}, PLUS],
  ['moved up from the wait-list', { userLoanStatus: 1, unlockedLoanAmount: 51 }, UPGRADE, {}, PLUS],
  ['on Basic', { userLoanStatus: 1, subscriptionPlan: BASIC }, null, {}, PLUS],
])('%s: the preselected plan', (_, user, flow, params, plan) => {
  expect(open(user, flow, params).suitable).toBe(plan);
});

test.each<[string, User, ProcessFlow | null, Partial<ChoosePlanParams>, string[], string]>([
  [
    'qualified',
    { userLoanStatus: 2 },
    null,
    {},
    ['subscribe', 'subscribe', 'notice'],
    'Subscribe for  $9.97/mo',
  ],
  [
    'with an amount',
    { unlockedLoanAmount: 1 },
    null,
    {},
    ['subscribe', 'notice', 'subscribe'],
    'Subscribe for  $9.97/mo',
  ],
  [
    ...(['upgrading', { userLoanStatus: 3, unlockedLoanAmount: 9 }, null, { isUpgrade: true }] as const),
    ...([['upgrade', 'upgrade', 'upgrade'], 'Upgrade to  $9.97/mo'] as const),
  ] as never,
  [
    ...(['above Plus', { subscriptionPlan: PLUS, unlockedLoanAmount: 51 }, UPGRADE, {}] as const),
    ...([['subscribe', 'planDetails', 'higherPlan'], 'Subscribe for $9.97/mo'] as const),
  ] as never,
  [
    ...(['not above it', { subscriptionPlan: PLUS, unlockedLoanAmount: 50 }, UPGRADE, {}] as const),
    ...([['subscribe', 'notice', 'subscribe'], 'Subscribe for  $9.97/mo'] as const),
  ] as never,
  [
    'paying for Plus',
    { userLoanStatus: 3, subscriptionPlan: PLUS, unlockedLoanAmount: 100 },
    null,
    {},
    ['currentPlan', 'subscribe', 'subscribe'],
    'Subscribe for  $9.97/mo',
  ],
])('%s: what the button does for each plan', (_, user, flow, params, steps, label) => {
  const { chooser } = open(user, flow, params);
  expect(all.map(({ id }) => stepFor(id, chooser))).toEqual(steps);
  expect(buttonLabel(all[2]!, chooser)).toBe(label);
});

test('a plan whose frequency is missing still shows its price', () => {
  expect(feeText({ id: PLUS, name: 'Plus', amount: 2.47 })).toBe('$2.47');
});

const features: Record<string, PlanFeature> = {
  Brella: {
    title: 'Brella™',
    description: 'Cash',
    basic: { showText: 'No' },
    plus: { showText: 'Get upto $100' },
    pro: { showText: 'Get upto $250' },
  },
  WalletWithdraw: {
    itemsList: ['By card, $4/transfer', 'Soon'],
    subItemsListDetails: { Soon: ['Abroad (coming soon)'] },
    plus: { showText: 'Free', debitTransferFee: 2.49 },
  },
};
const brella = (plan: SubscriptionType, user: User, flow: ProcessFlow | null = null) => {
  const { offer, description } = featureRows(plan, features, advanceStatusOf(user, flow))[0]!;
  return [typeof offer === 'string' ? offer : 'text' in offer && offer.text, description?.text];
};

test('each plan shows the cash advance that the user would get with it, and never "$null"', () => {
  const subscriber = (unlockedLoanAmount: number) => ({ userLoanStatus: 3, unlockedLoanAmount });
  expect([PLUS, PRO].map((plan) => brella(plan, subscriber(60))[0])).toEqual(['$60', '$60']);
  expect([PLUS, PRO].map((plan) => brella(plan, subscriber(150))[0])).toEqual(['$100', '$150']);
  expect(brella(PRO, { userLoanStatus: 9, unlockedLoanAmount: null })).toEqual([
    ...['unavailable', 'We can not enable Brella™ for you at the moment.'],
  ]);
  expect(brella(PLUS, { userLoanStatus: 1 })).toEqual([
    ...['unavailable', 'Brella™ is currently unavailable. Learn more'],
  ]);
  expect(brella(PLUS, { userLoanStatus: 3, unlockedLoanAmount: 51 }, UPGRADE)).toEqual([
    ...['$51', 'You are qualified for $51. You can access the amount once you choose this plan.'],
  ]);
  expect(brella(PRO, { userLoanStatus: 3, unlockedLoanAmount: null }, UPGRADE)).toEqual([
    'Get up to $250',
    'Cash',
  ]);
});

test('the list shows the plan’s fee, and leaves out features without a description and an advance that isn’t included', () => {
  const rows = featureRows(PLUS, features, advanceStatusOf({ unlockedLoanAmount: 51 }, UPGRADE));
  expect(rows).toHaveLength(2);
  const currentPlanRows = featureRows(PLUS, features, advanceStatusOf({ userLoanStatus: 3 }, null), true);
  expect(currentPlanRows.map(({ key }) => key)).toEqual(['WalletWithdraw']);
  expect(rows[1]).toMatchObject({
    offer: { text: 'Free' },
    bullets: ['• By card, $2.49/transfer', '•  Soon', `${' '.repeat(12)}•  Abroad (coming soon)`],
  });
});

test('a trial that begins on the last day of a month is billed on the last day of the next month', () => {
  expect(billingStart(new Date(2027, 0, 31))).toEqual(new Date(2027, 1, 28));
  expect(billingStart(new Date(2026, 11, 5))).toEqual(new Date(2027, 0, 5));
});
