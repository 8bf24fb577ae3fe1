import type { FeeWaiver } from '../../operations/advanceResponses';
import type { DueItem } from '../../operations/walletResponses';
import { toCents } from '../../utils/money';

type LateFee = NonNullable<FeeWaiver['lateFees']>[number];

/** The length of "Late fee - ", which comes before the purpose of the fee. */
const PREFIX_LENGTH = 11;

/** Parses an amount such as "$1,250.00". Returns `undefined` if the text isn't one. */
function readAmount(text: string): number | undefined {
  const digits = text.slice(1).trim();
  return /^\d[\d,]*(\.\d+)?$/.test(digits) ? toCents(digits) / 100 : undefined;
}

/** Fees with an unreadable amount are left out. */
export const readLateFees = (fees: readonly LateFee[] = []): DueItem[] =>
  fees.flatMap(({ header = '', amount = '', subtext }) => {
    const dollars = readAmount(amount);
    if (dollars === undefined) return [];
    return { name: 'Late Fees', description: header.slice(PREFIX_LENGTH), amount: dollars, dueDate: subtext };
  });

export const totalOf = (fees: readonly DueItem[]): number =>
  fees.reduce((cents, { amount }) => cents + toCents(amount), 0) / 100;
