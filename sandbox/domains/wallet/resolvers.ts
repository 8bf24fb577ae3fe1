import { accounts } from './accounts';
import { updateSwipecard } from './banners';
import { cardPayments } from './cardPayments';
import { deposits } from './deposits';
import { limits } from './limits';
import { fundsSummary } from './summary';
import { transactions } from './transactions';
import { withdrawals } from './withdrawals';

export const wallet = {
  ...accounts,
  ...transactions,
  ...limits,
  ...withdrawals,
  ...deposits,
  ...cardPayments,
  fundsSummary,
  updateSwipecard,
};
