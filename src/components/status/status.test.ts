import { chipLook } from './StatusLabel';
import { getStatusColorCode, StatusType } from './StatusType';

test.each([
  ['Poor', StatusType.ERROR],
  ['Fair', StatusType.WARNING],
  ['Good', StatusType.SUCCESS],
  ['Excellent', StatusType.SUCCESS],
  ['Superb', StatusType.ERROR],
  ['', StatusType.ERROR],
  [undefined, StatusType.ERROR],
])('a rating of %s is %s', (rating, status) => expect(getStatusColorCode(rating)).toBe(status));

test.each([
  [StatusType.DISABLED, false, { text: '#AFAFAF', fill: '#F3F3F3' }],
  [StatusType.SUCCESS, false, { text: 'white', fill: '#6AD8A7' }],
  [StatusType.WARNING, true, { text: '#F59E0B', line: '#FFCF70' }],
])('a chip for %s, outline %s', (status, outline, look) =>
  expect(chipLook(status, outline)).toMatchObject(look),
);
