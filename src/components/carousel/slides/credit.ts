/*
 * Holds the slides about credit monitoring and about identity protection as two independent
 * arrays, built by `slide` when the module loads.
 */
import { slide } from './slide';

/**
 * `useCarousel` works with positions and not with ids. Where it runs a list like this one, moving
 * a slide changes the screen number in its analytics events.
 */
export const monitorCashCarousel = [
  slide(
    'mcc1',
    'Track your credit score progress',
    'v1675186544/kivo-app/images/cm-carousel1.png',
    'See your score and the bureau’s full report, and how far you have come since you joined.',
  ),
  slide(
    'mcc2',
    'Simulate your credit score',
    'v1675186544/kivo-app/images/cm-carousel2.png',
    'Try out a new loan or a paid-off card, and see what it would do to your score.',
  ),
  slide(
    'mcc3',
    'Secure your financial health',
    'v1675186544/kivo-app/images/cm-carousel3.png',
    'Your open balances, active accounts, payment record and credit standing, at a glance.',
  ),
];

/**
 * The ids start with `dpc`, and `dpc1` is also the id of the slide in `linkBankCarousel`. That
 * works as long as each carousel is keyed on its own.
 */
export const protectDataCarousel = [
  slide(
    'dpc1',
    '$1M insurance for identity theft',
    'v1675189448/kivo-app/images/idp-carousel1.png',
    'Lost wages, legal fees and the other costs of restoring your identity are paid back, without a deductible.',
  ),
  slide(
    'dpc2',
    'Data monitored on dark-web',
    'v1675189448/kivo-app/images/idp-carousel2.png',
    'We keep scanning, and alert you the moment your data turns up where it shouldn’t.',
  ),
  slide(
    'dpc3',
    'Monitor SSN & address change',
    'v1675189448/kivo-app/images/idp-carousel3.png',
    'Get an alert when somebody changes your address or redirects your mail without asking you.',
  ),
];
