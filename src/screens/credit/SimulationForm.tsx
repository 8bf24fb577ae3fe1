import type { ReactNode } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { Chip } from '../../components/ui/Chip';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Picker } from '../../components/ui/Picker';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { Amount } from '../../operations/creditResponses';
import { entered } from '../../telemetry/events';
import { inDollars } from '../../utils/money';
import { counted } from '../../utils/texts';
import { DigitsField } from './DigitsField';
import { wholeNumberOf } from './figures';
import {
  BALANCES,
  hasAmountField,
  isAmountValid,
  NEW_LOAN,
  needsAmount,
  PAST_DUE,
  type Question,
} from './simulation';
import type { useSimulation } from './useSimulation';

type SimulationFormProps = Pick<
  ReturnType<typeof useSimulation>,
  'change' | 'chooseSubOption' | 'simulate' | 'isBusy' | 'problem'
> & { question: Question; balance?: Amount };

const prompts: Record<string, string> = {
  transferCreditBalanceAmount: 'How much do you want to transfer?',
  increaseCreditCardLimit: "Enter the amount you'll increase by?",
  [BALANCES]: 'Enter a new balance',
};

const spans = [30, 60, 90] as const;
const monthsOf = (days: number) => counted(days / 30, 'Month');

const Hint = ({ text }: { text: string }) => (
  <Text preset="small" color="secondary" mt="s4" mb="s2">
    {text}
  </Text>
);
const Chips = ({ children }: { children: ReactNode }) => (
  <Stack row wrap gap="s2">
    {children}
  </Stack>
);
const Figure = ({ title, value }: { title: string; value: string }) => (
  <Stack fill p="s4" radius="br30" background="grey80">
    <Text preset="small" color="secondary">
      {title}
    </Text>
    <Text preset="h3">{value}</Text>
  </Stack>
);

export function SimulationForm(props: SimulationFormProps) {
  const { question, balance, change, chooseSubOption, simulate, isBusy, problem } = props;
  const { option, subOption, amount, days, isOneAccount } = question;
  const { key, subOptions = [] } = option;
  return (
    <>
      {key === NEW_LOAN && <Hint text="Choose a type of loan" />}
      {key === PAST_DUE && (
        <>
          <Hint text="How long past due?" />
          <Chips>
            {spans.map((span) => (
              <Chip
                key={span}
                label={monthsOf(span)}
                selected={days === span}
                onPress={() => change({ days: span })}
              />
            ))}
          </Chips>
          <Hint text="In how many accounts?" />
          <Chips>
            {subOptions.map(({ key: sub, label }, index) => (
              <Chip
                key={sub}
                label={label}
                selected={isOneAccount === (index === 0)}
                onPress={() => change({ isOneAccount: index === 0 })}
              />
            ))}
          </Chips>
        </>
      )}
      {subOptions.length > 0 && key !== PAST_DUE && (
        <Picker
          placeholder="Choose an option"
          options={subOptions.map((sub) => ({ value: sub.key, label: sub.label }))}
          value={subOption?.key}
          onChange={chooseSubOption}
        />
      )}
      {key === BALANCES && (
        <Stack row gap="s3" mt="s4">
          <Figure title="Current Balance" value={inDollars(wholeNumberOf(balance))} />
          <Figure title="Total Credit Limit" value="NA" />
        </Stack>
      )}
      {hasAmountField(question) && (
        <Stack mt="s4">
          <DigitsField
            label={prompts[key] ?? 'How much do you want?'}
            placeholder="Enter amount"
            value={amount}
            onChange={(text) => change({ amount: text })}
            isInvalid={!isAmountValid(amount)}
            onLeave={() => entered('(KA) Enter Amount on Simulate Score', { amount })}
          />
        </Stack>
      )}
      <CustomButton
        label="Simulate Score"
        mt="s6"
        loading={isBusy}
        disabled={needsAmount(option) && !amount}
        onPress={simulate}
      />
      <ErrorMessage message={problem} />
    </>
  );
}
