import { CustomButton } from '../../components/button/CustomButton';
import { Divider } from '../../components/layout/Divider';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { inCard } from './questionParts';
import { TaxQuestions, type TaxQuestionsProps } from './TaxQuestions';

const ISSUES = 'IRS has found issues in your federal tax filing. Click below to fix the issues.';

/** What is left to do for one return. */
export function TaxAction(props: TaxQuestionsProps) {
  const { nav } = useServices();
  const { status } = props.jurisdiction;
  const file = () => nav.push('PostAuth', { screen: 'ColumnTax' });
  if (status === 'SUBMITTED' || status === 'ACCEPTED') return <TaxQuestions {...props} />;
  const back = {
    RETRYABLE: { text: ISSUES, label: 'Fix issues', open: file },
    REJECTED: { text: ISSUES, label: 'View more details', open: file },
    NOT_SUBMITTED: {
      text: '',
      label: 'Resume',
      open() {
        clicked('Clicked Resume on Tax Filing Status Screen');
        file();
      },
    },
  }[status ?? ''];
  if (!back) return null;
  return (
    <>
      <Divider />
      <Stack pt="s2" pb="s4" gap="s3">
        {!!back.text && <Text color="#E11900">{back.text}</Text>}
        <CustomButton {...inCard} label={back.label} onPress={back.open} />
      </Stack>
    </>
  );
}
