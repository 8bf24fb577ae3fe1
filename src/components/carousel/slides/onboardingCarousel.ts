/*
 * Holds the slides of the onboarding tour in a single array, built by `slide` when the module
 * loads.
 */
import { slide } from './slide';

export const onboardingCarousel = [
  slide(
    'oc1',
    'Access cash for emergencies',
    'v1669053302/kivo-app/images/onboarding-1_ne3ior.png',
    'Up to $1,000 for gas, groceries and the other things a day needs.',
  ),
  slide(
    'oc2',
    'Add and send money for free',
    'kivo-app/images/onboarding-carousel-send-money',
    'Send money to the people you love without the hassle, even if they have no bank account.',
  ),
  {
    ...slide(
      'oc3',
      'Get cash for emergencies',
      'v1678694207/kivo-app/images/onboarding-2.png',
      'Meet Brella: $20 to $1,000 right away, whatever you earn.\u00a0No interest. No credit checks. No due date. No tips.',
    ),
    superTitleWord: '',
    superText: '',
  },
  slide(
    'oc4',
    'Free federal & state tax filing ',
    'v1684837593/kivo-app/images/onBoarding_tax.png',
    'Simple or complex returns, your maximum refund guaranteed, up to $10,000 in penalty protection, and audit support.',
  ),
  slide(
    'oc5',
    'Introducing your AI-powered BFF',
    'v1684837469/kivo-app/images/onboarding_ai.png',
    'Your Better Financial Feed tells you which bills are coming, how to avoid bank fees, and what suits you.',
  ),
  slide(
    'oc6',
    'Get up to 20% cashback',
    'v1684837851/kivo-app/images/onBoarding_cashback.png',
    'Some of what you spend every day comes back to you.',
  ),
  slide(
    'oc7',
    'Monitor & grow credit score',
    'v1684837991/kivo-app/images/onBoarding_monitor.png',
    'Follow your credit history, get alerts on changes, and learn what moves your score.',
  ),
  slide(
    'oc8',
    'Protect data from fraudsters',
    'v1684838070/kivo-app/images/onBoarding_idp.png',
    'If somebody steals your identity, we pay you back what it costs to restore it.',
  ),
];
