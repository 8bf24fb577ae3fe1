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

/** The row that a transaction was opened by; a payment that was just sent has its id only. */
export interface OpenedItem extends LogoIds {
  _id?: string;
  sourceTransactionId?: string | null;
  kivoSendTransactionId?: string;
  name?: string | null;
  sourceCategories?: string[] | null;
  primaryCategoryName?: string;
  /** From a budget's list, whose rows go by another id. */
  isPFM?: boolean;
}

interface Params {
  params?: OpenedItem;
  /** Of a link. */
  transactionId?: string;
  isPFM?: boolean;
}

/** The transaction that the page was opened for, fresh each time it comes into view. */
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
