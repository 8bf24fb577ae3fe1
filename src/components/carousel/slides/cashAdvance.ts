/*
 * Holds the texts and pictures of two carousels as plain arrays, built once when the module loads.
 * Each entry goes through `slide`, which turns the picture path into an image address, so the
 * paths here are never image sources by themselves.
 */
import { slide } from './slide';

/**
 * The $20 to $1,000 range and the picture of `ec1` also appear in slide `oc3` of the onboarding
 * carousel, so a change of the limits has to be made in both. The spread comes first, and the two
 * super fields are added to what `slide` returns. A `\n` in a title forces a line break there.
 */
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

/**
 * These ids also occur in `monitorCashCarousel`, so they can't serve as keys once the two lists
 * are joined.
 */
export const cheatSheetCarousel = [
  slide(
    'mcc1',
    'Understand the financial gaps',
    'v1682319529/kivo-app/images/cs1.png',
    "Don't worry! We are here to help you. Based on our learnings,  swipe to find few ways to learn, track, level up and qualify for emergency funds. Good luck!",
  ),
  slide(
    'mcc2',
    'Track progress on cheat sheet',
    'v1682319529/kivo-app/images/cs2.png',
    'Get all the tips you need to  cut down on expenses, and stay on top of your bills. Plus, tracking your progress will increase your chances for qualifying for emergency funds.',
  ),
  slide(
    'mcc3',
    'Finish up all gaps & get qualified',
    'v1682319529/kivo-app/images/cs3.png',
    'Outrun your financial gaps based on the provided recommendations & get qualified for emergency cash.',
  ),
];
