import { useRoute } from '@react-navigation/native';
import { useGraphQLInFront } from '../../hooks/useGraphQL';
import { getTransactionByIdQuery } from '../../operations/budget';
import type { LogoIds } from '../../utils/logos';
import { useEditedNotice } from './useEditedNotice';

declare module '../../constants/routes' {
  interface ScreenParams {
    TransactionDetails: Params;
  }
}

/** The list item that opened the screen. For a payment that was just sent, it only has an ID. */
export interface OpenedItem extends LogoIds {
  _id?: string;
  sourceTransactionId?: string | null;
  kivoSendTransactionId?: string;
  name?: string | null;
  sourceCategories?: string[] | null;
  primaryCategoryName?: string;
  /** Opened from a budget's list, whose items have another ID. */
  isPFM?: boolean;
}

interface Params {
  params?: OpenedItem;
  /** Set by links. */
  transactionId?: string;
  isPFM?: boolean;
}

/** Loads the transaction each time the screen comes to the front. */
export function useTransaction() {
  const { params: item = {}, transactionId, ...params } = (useRoute().params ?? {}) as Params;
  const isPFM = !!(item.isPFM ?? params.isPFM);
  const input = isPFM
    ? { sourceTransactionId: item.sourceTransactionId }
    : { transactionId: item._id ?? transactionId ?? item.kivoSendTransactionId };
  const { data, hasFailed, error, reload } = useGraphQLInFront(getTransactionByIdQuery, {
    variables: { input },
    isVGS: true,
  });
  useEditedNotice(reload);
  return { item, isPFM, transaction: data?.getTransactionById ?? undefined, hasFailed, error, reload };
}
