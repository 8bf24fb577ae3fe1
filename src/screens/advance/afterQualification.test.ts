import { ProcessFlow } from '../../constants/enums';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { leadOnWith, leadsOn } from './afterQualification';

const { nav } = services;
let moves: unknown[];
beforeEach(() => {
  moves = [];
  jest.spyOn(nav, 'pop').mockImplementation(() => void moves.push('pop'));
  for (const move of ['push', 'replace'] as const)
    jest
      .spyOn(nav, move)
      .mockImplementation(
        ((stack: string, to?: { screen: string; params?: object }) =>
          void moves.push(
            `${move} ${to?.screen ?? stack}`,
            ...(to?.params ? [to.params] : []),
          )) as typeof nav.push,
      );
  stores.session.setIsAuthenticated(true);
});

const onboarding = ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING;
const upgraded = { subscriptionChangeType: 'upgrade', subscriptionChangeModalSeen: false };

test.each<[Parameters<typeof leadOnWith>[0], ProcessFlow | null, object, unknown[]]>([
  [0, null, {}, ['pop', 'push Feedbacks', { screen: 'Sorry' }]],
  [2, onboarding, upgraded, ['replace ChoosePlan', { isOnboarding: true, loanStatus: 2 }]],
  [9, null, upgraded, ['pop', 'push QualificationLanding']],
  [9, null, { ...upgraded, subscriptionChangeModalSeen: true }, ['pop', 'push ChoosePlan']],
  [1, onboarding, {}, ['replace ChoosePlan', { isOnboarding: true }]],
  [1, null, {}, ['pop', 'push CheatSheetCarousel']],
  [1, null, { carouselsExplored: { cheatSheet: true } }, ['pop', 'push CheatSheet']],
  [3, ProcessFlow.BRELLA_WITH_ULS_3, upgraded, ['pop', 'push ChoosePlan']],
  [3, null, upgraded, ['pop', 'push QualificationLanding']],
  [3, null, {}, ['push App']],
])('the decision %i in the flow %s for %j leads on', (status, flow, detail, to) => {
  stores.user.clear();
  stores.user.setUserDetail(detail);
  stores.global.setFlow(flow);
  leadOnWith(status);
  expect(moves).toEqual(to);
});

test('who is still signing up has nowhere to go from a decision', () =>
  expect([5, 6, 7, undefined].map(leadsOn)).toEqual([false, false, false, false]));
