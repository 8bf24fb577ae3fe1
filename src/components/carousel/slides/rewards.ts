/*
 * Holds the slides about boosts and about cash back as two separate arrays, built by `slide` when
 * the module loads.
 */
import { slide } from './slide';

/**
 * Both arrays here use the ids `cb1` to `cb3`, so the lists need new ids before they can be merged
 * into one carousel.
 */
export const cashBoostCarousel = [
  slide(
    'cb1',
    'Get more cash with Boost',
    'v1691495945/kivo-app/banners/expl_1_Cashboost.png',
    'Good money habits pay off: each boost gives you more cash in advance.',
  ),
  slide(
    'cb2',
    'Auto-added to your Brella™',
    'v1691495945/kivo-app/banners/expl2_cashboost.png',
    'Every boost that you earn is added to your available Brella balance.',
  ),
  slide(
    'cb3',
    'Unlock and use before it expires',
    'v1691495945/kivo-app/banners/expl3_cashboost.png',
    'Simple steps, such as linking a bank account, unlock boosts. Spend them through Brella.',
  ),
];

/**
 * The numbers in the picture names don't follow the slides: `cb2` shows `cashback3.png` and `cb3`
 * shows `cashback2.png`. The position in the array sets the order.
 */
export const cashBackCarousel = [
  slide(
    'cb1',
    'Get up to 20% cash back',
    'v1685600390/kivo-app/images/cashback1.png',
    'Link a credit or debit card to unlock rewards and cash back.',
  ),
  slide(
    'cb2',
    '3,000+ of your favourite brands',
    'v1685600697/kivo-app/images/cashback3.png',
    'Earn cash back in the shops and restaurants that you like anyway.',
  ),
  slide(
    'cb3',
    'Offers around the corner',
    'v1685600390/kivo-app/images/cashback2.png',
    'See which places near you pay you back today.',
  ),
];
