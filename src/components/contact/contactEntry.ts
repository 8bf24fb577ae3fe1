import { getFormattedNumber, withoutSeparators } from '../../utils/contact';
import { latinDigits } from '../../utils/digits';

export interface ContactEntry {
  text: string;
  /** The empty field counts as an email address. */
  isEmail: boolean;
  /** The user typed "+" into the empty field, so a phone number follows, perhaps with the country code 1. */
  isPlusTyped: boolean;
  /**
   * What the user typed, if `text` is a phone number. Its format hides a leading 1 and all digits after the tenth, but
   * they would belong to an email address such as 13812345678@mail.test.
   */
  typed: string;
}

export const emptyEntry: ContactEntry = { text: '', isEmail: true, isPlusTyped: false, typed: '' };

/** A point can also belong to an email address, so it needs a complete number around it. */
function isPhoneNumber(text: string): boolean {
  const number = withoutSeparators(text);
  if (!/^\+?\d+$/.test(number)) return false;
  return !text.includes('.') || (number.length >= 10 && !text.endsWith('.'));
}

/** What the user has typed in total, if a change leads from this entry to the text `changed`. */
function typedText({ text, isEmail, typed }: ContactEntry, changed: string): string {
  if (isEmail) return changed;
  if (changed.startsWith(text)) return typed + changed.slice(text.length);
  const isLastDeleted = changed === text.slice(0, -1);
  // A dash that was typed after the last digit isn't visible, so the digit before it is the one that was deleted.
  if (isLastDeleted) return typed.replace(/\d\D*$/, '');
  // Without "@" this isn't a pasted email address but an edited phone number, whose dashes were added by its format.
  return changed.includes('@') ? changed : changed.replaceAll('-', '');
}

/** The field's new state after a change: phone numbers get dashes, and any other text is an email address. */
export function changeEntry(entry: ContactEntry, input: string): ContactEntry {
  const changed = latinDigits(input);
  if (!changed.trim()) return emptyEntry;
  if (/^\+1?$/.test(changed.trim())) return { ...emptyEntry, isPlusTyped: true };
  const typed = typedText(entry, changed);
  if (!isPhoneNumber(changed)) return { ...emptyEntry, text: typed.toLowerCase() };
  const text = getFormattedNumber(entry.isPlusTyped ? changed.replace(/^1(?=\d)/, '') : changed);
  return { text, isEmail: false, isPlusTyped: entry.isPlusTyped && text === '1', typed };
}
