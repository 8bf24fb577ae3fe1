import { toCents } from '../../utils/money';

interface Limits {
  /** Dollars: the most that this destination may take, and where the money comes from. */
  limit: number;
  wallet: number;
  brella: number;
  hasAccount: boolean;
}

/** What is wrong with an amount to withdraw, as the key of its text. */
export function amountProblem(amount: string, { limit, wallet, brella, hasAccount }: Limits) {
  const cents = toCents(amount);
  const takesBrella = cents > toCents(wallet) && toCents(wallet) + toCents(brella) > cents;
  if (cents < 100) return 'error.validation.withdrawalAmount';
  if (cents > toCents(limit)) return 'error.validation.withdrawalLimit';
  if (cents < 500 && takesBrella) return 'error.validation.brellaWithdrawalAmount';
  return hasAccount ? undefined : 'error.validation.debitCard';
}
