import type { ScreenOf } from '../../constants/routes';
import type { CreditFactor } from '../../operations/creditResponses';
import { lookUp } from '../../utils/records';

interface Factor {
  /** The text in the list. `<></>` is replaced with the factor's value. */
  subtitle: string;
  /** The factor's own screen, if it has one, and the analytics event for opening it. */
  page?: { screen: ScreenOf<'PostAuth'>; action: `(KA) ${string}` };
}

const factorsByHeader: Record<string, Factor> = {
  'On-Time Payments': {
    subtitle: '<></> of your payments are on time.',
    page: { screen: 'OnTimePayments', action: '(KA) Clicked On time Payments' },
  },
  'Credit Usage': {
    subtitle: '<></> Credit used v/s total credit limit',
    page: { screen: 'CreditUsage', action: '(KA) Clicked Credit Usage ' },
  },
  'Derogatory Remarks': {
    subtitle: 'You’ve <></> derogatory remarks',
    page: { screen: 'DeregatoryRemarks', action: '(KA) Clicked Derogatory remarks ' },
  },
  'Credit Age': {
    subtitle: 'Average age of your open accounts is <></>',
    page: { screen: 'CreditAge', action: '(KA) Clicked Credit age ' },
  },
  'Total Accounts': {
    subtitle: 'You have <></> opened and closed accounts',
    page: { screen: 'TotalAccounts', action: '(KA) Clicked Total accounts' },
  },
  'Credit Inquiries': {
    subtitle: 'You’ve applied for credit <></> times',
    page: { screen: 'CreditInquiries', action: '(KA) Clicked Credit inquiries' },
  },
};

export const mapper = (header = ''): Factor => lookUp(factorsByHeader, header) ?? { subtitle: header };

/** Empty if the factor has no value. */
export const getDescription = (header?: string, value?: string): string =>
  value ? mapper(header).subtitle.replace('<></>', () => value) : '';

/** Splits the factors into those with a high impact and all others, and keeps their order. */
export function byImpact(
  factors: Record<string, CreditFactor | undefined>,
): [CreditFactor[], CreditFactor[]] {
  const all = Object.values(factors).filter((factor) => factor !== undefined);
  const isHigh = ({ impact }: CreditFactor) => impact === 'High Impact';
  return [all.filter(isHigh), all.filter((factor) => !isHigh(factor))];
}
