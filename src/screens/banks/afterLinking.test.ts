import { ProcessFlow } from '../../constants/enums';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { openNextAfterCard } from './afterCardLinking';
import { openNextAfterBank } from './afterLinking';

const { nav } = services;
let moves: string[];
beforeEach(() => {
  moves = [];
  const record = (move: string) => (stack: string, to?: { screen: string }) =>
    void moves.push(`${move} ${to?.screen ?? stack}`);
  jest.spyOn(nav, 'push').mockImplementation(record('push') as typeof nav.push);
  jest.spyOn(nav, 'restart').mockImplementation(record('only') as typeof nav.restart);
  jest.spyOn(nav, 'popUntil').mockImplementation((count) => void moves.push(`pop ${count}`));
  jest.spyOn(nav, 'pop').mockImplementation(() => void moves.push('pop 1'));
  jest.spyOn(nav, 'popToTop').mockImplementation(() => void moves.push('pop all'));
});

test.each<[ProcessFlow | null, string[]]>([
  [ProcessFlow.WITHDRAW_BANK_ACCOUNT_NON_BRELLA, ['pop 1', 'push DisbursalDestination']],
  [ProcessFlow.WITHDRAW_DEBIT_CARD_NON_BRELLA, ['pop 2', 'push DebitCard']],
  [ProcessFlow.FREE_TRIAL, ['pop 1', 'push DebitCard']],
  [ProcessFlow.SEND_MONEY, ['push DebitCard']],
  [ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING, ['only PuttingTogether']],
  [ProcessFlow.NEW_BANK_ACCOUNT_HOME, ['pop 1', 'push BankAccountsAndCards']],
  [ProcessFlow.NEW_BANK_ACCOUNT, ['pop 2', 'push BankAccountsAndCards']],
  [ProcessFlow.DIRECT_SUBSCRIBE, ['pop 2', 'push DebitCard']],
  [ProcessFlow.NEW_PFM, ['pop 1', 'push PFMOnboarding']],
  [ProcessFlow.PFM_FEED, ['push FeedNavigator']],
  [ProcessFlow.UNLINK_BANK_ACCOUNT, ['pop all', 'push PuttingTogether']],
  [null, ['pop all', 'push PuttingTogether']],
])('the next screen after a bank is linked in the flow %s, with and without income', (flow, to) => {
  openNextAfterBank(flow, true);
  expect(moves).toEqual(to);
  moves = [];
  openNextAfterBank(flow, false);
  const acceptsAnyBank = /WITHDRAW|free_trial/.test(flow ?? '');
  const isSigningUp = flow === ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING;
  expect(moves).toEqual(acceptsAnyBank ? to : isSigningUp ? ['only Feedbacks'] : ['pop 2', 'push Feedbacks']);
});

test('a card added without a flow opens the plans, the terms of a chosen plan, or the previous screen', () => {
  const movesAfter = (...choice: Parameters<typeof openNextAfterCard>) => {
    moves = [];
    openNextAfterCard(...choice);
    return moves;
  };
  stores.global.setFlow(null);
  stores.user.setUserDetail({ subscriptionPlan: null } as never);
  expect(movesAfter()).toEqual(['pop 1', 'push ChoosePlan']);
  expect(movesAfter(true)).toEqual(['pop 1', 'push Terms']);
  stores.user.setUserDetail({ subscriptionPlan: 'plus' } as never);
  expect(movesAfter()).toEqual(['pop 1']);
});

test.each<[ProcessFlow | null, string[]]>([
  [ProcessFlow.SEND_MONEY, ['push SendTo']],
  [ProcessFlow.NEW_PFM, ['push PFMCarousel']],
  [ProcessFlow.WITHDRAW_MONEY, ['push DisbursalOptions']],
  [ProcessFlow.WITHDRAW_DEBIT_CARD_NON_BRELLA, ['pop 1', 'push DisbursalDestination']],
  [ProcessFlow.REPLACE_DEBIT_CARD, ['pop 2', 'push BankAccountsAndCards']],
  [ProcessFlow.DIRECT_SUBSCRIBE, ['pop 1', 'push Terms']],
])('a card added in the flow %s opens the next screen', (flow, to) => {
  stores.global.setFlow(flow);
  openNextAfterCard();
  expect(moves).toEqual(to);
});
