import { nameOfAccount, nameOfCard } from './names';

test.each([
  [nameOfAccount({ accountName: 'Checking', mask: '0123' }, ' **** '), 'Checking **** 0123'],
  [nameOfAccount({ accountName: null, mask: '0123' }), 'Account 0123'],
  [nameOfAccount({ accountName: 'Checking', mask: null }), 'Checking'],
  [nameOfCard({ lastFour: '4242' }), 'card 4242'],
])('a missing part leaves no gap in "%s"', (name, expected) => expect(name).toBe(expected));
