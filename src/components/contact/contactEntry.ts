import { getFormattedNumber } from '../../utils/contact';

export interface ContactEntry {
  text: string;
  /** "+" was typed into the empty field: a phone number follows. */
  isPlusTyped: boolean;
}

export const emptyEntry: ContactEntry = { text: '', isPlusTyped: false };

/** Nothing but digits and dashes is a phone number; the empty field waits for an e-mail. */
export const isEmailEntry = ({ text }: ContactEntry): boolean => !/^[\d-]+$/.test(text.trim());

/** What the field holds after a change: a phone number gets its dashes, anything with a letter is an e-mail. */
export function changeEntry(entry: ContactEntry, changed: string): ContactEntry {
  if (changed.trim() === '+') return { text: entry.text, isPlusTyped: true };
  const text = changed.toLowerCase();
  if (/[^\d\s()+-]/.test(text)) {
    // The dashes that the field had put into the digits don't belong to the address.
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
