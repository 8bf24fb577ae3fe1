import { banks } from '../../banks';
import { type Context, caller, type Input } from '../../context';
import { Refusal } from '../../refusal';
import { centsOf, dollars, type Entry } from './ledger';
import { ADVANCE, type BankAccount, type Card, WALLET, type Wallet, walletOf } from './wallet';

interface CardInput {
  cardId: string;
  cardNumber: string;
  accountId: string;
  paymentMethodId: string;
  userConsentToReplace: boolean;
}
interface TransferInput {
  amountToTransfer: string;
  destinationAccountId: string;
  instantTransfer: boolean;
  availedAsGiftCard: boolean;
}
interface Search {
  search: string | null;
  skip: number;
  limit: number;
  accountIds: string[];
  source: string;
}

const DAY = 24 * 3600 * 1000;
const DAILY_LIMIT = 500_00;
const WEEKLY_WITHDRAWALS = 3;
const PAGE = 100;
const WITHDRAWAL = 'Withdrawal';

function open(context: Context) {
  const person = caller(context);
  const now = context.world.now();
  return { person, detail: person.detail, now, wallet: walletOf(person, now) };
}

function accountRecord(wallet: Wallet, account: BankAccount) {
  const { id, institutionId, bankName, name, mask } = account;
  const card = wallet.cards.find(({ accountId }) => accountId === id);
  const amount = dollars(wallet.ledger.balance(id));
  return {
    _id: id,
    sourceAccountId: id,
    institutionId,
    imageId: institutionId,
    bankName,
    mask,
    name,
    accountName: name,
    officialName: name,
    type: 'depository',
    subType: 'checking',
    accountType: 'depository',
    accountSubType: 'checking',
    balances: { available: amount, current: amount, iso_currency_code: 'USD' },
    isVerified: true,
    isPrimary: account === wallet.accounts[0],
    removable: true,
    instantTransfer: card?.status === 'verified',
    cardLinkStatus: card?.status,
    linkedCards: wallet.cards.filter(({ accountId }) => accountId === id).map(cardRecord),
  };
}

const cardRecord = ({ id, accountId, brand, lastFour, status }: Card) => ({
  ...{ _id: id, paymentMethodId: id, linkedAccountId: accountId, brand, lastFour },
  ...{ cardType: 'debit', imageId: brand, accountLinkStatus: status, isExpired: false },
});

const accountRecords = (_: unknown, context: Context) => {
  const { wallet } = open(context);
  return wallet.accounts.map((account) => accountRecord(wallet, account));
};

/** What is left of the advance that the person may draw. */
function advanceLeft({ detail, wallet }: ReturnType<typeof open>): number {
  const unlocked = detail.userLoanStatus === 3 ? Math.round(Number(detail.unlockedLoanAmount ?? 0) * 100) : 0;
  return Math.max(0, unlocked + wallet.ledger.balance(ADVANCE));
}

const withdrawalsSince = (wallet: Wallet, from: number) =>
  wallet.ledger.entries.filter(({ name, at }) => name === WITHDRAWAL && at > from);
const total = (entries: Entry[]) => entries.reduce((sum, { cents }) => sum + cents, 0);

function brandOf(number: string): string | undefined {
  if (!/^\d{13,19}$/.test(number)) return undefined;
  const sum = [...number].reverse().reduce((all, digit, place) => {
    const value = Number(digit) * (place % 2 ? 2 : 1);
    return all + (value > 9 ? value - 9 : value);
  }, 0);
  if (sum % 10 !== 0) return undefined;
  return number.startsWith('4') ? 'visa' : 'mastercard';
}

export const wallet = {
  getAccounts: accountRecords,
  getDepositoryAccounts: accountRecords,
  getAuthorizedAccounts: accountRecords,
  getPrimaryBankAccount: (_: unknown, context: Context) => accountRecords(_, context)[0] ?? null,

  removeAccount({ accountIds }: { accountIds?: string[] }, context: Context) {
    const { wallet, detail } = open(context);
    const isKept = (id: string) => !accountIds?.includes(id);
    const kept = wallet.accounts.filter(({ id }) => isKept(id));
    if (kept.length === wallet.accounts.length) throw new Refusal('This account is not linked.');
    wallet.accounts = kept;
    wallet.cards = wallet.cards.filter(({ accountId }) => isKept(accountId));
    detail.checkingAccountsLinked = kept.length;
    detail.primaryBankCardStatus =
      wallet.cards.find(({ accountId }) => accountId === kept[0]?.id)?.status ?? null;
    return { deleted: true };
  },

  getUserInstitutions(_: unknown, context: Context) {
    return open(context).wallet.accounts.map(({ institutionId, bankName }) => ({
      ...{ institutionId, name: bankName, status: 'active', hasChecking: true },
    }));
  },
  checkForInstitutionLinkStatus(_: unknown, context: Context) {
    caller(context);
    return { pendingLink: false };
  },
  getInstitution: () =>
    banks.map(({ id, name }) => ({
      institutionId: id,
      institution: { name, country_codes: ['US'], mfa: [] },
    })),

  getUserLinkedCards: (_: unknown, context: Context) => open(context).wallet.cards.map(cardRecord),
  getCardStatus({ input }: Input<CardInput>, context: Context) {
    const card = open(context).wallet.cards.find(({ id }) => id === input?.paymentMethodId);
    if (!card) throw new Refusal('This card is not linked.');
    return { accountLinkStatus: card.status };
  },
  createAttachStripePaymentMethod({ input }: Input<CardInput>, context: Context) {
    const { wallet, detail } = open(context);
    const { world } = context;
    const plain = world.reveal(input?.cardNumber ?? '').replace(/[ -]/g, '');
    const brand = brandOf(plain);
    const account = wallet.accounts.find(({ id }) => id === input?.accountId);
    if (!brand || !account)
      throw new Refusal('Please enter a valid debit card number.', 'INVALID_DEBIT_CARD');
    const number = world.alias(plain);
    const twin = wallet.cards.find((card) => card.number === number);
    if (twin && !input?.userConsentToReplace)
      return { success: false, duplicateCardFound: true, linkedToAccountId: twin.accountId };
    const id = `card-${number.slice(-8)}`;
    const card = { id, accountId: account.id, number, brand, lastFour: plain.slice(-4), status: 'verified' };
    // An account has one card: the new one takes the old one's place.
    wallet.cards = [...wallet.cards.filter((old) => old !== twin && old.accountId !== account.id), card];
    if (account === wallet.accounts[0]) detail.primaryBankCardStatus = card.status;
    return { success: true, ...cardRecord(card) };
  },
  removeUserLinkedCard({ input }: Input<CardInput>, context: Context) {
    const { wallet, detail } = open(context);
    const card = wallet.cards.find(({ id }) => id === input?.paymentMethodId);
    if (!card) throw new Refusal('This card is not linked.');
    wallet.cards = wallet.cards.filter((other) => other !== card);
    if (card.accountId === wallet.accounts[0]?.id) detail.primaryBankCardStatus = null;
    return { success: true };
  },

  fundsSummary(_: unknown, context: Context) {
    const state = open(context);
    const { wallet, detail } = state;
    const [balance, advance] = [wallet.ledger.balance(WALLET), advanceLeft(state)];
    const due = dollars(-wallet.ledger.balance(ADVANCE));
    const draws = wallet.ledger.entries.filter(({ from }) => from === ADVANCE);
    return {
      walletBalance: dollars(balance),
      brellaBalance: dollars(advance),
      brellaEnabled: detail.userLoanStatus === 3,
      withdrawalLimit: dollars(balance + advance),
      availableFunds: dollars(balance + advance),
      accountBalances: dollars(wallet.accounts.reduce((sum, { id }) => sum + wallet.ledger.balance(id), 0)),
      flexVarnUsage: { availableFunds: dollars(advance) },
      flexVarnSummary: { totalVarnsCount: draws.length },
      isPrimaryBankSupported: true,
      cardStatus: detail.primaryBankCardStatus,
      cardFailureCount: 0,
      totalDebitCardsLinked: wallet.cards.length,
      duesData: { amount: due, data: [] },
      userDues: { upcomingDueAmount: due },
    };
  },

  getTransactions({ input }: Input<Search>, context: Context) {
    const { wallet, detail } = open(context);
    const { search, skip, limit, accountIds, source } = input ?? {};
    const own = source === 'Kivo' ? [WALLET] : [WALLET, ...wallet.accounts.map(({ id }) => id)];
    const shown = accountIds?.length ? own.filter((id) => accountIds.includes(id)) : own;
    const text = search?.toLowerCase() ?? '';
    const first = Math.max(0, skip ?? 0);
    return wallet.ledger.entries
      .flatMap((entry) =>
        [entry.from, entry.to].filter((id) => shown.includes(id)).map((id) => ({ entry, id })),
      )
      .filter(({ entry }) => entry.name.toLowerCase().includes(text))
      .sort((a, b) => b.entry.at - a.entry.at)
      .slice(first, first + Math.min(PAGE, Math.max(0, limit ?? PAGE)))
      .map(({ entry, id }) => ({
        // Money that moves between two accounts of a person shows in both.
        _id: `${entry.id}-${id}`,
        userId: detail.userId,
        amount: dollars(id === entry.to ? entry.cents : -entry.cents),
        date: new Date(entry.at).toISOString(),
        transactionCategory: entry.category,
        transactionType: id === entry.to ? 'credit' : 'debit',
        institutionId: wallet.accounts.find((account) => account.id === id)?.institutionId,
        ...{ name: entry.name, merchantName: entry.name, sourceAccountId: id, sourceTransactionId: entry.id },
        ...{ currencyCode: 'USD', pending: false, txnStatus: 'processed', txnStatusLog: 'success' },
        isRecurring: !!entry.isRecurring,
      }));
  },

  verifyVelocityCheck({ input }: Input<{ transactionType: string; amount: string }>, context: Context) {
    const { wallet, now } = open(context);
    const cents = centsOf(input?.amount) ?? 0;
    if (total(withdrawalsSince(wallet, now - DAY)) + cents > DAILY_LIMIT)
      throw new Refusal('You can move up to $500 a day. Please try a smaller amount.');
    return { success: true };
  },

  /** Pays out of the wallet first, and what is missing out of the advance. */
  kivoWithdrawal({ input }: Input<TransferInput>, context: Context) {
    const state = open(context);
    const { wallet, now } = state;
    const { ledger } = wallet;
    const cents = centsOf(input?.amountToTransfer);
    if (!cents) throw new Refusal('Please enter a valid amount.');
    if (input?.availedAsGiftCard) throw new Refusal('Gift cards are not available at the moment.');
    const account = wallet.accounts.find(({ id }) => id === input?.destinationAccountId);
    if (!account) throw new Refusal('Please choose one of your accounts.');
    if (input?.instantTransfer && !wallet.cards.some(({ accountId }) => accountId === account.id))
      throw new Refusal('This account has no debit card.');
    const missing = Math.max(0, cents - ledger.balance(WALLET));
    if (missing > advanceLeft(state)) throw new Refusal("You can't withdraw more than available balance");
    if (total(withdrawalsSince(wallet, now - DAY)) + cents > DAILY_LIMIT)
      throw new Refusal('You have reached the daily limit.', 'DAILY_WITHDRAW_LIMIT_EXCEEDED');
    if (withdrawalsSince(wallet, now - 7 * DAY).length >= WEEKLY_WITHDRAWALS)
      throw new Refusal('You have reached the weekly limit.', 'WEEKLY_WITHDRAW_LIMIT_EXCEEDED');
    const category = 'Transfer';
    if (missing)
      ledger.move({ from: ADVANCE, to: WALLET, cents: missing, at: now, name: 'Cash advance', category });
    ledger.move({ from: WALLET, to: account.id, cents, at: now, name: WITHDRAWAL, category });
    return { success: true, amount: dollars(cents) };
  },
};
