/*
 * Holds two arrays of slides about the feed, one explaining its functions and one for getting
 * started, both built by `slide` when the module loads.
 */
import { slide } from './slide';

/**
 * `ec1` to `ec3` are also ids in `brellaCarousel`, with other contents. Code that looks up a slide
 * by id therefore has to know the carousel too.
 */
export const explainerCarousel = [
  slide(
    'ec1',
    'Introducing an interactive feed',
    'v1683181826/kivo-app/images/feed1.png',
    'Like a card or wave it away, and the feed learns what helps you. Bookmark what you want to read later.',
  ),
  slide(
    'ec2',
    'Get insights from bank transactions',
    'v1681980325/kivo-app/images/linkBank2.png',
    'Don’t wait for the monthly statement: see as it happens where your money goes and where you could save.',
  ),
  slide(
    'ec3',
    'Stay on top of all your accounts',
    'v1681980325/kivo-app/images/linkBank3.png',
    'Connect all your bank accounts and credit cards, and follow every transaction in one place.',
  ),
];

/**
 * The picture names end in a suffix such as `_oso6b8`, which is part of the path and has to be
 * kept when a picture is replaced or moved.
 */
export const feedGetStarted = [
  slide(
    'fgs1',
    'Get started with feeds',
    'v1666177347/kivo-app/images/success_oso6b8.png',
    'Learn something new every day about how you manage your money.',
  ),
  slide(
    'fgs2',
    'Save bank fees',
    'v1666177347/kivo-app/images/saveBankFees_uinxlh.png',
    'Low-balance alerts reach you before an overdraft or NSF fee is charged.',
  ),
  slide(
    'fgs3',
    'Plan & track spends',
    'v1666177347/kivo-app/images/planAndTrack_sykp7o.png',
    'Follow your spending by merchant and category, and know which bills come next.',
  ),
];
