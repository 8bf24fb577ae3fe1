import { useRef } from 'react';
import { Accordion } from '../../components/accordion/Accordion';
import { Icon } from '../../components/icons/Icon';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useReported } from '../../hooks/useOpened';
import type { CreditSummary } from '../../operations/creditResponses';
import { pushAccordionEvent } from '../../telemetry/PushEvent';
import { wholeNumberOf } from './figures';
import { OptionsSheet } from './OptionsSheet';
import { ScoreComparison } from './ScoreComparison';
import { SimulationForm } from './SimulationForm';
import { SimulationResult } from './SimulationResult';
import { useCreditPart } from './useCreditPart';
import { useSimulation } from './useSimulation';

const explanation =
  'The simulator starts from what your credit report says now, and explores how a change to it could affect your score. All of it is hypothetical: trying something out changes neither your real score nor your report.';

const sections = [
  'How does credit score simulation work?',
  'Are these changes guaranteed?',
  'What score model the simulator is based on?',
];

const Explanations = () => (
  <Stack mt="s8" mb="s8">
    <Text preset="h3" role="heading">
      How does it work?
    </Text>
    {sections.map((title, index) => (
      <Accordion
        key={title}
        title={title}
        semiBold
        initialExpanded={index === 0}
        onPress={(willOpen) => pushAccordionEvent(title, !willOpen)}
      >
        <Text mt="s2" color="secondary">
          {explanation}
        </Text>
      </Accordion>
    ))}
  </Stack>
);

function Simulator({ summary }: { summary: CreditSummary }) {
  const sheet = useRef<SheetHandle>(null);
  const simulation = useSimulation(summary);
  const { question, simulated, tip, isBusy, choose } = simulation;
  return (
    <Container>
      <ScoreComparison summary={summary} simulated={simulated} isBusy={isBusy} />
      <Text preset="h4" role="heading" mt="s6" mb="s2">
        What would happen if
      </Text>
      <Press
        row
        align="center"
        justify="between"
        px="s4"
        height={56}
        radius="br30"
        border="grey50"
        onPress={() => sheet.current?.present()}
      >
        <Text shrink numberOfLines={1}>
          {question?.option.label ?? 'Choose from the list'}
        </Text>
        <Icon name="chevRight" size={20} />
      </Press>
      {question && <SimulationForm {...simulation} question={question} balance={summary.balance} />}
      {simulated !== undefined && !isBusy && (
        <SimulationResult difference={simulated - wholeNumberOf(summary.score?.value)} tip={tip} />
      )}
      <Explanations />
      <OptionsSheet
        sheet={sheet}
        onChoose={(row) => {
          choose(row);
          sheet.current?.dismiss();
        }}
      />
    </Container>
  );
}

export function SimulateScore() {
  useReported('opened', '(KA) Opened Simulate Score ');
  const { fallback, summary } = useCreditPart('score');
  return (
    <LayoutWrapper title="Simulate Score" withSafeView withScroll>
      <PageHeading
        title="Simulate Score"
        subTitle="The Credit Score Simulator is an educational tool. Explore, adjust and ponder, but just remember these are estimated outcomes and not predictions."
      />
      {fallback ?? <Simulator summary={summary ?? {}} />}
    </LayoutWrapper>
  );
}
