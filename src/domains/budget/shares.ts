export const isOverLimit = (amount = 0, projected = 0): boolean => Math.abs(amount) > Math.abs(projected);

/** How much of a category's budget is used, in whole percent. What went over it fills the bar. */
export function usedShare(amount = 0, projected = 0): number {
  const share = Math.abs(Math.ceil((amount / projected) * 100));
  return Number.isNaN(share) ? 0 : Math.min(share, 100);
}
