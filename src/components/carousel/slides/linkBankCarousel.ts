/*
 * Describes the slide that asks for a bank account, in two variants, of which the second is
 * derived from the first when the module loads.
 */
import { pictureAddress } from '../../image/pictureAddress';
import { type CarouselSlide, slide } from './slide';

/**
 * The feature icons call `pictureAddress` themselves, because `slide` converts only its own
 * picture. `autoLinkCarousel` copies the slide but shares this `featureList` array, so changing
 * the array at run time would show in both.
 */
export const linkBankCarousel: CarouselSlide[] = [
  {
    ...slide(
      'dpc1',
      'Link bank account',
      'v1672393695/kivo-app/images/link-bank.png',
      'Link it to add money to your wallet, see if you qualify for a cash advance, plan a budget and send money.',
    ),
    featureList: [
      {
        id: '1',
        icon: pictureAddress('kivo-app/icons/bank_fees'),
        title: '10,000+ banks available',
        description: 'Choose from the list & link bank in seconds',
      },
      {
        id: '2',
        icon: pictureAddress('kivo-app/icons/data_protected'),
        title: 'Your data is protected',
        description: 'Bank data will be encrypted and transmitted via a secure connection.',
      },
    ],
  },
];

/** For the screen that opens the list of banks by itself: the same slide with another picture. */
export const autoLinkCarousel: CarouselSlide[] = linkBankCarousel.map((item) => ({
  ...item,
  image: pictureAddress('kivo-app/images/cs3'),
}));
