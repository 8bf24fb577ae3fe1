import { Accordion } from '../../components/accordion/Accordion';
import { Divider } from '../../components/layout/Divider';
import { CreditAlertInfoItem } from '../../components/list/CreditAlertInfoItem';
import { StatusLabel } from '../../components/status/StatusLabel';
import { columnOf } from '../../components/ui/layout';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { DebtCreditor, PaymentMonth } from '../../operations/creditResponses';
import { pushAccordionEvent } from '../../telemetry/PushEvent';
import { inDollars } from '../../utils/money';
import { debtStatuses, statusOf } from './debts';
import { wholeNumberOf } from './figures';

const Legend = () => (
  <Stack mt="s4" mb="s4">
    <Text preset="small semiBold" mb="s2">
      How it works?
    </Text>
    <Stack row wrap>
      {debtStatuses.map(([label, description, kind]) => (
        <Stack key={label} row align="center" gap="s2" width="50%" py="s1" pr="s2">
          <StatusLabel status={kind} label={label} />
          <Text preset="xsmall" color="secondary" shrink>
            {/* On narrow screens the text can break after the slash. */}
            {description.replace('/', '/\u200b')}
          </Text>
        </Stack>
      ))}
    </Stack>
  </Stack>
);

const Year = ({ year, months }: { year: string; months: readonly PaymentMonth[] }) => (
  <Stack mt="s4">
    <Text preset="h4" role="heading">
      {year}
    </Text>
    <Divider />
    <Stack row wrap>
      {months.map(({ month, tag }, index) => (
        <Stack key={index} width={columnOf(6)} align="center" py="s2" gap="s1">
          <Text preset="xsmall" color="secondary">
            {month}
          </Text>
          <Stack align="center">
            <StatusLabel status={statusOf(tag)} label={tag} />
          </Stack>
        </Stack>
      ))}
    </Stack>
    <Legend />
  </Stack>
);

function Creditor({ balance, monthlypayments, paymentHistory, ...rest }: DebtCreditor) {
  const dollars = (amount: typeof balance) => wholeNumberOf(amount) && inDollars(wholeNumberOf(amount));
  const rows = [
    ['Balance', dollars(balance)],
    ['Monthly Payments', dollars(monthlypayments)],
    ['Payment History', paymentHistory],
    ['Payment History Record', rest.paymentHistoryRecord],
  ] as const;
  const years = Object.entries(rest.yearWiseData ?? {}).sort(([a], [b]) => a.localeCompare(b));
  return (
    <>
      {rows.map(
        ([title, value]) => !!value && <CreditAlertInfoItem key={title} title={title} value={value} />,
      )}
      {paymentHistory?.toLowerCase() === 'on time' && (
        <Text preset="semiBold" mt="s4">
          You’ve made 100% of payments on time
        </Text>
      )}
      {years.map(([year, months]) => (
        <Year key={year} year={year} months={months} />
      ))}
    </>
  );
}

interface DebtDetailsProps {
  /** The name of the category in analytics. */
  type: string;
  data?: readonly DebtCreditor[];
}

export const DebtDetails = ({ type, data = [] }: DebtDetailsProps) => (
  <>
    {data.map((creditor, index) => (
      <Accordion
        key={index}
        title={creditor.creditorName}
        initialExpanded={index === 0}
        onPress={(willOpen) => pushAccordionEvent(`Debt Analysis ${type} ${index + 1}`, !willOpen)}
      >
        <Creditor {...creditor} />
      </Accordion>
    ))}
  </>
);
