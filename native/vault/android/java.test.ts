import { join } from 'node:path';
import {
  getDebitCardFormVGSFieldErrors,
  getIDPVgsFieldErrors,
  getKycFormVGSFieldErrors,
} from '../../../src/components/secure/fieldErrors';
import { rules } from '../../../src/platform/vault/browser/rules';
import { kinds } from '../../../src/platform/vault/kinds';
import type { SecureFieldName } from '../../../src/platform/vault/types';
import { services } from '../../../src/services/services';
import { compileJava, describeJava } from '../../java';

// The other Java classes need Android and the vault's SDK, so only a build compiles them.
const sources = [
  'main/java/app/kivo/vault/Kind',
  'main/java/app/kivo/vault/ResultText',
  'test/java/app/kivo/vault/CommandLine',
];

describeJava('the Java code that runs without Android', () => {
  const runClass = compileJava(sources.map((file) => join(__dirname, 'src', `${file}.java`)));
  const run = (...args: string[]) => runClass('app.kivo.vault.CommandLine', ...args);

  test('the fields accept the same texts as in browsers', () => {
    const texts: Partial<Record<SecureFieldName, string[]>> = {
      firstName: ['José', 'O’Neil', "D'Arcy-Jones Jr.", '’Neil', 'R2D2', ''],
      email: ['ann@example.com', 'ann@example', 'ann example@example.com'],
      phoneNumber: ['2125550123', '212555012', '+659123456'],
      cardCvc: ['12', '123', '1234', '١٢٣'],
      bankAccountNumber: ['123456789012', '12345678901'],
      bankRoutingNumber: ['021000021', '02100002'],
      drivingLicenseNumber: ['A1234567b', 'A1234567', 'A1234567-'],
      medicalId: ['1EG4TE5MK73', '1EG4TE5MK7'],
      passportNumber: ['C03123456', 'C0312345'],
    };
    const cases = Object.entries(texts).flatMap(([name, each]) =>
      each.map((text) => [name as SecureFieldName, text] as const),
    );
    const results = run('isValid', ...cases.flatMap(([name, text]) => [kinds[name].android, text])).split(
      '\n',
    );
    expect(cases.filter(([name, text], at) => results[at] !== String(rules[name](text)))).toEqual([]);
  });

  test('suggested and pasted texts lose what the fields would refuse', () => {
    const kept = (name: SecureFieldName, ...texts: string[]) =>
      run('withoutAdditions', kinds[name].android, ...texts).split('\n');
    expect(kept('email', 'ann@example.com ')).toEqual(['ann@example.com']);
    const phones = ['+1 (212) 555-0123', '1 212.555.0123', '(212) 555-0123', '+65 9123 4567'];
    const number = '2125550123';
    expect(kept('phoneNumber', ...phones)).toEqual([number, number, number, '+6591234567']);
  });

  test('the app understands the texts of failures', () => {
    // These digits tell it to try again.
    expect(run('failed', '502').slice(6, 9)).toBe('502');
    const text = run('invalid', 'lastName', 'cardExp');
    expect(text).toMatch(/^Code: 1001 /);
    expect(getKycFormVGSFieldErrors(text, services.t)).toHaveProperty('lastName');
    expect(Object.keys(getDebitCardFormVGSFieldErrors(text, services.t))).toEqual([
      'cardLastName',
      'cardExp',
    ]);
    const medicalId = getIDPVgsFieldErrors(run('invalid', 'medicalId'), services.t, 'medicalId');
    expect(medicalId).toHaveProperty('medicalId');
  });

  test('a submission only succeeds with an alias for each filled field', () => {
    const aliases = (...received: string[]) =>
      run('aliases', 'cardNumber,cardExp', 'middleName', ...received);
    expect(aliases('cardNumber=tok_1', 'cardExpMonth=tok_2', 'cardExpYear=tok_3')).toBe(
      '{middleName=, cardNumber=tok_1, cardExp=tok_2/tok_3}',
    );
    expect(aliases('cardNumber=tok_1', 'cardExpMonth=tok_2')).toBe('null');
    expect(aliases('cardExpMonth=tok_2', 'cardExpYear=tok_3')).toBe('null');
  });
});
