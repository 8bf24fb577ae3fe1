import { useState } from 'react';
import { Platform } from 'react-native';
import { dataOf } from '../../api/dataOf';
import { CustomButton } from '../../components/button/CustomButton';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { showToast } from '../../components/toast/showToast';
import { useResult } from '../../components/toast/useResult';
import { today } from '../../components/ui/calendarDays';
import { DateField } from '../../components/ui/DateField';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Stack } from '../../components/ui/Stack';
import { TimeField } from '../../components/ui/TimeField';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { remindLater } from '../../operations/feed';
import type { PrimaryCard } from '../../operations/feedResponses';
import { useServices } from '../../services/useServices';
import { clicked, selected } from '../../telemetry/events';
import { type Chosen, chosenOf, inUtc, momentOf, suggestedTime } from './reminderTime';

declare module '../../constants/routes' {
  interface ScreenParams {
    SetReminder: { card: PrimaryCard };
  }
}

const CLOSES_MS = 1000;
const FAILED = 'The reminder wasn’t set. Please try again.';
const PAST = 'This time has passed. Please choose a later one.';

/** On iOS the date and the time share one event name. */
const event = (name: 'Date' | 'Time') =>
  selected(`(KA) Selected ${Platform.OS === 'ios' ? 'Date/Time' : name} on Remind me screen`);

export function SetReminder() {
  const { nav } = useServices();
  const { card } = useParams<'SetReminder'>();
  useOpened('(KA) Opened Remind me screen');
  const [chosen, setChosen] = useState(() => suggestedTime(new Date()));
  const [isSending, setIsSending] = useState(false);
  const [isSet, setIsSet] = useState(false);
  const [error, setError] = useState<string>();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const showResult = useResult();

  function choose(change: Partial<Chosen>) {
    setError(undefined);
    setChosen((before) => ({ ...before, ...change }));
  }

  async function set() {
    clicked('(KA) Clicked Set reminder on Remind me screen');
    const moment = momentOf(chosen);
    if (moment.getTime() <= Date.now()) return setError(PAST);
    setError(undefined);
    setIsSending(true);
    const input = { cardId: card?._id ?? '', date: inUtc(moment) };
    const response = await fetch(remindLater, { variables: { input } });
    setIsSending(false);
    if (!dataOf(response)?.remindLater?.success) {
      const problem = (response?.isError && response.error.message) || FAILED;
      return showResult(() => setError(problem), { type: 'error', message: FAILED });
    }
    setIsSet(true);
    showToast({ message: "We'll remind you" });
    later(() => nav.pop(), CLOSES_MS);
  }

  const now = chosenOf(new Date());
  return (
    <LayoutWrapper modal withSafeView withScroll title="Remind me" background="white">
      <PageHeading title="Remind me" subTitle="Select date & time" />
      <Container>
        <Stack gap="s4">
          <DateField
            label="Select date"
            value={chosen.day}
            min={today()}
            disabled={isSending || isSet}
            onChange={(day) => {
              event('Date');
              choose({ day });
            }}
          />
          <TimeField
            label="Select time"
            value={chosen.time}
            min={chosen.day === now.day ? now.time : undefined}
            disabled={isSending || isSet}
            onChange={(time) => {
              event('Time');
              choose({ time });
            }}
          />
          <ErrorMessage message={error} />
        </Stack>
      </Container>
      <StickyFooter noBorder>
        <CustomButton label="Set reminder" loading={isSending} disabled={isSet} onPress={set} />
      </StickyFooter>
    </LayoutWrapper>
  );
}
