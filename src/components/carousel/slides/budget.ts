import { slide } from './slide';

const fees = 'Get a heads-up when your balance runs low, before an overdraft or NSF fee is charged.';
const bills = 'We remind you of subscriptions before they renew, so that you can pay or cancel them in time.';
const expenses = 'See what you spend by merchant and category, and know which bills come next.';

export const budgetCarouselList = [
  slide('mcc1', 'Protect yourself from bank fees', 'v1670245022/kivo-app/images/ban1_xeu7ps.png', fees),
  slide('mcc2', 'Manage bills and subscriptions', 'v1670245032/kivo-app/images/ban2_phvyo4.png', bills),
  slide('mcc3', 'Plan and track expenses better', 'v1670245046/kivo-app/images/ban3_mlv2la.png', expenses),
];

export const pfmCarousel = [
  slide(
    'pfm-carousel-1',
    'Plan and track expenses better',
    'v1675187772/kivo-app/images/pfm-carousel1.png',
    expenses,
  ),
  slide(
    'pfm-carousel-2',
    'Protect yourself from bank fees',
    'v1675187772/kivo-app/images/pfm-carousel2.png',
    fees,
  ),
  slide(
    'pfm-carousel-3',
    'Manage bills and subscriptions',
    'v1675187772/kivo-app/images/pfm-carousel3.png',
    bills,
  ),
];
