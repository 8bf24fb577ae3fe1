/*
 * Holds the slides about car insurance priced by driving behaviour, built by `slide` when the
 * module loads.
 */
import { slide } from './slide';

/**
 * The second text is in double quotes because it contains a straight apostrophe, which would end a
 * single-quoted string.
 */
export const zenDriveCarousel = [
  slide(
    'zd1',
    'Save money on Car Insurance',
    'v1693922170/kivo-app/banners/carousel_zendrive1.png',
    'Get personalized discounts that consider your actual driving behavior. The safer you drive, the more you can save.',
  ),
  slide(
    'zd2',
    'Get insights on your driving',
    'v1693922415/kivo-app/banners/carousel_zendrive2.png',
    "We'll help you improve your driving score by focusing on speed management, safe driving hours, vehicle handling and focused driving.",
  ),
  slide(
    'zd3',
    'Get personalized insurance plans',
    'v1693922415/kivo-app/banners/carousel_zendrive3.png',
    'Once you become eligible, you may qualify for a personalized discount on your car insurance.',
  ),
];
