import type { AmountBreakdown } from '../operations/walletResponses';
import { createStore } from './createStore';

/** Features whose intro the user has finished, but the backend hasn't recorded that yet. */
export type ExploredFeature =
  | 'cashboost'
  | 'cashback'
  | 'cheatSheet'
  | 'brella'
  | 'pfm'
  | 'feed'
  | 'tax'
  | 'zendrive'
  | 'idp'
  | 'creditMonitoring';

/** The dues that a card payment has paid off. Kept until Home has shown them. */
export interface DuesPaid {
  totalAmount: number;
  totalDueAmountInfo: AmountBreakdown;
}

/** `tipAmount` is in dollars. */
export interface PaidTip {
  userId: string;
  tipAmount: number;
}

/** What a user has started, until its end is known. */
export interface Unfinished {
  userId: string;
  /** A money movement was sent, and the user doesn't know its outcome, or hasn't read yet that it is unknown. */
  isMoneySent?: boolean;
  /**
   * When its request was sent, and the user's balance before that (`currentBalance` in `domains/wallet`). They tell
   * whether the backend may still be moving the money.
   */
  sentAt?: number;
  balance?: string;
  /** The bank that the backend was last asked to link, unless it refused. It may still be importing its data. */
  requestedBankId?: string;
}

const MAX_SHOWN_MESSAGES = 20;

export const preference = createStore(
  {
    viewedCustomToastOnIdP: false,
    viewedFeedCardLikeBottomSheet: false,
    viewedFeedCardDisLikeBottomSheet: false,
    viewedFeedCardBookMarkBottomSheet: false,
    IdpProtectedDataLength: 0,
    localFeaturesExplored: [] as readonly ExploredFeature[],
    amountBreakDownForDues: null as DuesPaid | null,
    /**
     * Paid tips that the backend hasn't recorded. They stay at sign-out, because only their own user's token can send
     * them.
     */
    unrecordedTips: [] as readonly PaidTip[],
    /** Stays at sign-out, because with a PIN each session ends after an hour, and its user needs it in the next one. */
    unfinished: [] as readonly Unfinished[],
    /**
     * The user whose conversation the support chat contains. Stays for the same reason. `null` if its messages were
     * written while nobody was signed in: they belong to the next user who signs in.
     */
    chatUserId: null as string | null,
    /** The marketing service's latest messages that were shown. It may send them again for a while. */
    shownMessageIds: [] as readonly string[],

    getViewedCustomToastOnIdP(): boolean {
      return this.viewedCustomToastOnIdP;
    },
    setViewedCustomToastOnIdP(): boolean {
      this.viewedCustomToastOnIdP = true;
      return true;
    },
    getViewedFeedCardLikeBottomSheet(): boolean {
      return this.viewedFeedCardLikeBottomSheet;
    },
    setViewedFeedCardLikeBottomSheet() {
      this.viewedFeedCardLikeBottomSheet = true;
    },
    getViewedFeedCardDisLikeBottomSheet(): boolean {
      return this.viewedFeedCardDisLikeBottomSheet;
    },
    setViewedFeedCardDisLikeBottomSheet() {
      this.viewedFeedCardDisLikeBottomSheet = true;
    },
    getViewedFeedCardBookMarkBottomSheet(): boolean {
      return this.viewedFeedCardBookMarkBottomSheet;
    },
    setViewedFeedCardBookMarkBottomSheet() {
      this.viewedFeedCardBookMarkBottomSheet = true;
    },
    getIDPProtectedData(): number {
      return this.IdpProtectedDataLength;
    },
    setIDPProtectedData(count: number) {
      this.IdpProtectedDataLength = count;
    },
    addLocalFeatureExplored(name: ExploredFeature) {
      this.localFeaturesExplored = [...this.localFeaturesExplored, name];
    },
    clearLocalFeatureExplored() {
      this.localFeaturesExplored = [];
    },
    setAmountBreakDownForDuesBottomSheet(record: DuesPaid) {
      this.amountBreakDownForDues = record;
    },
    clearAmountBreakDownForDues() {
      this.amountBreakDownForDues = null;
    },
    /** An amount of 0 removes the user's tip. */
    setUnrecordedTip(userId: string, tipAmount: number) {
      const others = this.unrecordedTips.filter((tip) => tip.userId !== userId);
      this.unrecordedTips = tipAmount ? [...others, { userId, tipAmount }] : others;
    },
    unfinishedOf(userId?: string | null): Partial<Unfinished> {
      return this.unfinished.find((one) => one.userId === userId) ?? {};
    },
    setUnfinished(userId: string | null | undefined, changes: Omit<Unfinished, 'userId'>) {
      if (!userId) return;
      const { isMoneySent, sentAt, balance, requestedBankId } = { ...this.unfinishedOf(userId), ...changes };
      const movement = isMoneySent ? { isMoneySent, sentAt, balance } : undefined;
      const others = this.unfinished.filter((one) => one.userId !== userId);
      this.unfinished =
        movement || requestedBankId ? [...others, { userId, requestedBankId, ...movement }] : others;
    },
    setChatUserId(userId: string | null) {
      this.chatUserId = userId;
    },
    addShownMessage(id: string) {
      this.shownMessageIds = [...this.shownMessageIds.slice(1 - MAX_SHOWN_MESSAGES), id];
    },
    /** Removes what the next user must not see or send. */
    clear() {
      this.shownMessageIds = [];
      this.localFeaturesExplored = [];
      this.amountBreakDownForDues = null;
    },
  },
  {
    key: 'Preference',
    fields: [
      'viewedCustomToastOnIdP',
      'viewedFeedCardLikeBottomSheet',
      'viewedFeedCardDisLikeBottomSheet',
      'viewedFeedCardBookMarkBottomSheet',
      'IdpProtectedDataLength',
      'localFeaturesExplored',
      'amountBreakDownForDues',
      'unrecordedTips',
      'unfinished',
      'chatUserId',
      'shownMessageIds',
    ],
  },
);
