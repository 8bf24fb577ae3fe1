import type { DueItem, FeeWaiver } from '../../operations/moneyAnswers';
import { toCents } from '../../utils/money';

type LateFee = NonNullable<FeeWaiver['lateFees']>[number];

/** "Late fee - " stands before what the fee is for. */
const PREFIX = 11;

/** "$1,250.00" in dollars; nothing for what is no amount. */
function readAmount(text: string): number | undefined {
  const written = text.slice(1).trim();
  return /^\d[\d,]*(\.\d+)?$/.test(written) ? toCents(written) / 100 : undefined;
}

/** The fees that can be waived. One whose amount can't be read is none of them. */
export const readLateFees = (fees: readonly LateFee[] = []): DueItem[] =>
  fees.flatMap(({ header, amount, subtext }) => {
    const dollars = readAmount(amount);
    if (dollars === undefined) return [];
    return { name: 'Late Fees', description: header.slice(PREFIX), amount: dollars, dueDate: subtext };
  });

export const totalOf = (fees: readonly DueItem[]): number =>
  fees.reduce((cents, { amount }) => cents + toCents(amount), 0) / 100;
