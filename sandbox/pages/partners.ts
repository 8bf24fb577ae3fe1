import { cardPayment, paidPage } from './cardPayment';
import { chatPage } from './chat';
import { giftCardPage } from './giftCard';
import { insurerPage, quotePage } from './insurance';
import type { PartnerResponse, Visit } from './partnerPage';
import { taxPartner, tipCheckout, tipPaid } from './tax';
import { trialPage } from './trial';

/** Partners' pages that the app shows, by path. */
const partners: [RegExp, (visit: Visit) => PartnerResponse][] = [
  [/^\/app\/pay\/\w+\/$/, cardPayment],
  [/^\/pay-success$/, paidPage],
  [/^\/outside\/chat$/, chatPage],
  [/^\/gift-card$/, giftCardPage],
  [/^\/partner$/, trialPage],
  [/^\/quote$/, quotePage],
  [/^\/insurer$/, insurerPage],
  [/^\/(tax\/file|1040\/.+|exit|pdf\/return|view-document)$/, taxPartner],
  [/^\/tax\/checkout$/, tipCheckout],
  [/^\/tax\/success$/, tipPaid],
];

export const partnerAt = (path: string) => partners.find(([known]) => known.test(path))?.[1];
