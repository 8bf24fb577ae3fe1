import { getCalendars, getLocales } from 'expo-localization';

export interface PhoneLocale {
  languageCode: string;
  languageTag: string;
}

/** The phone's languages, the preferred one first. Some phones name none. */
export const preferredLocales = (): PhoneLocale[] =>
  getLocales().map(({ languageCode, languageTag }) => ({ languageCode: languageCode ?? '', languageTag }));

export const timeZone = (): string => getCalendars()[0]?.timeZone ?? 'UTC';
