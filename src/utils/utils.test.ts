import { execFileSync } from 'node:child_process';
import { LoanStatus } from '../constants/enums';
import { hexToRgba, shadeColor } from './colors';
import {
  formatPhoneNumber,
  formatSSN,
  getFormattedNumber,
  getUsername,
  getValidPhoneNumber,
  isValidateEmail,
} from './contact';
import * as dates from './dates';
import { getPfmBillsLogo, getTransactionLogo } from './logos';
import {
  amountIfKnown,
  currencyFormatted,
  currencyFormattedUS,
  inDollars,
  inWholeDollars,
  isAmountText,
  money,
  numberWithCommas,
  numFormatter,
  roundOff,
} from './money';
import { enumToNumberArray, pick } from './records';
import { getSearchResult } from './search';
import * as texts from './texts';

const NOW = new Date(2026, 2, 5, 12);
beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(() => jest.useRealTimers());

test.each([
  ['', true],
  ['.', false],
  ['12.', true],
  ['12.50', true],
  ['12.505', false],
  ['1.2.3', false],
  ['12a', false],
  ['-1', false],
  ['1,000', false],
])('"%s" can be typed into an amount field: %s', (text, isAllowed) =>
  expect(isAmountText(text)).toBe(isAllowed),
);

const cases: [string, unknown, unknown][] = [
  ['minus', currencyFormatted(-1234.5), '-$1,234.50'],
  ['plus', currencyFormatted(20, false, true), '+$20.00'],
  ['no sign', currencyFormatted(-20, false, false, true), '$20.00'],
  ['missing amount', currencyFormatted(undefined as unknown as number), '$0.00'],
  ['unknown amount', amountIfKnown(null), '--'],
  ['whole dollars', inWholeDollars(1234.5), '$1,235'],
  ['commas', currencyFormattedUS(1234567), '1,234,567'],
  ['commas stay out of decimals', numberWithCommas('1234.5678'), '1,234.5678'],
  ['zero', currencyFormattedUS(0), '0'],
  ['empty', currencyFormattedUS(''), '0'],
  ['money', money('3.1'), '3.10'],
  ['no money', money(''), '0.00'],
  ['half a cent', roundOff(1.005), 1.01],
  ['one', texts.countedSubject(1, 'bank account'), '1 bank account is'],
  ['one less', texts.counted(-1, 'point'), '-1 point'],
  ['several', texts.countedSubject(2, 'address'), '2 addresses are'],
  ['whole dollars', inDollars(1180), '$1,180'],
  ['dollars with cents', inDollars('-614.8'), '-$614.80'],
  ['999', numFormatter(999), '999'],
  ['cents of a small number', numFormatter(12.5), '12.50'],
  ['1000', numFormatter(1000), '1K'],
  ['1500', numFormatter(1500), '1.5K'],
  ['999999', numFormatter(999999), '1000K'],
  ['a million', numFormatter(1000000), '1M'],
  ['2500000', numFormatter(2500000), '2.5M'],

  ['eleven digits', formatPhoneNumber('12025550101'), '+1 (202) 555-0101'],
  ['eleven other digits', formatPhoneNumber('22025550101'), '22025550101'],
  ['five digits', formatPhoneNumber('12345'), '12345'],
  ['valid phone', getValidPhoneNumber('+1 (202) 555-0101'), '2025550101'],
  ['valid phone without "+"', getValidPhoneNumber('1 (202) 555-0101'), '2025550101'],
  ['valid phone with points', getValidPhoneNumber('202.555.0101'), '2025550101'],
  ['copied phone', getValidPhoneNumber('\u202a+1\u00a0202\u2011555\u20110101\u202c'), '2025550101'],
  ['phone with extension', getValidPhoneNumber('555-0101 ext. 234'), null],
  ['phone of the United Kingdom', getValidPhoneNumber('+44 7911 123456'), null],
  ['phone of Russia', getValidPhoneNumber('+7 912 345-67-89'), null],
  ['phone in Persian digits', getValidPhoneNumber('۲۰۲-۵۵۵-۰۱۰۱'), '2025550101'],
  ['nine digits', getValidPhoneNumber('202555010'), null],
  ['mask of five', getFormattedNumber('12345'), '123-45'],
  ['mask with country code', getFormattedNumber('+1 (202) 555-0101'), '202-555-0101'],
  ['mask of thirteen', getFormattedNumber('1234567890123'), '123-456-7890'],
  ['mask of another country', getFormattedNumber('+44 7911 123456'), '+44 7911 123456'],
  ['user name', getUsername('202-555-0101', false), '+12025550101'],
  ['ssn', formatSSN('123456789'), '123-45-6789'],
  ['e-mail', isValidateEmail('a.b+c@mail.example.com'), true],
  ['no e-mail', isValidateEmail('a@b'), false],

  ['two first names', texts.getIntialsLetter({ firstName: ' Mary Ann ', lastName: '' }), 'MA'],
  ['first and last', texts.getIntialsLetter({ firstName: 'Ann', lastName: 'Lee' }), 'AL'],
  ['accented', texts.getIntialsLetter({ firstName: 'Émile', lastName: 'Lee' }), 'L'],
  ['long text', texts.getLongTextEllipisize('x'.repeat(91)), `${'x'.repeat(87)}...`],
  ['category', texts.convertToNormalCase('FOOD AND DRINK'), 'Food And Drink'],
  ['camel case', texts.formatCamelCaseToTitleText('creditScore'), 'Credit Score'],
  ['gift card', texts.formatGiftCardName('Acorn USD Gift Card'), 'Acorn Gift Card'],

  [
    'merchant',
    getTransactionLogo({ merchantLogoId: 'm.svg', institutionId: 'b' }, false),
    'icons/merchants/m',
  ],
  [
    'its fallback',
    getTransactionLogo({ merchantLogoId: 'm.svg', institutionId: 'b' }, false, true),
    'icons/banks/b',
  ],
  ['own category', getTransactionLogo({ categoryLogoId: 'c.svg' }, true), 'icons/c.png'],
  ['bill', getPfmBillsLogo({ logoId: 'l.svg' }), 'icons/l'],
  ['short hex', hexToRgba('#fA0', 0.5), 'rgba(255,170,0,0.5)'],
  ['no hex', hexToRgba('red', 1), 'red'],
  ['shade', shadeColor('#804020', 50), '#c06030'],

  ['pick', pick(['a', 'b'], { a: '' }, 1), { a: '', b: 1 }],
  ['statuses', enumToNumberArray(LoanStatus), [0, 1, 2, 3, 5, 6, 9]],

  ['run out', dates.secondsToCountdown(-90.5), '00:00'],
  ['59:59', dates.secondsToCountdown(3599), '59:59'],
  ['an hour', dates.secondsToCountdown(3600), '1 hour'],
  ['two hours', dates.secondsToCountdown(7200), '2 hours'],
  ['a day', dates.secondsToCountdown(86400), '1 day'],
];

test.each(cases)('%s', (_, actual, expected) => expect(actual).toEqual(expected));

test('dates', () => {
  const ago = (days: number) => new Date(NOW.getTime() - days * 86_400_000);
  expect(dates.formatDateToDDMMMYYYY('2024-03-05')).toBe('Mar 5, 2024');
  const ordinals = ['2024-03-01', '2024-03-12', '2024-03-22'].map(dates.formatDateToDoMMMYYYY);
  expect(ordinals).toEqual(['1st Mar 2024', '12th Mar 2024', '22nd Mar 2024']);
  expect(dates.formatDateToYYYYMMDD(undefined)).toBeNull();
  expect(dates.formatDateAndTime('2026-12-22T20:30:00-05:00')).toBe('Dec 22, 2026 | 20:30');
  expect(dates.extractTime24hoursFromDateString(ago(3))).toBe('3 days ago');
  expect(dates.extractTime24hoursFromDateString(ago(5))).toBe('28 Feb, 2026');
  expect(dates.formatDateToMMDDYYYY(dates.subtractYears('2024-02-29', 18))).toBe('03/01/2006');
  expect(['2026-03', '2026-04', '2026-02', '2024-03'].map(dates.getRelativeMonth)).toEqual([
    'This Month',
    'Next Month',
    'Last Month',
    'Mar 2024',
  ]);
  expect(dates.getDaysDifference('2026-11-02', '2026-11-01')).toBe(1);
  const records = [{ date: '2024-03-05T23:30:00Z' }, { date: '2024-03-05T01:00:00Z' }];
  expect(dates.groupByDate(records, 'date')).toEqual([{ date: '2024-03-05', records }]);
});

const zones = ['America/New_York', 'America/Los_Angeles'];
// Runs this file again in other time zones. Jest sets the zone only once per process, and the inner run skips this
// test.
(process.env.TZ ? test.skip.each(zones) : test.each(zones))(
  'all tests of this file pass in %s',
  (zone) => {
    const run = () =>
      execFileSync('npx', ['jest', '--silent', __filename], {
        env: { ...process.env, TZ: zone },
        stdio: 'pipe',
      });
    expect(run).not.toThrow();
  },
  60_000,
);

test('a search finds texts with a typo, and returns the closest match first', () => {
  const list = [
    { name: 'Card payment', merchantName: 'Metro Fuel' },
    { name: 'Metropolitan Museum of Art', merchantName: '' },
    { name: 'Oakview Apartments', merchantName: '' },
  ];
  const found = (text: string) =>
    getSearchResult(list, text, ['name', 'merchantName']).map(({ name }) => name);
  expect(found('oakvew')).toEqual(['Oakview Apartments']);
  expect(found('metro fuel')[0]).toBe('Card payment');
  expect(found('zzz')).toEqual([]);
});
