import { CustomButton } from '../../components/button/CustomButton';
import { Divider } from '../../components/layout/Divider';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { TaxJurisdiction } from '../../domains/tax/taxDataFormatting';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { lookUp } from '../../utils/records';
import { inCard } from './questionParts';
import { StateMapping } from './StateMapping';
import { TaxQuestions, type TaxQuestionsProps } from './TaxQuestions';

function issuesText({ type, code }: TaxJurisdiction) {
  const found =
    type === 'federal'
      ? 'IRS has found issues in your federal tax filing.'
      : `There are issues in your ${lookUp(StateMapping, code) ?? 'state'} tax filing.`;
  return `${found} Click below to fix the issues.`;
}

/** Tells the user what they still have to do for one return. */
export function TaxAction(props: TaxQuestionsProps) {
  const { nav } = useServices();
  const { status } = props.jurisdiction;
  const file = () => nav.push('PostAuth', { screen: 'ColumnTax' });
  if (status === 'SUBMITTED' || status === 'ACCEPTED') return <TaxQuestions {...props} />;
  const issues = issuesText(props.jurisdiction);
  const nextAction = {
    RETRYABLE: { text: issues, label: 'Fix issues', open: file },
    REJECTED: { text: issues, label: 'View more details', open: file },
    NOT_SUBMITTED: {
      text: '',
      label: 'Resume',
      open() {
        clicked('Clicked Resume on Tax Filing Status Screen');
        file();
      },
    },
  }[status ?? ''];
  if (!nextAction) return null;
  return (
    <>
      <Divider />
      <Stack pt="s2" pb="s4" gap="s3">
        {!!nextAction.text && <Text color="#E11900">{nextAction.text}</Text>}
        <CustomButton {...inCard} label={nextAction.label} onPress={nextAction.open} />
      </Stack>
    </>
  );
}
