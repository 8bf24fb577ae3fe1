import { useEffect, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { type GraphQLFailure, graphQLFetcher, isUnknown } from '../../api/graphQLFetcher';
import { CardStatus, ProcessFlow } from '../../constants/enums';
import { noteCardChange } from '../../domains/banks/cardChanges';
import { nameOfAccount } from '../../domains/banks/names';
import type { DepositoryAccount } from '../../domains/banks/useGetDepositoryAccounts';
import { renewUser } from '../../domains/user/renewUser';
import { useLater } from '../../hooks/useLater';
import type { AttachedCard, DebitCard } from '../../operations/bankResponses';
import { createAttachStripePaymentMethod, getCardStatus, getUserLinkedCards } from '../../operations/banks';
import type { Aliases } from '../../platform/vault/types';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { opened } from '../../telemetry/events';
import { sleep } from '../../utils/records';

export interface LinkDebitCardData {
  /** Aliases from the vault, which don't reveal the data of the card. */
  cardInfo: Aliases;
  cardType: string;
  /** The bank account that the card belongs to. */
  accountId: string;
  depositoryAccounts: readonly DepositoryAccount[];
}

export type CardError =
  | 'DUPLICATE_CARD_FOUND_SAME_USER'
  | 'DUPLICATE_CARD_FOUND_WITHOUT_ANY_LINKED_ACCOUNT'
  | 'ENTER_VALID_DEBIT_CARD_NUMBER_LINKED_WITH_PRIMARY_ACCOUNT'
  | 'VERIFICATION_CHECK_FAILED'
  | 'CARD_VERIFICATION_FAILED'
  /** The card is added, but the request for its status has failed. */
  | 'CARD_NOT_CHECKED'
  | 'ERROR_NOT_DEFINED';

/** How long to wait for the list of cards, without which a card can be added too. */
const LIST_TIMEOUT_MS = 5000;

const BLOCKED = 'USER_ACCOUNT_BLOCKED';

/** The backend refuses a card with an error code, or with a text in a response without errors. */
const refusals: [CardError | typeof BLOCKED, code: string, words?: string][] = [
  [BLOCKED, BLOCKED, 'User account is blocked'],
  [
    'ENTER_VALID_DEBIT_CARD_NUMBER_LINKED_WITH_PRIMARY_ACCOUNT',
    'INVALID_DEBIT_CARD',
    'Please enter your valid debit card number linked with your primary bank account.',
  ],
  ['VERIFICATION_CHECK_FAILED', 'VERIFICATION_CHECK_FAILED'],
];

const reasonOf = ({ code }: GraphQLFailure, words = '') =>
  refusals.find(([, known, text]) => code === known || (text && words.includes(text)))?.[0];

interface Options {
  /** How long each of the steps after the second one is shown. */
  pauses: readonly number[];
  onDone: () => void;
  onBlocked: () => void;
}

/** Adds a card once, when the component mounts, and then checks its status. */
export function useAttachCard(data: Partial<LinkDebitCardData>, { pauses, onDone, onBlocked }: Options) {
  const { nav } = useServices();
  const { cardInfo = {}, cardType = 'debit', accountId, depositoryAccounts = [] } = data;
  const { later } = useLater();
  const [flow] = useState(() => stores.global.flow);
  const [step, setStep] = useState(1);
  const [error, setError] = useState<CardError>();
  const [message, setMessage] = useState<string>();
  const [linkedAccountText, setLinkedAccountText] = useState('');
  const attached = useRef<AttachedCard>(undefined);
  const cardsBefore = useRef<readonly DebitCard[]>(undefined);
  /** The account to which a duplicate card belongs already. */
  const duplicateAccount = useRef<string>(undefined);
  /** The response to an earlier attempt was lost, so the card may have been added. */
  const hasLostResponse = useRef(false);

  /** If another user signs in while this runs, the card must not be added to their account. */
  const [isSameUser] = useState(watchUser);
  const send = <T, V>(...[document, options]: Parameters<typeof graphQLFetcher<T, V>>) =>
    graphQLFetcher(document, { ...options, token: isSameUser() ? stores.session.idToken : null });

  async function loadCards(): Promise<readonly DebitCard[] | undefined> {
    const response = await send(getUserLinkedCards, { limitMs: LIST_TIMEOUT_MS });
    const data = dataOf(response);
    return data && (data.getUserLinkedCards ?? []);
  }

  /**
   * Finds the card that was added by a request whose response was lost. A card that has replaced itself looks like the
   * old one, so after a replacement any card of the account counts.
   */
  async function findAdded(hasReplaced: boolean): Promise<AttachedCard | undefined> {
    const accountCards = (await loadCards())?.filter(({ linkedAccountId }) => linkedAccountId === accountId);
    const isKnown = ({ _id }: DebitCard) =>
      cardsBefore.current?.some((card) => card._id === _id && card.linkedAccountId === accountId);
    const added = cardsBefore.current && accountCards?.find((card) => !isKnown(card));
    const card = added ?? (hasReplaced ? accountCards?.[0] : undefined);
    return card && { success: true, paymentMethodId: card.paymentMethodId };
  }

  async function check() {
    setError(undefined);
    const input = { paymentMethodId: attached.current?.paymentMethodId };
    const response = await send(getCardStatus, { variables: { input } });
    const status = dataOf(response)?.getCardStatus?.accountLinkStatus;
    if (!status) return setError('CARD_NOT_CHECKED');
    if (status === CardStatus.FAILED) return setError('CARD_VERIFICATION_FAILED');
    for (const [index, pause] of pauses.entries()) {
      setStep(index + 3);
      await sleep(pause);
    }
    later(() => {
      // Another screen on top of this one may have reset the flow.
      stores.global.setFlow(flow);
      onDone();
    });
  }

  function refuse(failure: GraphQLFailure, payload?: AttachedCard | null) {
    if (payload?.duplicateCardFound) {
      duplicateAccount.current = payload.linkedToAccountId;
      const account = depositoryAccounts.find(({ _id }) => _id === payload.linkedToAccountId);
      setLinkedAccountText(account ? nameOfAccount(account) : '');
      return setError(
        account ? 'DUPLICATE_CARD_FOUND_SAME_USER' : 'DUPLICATE_CARD_FOUND_WITHOUT_ANY_LINKED_ACCOUNT',
      );
    }
    const reason = reasonOf(failure, payload?.error);
    if (reason === BLOCKED) {
      const params = { screen: 'AccountTemporarilyBlocked' } as const;
      return later(() => {
        onBlocked();
        nav.push('Loose', { screen: 'Feedbacks', params });
      });
    }
    if (reason === 'VERIFICATION_CHECK_FAILED') opened('(KA) Opened Name Mismatch Screen');
    setError(reason ?? 'ERROR_NOT_DEFINED');
  }

  async function attach(userConsentToReplace = false) {
    setError(undefined);
    const { firstName, lastName, cardCvc, cardNumber, cardExp } = cardInfo;
    const input = {
      firstName,
      lastName,
      cardCvc,
      cardNumber,
      accountId,
      cardType,
      userConsentToReplace,
      // Month and year have separate aliases.
      cardExp: cardExp?.split('/').join(' / '),
      ...(flow === ProcessFlow.NEW_DEBIT_CARD && { forRepayment: true }),
    };
    // If the response is lost, a comparison with this list finds the added card.
    if (cardNumber) cardsBefore.current ??= await loadCards();
    const response = await send(createAttachStripePaymentMethod, { variables: { input } });
    let payload = dataOf(response)?.createAttachStripePaymentMethod;
    const isLost = isUnknown(response);
    if (isLost || (hasLostResponse.current && payload?.duplicateCardFound)) {
      const isSameAccount = duplicateAccount.current === accountId;
      payload = (await findAdded(userConsentToReplace && isSameAccount)) ?? payload;
    }
    hasLostResponse.current ||= isLost;
    setMessage(problemIn(response));
    if (!payload?.success) return refuse(response?.isError ? response.error : {}, payload);
    attached.current = payload;
    setStep(2);
    // The user may have left this screen already, but all lists of cards have to reload.
    noteCardChange();
    renewUser();
    await check();
  }

  useEffect(() => {
    attach();
  }, []);

  return { step, error, message, linkedAccountText, attach, check };
}
