import { paymentPurposeTags } from './paymentPurposeTags';

/** Old payments have tags that can't be selected any more. */
const oldTags = {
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
  ...Object.entries(oldTags).map(([name, file]) => [name, `icons/reason-pay-${file}.png`] as const),
]);

/** The tag of a payment for which the sender hasn't selected one. */
export const NO_TAG = 'OTHER';

export const tagIcon = (name: string): string | undefined => icons.get(name);

/** What users read instead of the stored name, which is misspelled for one tag. */
export const tagText = (name: string): string => name.replace('Mortagages', 'Mortgages');
