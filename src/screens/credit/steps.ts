/** The steps of a factor's meter, from worst to best. */
export interface Scale {
  labels: readonly string[];
  colors: readonly string[];
}

const A = ['#F97371', '#FA826B', '#FBAC5C', '#FDD94B', '#4EDF80'];
const B = ['#F97371', '#FBA75D', '#FDD94B', '#A7E063', '#4EDF80'];
const C = ['#F97371', '#FBAC5C', '#FDD94B', '#4EDF80'];

/** `step` returns the index of the step that a value belongs to. */
interface Meter extends Scale {
  step: (value: string | undefined) => number;
}

/**
 * Returns the index of the first limit that the number at the start of the text passes. If it passes none, or there is
 * no number, the last step is returned.
 */
const stepByLimits =
  (isPast: (number: number, limit: number) => boolean, ...limits: number[]) =>
  (value = '') => {
    const index = limits.findIndex((limit) => isPast(Number.parseInt(value, 10), limit));
    return index < 0 ? limits.length : index;
  };
const below = (number: number, limit: number) => number < limit;
const above = (number: number, limit: number) => number > limit;
const from = (number: number, limit: number) => number >= limit;

const agesStep = stepByLimits(below, 2, 4, 6, 9);
const onTime = ['97', '98', '99', '100'];
const accounts = stepByLimits(above, 10, 6, 3);

/** Lower is better. */
export const remarks: Meter = { labels: ['9+', '', '', '0'], colors: C, step: stepByLimits(above, 9, 6, 3) };

export const creditAge: Meter = {
  labels: ['<2', '2-4', '5-6', '6-9', '10+'],
  colors: A,
  // An unknown age counts as a short history.
  step: (value = '') => (Number.isNaN(Number.parseInt(value, 10)) ? 0 : agesStep(value)),
};
export const creditInquiries: Meter = {
  labels: ['9+', '5-8', '3-4', '1-2', '0'],
  colors: B,
  step: stepByLimits(above, 9, 5, 3, 1),
};
export const creditUsage: Meter = {
  labels: ['75%+', '50-74%', '30-49%', '10-29% ', '0-9%'],
  colors: A,
  step: stepByLimits(from, 75, 50, 30, 10),
};
export const onTimePayments: Meter = {
  labels: ['<97%', '97%', '98%', ' 99%', '100%'],
  colors: A,
  step: (value = '') => onTime.indexOf(value.split('%')[0]!) + 1,
};
export const openAccounts: Meter = {
  labels: ['0', '', '', '10+'],
  colors: C,
  step: (value) => 3 - accounts(value),
};
