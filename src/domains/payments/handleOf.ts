import type { PersonInPayment } from '../../operations/paymentAnswers';

/** How somebody in a payment can be found: by tag, else by the account's name, else by number. */
export const handleOf = ({ varnHandle, accountName, phoneNumber }: PersonInPayment = {}) =>
  varnHandle ? `@${varnHandle}` : accountName || phoneNumber;
