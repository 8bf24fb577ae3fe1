import type { RewardDetail } from '../../operations/rewardAnswers';

/** A card of one range takes any amount in it; one of several amounts is bought by choosing. */
export function isOnSale(details: RewardDetail | undefined, amount: string): boolean {
  const sku = details?.sku ?? [];
  const [{ min = Number.NaN, max = Number.NaN } = {}] = sku;
  return sku.length > 1 || (Number(amount) >= min && Number(amount) <= max);
}
