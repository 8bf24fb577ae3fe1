import type { RewardDetail } from '../../operations/rewardResponses';

/** With a single `sku`, the amount has to be in its range. With several, the user has chosen one of their amounts. */
export function isOnSale(details: RewardDetail | undefined, amount: string): boolean {
  const sku = details?.sku ?? [];
  const [{ min = Number.NaN, max = Number.NaN } = {}] = sku;
  return sku.length > 1 || (Number(amount) >= min && Number(amount) <= max);
}
