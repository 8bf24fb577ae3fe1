import { updateSwipecard } from './banners';
import { cardPayments } from './cardPayments';
import { deposits } from './deposits';
import { limits } from './limits';
import { fundsSummary } from './summary';
import { transactions } from './transactions';
import { withdrawals } from './withdrawals';

export const wallet = {
  ...transactions,
  ...limits,
  ...withdrawals,
  ...deposits,
  ...cardPayments,
  fundsSummary,
  updateSwipecard,
};
