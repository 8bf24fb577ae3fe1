import { useState } from 'react';
import { FormPage } from '../../components/layout/FormPage';
import { DateField } from '../../components/ui/DateField';
import { useBackKey } from '../../hooks/useBackKey';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, entered } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { birthDateLimits, isAdult } from './birthDate';

declare module '../../constants/routes' {
  interface ScreenParams {
    WaitListDateOfBirth: { flowName: string; path: string };
  }
}

interface BirthDatePageProps {
  title: string;
  /** The date that the user entered before, to review it. */
  initial?: string;
  /** Returns the message to show if it fails. */
  onContinue: (day: string) => Promise<string | undefined> | undefined;
}

/**
 * Asks for a date of birth and accepts only adults. There is no back button during a sign-up, only for users who came
 * by a link.
 */
export function BirthDatePage({ title, initial, onContinue }: BirthDatePageProps) {
  const { t } = useServices();
  const params = useParams<'WaitListDateOfBirth'>();
  const hideBack = params.path === undefined;
  useBackKey(() => hideBack);
  const flowName = stores.global.flow ?? params.flowName;
  const { userLoanStatus, signupAppVersion: signUpVersion } = (stores.user.detail ?? {}) as Record<
    string,
    unknown
  >;
  useOpened('(KA) Opened Date Of Birth Screen', { flowName, userLoanStatus, signUpVersion });

  const [day, setDay] = useState(initial);
  const [problem, setProblem] = useState<string>();
  const [isLoading, setIsLoading] = useState(false);
  const error = day && !isAdult(day) ? t.do('error.validation.dob.above18') : problem;

  function choose(next: string) {
    entered('(KA) Entered DOB on Date of Birth Screen', { enteredDOB: next, flowName });
    setDay(next);
    setProblem(undefined);
    if (isAdult(next)) return;
    const action = '(KA) Returned Not Eligible Date of Birth';
    PushEvent({ category: 'returned', action, label: action, additionalData: { flowName } });
  }

  async function proceed() {
    if (!day) return;
    clicked('(KA) Clicked Continue on Date Of Birth Screen', { flowName });
    setProblem(undefined);
    setIsLoading(true);
    const message = await onContinue(day);
    setIsLoading(false);
    setProblem(message);
  }

  return (
    <FormPage
      title={title}
      subTitle="You must be 18 or above to continue"
      hideBack={hideBack}
      buttonLabel="Continue"
      isLoading={isLoading}
      disabled={!day || !isAdult(day)}
      onSubmit={proceed}
    >
      <DateField {...birthDateLimits()} value={day} onChange={choose} errorMessage={error} />
    </FormPage>
  );
}
