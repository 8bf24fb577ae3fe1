import { useEffect, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { type GraphQLFailure, graphQLFetcher, isUnknown } from '../../api/graphQLFetcher';
import { CardStatus, ProcessFlow } from '../../constants/enums';
import { noteCardChange } from '../../domains/banks/cardChanges';
import { nameOfAccount } from '../../domains/banks/names';
import type { DepositoryAccount } from '../../domains/banks/useGetDepositoryAccounts';
import { renewUser } from '../../domains/user/renewUser';
import { useLater } from '../../hooks/useLater';
import type { AttachedCard, DebitCard } from '../../operations/moneyAnswers';
import { createAttachStripePaymentMethod, getUserLinkedCards } from '../../operations/shared';
import { getCardStatus } from '../../operations/wallet';
import type { Aliases } from '../../platform/vault/types';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { watchPerson } from '../../stores/session';
import { stores } from '../../stores/stores';
import { opened } from '../../telemetry/events';
import { sleep } from '../../utils/records';

/** A card as the page that asks for it hands it over. */
export interface LinkDebitCardData {
  /** The vault's aliases: nothing here can be read. */
  cardInfo: Aliases;
  cardType: string;
  /** The bank account that the card belongs to. */
  accountId: string;
  depositoryAccounts: readonly DepositoryAccount[];
}

/** Why a card isn't linked. */
export type CardError =
  | 'DUPLICATE_CARD_FOUND_SAME_USER'
  | 'DUPLICATE_CARD_FOUND_WITHOUT_ANY_LINKED_ACCOUNT'
  | 'ENTER_VALID_DEBIT_CARD_NUMBER_LINKED_WITH_PRIMARY_ACCOUNT'
  | 'VERIFICATION_CHECK_FAILED'
  | 'CARD_VERIFICATION_FAILED'
  /** The card is there, but how it is doing couldn't be asked. */
  | 'CARD_NOT_CHECKED'
  | 'ERROR_NOT_DEFINED';

/** A list that doesn't come holds up no card. */
const LOOK_MS = 5000;

const BLOCKED = 'USER_ACCOUNT_BLOCKED';

/** The backend refuses with a code, or says the same in words within its answer. */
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

/** Attaches a card, once when its component is first shown, and checks how it is doing. */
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
  const before = useRef<readonly DebitCard[]>(undefined);
  /** Where a card that was known already belongs. */
  const twinAccount = useRef<string>(undefined);
  /** An earlier try got no answer. */
  const isDoubtful = useRef(false);

  /** A card that somebody has left behind here is never attached for the next one. */
  const [isSameUser] = useState(watchPerson);
  const send = <T, V>(...[document, options]: Parameters<typeof graphQLFetcher<T, V>>) =>
    graphQLFetcher(document, { ...options, token: isSameUser() ? stores.session.idToken : null });

  async function askCards(): Promise<readonly DebitCard[] | undefined> {
    const answer = await send(getUserLinkedCards, { limitMs: LOOK_MS });
    const data = dataOf(answer);
    return data && (data.getUserLinkedCards ?? []);
  }

  /** The card that a try without an answer has left behind. One that replaced itself looks as before. */
  async function findAdded(hasReplaced: boolean): Promise<AttachedCard | undefined> {
    const own = (await askCards())?.filter(({ linkedAccountId }) => linkedAccountId === accountId);
    const isKnown = ({ _id }: DebitCard) =>
      before.current?.some((card) => card._id === _id && card.linkedAccountId === accountId);
    const added = before.current && own?.find((card) => !isKnown(card));
    const card = added ?? (hasReplaced ? own?.[0] : undefined);
    return card && { success: true, paymentMethodId: card.paymentMethodId };
  }

  async function check() {
    setError(undefined);
    const input = { paymentMethodId: attached.current?.paymentMethodId };
    const answer = await send(getCardStatus, { variables: { input } });
    const status = dataOf(answer)?.getCardStatus?.accountLinkStatus;
    if (!status) return setError('CARD_NOT_CHECKED');
    if (status === CardStatus.FAILED) return setError('CARD_VERIFICATION_FAILED');
    for (const [place, pause] of pauses.entries()) {
      setStep(place + 3);
      await sleep(pause);
    }
    later(() => {
      // A page that lay over this one may have ended it.
      stores.global.setFlow(flow);
      onDone();
    });
  }

  function refuse(failure: GraphQLFailure, payload?: AttachedCard | null) {
    if (payload?.duplicateCardFound) {
      twinAccount.current = payload.linkedToAccountId;
      const account = depositoryAccounts.find(({ _id }) => _id === payload.linkedToAccountId);
      setLinkedAccountText(account ? nameOfAccount(account) : '');
      return setError(
        account ? 'DUPLICATE_CARD_FOUND_SAME_USER' : 'DUPLICATE_CARD_FOUND_WITHOUT_ANY_LINKED_ACCOUNT',
      );
    }
    const reason = reasonOf(failure, payload?.error);
    if (reason === BLOCKED) {
      const params = { screen: 'AccountTemporarilyBlocked' };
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
      // Month and year have an alias each.
      cardExp: cardExp?.split('/').join(' / '),
      ...(flow === ProcessFlow.NEW_DEBIT_CARD && { forRepayment: true }),
    };
    // Without a card there is nothing to find again.
    if (cardNumber) before.current ??= await askCards();
    const answer = await send(createAttachStripePaymentMethod, { variables: { input } });
    let payload = dataOf(answer)?.createAttachStripePaymentMethod;
    const isLost = isUnknown(answer);
    if (isLost || (isDoubtful.current && payload?.duplicateCardFound)) {
      const isOwn = twinAccount.current === accountId;
      payload = (await findAdded(userConsentToReplace && isOwn)) ?? payload;
    }
    isDoubtful.current ||= isLost;
    setMessage(problemIn(answer));
    if (!payload?.success) return refuse(answer?.isError ? answer.error : {}, payload);
    attached.current = payload;
    setStep(2);
    // The page may have been left: whoever shows cards has to know all the same.
    noteCardChange();
    renewUser();
    await check();
  }

  useEffect(() => {
    attach();
  }, []);

  return { step, error, message, linkedAccountText, attach, check };
}
