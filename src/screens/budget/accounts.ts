import type { BudgetAccountBalance, BudgetHome } from '../../operations/budgetResponses';

export interface BudgetAccount extends Partial<BudgetAccountBalance> {
  /** "overall", or the account's `sourceAccountId`. */
  id: string;
  title: string;
  logo: string;
}

const overall: BudgetAccount = {
  id: 'overall',
  title: 'All bank accounts',
  logo: 'icons/bank_accounts_black',
};

export const nameOf = ({ accountName = '', mask = '' }: { accountName?: string; mask?: string }): string =>
  `${accountName} ${mask}`.trim();
export const bankLogo = (institutionId = ''): string => `icons/banks/${institutionId}.png`;

export const accountsOf = ({ lastBalanceUpdate }: BudgetHome): BudgetAccount[] => [
  overall,
  ...(lastBalanceUpdate?.accountBalances ?? []).map((account) => ({
    ...account,
    id: account.sourceAccountId,
    title: nameOf(account),
    logo: bankLogo(account.institutionId),
  })),
];
