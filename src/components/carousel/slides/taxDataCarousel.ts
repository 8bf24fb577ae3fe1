/*
 * Holds the slides about tax filing, built by `slide` when the module loads.
 */
import { slide } from './slide';

/**
 * The $10,000 of penalty protection is also promised in slide `oc4` of the onboarding carousel, so
 * both texts depend on the same amount.
 */
export const taxDataCarousel = [
  slide(
    'tax1',
    'All combinations supported',
    'v1675189448/kivo-app/images/tax_carousel_1.png',
    'Several states, every filing status and all common income forms.',
  ),
  slide(
    'tax2',
    'Maximum refund or your money back',
    'v1675189448/kivo-app/images/tax_carousel_2.png',
    'You get the largest refund that you are entitled to, guaranteed.*',
  ),
  slide(
    'tax3',
    'IRS penalty protection up to $10,000',
    'v1675189448/kivo-app/images/tax_carousel_3.png',
    'We guarantee accurate figures. If we get one wrong, we pay IRS penalties of up to $10,000.',
  ),
];
