import { accounts } from './accounts';
import { updateSwipecard } from './banners';
import { payments } from './payments';
import { fundsSummary } from './summary';
import { transactions } from './transactions';

export const wallet = { ...accounts, ...transactions, ...payments, fundsSummary, updateSwipecard };
