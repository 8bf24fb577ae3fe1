import { slide } from './slide';

export const brellaCarousel = [
  {
    ...slide(
      'ec1',
      'Get cash instantly with Brella',
      'v1678694207/kivo-app/images/onboarding-2.png',
      'It pays to have money set aside. Until you do, Brella covers the unexpected with $20 to $1,000, no interest or credit checks.',
    ),
    superTitleWord: '',
    superText: '',
  },
  slide(
    'ec2',
    'Auto-returns with no due date',
    'v1673083150/kivo-app/images/no-due-date.png',
    'When money arrives in your linked bank account, the cash you used returns to your wallet automatically.',
  ),
  slide(
    'ec3',
    'No interest\nNo credit checks',
    'v1673083665/no-interest.png',
    'We find out if you qualify without a credit check, and you pay back only what you used.',
  ),
  slide(
    'ec4',
    'Get boosts with\ngood money habits',
    'v1673084092/boost-brella.png',
    'Good money habits earn you boosts, and every boost raises your Brella limit.',
  ),
  slide(
    'ec5',
    'Cash-in & cash-out wherever you need',
    'v1673084181/cash-in-cash-out.png',
    'Move money between your wallet and your linked bank account or debit card, either way.',
  ),
];

export const cheatSheetCarousel = [
  slide(
    'mcc1',
    'Understand the financial gaps',
    'v1682319529/kivo-app/images/cs1.png',
    'Swipe on to learn how you can qualify for emergency funds.',
  ),
  slide(
    'mcc2',
    'Track progress on cheat sheet',
    'v1682319529/kivo-app/images/cs2.png',
    'Find tips to cut expenses and keep up with bills. Every step you finish improves your chance to qualify.',
  ),
  slide(
    'mcc3',
    'Finish up all gaps & get qualified',
    'v1682319529/kivo-app/images/cs3.png',
    'Follow the recommendations, and you qualify for emergency cash.',
  ),
];
