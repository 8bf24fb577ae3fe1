import { getCalendars, getLocales } from 'expo-localization';

export interface PhoneLocale {
  languageCode: string;
  languageTag: string;
}

/** The user's languages, the preferred one first. Can be empty on some phones. */
export const preferredLocales = (): PhoneLocale[] =>
  getLocales().map(({ languageCode, languageTag }) => ({ languageCode: languageCode ?? '', languageTag }));

/** The decimal separator on the phone's number keyboard. */
export const decimalSign = (): string => getLocales()[0]?.decimalSeparator ?? '.';

export const timeZone = (): string => getCalendars()[0]?.timeZone ?? 'UTC';
