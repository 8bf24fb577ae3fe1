import { accounts } from './accounts';
import { updateSwipecard } from './banners';
import { cardPayments } from './cardPayments';
import { payments } from './payments';
import { fundsSummary } from './summary';
import { transactions } from './transactions';

export const wallet = {
  ...accounts,
  ...transactions,
  ...payments,
  ...cardPayments,
  fundsSummary,
  updateSwipecard,
};
