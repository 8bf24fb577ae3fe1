import { banks, isUnsupported } from '../../banks';
import { type Context, caller, type Input } from '../../context';
import { Refusal } from '../../refusal';
import { owed } from './dues';
import { dollars } from './ledger';
import { notePrimaryCard, type Open, open, setCardStatus } from './open';
import type { BankAccount, Card, Wallet } from './wallet';

interface CardInput {
  cardId: string;
  cardNumber: string;
  accountId: string;
  paymentMethodId: string;
  userConsentToReplace: boolean;
}

const CARD_TRIES = 3;

export function accountRecord({ wallet, ledger }: Open, account: BankAccount) {
  const { id, institutionId, bankName, name, mask } = account;
  const card = wallet.cards.find(({ accountId }) => accountId === id);
  const amount = dollars(ledger.balance(id));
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

export const cardRecord = ({ id, accountId, brand, lastFour, status }: Card) => ({
  ...{ _id: id, paymentMethodId: id, linkedAccountId: accountId, brand, lastFour },
  ...{ cardType: 'debit', imageId: brand, accountLinkStatus: status, isExpired: false },
});

const accountRecords = (_: unknown, context: Context) => {
  const state = open(context);
  return state.wallet.accounts.map((account) => accountRecord(state, account));
};

function brandOf(number: string): string | undefined {
  if (!/^\d{13,19}$/.test(number)) return undefined;
  const sum = [...number].reverse().reduce((all, digit, place) => {
    const value = Number(digit) * (place % 2 ? 2 : 1);
    return all + (value > 9 ? value - 9 : value);
  }, 0);
  if (sum % 10 !== 0) return undefined;
  return number.startsWith('4') ? 'visa' : 'mastercard';
}

function cardOf(wallet: Wallet, id: string | undefined): Card {
  const card = wallet.cards.find((other) => other.id === id);
  if (!card) throw new Refusal('This card is not linked.');
  return card;
}

const institutionOf = ({ id, name }: { id: string; name: string }) => ({
  institutionId: id,
  institution: { name, country_codes: ['US'], mfa: [] },
});

export const accounts = {
  getAccounts: accountRecords,
  getDepositoryAccounts: accountRecords,
  getAuthorizedAccounts: accountRecords,
  getPrimaryBankAccount: (_: unknown, context: Context) => accountRecords(_, context)[0] ?? null,

  removeAccount({ accountIds }: { accountIds?: string[] }, context: Context) {
    const state = open(context);
    const { wallet, detail } = state;
    const isKept = (id: string) => !accountIds?.includes(id);
    const kept = wallet.accounts.filter(({ id }) => isKept(id));
    if (kept.length === wallet.accounts.length) throw new Refusal('This account is not linked.');
    if (owed(state) > 0)
      throw new Refusal('Please clear your dues before you unlink an account.', 'DUES_PENDING');
    wallet.accounts = kept;
    wallet.cards = wallet.cards.filter(({ accountId }) => isKept(accountId));
    detail.checkingAccountsLinked = kept.length;
    notePrimaryCard(state);
    return { deleted: true };
  },

  getUserInstitutions(_: unknown, context: Context) {
    return open(context).wallet.accounts.map(({ institutionId, bankName }) => ({
      ...{ institutionId, name: bankName, status: 'active', hasChecking: true },
      institution: { id: institutionId, name: bankName },
    }));
  },
  checkForInstitutionLinkStatus(_: unknown, context: Context) {
    caller(context);
    return { pendingLink: false };
  },
  getInstitution: () => banks.map(institutionOf),
  getInstitutionByIds: ({ input }: Input<{ institutionIds: string[] }>) =>
    banks.filter(({ id }) => input?.institutionIds?.includes(id)).map(institutionOf),
  getInstitutionsList: () =>
    banks.map(({ id, name }) => ({
      ...{ institutionName: name, connectPreference: 'plaid', blocked: isUnsupported(id) },
    })),

  getUserLinkedCards: (_: unknown, context: Context) => open(context).wallet.cards.map(cardRecord),
  getCardStatus: ({ input }: Input<CardInput>, context: Context) => ({
    accountLinkStatus: cardOf(open(context).wallet, input?.paymentMethodId).status,
  }),
  createAttachStripePaymentMethod({ input }: Input<CardInput>, context: Context) {
    const state = open(context);
    const { wallet } = state;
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
    notePrimaryCard(state);
    return { success: true, ...cardRecord(card) };
  },
  removeUserLinkedCard({ input }: Input<CardInput>, context: Context) {
    const state = open(context);
    const card = cardOf(state.wallet, input?.paymentMethodId);
    state.wallet.cards = state.wallet.cards.filter((other) => other !== card);
    notePrimaryCard(state);
    return { success: true };
  },
  /** Tries a failed card once more: it is pending until the bank has answered. */
  reVerifyDebitCard({ input }: Input<CardInput>, context: Context) {
    const state = open(context);
    const card = cardOf(state.wallet, input?.cardId);
    if (card.status !== 'failed' || (card.failures ?? 0) >= CARD_TRIES)
      throw new Refusal('This card can not be verified again.');
    setCardStatus(state, card, 'pending', state.now);
    return { success: true };
  },
};
