import { changeEntry, emptyEntry, isEmailEntry } from './contactEntry';

/** Types a text character by character, because each one can reformat the field. */
function type(text: string) {
  let entry = emptyEntry;
  for (const character of text) entry = changeEntry(entry, entry.text + character);
  return { ...entry, isEmail: isEmailEntry(entry) };
}

test.each([
  ['2025550101', '202-555-0101', false],
  ['202555010199', '202-555-0101', false],
  ['+12025550101', '202-555-0101', false],
  ['Ann@Kivo.test', 'ann@kivo.test', true],
  ['1ann@kivo.test', '1ann@kivo.test', true],
  ['12345ann@kivo.test', '12345ann@kivo.test', true],
  ['', '', true],
])('typing %s gives %s', (typed, text, isEmail) => {
  expect(type(typed)).toMatchObject({ text, isEmail });
});

test('a number pasted with its country code keeps its ten digits', () => {
  expect(changeEntry(emptyEntry, '+1 (202) 555-0101').text).toBe('202-555-0101');
});

test('"+" alone leaves the field empty and expects a phone number', () => {
  expect(changeEntry(emptyEntry, '+')).toEqual({ text: '', isPlusTyped: true });
});
