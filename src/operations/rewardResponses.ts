/** Money that the user can earn, has earned or has already used. Every field can be missing. */
export interface BoostOffer {
  _id?: string;
  /** "Locked" or "Unlocked" for current offers. */
  status?: string;
  /** What the user has to do to unlock the boost. */
  offerKey?: string;
  category?: string;
  imageKey?: string;
  offerAmount?: number;
  /** The unused part of an unlocked boost. */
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
  /** A Mega boost, which the user gets for doing something several times in a row. */
  showMegaBoostCounter?: boolean;
  maxStreakRequired?: number;
  currentStreak?: number;
  streakBroken?: boolean;
  megaBoostInfo?: string;
}

/** A gift card that the user can buy. */
export interface Reward {
  id: string;
  name?: string;
  images?: { src?: string }[] | null;
  productDetails?: { image?: { src?: string } | null } | null;
  totalPrice?: number;
}

export interface RewardDetail {
  /** HTML, like all texts about gift cards. */
  name?: string;
  /** One range, or an entry for each fixed amount. */
  sku?: { min?: number; max?: number }[] | null;
  disclosure?: string;
}

/** A gift card that the user has bought. */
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

/** For each sticker of the seasonal campaign, and for the scratch card that the user gets for all five. */
export type CampaignStats = Record<
  string,
  { count?: number; lock?: boolean; receiverName?: string; rewardAmount?: number } | null | undefined
>;
