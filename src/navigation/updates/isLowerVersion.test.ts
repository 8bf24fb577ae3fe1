import { isLowerVersion } from './isLowerVersion';

test.each([
  ['4.0.120', '4.0.121', true],
  ['4.0.121', '4.0.121', false],
  ['4.9', '4.10', true],
  ['4.10', '4.9.9.9', false],
  ['4', '4.0.0', false],
  ['4.1-beta', '4.1', true],
  ['4.1+77', '4.1+78', false],
])('version %s comes before %s: %s', (version, minimum, isLower) => {
  expect(isLowerVersion(version, minimum)).toBe(isLower);
});

test.each(['', 'four', '4.', '1.2.3.4.5'])('%j is not a valid version', (text) => {
  expect(() => isLowerVersion('4.1', text)).toThrow();
});
