import { CardStatus, ProcessFlow } from '../../constants/enums';
import type { DebitCard } from '../../operations/bankResponses';
import type { FundsSummary, WithdrawalOption } from '../../operations/walletResponses';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { destinationsOf } from './destinations';

export interface DisbursalOptionsParams {
  isUserNotSubscribed: boolean;
  /** How many banks are linked. */
  noOfUserInstitutions: number | null;
  /** Not set if the user has no debit card. */
  cardLinkStatus: string | null;
  primaryDebitCardDetails: Pick<DebitCard, 'brand' | 'lastFour'> | null;
}

const { WITHDRAW_BANK_ACCOUNT_NON_BRELLA, WITHDRAW_DEBIT_CARD_NON_BRELLA } = ProcessFlow;

/**
 * Users without a plan may have no bank or card yet that could receive the money. In that case it opens the screen to
 * add one, and returns true.
 */
function addMissing(
  type: WithdrawalOption['type'],
  funds: FundsSummary,
  params: Partial<DisbursalOptionsParams>,
): boolean {
  const { nav } = services;
  // The parameters can be outdated: the user may have added a bank or a card since.
  const banks = destinationsOf(funds, false).length || params.noOfUserInstitutions;
  const hasCard = !!params.cardLinkStatus || destinationsOf(funds, true).length > 0;
  function link(flow: ProcessFlow) {
    nav.push('PostAuth', { screen: 'LinkBankAccount', params: { flow } });
    return true;
  }
  if (type === 'ACH' && banks === 0) return link(WITHDRAW_BANK_ACCOUNT_NON_BRELLA);
  if (type !== 'Instant') return false;
  stores.global.setFlow(WITHDRAW_DEBIT_CARD_NON_BRELLA);
  if (banks !== undefined && (banks ?? 0) < 1) return link(WITHDRAW_DEBIT_CARD_NON_BRELLA);
  if (hasCard) return false;
  nav.push('PostAuth', { screen: 'DebitCard' });
  return true;
}

/** The user only has the advance, which isn't available before the first card is verified. */
const waitsForCard = ({ cardStatus, flexVarnSummary, walletBalance }: FundsSummary) =>
  cardStatus === CardStatus.PENDING && flexVarnSummary?.totalVarnsCount === 0 && walletBalance === 0;

/** Opens the next screen for a way to withdraw money. Returns "waits for card" if it isn't available yet. */
export function openWithdrawalOption(
  option: WithdrawalOption,
  funds: FundsSummary,
  params: Partial<DisbursalOptionsParams>,
): 'waits for card' | undefined {
  const { nav } = services;
  const { type } = option;
  const { isUserNotSubscribed } = params;
  if (isUserNotSubscribed && addMissing(type, funds, params)) return undefined;
  if (!isUserNotSubscribed && type !== 'ACH' && waitsForCard(funds)) return 'waits for card';

  if (type === 'Refund')
    nav.push('PostAuth', { screen: 'ChooseRefunds', params: { selectedRefund: option } });
  else if (type === 'giftCard') nav.push('PostAuth', { screen: 'ChooseGiftCard' });
  else {
    const isInstantTransfer = type === 'Instant';
    nav.push('PostAuth', { screen: 'DisbursalDestination', params: { isInstantTransfer } });
  }
  return undefined;
}
