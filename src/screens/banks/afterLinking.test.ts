import { ProcessFlow } from '../../constants/enums';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { leadOnWithCard } from './afterCardLinking';
import { leadOn } from './afterLinking';

const { nav } = services;
let moves: string[];
beforeEach(() => {
  moves = [];
  const note = (move: string) => (stack: string, to?: { screen: string }) =>
    void moves.push(`${move} ${to?.screen ?? stack}`);
  jest.spyOn(nav, 'push').mockImplementation(note('push') as typeof nav.push);
  jest.spyOn(nav, 'restart').mockImplementation(note('only') as typeof nav.restart);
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
])('a bank linked in the flow %s leads to its next page; without income most ask for another', (flow, to) => {
  leadOn(flow, true);
  expect(moves).toEqual(to);
  moves = [];
  leadOn(flow, false);
  const isWayForMoney = /WITHDRAW|free_trial/.test(flow ?? '');
  const isSigningUp = flow === ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING;
  expect(moves).toEqual(isWayForMoney ? to : isSigningUp ? ['only Feedbacks'] : ['pop 2', 'push Feedbacks']);
});

test('a card that no flow asked for leads back to where it was, or to the plans; after a choice to its terms', () => {
  const leadsTo = (...choice: Parameters<typeof leadOnWithCard>) => {
    moves = [];
    leadOnWithCard(...choice);
    return moves;
  };
  stores.global.setFlow(null);
  stores.user.setUserDetail({ subscriptionPlan: null } as never);
  expect(leadsTo()).toEqual(['pop 1', 'push ChoosePlan']);
  expect(leadsTo(true)).toEqual(['pop 1', 'push Terms']);
  stores.user.setUserDetail({ subscriptionPlan: 'plus' } as never);
  expect(leadsTo()).toEqual(['pop 1']);
});

test.each<[ProcessFlow | null, string[]]>([
  [ProcessFlow.SEND_MONEY, ['push SendTo']],
  [ProcessFlow.NEW_PFM, ['push PFMCarousel']],
  [ProcessFlow.WITHDRAW_MONEY, ['push DisbursalOptions']],
  [ProcessFlow.WITHDRAW_DEBIT_CARD_NON_BRELLA, ['pop 1', 'push DisbursalDestination']],
  [ProcessFlow.REPLACE_DEBIT_CARD, ['pop 2', 'push BankAccountsAndCards']],
  [ProcessFlow.DIRECT_SUBSCRIBE, ['pop 1', 'push Terms']],
])('a card added in the flow %s leads to its next page', (flow, to) => {
  stores.global.setFlow(flow);
  leadOnWithCard();
  expect(moves).toEqual(to);
});
