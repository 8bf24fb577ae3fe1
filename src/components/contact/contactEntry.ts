import { getFormattedNumber } from '../../utils/contact';

export interface ContactEntry {
  text: string;
  /** The user typed "+" into the empty field, so a phone number follows. */
  isPlusTyped: boolean;
}

export const emptyEntry: ContactEntry = { text: '', isPlusTyped: false };

/** A text of only digits and dashes is a phone number. The empty field counts as an email address. */
export const isEmailEntry = ({ text }: ContactEntry): boolean => !/^[\d-]+$/.test(text.trim());

/** The field's new state after a change: phone numbers get dashes, and a text with a letter is an email address. */
export function changeEntry(entry: ContactEntry, changed: string): ContactEntry {
  if (changed.trim() === '+') return { text: entry.text, isPlusTyped: true };
  const text = changed.toLowerCase();
  if (/[^\d\s()+-]/.test(text)) {
    // These dashes were added for a phone number. They don't belong to the email address.
    const hadDashes = !isEmailEntry(entry) && entry.text.includes('-');
    return { text: hadDashes ? text.replaceAll('-', '') : text, isPlusTyped: false };
  }
  const hasCountryCode = entry.isPlusTyped || text.startsWith('+');
  const digits = text.replace(/\D/g, '');
  if (!digits) return { text, isPlusTyped: false };
  return {
    text: getFormattedNumber(hasCountryCode ? digits.replace(/^1/, '') : digits),
    isPlusTyped: hasCountryCode,
  };
}
