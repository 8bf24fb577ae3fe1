import type { PhoneLocale } from './index';

/** The browser's languages, the preferred one first. */
export const preferredLocales = (): PhoneLocale[] =>
  navigator.languages.map((languageTag) => ({ languageCode: languageTag.split('-')[0] ?? '', languageTag }));

/** The keyboards of computers have every sign. */
export const decimalSign = (): string => '.';

export const timeZone = (): string => Intl.DateTimeFormat().resolvedOptions().timeZone;
