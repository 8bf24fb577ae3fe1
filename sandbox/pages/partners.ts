import { cardPayment, paidPage } from './cardPayment';
import { chatPage } from './chat';
import { giftCardPage } from './giftCard';
import { insurerPage, quotePage } from './insurance';
import type { PartnerAnswer, Visit } from './partnerPage';
import { taxPartner, tipCheckout, tipPaid } from './tax';
import { trialPage } from './trial';

/** The pages that partners show inside the app, by their paths. */
const partners: [RegExp, (visit: Visit) => PartnerAnswer][] = [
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
