import { formatDateToYYYYMMDD, subtractYears } from '../../utils/dates';

const dayYearsAgo = (years: number) => formatDateToYYYYMMDD(subtractYears(new Date(), years)) ?? '';

/** What can be chosen as a birth date: calendar days, in the phone's own time. */
export const birthDateLimits = () => ({ min: dayYearsAgo(75), max: dayYearsAgo(0) });

/** On the 18th birthday somebody is of age. */
export const isAdult = (day: string): boolean => day <= dayYearsAgo(18);
