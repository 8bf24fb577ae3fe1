/** Money that somebody can earn, has earned or had. Any field can be missing. */
export interface BoostOffer {
  _id?: string;
  /** "Locked" or "Unlocked" while it is offered. */
  status?: string;
  /** What unlocks it. */
  offerKey?: string;
  category?: string;
  imageKey?: string;
  offerAmount?: number;
  /** What is left of an unlocked one. */
  availableAmount?: number;
  offerTitle?: string;
  offerTitleColor?: string;
  subTitle?: string;
  subTitleColor?: string;
  detailsOfferTitle?: string;
  offerDetails?: string;
  offerChangeText?: string;
  offerChangeDate?: string;
  isPowerPlayOn?: boolean;
  isAvailable?: boolean;
  isUnlocked?: boolean;
  /** A Mega boost, for something done several times on end. */
  showMegaBoostCounter?: boolean;
  maxStreakRequired?: number;
  currentStreak?: number;
  streakBroken?: boolean;
  megaBoostInfo?: string;
}

/** A gift card on sale. */
export interface Reward {
  id: string;
  name?: string;
  images?: { src?: string }[] | null;
  productDetails?: { image?: { src?: string } | null } | null;
  totalPrice?: number;
}

export interface RewardDetail {
  /** HTML, as all texts about gift cards. */
  name?: string;
  /** One range of amounts, or an entry for each amount. */
  sku?: { min?: number; max?: number }[] | null;
  disclosure?: string;
}

/** A gift card that was bought. */
export interface RewardOrder {
  id: string;
  name?: string;
  productDetails?: { name?: string; image?: { src?: string } | string | null; description?: string } | null;
  productImage?: string;
  totalPrice?: number;
  status?: string;
  rewardLink?: string | null;
  vouchers?: RewardVoucher[] | null;
  expiryAndValidity?: string;
  howToUse?: string;
  termsAndConditions?: string;
}

export interface RewardVoucher {
  code?: string | null;
  pin?: string;
  faceValue?: number;
  validityDate?: string | null;
  url?: string;
}
