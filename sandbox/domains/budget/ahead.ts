import { dollars } from '../../money/ledger';
import type { Open } from '../../money/open';
import { DAY } from '../../money/wallet';
import { categoryOf } from '../wallet/transactions';
import { groupOf, keyOf } from './categories';
import { dayOf, type Expected } from './figures';

const DAYS_AHEAD = 7;

const looks = {
  'GOING UP': { color: '#E6F2ED', titleColor: '#05944F', logoId: 'projection-up' },
  'GOING DOWN': { color: '#FFF7ED', titleColor: '#A64C00', logoId: 'projection-down' },
  STEADY: { color: '#F2F7FE', titleColor: '#0B499A', logoId: 'projection-steady' },
  'OVERDRAFT LIKELY': { color: '#FFE6E3', titleColor: '#C02021', logoId: 'projection-overdraft' },
};

export const daysAfter = (day: string): string[] =>
  Array.from({ length: DAYS_AHEAD }, (_, index) => dayOf(Date.parse(day) + (index + 1) * DAY));

/** The card that explains why an account will be empty. */
export const overdraftCardOf = (account: string): string => `overdraft-${account}`;

/** What an account will hold at the end of each of the next days. */
export function tilesOf({ ledger }: Open, coming: Expected[], accounts: string[], days: string[]) {
  const sum = (list: Expected[]) => list.reduce((all, { cents }) => all + cents, 0);
  const own = coming.filter(({ account }) => accounts.includes(account));
  const present = accounts.reduce((all, id) => all + ledger.balance(id), 0);
  return days.map((date) => {
    const change = sum(own.filter((one) => one.date === date));
    const balance = present + sum(own.filter((one) => one.date <= date));
    const title =
      balance < 0 ? 'OVERDRAFT LIKELY' : change > 0 ? 'GOING UP' : change < 0 ? 'GOING DOWN' : 'STEADY';
    return { title, date, projectedBalance: dollars(balance), ...looks[title] } as const;
  });
}

export const fileOf = (name: string) => keyOf(name).replaceAll('_', '-');

export function billRecord(state: Open, { entry, cents, date, account }: Expected) {
  const isOwn = account === state.funds.wallet;
  const category = categoryOf(state, entry);
  const { name: primaryCategoryName } = groupOf(category);
  return {
    ...{ sourceTransactionId: entry.id, name: entry.name, merchantName: entry.name },
    ...{ amount: dollars(cents), date, primaryCategoryName, sourceAccountId: account },
    source: isOwn ? 'Kivo' : 'Bank',
    merchantLogoId: isOwn ? 'kivo' : fileOf(entry.name),
    secondaryCategoryName: category,
    ...{ secondaryCategoryLogoId: fileOf(category), primaryCategoryLogoId: fileOf(primaryCategoryName) },
  };
}
