import type { PrimaryCard } from '../../operations/feedAnswers';

/** These speak of a bank account, and show its bank. */
const OF_BANKS =
  /income_deposited|overdraft_likely|low_balance_alert|upcoming_payment|atm_withdrawal_fee_charged|nsf_fee_charged|overdraft_fee_charged/;

/** A card's logo, and what stands in where it doesn't load. */
export function logoOf({ cardKey = '', cardLogoId, secondaryCategoryLogoId }: PrimaryCard) {
  const isOfBank = OF_BANKS.test(cardKey);
  return {
    isOfBank,
    url: isOfBank ? `icons/banks/${cardLogoId}` : `icons/${cardLogoId}`,
    fallbackImageUrl: isOfBank ? `icons/${secondaryCategoryLogoId}` : undefined,
  };
}

export const titleOf = ({ cardName }: PrimaryCard): string => cardName || 'API data missing';

/** What events tell of a card; `missing` stands for what it doesn't have. */
export const wordsOf = ({ cardName, primaryCardInfo }: PrimaryCard, missing = '') => ({
  cardName,
  heroText: primaryCardInfo?.heroText || missing,
  merchantName: primaryCardInfo?.merchantName || missing,
});

/** Car insurance: its reactions are kept elsewhere. */
export const isAd = ({ cardTypeId = '' }: PrimaryCard): boolean => cardTypeId.includes('ad1');

export const adKeyOf = ({ providerType, adId, carrier }: PrimaryCard) => ({ providerType, adId, carrier });
