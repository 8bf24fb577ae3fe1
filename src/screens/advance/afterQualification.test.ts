import { ProcessFlow } from '../../constants/enums';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { isDecision, openDecision } from './afterQualification';

const { nav } = services;
let moves: unknown[];
beforeEach(() => {
  moves = [];
  for (const move of ['push', 'instead', 'restart'] as const)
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

test.each<[Parameters<typeof openDecision>[0], ProcessFlow | null, object, unknown[]]>([
  [0, null, {}, ['instead Feedbacks', { screen: 'Sorry' }]],
  [2, onboarding, upgraded, ['restart ChoosePlan', { isOnboarding: true, loanStatus: 2 }]],
  [9, null, upgraded, ['instead QualificationLanding']],
  [9, null, { ...upgraded, subscriptionChangeModalSeen: true }, ['instead ChoosePlan']],
  [1, onboarding, {}, ['restart ChoosePlan', { isOnboarding: true }]],
  [1, null, {}, ['instead CheatSheetCarousel']],
  [1, null, { carouselsExplored: { cheatSheet: true } }, ['instead CheatSheet']],
  [3, ProcessFlow.BRELLA_WITH_ULS_3, upgraded, ['instead ChoosePlan']],
  [3, null, upgraded, ['instead QualificationLanding']],
  [3, null, {}, ['push App']],
])('the decision %i in the flow %s for %j opens the next screen', (status, flow, detail, to) => {
  stores.user.clear();
  stores.user.setUserDetail(detail);
  stores.global.setFlow(flow);
  openDecision(status);
  expect(moves).toEqual(to);
});

test('a status from the sign-up is no decision', () =>
  expect([5, 6, 7, undefined].map(isDecision)).toEqual([false, false, false, false]));
