import { type ReactNode, useState } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { Divider } from '../../components/layout/Divider';
import { today } from '../../components/ui/calendarDays';
import { DateField } from '../../components/ui/DateField';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Picker } from '../../components/ui/Picker';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { Radio } from '../../components/ui/Tick';
import { ProcessFlow } from '../../constants/enums';
import type { TaxJurisdiction } from '../../domains/tax/taxDataFormatting';
import { useLater } from '../../hooks/useLater';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, submitted } from '../../telemetry/events';
import {
  amountKind,
  type JurisdictionAnswers,
  last4,
  nextStep,
  openRefunds,
  paymentMethods,
  refundAccounts,
  refundMethods,
  type Step,
  withRefund,
} from './answers';
import { PayTax } from './PayTax';
import { DollarsField, Either, inCard, Question } from './questionParts';

export interface TaxQuestionsProps {
  jurisdiction: TaxJurisdiction;
  isConsented: boolean;
  /** What the backend keeps. */
  saved: JurisdictionAnswers;
  /** Tells whether they are kept now. */
  onSave: (answers: JurisdictionAnswers) => Promise<boolean>;
}

/**
 * Asks for what the return doesn't say. Answers are kept where their branch ends: closing the card before that undoes
 * a wrong one.
 */
export function TaxQuestions({ jurisdiction, isConsented, saved, onSave }: TaxQuestionsProps) {
  const { nav } = useServices();
  const { later } = useLater();
  const [given, setGiven] = useState<JurisdictionAnswers>({});
  const [draft, setDraft] = useState<JurisdictionAnswers>({});
  const [saving, setSaving] = useState<'underway' | 'failed'>();
  const answers = { ...saved, ...given };
  const step = nextStep({ jurisdiction, isConsented, answers });

  const answer = (more: JurisdictionAnswers) => setGiven((before) => ({ ...before, ...more }));
  const write = (more: JurisdictionAnswers) => setDraft((before) => ({ ...before, ...more }));
  async function keep(more: JurisdictionAnswers): Promise<boolean> {
    setSaving('underway');
    const isKept = await onSave({ ...answers, ...more });
    setSaving(isKept ? undefined : 'failed');
    // From here on they come with the record.
    if (isKept) setGiven({});
    return isKept;
  }

  function linkBank() {
    clicked('(KA) Clicked Tax Link Bank');
    const action = isConsented ? 'TaxConsentedAccountLinked' : 'TaxNonConsentedAccountLinked';
    const kind = amountKind(isConsented, jurisdiction.amount);
    const taxType = jurisdiction.type === 'federal' ? 'federal' : 'state';
    const type = kind ? (kind === 'PAYMENT' ? 'owed' : 'refund') : '';
    submitted(action, { taxType, type }, { iterable: true });
    const flow = ProcessFlow.NEW_BANK_ACCOUNT;
    stores.global.setFlow(flow);
    nav.push('PostAuth', { screen: 'LinkBankAccount', params: { flow } });
  }
  /** Told now, or before an account that was never linked. */
  const refundOf = (entry: string) => ({ ...answers.refunds, ...draft.refunds })[entry]?.refundAmount;
  /** The account that is linked next belongs to this refund. */
  async function linkRefund(entry: string) {
    if (await keep({ refunds: withRefund(answers, entry, refundOf(entry)) })) later(linkBank);
  }

  const steps: Record<Step, () => ReactNode> = {
    linkRefundAccount() {
      const ending = last4(jurisdiction.refundAccount?.account_number);
      return (
        <>
          <Text preset="bold" mb="s2">
            Things to do:
          </Text>
          {!!ending && (
            <Text mb="s3">
              To get notified about tax refund accurately, please link bank account no ending in {ending}
            </Text>
          )}
          <CustomButton {...inCard} label="Link bank account" onPress={linkBank} />
        </>
      );
    },
    taxStatus: () => (
      <>
        <Question text="What’s your tax status?" />
        <Either
          first={[
            'I owe taxes',
            () => {
              clicked('(KA) Clicked I owe taxes on Viewed whats your tax status');
              answer({ taxStatus: 'owe' });
            },
          ]}
          second={[
            "I'll get refund",
            () => {
              clicked('(KA) Clicked Ill get refund on Viewed whats your tax status');
              answer({ taxStatus: 'refund' });
            },
          ]}
        />
      </>
    ),
    checkStatus: () => (
      <PayTax of={jurisdiction} text="Click below to check your status" label="Check your status" />
    ),
    payTax: () => (
      <PayTax
        of={jurisdiction}
        text="Click below to complete payment"
        label={`Pay ${jurisdiction.type === 'federal' ? 'Federal' : 'State'} Tax`}
      />
    ),
    paidTaxes: () => (
      <>
        <Question text="Have you paid your tax?" />
        <Either
          first={['No', () => answer({ paidTaxes: 'NO' })]}
          second={['Yes', () => answer({ paidTaxes: 'YES' })]}
        />
        <Press align="center" py="s3" mt="s1" onPress={() => answer({ paidTaxes: 'NULL' })}>
          <Text preset="small medium" style={{ textDecorationLine: 'underline' }}>
            I Don't Know
          </Text>
        </Press>
      </>
    ),
    paidAmount: () => (
      <>
        <Question text="How much did you pay?" />
        <DollarsField
          label="How much did you pay?"
          placeholder="$"
          value={draft.paidAmount}
          onChange={(paidAmount) => write({ paidAmount })}
        />
        <CustomButton
          {...inCard}
          label="Continue"
          onPress={() => {
            const { paidAmount } = draft;
            clicked('(KA) Enter_amount_on_how_much_did_you_pay', { amount: paidAmount });
            answer({ paidAmount });
          }}
        />
      </>
    ),
    paymentDate: () => (
      <>
        <Question text="When did you pay your tax?" />
        <DateField
          placeholder="YYYY-MM-DD"
          value={draft.paymentDate}
          min={`${Number(today().slice(0, 4)) - 5}-01-01`}
          max={today()}
          onChange={(paymentDate) => write({ paymentDate })}
        />
        <CustomButton
          {...inCard}
          label="Continue"
          onPress={() => {
            const { paymentDate } = draft;
            answer({ paymentDate });
            clicked('(KA) Entered_payment_date_on_when_did_you_pay_your_tax', { paymentDate });
          }}
        />
      </>
    ),
    paymentMethod: () => (
      <>
        <Question text="How did you pay your tax?" />
        <Picker
          placeholder="Choose from options"
          options={paymentMethods}
          value={draft.paymentMethod ?? answers.paymentMethod}
          onChange={(paymentMethod) => {
            clicked('(KA) selected option on how did you pay your tax', { paymentMethod });
            write({ paymentMethod });
          }}
        />
        <CustomButton
          {...inCard}
          label="Done"
          loading={saving === 'underway'}
          onPress={() => {
            const paymentMethod = draft.paymentMethod ?? answers.paymentMethod;
            return paymentMethod ? keep({ paymentMethod }) : undefined;
          }}
        />
      </>
    ),
    refundMethod: () => (
      <>
        <Question text="Select the refund method?" />
        <Stack role="radiogroup" aria-label="Refund method" mb="s3">
          {refundMethods.map(({ value, label }) => (
            <Radio
              key={value}
              label={label}
              checked={draft.refundMethod === value}
              onChange={() => write({ refundMethod: value })}
            />
          ))}
        </Stack>
        <CustomButton
          {...inCard}
          label="Continue"
          onPress={() => answer({ refundMethod: draft.refundMethod })}
        />
      </>
    ),
    refundAmount: () => (
      <>
        <Question text="How much refund are you expecting?" />
        <DollarsField
          label="How much refund are you expecting?"
          placeholder="$"
          value={draft.refundAmount}
          onChange={(refundAmount) => write({ refundAmount })}
        />
        <CustomButton
          {...inCard}
          label="Continue"
          loading={saving === 'underway'}
          onPress={() => (draft.refundAmount ? keep({ refundAmount: draft.refundAmount }) : undefined)}
        />
      </>
    ),
    refundAccounts: () => (
      <>
        <Question text="Select the number of accounts you are expecting the refund" />
        <Stack row gap="s6" role="radiogroup" aria-label="Number of accounts" mb="s3">
          {refundAccounts.map((count) => (
            <Radio
              key={count}
              label={String(count)}
              checked={draft.totalRefundAccounts === count}
              onChange={() => write({ totalRefundAccounts: count })}
            />
          ))}
        </Stack>
        <CustomButton
          {...inCard}
          label="Continue"
          onPress={() => answer({ totalRefundAccounts: draft.totalRefundAccounts })}
        />
      </>
    ),
    linkRefunds: () => (
      <>
        <Question text="Link the accounts where you are expecting refund" />
        {openRefunds(answers).map((entry, place) => {
          const amount = refundOf(entry);
          return (
            <Stack key={entry}>
              <Text preset="small medium" mb="s2">
                Account {place + 1}
              </Text>
              <Stack row gap="s3">
                <Stack fill>
                  <DollarsField
                    label={`Refund to account ${place + 1}`}
                    placeholder="Enter amount"
                    value={amount}
                    onChange={(refundAmount) =>
                      write({ refunds: { ...draft.refunds, [entry]: { refundAmount } } })
                    }
                  />
                </Stack>
                {!!amount && (
                  <CustomButton
                    {...inCard}
                    label="Link Bank"
                    loading={saving === 'underway'}
                    onPress={() => linkRefund(entry)}
                  />
                )}
              </Stack>
            </Stack>
          );
        })}
      </>
    ),
  };

  if (!step) return null;
  return (
    <>
      <Divider />
      <Stack pt="s2" pb="s4">
        {steps[step]()}
        <ErrorMessage
          compact
          message={saving === 'failed' ? 'Your answers weren’t saved. Please try again.' : undefined}
        />
      </Stack>
    </>
  );
}
