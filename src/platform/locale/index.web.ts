import type { PhoneLocale } from './index';

export const preferredLocales = (): PhoneLocale[] =>
  navigator.languages.map((languageTag) => ({ languageCode: languageTag.split('-')[0] ?? '', languageTag }));

/** Computer keyboards have all characters, so the US separator works. */
export const decimalSign = (): string => '.';

export const timeZone = (): string => Intl.DateTimeFormat().resolvedOptions().timeZone;
