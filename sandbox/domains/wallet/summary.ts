import { type Context, open } from '../../context';
import { advanceLeft } from '../../money/boosts';
import { advancesOf } from '../../money/borrowing';
import { duesSummary } from '../../money/dues';
import { dollars } from '../../money/ledger';
import { hasAdvance, type Open } from '../../money/open';
import { canWithdrawTo } from '../../money/wallet';
import { momentOf } from '../../time';
import { accountRecord } from '../banks/accounts';
import type { cardRecord } from '../banks/cards';
import { offersSummary } from '../rewards/offers';
import { bannersFor } from './banners';
import { refundOffers, withdrawable } from './cardPayments';
import { boughtGiftCards } from './giftCards';
import { nameFor } from './transactions';

type CardRecord = ReturnType<typeof cardRecord>;
const isVerified = ({ accountLinkStatus }: CardRecord) => accountLinkStatus === 'verified';

/**
 * The cards of an account to choose from for an instant transfer. A request for a withdrawal names the account, not the
 * card. So a card that is still being checked is only shown as long as no other card would receive the money.
 */
const payoutCards = (cards: CardRecord[]) =>
  cards.some(isVerified)
    ? cards.filter(isVerified)
    : cards.filter(({ accountLinkStatus }) => accountLinkStatus === 'pending').slice(0, 1);

/** The ways to withdraw money. Without an account or a card the app offers to add one. */
function withdrawalOptions(state: Open, cents: number) {
  const { wallet } = state;
  const withdrawalLimit = dollars(cents);
  const records = wallet.accounts.filter(canWithdrawTo).map((account) => accountRecord(state, account));
  return [
    {
      type: 'ACH',
      slug: 'ach',
      title: 'Bank transfer',
      iconUri: 'icons/bank-transfer',
      cost: 'Free',
      eta: '3-5 business days',
      withdrawalLimit,
      banksAccounts: records.map((account) => ({ ...account, withdrawalLimit })),
    },
    {
      type: 'Instant',
      slug: 'instant',
      title: 'Debit card',
      iconUri: 'icons/debit-card',
      cost: 'Free',
      eta: 'Within minutes',
      withdrawalLimit,
      verifiedCards: records.flatMap((bankAccount) =>
        payoutCards(bankAccount.linkedCards).map((card) => ({
          ...card,
          withdrawalLimit: isVerified(card) ? withdrawalLimit : 0,
          bankAccount,
        })),
      ),
    },
    {
      type: 'giftCard',
      slug: 'giftCard',
      title: 'Gift card',
      iconUri: 'icons/giftcard',
      cost: 'Free',
      eta: 'Right away',
      choice: 'Shops and food',
      withdrawalLimit,
    },
  ];
}

/** The transactions of the wallet, latest first. Of those with the same date, the one that was booked last is first. */
const walletTransactions = ({ ledger, funds }: Open) =>
  ledger
    .of(funds.wallet)
    .toReversed()
    .toSorted((one, other) => other.at - one.at)
    .map((entry) => ({
      _id: entry.id,
      name: nameFor(funds.wallet, entry),
      date: momentOf(entry.at),
      amount: dollars(entry.to === funds.wallet ? entry.cents : -entry.cents),
    }));

export function fundsSummary(_: unknown, context: Context) {
  const state = open(context);
  const { wallet, detail, person, ledger, funds, now } = state;
  const { accounts, cards } = wallet;
  const [balance, held] = [ledger.balance(funds.wallet), ledger.balance(funds.held)];
  const advance = advanceLeft(state);
  const available = withdrawable(state) + advance;
  const refunds = refundOffers(state, available >= 100);
  const primaryCard = cards.find(({ accountId }) => accountId === wallet.primary?.id);
  return {
    walletBalance: dollars(balance),
    brellaBalance: dollars(advance),
    // Users without a plan may be offered the advance. With a plan it's either included or not.
    brellaEnabled: hasAdvance(state) || (!!person.offers?.isAdvanceOpen && detail.userLoanStatus !== 3),
    withdrawalLimit: dollars(available),
    availableFunds: dollars(available),
    accountBalances: dollars(accounts.reduce((sum, { id }) => sum + ledger.balance(id), 0)),
    flexVarnUsage: { availableFunds: dollars(advance) },
    flexVarnSummary: { totalVarnsCount: advancesOf(state).length },
    varnTransactions: walletTransactions(state),

    flaggedForReview: held > 0,
    flaggedForReviewAmount: dollars(held),
    pendingACHtransfers: wallet.transferArrivesAt > now,
    disputeRaised: wallet.isDisputed,

    isPrimaryBankSupported: !wallet.primary || canWithdrawTo(wallet.primary),
    unsupportedBankMessage: {
      withdraw: `We can't move money to ${wallet.primary?.bankName ?? 'your bank'} yet. Please link another bank.`,
      linkedAccount: "We can't move money to this bank yet.",
    },
    cardStatus: detail.primaryBankCardStatus,
    cardFailureCount: primaryCard?.failures ?? 0,
    totalDebitCardsLinked: cards.length,

    withdrawalOptions: [...withdrawalOptions(state, available), ...refunds.options],
    refundableSinglePayment: refunds.single,
    giftCardEnabled: true,
    giftCards: boughtGiftCards(state),

    ...duesSummary(state),

    swipecards: bannersFor(state),
    ...offersSummary(state),
  };
}
