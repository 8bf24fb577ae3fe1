import type { PrimaryCard } from '../../operations/feedResponses';

/** Cards of these kinds are about a bank account and show the logo of its bank. */
const BANK_CARD_KEYS =
  /income_deposited|overdraft_likely|low_balance_alert|upcoming_payment|atm_withdrawal_fee_charged|nsf_fee_charged|overdraft_fee_charged/;

/** A card's logo, and a fallback if that doesn't load. */
export function logoOf({ cardKey = '', cardLogoId, secondaryCategoryLogoId }: PrimaryCard) {
  const isOfBank = BANK_CARD_KEYS.test(cardKey);
  return {
    isOfBank,
    url: isOfBank ? `icons/banks/${cardLogoId}` : `icons/${cardLogoId}`,
    fallbackImageUrl: isOfBank ? `icons/${secondaryCategoryLogoId}` : undefined,
  };
}

export const titleOf = ({ cardName }: PrimaryCard): string => cardName || 'API data missing';

/** The texts of a card for analytics events. `missing` replaces those that the card doesn't have. */
export const wordsOf = ({ cardName, primaryCardInfo }: PrimaryCard, missing = '') => ({
  cardName,
  heroText: primaryCardInfo?.heroText || missing,
  merchantName: primaryCardInfo?.merchantName || missing,
});

/** Ads for car insurance. The backend saves reactions to them with a different mutation. */
export const isAd = ({ cardTypeId = '' }: PrimaryCard): boolean => cardTypeId.includes('ad1');

export const adKeyOf = ({ providerType, adId, carrier }: PrimaryCard) => ({ providerType, adId, carrier });
