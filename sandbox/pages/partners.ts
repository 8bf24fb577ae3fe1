import { cardPayment, paidPage } from './cardPayment';
import { insurerPage, quotePage } from './insurance';
import type { PartnerAnswer, Visit } from './partnerPage';
import { trialPage } from './trial';

/** The pages that partners show inside the app, by their paths. */
const partners: [RegExp, (visit: Visit) => PartnerAnswer][] = [
  [/^\/app\/pay\/\w+\/$/, cardPayment],
  [/^\/pay-success$/, paidPage],
  [/^\/partner$/, trialPage],
  [/^\/quote$/, quotePage],
  [/^\/insurer$/, insurerPage],
];

export const partnerAt = (path: string) => partners.find(([known]) => known.test(path))?.[1];
