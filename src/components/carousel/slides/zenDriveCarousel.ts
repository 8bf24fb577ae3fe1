import { slide } from './slide';

export const zenDriveCarousel = [
  slide(
    'zd1',
    'Save money on Car Insurance',
    'v1693922170/kivo-app/banners/carousel_zendrive1.png',
    'Discounts that follow how you really drive.',
  ),
  slide(
    'zd2',
    'Get insights on your driving',
    'v1693922415/kivo-app/banners/carousel_zendrive2.png',
    'Improve your driving score: it looks at your speed, driving hours, vehicle handling and focus.',
  ),
  slide(
    'zd3',
    'Get personalized insurance plans',
    'v1693922415/kivo-app/banners/carousel_zendrive3.png',
    'If your driving qualifies, you may get a discount of your own on car insurance.',
  ),
];
