import { ProcessFlow } from '../../constants/enums';
import { nextStep } from './qualified';

const { BRELLA_WITH_ULS_3: switching, UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST: upgraded } = ProcessFlow;

test.each([
  [switching, 'plus', 0, 'Continue', 'switchOn'],
  [switching, 'basic', 0, 'Upgrade to access funds', 'upgrade'],
  [upgraded, 'plus', 50, 'Access funds', 'access'],
  [upgraded, 'plus', 51, 'View plans', 'choosePlan'],
  [upgraded, 'pro', 1000, 'Access funds', 'access'],
  [upgraded, 'small', 20, 'Subscribe to access funds', 'choosePlan'],
  [ProcessFlow.BRELLA, 'pro', 20, 'Subscribe to access funds', 'choosePlan'],
  [null, undefined, 0, 'Subscribe to access funds', 'choosePlan'],
  [null, 'plus', 100, 'Access funds', 'access', true],
  [switching, 'plus', 100, 'Continue', 'switchOn', true],
])(
  'in the flow %s with %s and $%i the button says "%s"',
  (flow, plan, amount, label, step, hasAdvance = false) =>
    expect(nextStep({ flow, plan, amount, hasAdvance })).toMatchObject({ label, step }),
);
