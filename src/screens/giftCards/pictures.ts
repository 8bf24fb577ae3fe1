import type { Reward, RewardOrder } from '../../operations/rewardResponses';

interface Pictured {
  images?: Reward['images'];
  productImage?: string;
  productDetails?: Reward['productDetails'] | RewardOrder['productDetails'];
}

/** The picture of a gift card. With a `size`, the picture service scales it down. */
export function frontOf(card: Pictured, size?: { width: number; height: number }): string | undefined {
  const image = card.productDetails?.image;
  const productPicture = typeof image === 'string' ? undefined : image?.src;
  if (!size) return productPicture || card.productImage || (typeof image === 'string' ? image : undefined);
  return (productPicture || card.images?.[0]?.src)?.replace(
    '/upload/',
    `/upload/c_fit,h_${size.height},w_${size.width}/`,
  );
}
