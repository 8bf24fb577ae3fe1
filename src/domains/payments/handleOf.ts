import type { PersonInPayment } from '../../operations/paymentResponses';

/** Identifies a user in a payment, by the first of these that is known. */
export const handleOf = ({ varnHandle, accountName, phoneNumber }: PersonInPayment = {}) =>
  varnHandle ? `@${varnHandle}` : accountName || phoneNumber;
