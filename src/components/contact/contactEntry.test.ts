/*
 * Checks how the contact field tells phone numbers from email addresses while text is typed,
 * deleted, pasted or replaced. The helper `type` plays the part of the field: it passes each entry
 * on to the next change, because the result depends on what was typed before.
 */
import { type ContactEntry, changeEntry, emptyEntry } from './contactEntry';

/** Types a text character by character, because each one can reformat the field. "<" deletes the last character. */
function type(text: string, entry: ContactEntry = emptyEntry): ContactEntry {
  // Each character is added to the formatted text, dashes included, as it would be in the real
  // field.
  for (const character of text)
    entry = changeEntry(entry, character === '<' ? entry.text.slice(0, -1) : entry.text + character);
  return entry;
}

// Digits that the phone format hides must return once the text becomes an email address. In the
// row with "<8", the 9 is deleted from the hidden input too, so the address gets all eleven
// digits. In "12-<" the dash is invisible, so deleting takes the 2 with it.
test.each([
  ['2025550101', '202-555-0101', false],
  ['202555010199', '202-555-0101', false],
  ['+12025550101', '202-555-0101', false],
  ['202.555.0101', '202-555-0101', false],
  ['۲۰۲۵۵۵۰۱۰۱', '202-555-0101', false],
  ['Ann@Kivo.test', 'ann@kivo.test', true],
  ['1ann@kivo.test', '1ann@kivo.test', true],
  ['12345ann@kivo.test', '12345ann@kivo.test', true],
  ['13812345678@kivo.test', '13812345678@kivo.test', true],
  ['13812345679<8@kivo.test', '13812345678@kivo.test', true],
  ['12-<ann@kivo.test', '1ann@kivo.test', true],
  ['+13812345678@kivo.test', '13812345678@kivo.test', true],
  ['123456789012@kivo.test', '123456789012@kivo.test', true],
  ['2025550101.ann@kivo.test', '2025550101.ann@kivo.test', true],
  ['555-0101@kivo.test', '555-0101@kivo.test', true],
  ['', '', true],
])('typing %s gives %s', (typed, text, isEmail) => {
  expect(type(typed)).toMatchObject({ text, isEmail });
});

// The third row contains direction marks, a no-break space and non-breaking hyphens, which look
// like an ordinary number on the screen.
test.each([
  ['+1 (202) 555-0101', '202-555-0101', false],
  ['202.555.0101', '202-555-0101', false],
  ['\u202a+1\u00a0202\u2011555\u20110101\u202c', '202-555-0101', false],
  // Its first ten digits are a US number, which belongs to somebody else.
  ['+44 7911 123456', '+44 7911 123456', false],
  ['ann-marie@kivo.test', 'ann-marie@kivo.test', true],
])('pasting %s gives %s, also over another number', (pasted, text, isEmail) => {
  // The last two entries remember typed digits, which must not get mixed into the pasted text.
  for (const before of [emptyEntry, type('+12125550102'), type('13812345678')])
    expect(changeEntry(before, pasted)).toMatchObject({ text, isEmail });
});

test('"+" leaves the field empty and expects a phone number, also over another number', () => {
  for (const before of [emptyEntry, type('2025550101')])
    expect(changeEntry(before, '+')).toMatchObject({ text: '', isPlusTyped: true });
});

// The "1" replaces the whole number, so the remembered digits are dropped and only this one stays
// in front of the address.
test('an email address that is typed over a number keeps its first digit', () => {
  const first = changeEntry(type('+12025550101'), '1');
  expect(type('ann@kivo.test', first).text).toBe('1ann@kivo.test');
});
