import type { Reward, RewardOrder } from '../../operations/rewardAnswers';

interface Pictured {
  images?: Reward['images'];
  productImage?: string;
  productDetails?: Reward['productDetails'] | RewardOrder['productDetails'];
}

/** The front of a gift card: a small one as the picture service cuts it, or the whole that came with a bought one. */
export function frontOf(card: Pictured, size?: { width: number; height: number }): string | undefined {
  const image = card.productDetails?.image;
  const own = typeof image === 'string' ? undefined : image?.src;
  if (!size) return own || card.productImage || (typeof image === 'string' ? image : undefined);
  return (own || card.images?.[0]?.src)?.replace(
    '/upload/',
    `/upload/c_fit,h_${size.height},w_${size.width}/`,
  );
}
