import { Fragment, type ReactNode, useState } from 'react';
import { Icon } from '../../components/icons/Icon';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { Color } from '../../constants/tokens';
import { nameOfAccount } from '../../domains/banks/names';
import type { TaxJurisdiction } from '../../domains/tax/taxDataFormatting';
import { useReported } from '../../hooks/useOpened';
import { report } from '../../telemetry/events';
import { lookUp } from '../../utils/records';
import { readable } from '../../utils/texts';
import { type JurisdictionAnswers, last4, linkedRefunds, paymentMethods, refundMethods } from './answers';
import { StateMapping } from './StateMapping';
import {
  getFormattedSubmissionStatus,
  getJurisdictionStatusColor,
  hasIssues,
  isKnown,
} from './submissionStatus';
import { TaxAction } from './TaxAction';
import { wholeDollars } from './TaxSummaryCard';

interface TaxDetailProps {
  jurisdiction: TaxJurisdiction;
  isConsented: boolean;
  answers: JurisdictionAnswers;
  onSave: (answers: JurisdictionAnswers) => Promise<boolean>;
}

type Facts = Pick<TaxDetailProps, 'jurisdiction' | 'isConsented' | 'answers'>;

const GREEN = '#05944F';
const RED = '#E11900';

const Sum = ({ of, color, size = 24 }: { of?: number | string; color: Color; size?: number }) => (
  <Text preset="medium" color={color} style={{ fontSize: size, lineHeight: size * 1.3 }}>
    {of === undefined || of === '' ? '--' : wholeDollars(Number(of))}
  </Text>
);
const Grey = ({ text }: { text?: string }) => (
  <Text preset="small" color="#6B6B6B">
    {text}
  </Text>
);
const Notice = () => (
  <Text preset="small" color="secondary">
    Since you’ve not provided consent, we are unable to view the data for you.
  </Text>
);

function refundOf({ jurisdiction: { amount, status }, isConsented, answers }: Facts) {
  if (amount && amount > 0) return <Sum of={amount} color={hasIssues(status) ? RED : GREEN} />;
  if (isConsented || answers.taxStatus === 'owe') return null;
  if (!answers.taxStatus) return <Notice />;
  if (answers.refundMethod === 'check') return <Sum of={answers.refundAmount} color={GREEN} />;
  const entries = Object.values(answers.refunds ?? {});
  const total = entries.reduce((sum, { refundAmount }) => sum + Math.trunc(Number(refundAmount) || 0), 0);
  return entries.length ? <Sum of={total} color={GREEN} /> : null;
}

function taxesOf({ jurisdiction: { amount, status }, isConsented, answers }: Facts) {
  if (amount && amount < 0) return <Sum of={amount} color={hasIssues(status) ? RED : 'black'} />;
  if (isConsented || answers.taxStatus === 'refund') return null;
  return answers.taxStatus ? <Sum of={answers.paidAmount} color="black" /> : <Notice />;
}

const labelOf = (options: readonly { value: string; label: string }[], value?: string) =>
  options.find((option) => option.value === value)?.label ?? value;

function methodOf({ jurisdiction, isConsented, answers }: Facts) {
  const { amount, refundMethod, paymentMethod } = jurisdiction;
  const reportedMethod = amount ? (amount > 0 ? refundMethod : paymentMethod) : null;
  if (reportedMethod) return <Grey text={readable(reportedMethod)} />;
  if (isConsented) return null;
  const answeredMethod =
    answers.taxStatus === 'owe'
      ? labelOf(paymentMethods, answers.paymentMethod)
      : answers.taxStatus && labelOf(refundMethods, answers.refundMethod);
  return answeredMethod ? <Grey text={answeredMethod} /> : <Notice />;
}

const AccountEndings = ({ of }: { of: { account_number?: string; routing_number?: string } }) => (
  <>
    <Grey text={`Account no ending in ${last4(of.account_number)}`} />
    <Grey text={`Routing no ending in ${last4(of.routing_number)}`} />
  </>
);

function accountsOf({ jurisdiction, isConsented, answers }: Facts) {
  const refunds = (isConsented && jurisdiction.refunds) || [];
  const refundsToAccounts = refunds.flatMap(({ account, amount_cents = 0 }) =>
    account ? [{ account, amount: amount_cents / 100 }] : [],
  );
  if (refundsToAccounts.length) {
    return (
      <Stack gap={15}>
        {refundsToAccounts.map(({ account, amount }) => (
          <Stack key={`${account.account_number} ${amount}`}>
            <Sum of={amount} color={GREEN} size={20} />
            <AccountEndings of={account} />
          </Stack>
        ))}
      </Stack>
    );
  }
  const account = jurisdiction.refundAccount ?? jurisdiction.paymentAccount;
  if (account) return <AccountEndings of={account} />;
  if (answers.accountDetails) return <Grey text={answers.accountDetails.name} />;
  const linked = linkedRefunds(answers);
  if (linked.length) {
    return (
      <Stack gap={15}>
        {linked.map(({ refundAmount, accountDetails }) => (
          <Stack key={accountDetails?.mask}>
            <Sum of={refundAmount} color={GREEN} size={20} />
            <Grey text={nameOfAccount({ accountName: accountDetails?.name, mask: accountDetails?.mask })} />
          </Stack>
        ))}
      </Stack>
    );
  }
  return isConsented || answers.refundMethod === 'check' ? null : <Notice />;
}

function isLinked({ isConsented, answers }: Facts) {
  if (isConsented) return !!answers.accountDetails;
  const { length } = linkedRefunds(answers);
  return length > 0 && length === answers.totalRefundAccounts;
}

function Rows(facts: Facts) {
  const { status, refunds } = facts.jurisdiction;
  const rows: [label: string, value: ReactNode][] = [
    [
      'Status :',
      <Text key="status" color={isKnown(status) ? getJurisdictionStatusColor(status) : undefined}>
        {getFormattedSubmissionStatus(status)}
      </Text>,
    ],
    ['Refund :', refunds && refundOf(facts)],
    ['Taxes owed/paid :', taxesOf(facts)],
    ['Refund/Payment method :', methodOf(facts)],
    ['Account details :', accountsOf(facts)],
    ['Account linked to Kivo :', <Text key="linked">{isLinked(facts) ? 'Yes' : 'No'}</Text>],
  ];
  return rows.map(
    ([label, value]) =>
      value && (
        <Stack key={label} gap="s1">
          <Text preset="body medium">{label}</Text>
          {value}
        </Stack>
      ),
  );
}

export function TaxDetail({ onSave, ...facts }: TaxDetailProps) {
  const [isOpen, setIsOpen] = useState(true);
  const { jurisdiction, isConsented, answers } = facts;
  const { type, code } = jurisdiction;
  const isFederal = type === 'federal';
  const title = isFederal ? 'Federal tax filing' : 'State tax filing';
  const state = isFederal ? undefined : lookUp(StateMapping, code);
  useReported('clicked', '(KA) Opened Tax Return');

  function toggle() {
    report('clicked', `(KA) Clicked_${type}_Tax_filing_secondary_card `, { isOpen });
    setIsOpen(!isOpen);
  }

  return (
    <Stack radius="br50" border="grey60" px="s4" mb="s4">
      <Press
        bounce={false}
        label={[title, state].filter(Boolean).join(', ')}
        aria-expanded={isOpen}
        onPress={toggle}
        row
        align="center"
        gap="s3"
        py="s4"
      >
        <RenderIcon url={isFederal ? 'icons/Federal_tax.svg' : 'icons/State_tax.svg'} size={36} />
        <Stack fill>
          <Text preset="h4">{title}</Text>
          {!!state && (
            <Text preset="small" color="secondary">
              {state}
            </Text>
          )}
        </Stack>
        <Icon name={isOpen ? 'chevDown' : 'chevUp'} size={20} color="grey40" />
      </Press>
      {isOpen && (
        <Fragment>
          <Stack gap="s4" pb="s4">
            <Rows {...facts} />
          </Stack>
          <TaxAction jurisdiction={jurisdiction} isConsented={isConsented} saved={answers} onSave={onSave} />
        </Fragment>
      )}
    </Stack>
  );
}
