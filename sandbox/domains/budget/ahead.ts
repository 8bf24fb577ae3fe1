import { dollars } from '../../money/ledger';
import type { Open } from '../../money/open';
import { laterDay } from '../../time';
import { fileOf, groupOf, iconOf } from '../wallet/categories';
import { categoryOf } from '../wallet/transactions';
import type { Expected } from './figures';

const DAYS_AHEAD = 7;

const looks = {
  'GOING UP': { color: '#E6F2ED', titleColor: '#05944F', logoId: 'projection-up' },
  'GOING DOWN': { color: '#FFF7ED', titleColor: '#A64C00', logoId: 'projection-down' },
  STEADY: { color: '#F2F7FE', titleColor: '#0B499A', logoId: 'projection-steady' },
  'OVERDRAFT LIKELY': { color: '#FFE6E3', titleColor: '#C02021', logoId: 'projection-overdraft' },
};

export const daysAfter = (day: string): string[] =>
  Array.from({ length: DAYS_AHEAD }, (_, index) => laterDay(day, index + 1));

/** The id of the feed card that explains an expected overdraft. */
export const overdraftCardOf = (account: string): string => `overdraft-${account}`;

const sumOf = (list: Expected[]) => list.reduce((all, { cents }) => all + cents, 0);

/** The combined balance at the end of each of the next days, and whether one of the accounts will be overdrawn. */
export function tilesOf({ ledger }: Open, upcoming: Expected[], accounts: string[], days: string[]) {
  const of = (id: string) => upcoming.filter(({ account }) => account === id);
  return days.map((date) => {
    const balances = accounts.map(
      (id) => ledger.balance(id) + sumOf(of(id).filter((one) => one.date <= date)),
    );
    const change = sumOf(accounts.flatMap(of).filter((one) => one.date === date));
    const isShort = balances.some((cents) => cents < 0);
    const title = isShort
      ? 'OVERDRAFT LIKELY'
      : change > 0
        ? 'GOING UP'
        : change < 0
          ? 'GOING DOWN'
          : 'STEADY';
    const projectedBalance = dollars(balances.reduce((sum, cents) => sum + cents, 0));
    return { title, date, projectedBalance, ...looks[title] } as const;
  });
}

export function billRecord(state: Open, { entry, cents, date, account }: Expected) {
  const isWallet = account === state.funds.wallet;
  const category = categoryOf(state, entry);
  const { name: primaryCategoryName } = groupOf(category);
  return {
    sourceTransactionId: entry.id,
    name: entry.name,
    merchantName: entry.name,
    amount: dollars(cents),
    date,
    primaryCategoryName,
    sourceAccountId: account,
    source: isWallet ? 'Kivo' : 'Bank',
    merchantLogoId: isWallet ? 'kivo' : fileOf(entry.name),
    secondaryCategoryName: category,
    secondaryCategoryLogoId: iconOf(category),
    primaryCategoryLogoId: iconOf(primaryCategoryName),
  };
}
