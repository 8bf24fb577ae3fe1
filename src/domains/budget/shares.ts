export const isOverLimit = (amount = 0, projected = 0): boolean => Math.abs(amount) > Math.abs(projected);

/**
 * The used part of a category's budget, in whole percent. It is never above 100, because it sets the length of a bar.
 */
export function usedShare(amount = 0, projected = 0): number {
  const share = Math.abs(Math.ceil((amount / projected) * 100));
  return Number.isNaN(share) ? 0 : Math.min(share, 100);
}
