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
  /** The answers that the backend has. */
  saved: JurisdictionAnswers;
  /** Returns whether the answers were saved. */
  onSave: (answers: JurisdictionAnswers) => Promise<boolean>;
}

/**
 * Asks for what isn't known from the return. Answers are saved with the last question of a series. Until then the user
 * can undo them by closing the card.
 */
export function TaxQuestions({ jurisdiction, isConsented, saved, onSave }: TaxQuestionsProps) {
  const { nav } = useServices();
  const { later } = useLater();
  const [unsaved, setUnsaved] = useState<JurisdictionAnswers>({});
  const [draft, setDraft] = useState<JurisdictionAnswers>({});
  const [saving, setSaving] = useState<'underway' | 'failed'>();
  const answers = { ...saved, ...unsaved };
  const step = nextStep({ jurisdiction, isConsented, answers });

  const addAnswers = (changes: JurisdictionAnswers) => setUnsaved((before) => ({ ...before, ...changes }));
  const changeDraft = (changes: JurisdictionAnswers) => setDraft((before) => ({ ...before, ...changes }));
  async function save(changes: JurisdictionAnswers): Promise<boolean> {
    setSaving('underway');
    const isSaved = await onSave({ ...answers, ...changes });
    setSaving(isSaved ? undefined : 'failed');
    // From now on they are part of `saved`.
    if (isSaved) setUnsaved({});
    return isSaved;
  }

  function linkBank() {
    clicked('(KA) Clicked Tax Link Bank');
    const action = isConsented ? 'TaxConsentedAccountLinked' : 'TaxNonConsentedAccountLinked';
    const kind = amountKind(isConsented, jurisdiction.amount);
    const taxType = jurisdiction.type === 'federal' ? 'federal' : 'state';
    const type = kind ? (kind === 'PAYMENT' ? 'owed' : 'refund') : '';
    submitted(action, { taxType, type }, { iterable: true });
    nav.push('PostAuth', { screen: 'LinkBankAccount', params: { flow: ProcessFlow.NEW_BANK_ACCOUNT } });
  }
  /** The amount from the text field, or one that was saved although its account was never linked. */
  const refundOf = (entry: string) => ({ ...answers.refunds, ...draft.refunds })[entry]?.refundAmount;
  /** Saves the amount first, because the backend adds the next linked account to the refund that was saved last. */
  async function linkRefund(entry: string) {
    if (await save({ refunds: withRefund(answers, entry, refundOf(entry)) })) later(linkBank);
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
              addAnswers({ taxStatus: 'owe' });
            },
          ]}
          second={[
            "I'll get refund",
            () => {
              clicked('(KA) Clicked Ill get refund on Viewed whats your tax status');
              addAnswers({ taxStatus: 'refund' });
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
          first={['No', () => addAnswers({ paidTaxes: 'NO' })]}
          second={['Yes', () => addAnswers({ paidTaxes: 'YES' })]}
        />
        <Press align="center" py="s3" mt="s1" onPress={() => addAnswers({ paidTaxes: 'NULL' })}>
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
          onChange={(paidAmount) => changeDraft({ paidAmount })}
        />
        <CustomButton
          {...inCard}
          label="Continue"
          onPress={() => {
            const { paidAmount } = draft;
            clicked('(KA) Enter_amount_on_how_much_did_you_pay', { amount: paidAmount });
            addAnswers({ paidAmount });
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
          onChange={(paymentDate) => changeDraft({ paymentDate })}
        />
        <CustomButton
          {...inCard}
          label="Continue"
          onPress={() => {
            const { paymentDate } = draft;
            addAnswers({ paymentDate });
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
            changeDraft({ paymentMethod });
          }}
        />
        <CustomButton
          {...inCard}
          label="Done"
          loading={saving === 'underway'}
          onPress={() => {
            const paymentMethod = draft.paymentMethod ?? answers.paymentMethod;
            return paymentMethod ? save({ paymentMethod }) : undefined;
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
              onChange={() => changeDraft({ refundMethod: value })}
            />
          ))}
        </Stack>
        <CustomButton
          {...inCard}
          label="Continue"
          onPress={() => addAnswers({ refundMethod: draft.refundMethod })}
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
          onChange={(refundAmount) => changeDraft({ refundAmount })}
        />
        <CustomButton
          {...inCard}
          label="Continue"
          loading={saving === 'underway'}
          onPress={() => (draft.refundAmount ? save({ refundAmount: draft.refundAmount }) : undefined)}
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
              onChange={() => changeDraft({ totalRefundAccounts: count })}
            />
          ))}
        </Stack>
        <CustomButton
          {...inCard}
          label="Continue"
          onPress={() => addAnswers({ totalRefundAccounts: draft.totalRefundAccounts })}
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
                      changeDraft({ refunds: { ...draft.refunds, [entry]: { refundAmount } } })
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
