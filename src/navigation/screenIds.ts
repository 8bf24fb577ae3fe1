import type { ScreenName, ScreenParams } from '../constants/routes';

type Ids = {
  [N in keyof ScreenParams]?: (route: { params?: Partial<ScreenParams[N]> }) => string | undefined;
};

/**
 * A link to the screen in front doesn't open a new one, but replaces its parameters. On these screens the user may be in
 * the middle of a payment: a card would then be charged although the contact is gone, or "Cancel payment" would cancel
 * another payment. Screens with different ids count as different screens, so the link opens a new one on top.
 */
const ids: Ids = {
  EnterAmountSendMoney: ({ params }) => params?.contact?.destination?.phone ?? 'new',
  TransactionDetails: ({ params: { params: item, transactionId } = {} }) =>
    item?._id ?? transactionId ?? item?.kivoSendTransactionId,
};

export const idOfScreen = (name: ScreenName) => ids[name as keyof Ids];
