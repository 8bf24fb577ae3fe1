import { updateSwipecard } from './banners';
import { cardPayments } from './cardPayments';
import { deposits } from './deposits';
import { giftCards } from './giftCards';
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
  ...giftCards,
  fundsSummary,
  updateSwipecard,
};
