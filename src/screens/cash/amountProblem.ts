import { toCents } from '../../utils/money';

interface Limits {
  /** The limit of the destination. This and the two balances are in dollars. */
  limit: number;
  wallet: number;
  brella: number;
  hasAccount: boolean;
}

/** Checks an amount to withdraw. Returns the key of the error text, or `undefined` if the amount is valid. */
export function amountProblem(amount: string, { limit, wallet, brella, hasAccount }: Limits) {
  const cents = toCents(amount);
  const takesBrella = cents > toCents(wallet) && toCents(wallet) + toCents(brella) > cents;
  if (cents < 100) return 'error.validation.withdrawalAmount';
  if (cents > toCents(limit)) return 'error.validation.withdrawalLimit';
  if (cents < 500 && takesBrella) return 'error.validation.brellaWithdrawalAmount';
  return hasAccount ? undefined : 'error.validation.debitCard';
}
