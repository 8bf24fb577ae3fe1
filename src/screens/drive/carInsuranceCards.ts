import type { BannerCard } from '../../operations/walletResponses';

export const carInsuranceCards: (Omit<BannerCard, 'deepLink'> & { category: 'ZENDRIVE' | 'INSURANCE' })[] = [
  {
    _id: 'drive',
    category: 'ZENDRIVE',
    description: 'Kivo Drive',
    title: 'Drive well & save big on auto insurance!',
    linkText: 'Start driving',
    imageId: 'banner_explorer_kivodrive_new',
    primaryColor: '#FFEBC5',
    primaryCardBackground: '#FFEBC5',
    secondaryCardBackground: '#FFDC9A',
    titleColor: '#D97706',
    descriptionColor: '#D97706',
    buttonColor: '#D97706',
    buttonTextColor: '#FFFFFF',
  },
  {
    _id: 'quotes',
    category: 'INSURANCE',
    description: 'Insurance Quotes',
    title: 'Save big with \t personalized quotes!',
    linkText: 'View quotes',
    imageId: 'banner_payment_request_pending',
    primaryColor: '#E4FFEE',
    primaryCardBackground: 'rgba(242, 240, 252, 1)',
    secondaryCardBackground: '#E4D8FF',
    titleColor: '#512BA5',
    descriptionColor: '#512BA5',
    buttonColor: '#512BA5',
    buttonTextColor: '#FFFFFF',
  },
];
