import { formatDateToYYYYMMDD, subtractYears } from '../../utils/dates';

const dayYearsAgo = (years: number) => formatDateToYYYYMMDD(subtractYears(new Date(), years)) ?? '';

/** Calendar days in the phone's time zone. */
export const birthDateLimits = () => ({ min: dayYearsAgo(75), max: dayYearsAgo(0) });

/** The 18th birthday counts. */
export const isAdult = (day: string): boolean => day <= dayYearsAgo(18);
