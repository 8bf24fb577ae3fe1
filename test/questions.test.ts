/** @jest-environment node */
import { faqs } from '../sandbox/content/content';
import { questions } from '../sandbox/content/questions';
import { stacks } from '../src/constants/routes';
import { addresses } from '../src/screens/help/content';
import { faqTypeOf, isAboutDriving } from '../src/screens/help/faqMapping';

test.each([
  ['CardStatusFailed', 'verification-failed-on-hold', false],
  ['KivoDrive', 'kivo-drive', true],
  ['KivoDriveStart', 'default', true],
  ['fromZendrive', 'default', true],
  ['CarInsurance', 'car-insurance', false],
  ['constructor', 'default', false],
  [undefined, 'default', false],
])('help opened from %s shows the questions of type "%s"', (screen, type, isDriving) => {
  expect([faqTypeOf(screen), isAboutDriving(screen)]).toEqual([type, isDriving]);
});

test('the content service has questions for each type that a screen requests', () => {
  const kinds = Object.values(questions).flatMap(Object.keys);
  const requestedTypes = new Set(Object.values(stacks).flat().map(faqTypeOf));
  expect([...requestedTypes].filter((type) => !kinds.includes(type))).toEqual([]);
  const empty = [...requestedTypes].filter((type) => !faqs(addresses.faqsOf(type))?.data.length);
  expect(empty).toEqual(['waitlist']);
});
