import { getCalendars, getLocales } from 'expo-localization';

export interface PhoneLocale {
  languageCode: string;
  languageTag: string;
}

/** The phone's languages, the preferred one first. Some phones name none. */
export const preferredLocales = (): PhoneLocale[] =>
  getLocales().map(({ languageCode, languageTag }) => ({ languageCode: languageCode ?? '', languageTag }));

/** What the phone's number keys have before the cents. */
export const decimalSign = (): string => getLocales()[0]?.decimalSeparator ?? '.';

export const timeZone = (): string => getCalendars()[0]?.timeZone ?? 'UTC';
