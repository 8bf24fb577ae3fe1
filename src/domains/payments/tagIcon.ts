import { paymentPurposeTags } from './paymentPurposeTags';

/** Payments of earlier versions carry tags that can't be chosen any more. */
const earlier = {
  Grocery: 'grocery',
  Entertainment: 'entertainment',
  Gas: 'gas',
  Medicine: 'medicine',
  Utilities: 'utilities',
  Transport: 'transport',
  Childcare: 'childcare',
  Other: 'other',
};

const icons = new Map([
  ...paymentPurposeTags.map(({ name, imageUrl }) => [name, imageUrl] as const),
  ...Object.entries(earlier).map(([name, file]) => [name, `icons/reason-pay-${file}.png`] as const),
]);

/** Of a payment that its sender has given no tag yet. */
export const NO_TAG = 'OTHER';

export const tagIcon = (name: string): string | undefined => icons.get(name);
