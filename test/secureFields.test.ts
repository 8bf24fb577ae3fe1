/** @jest-environment node */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import {
  getDebitCardFormVGSFieldErrors,
  getIDPVgsFieldErrors,
  getKycFormVGSFieldErrors,
} from '../src/components/secure/fieldErrors';
import { kinds } from '../src/platform/vault/kinds';
import { services } from '../src/services/services';

const root = join(__dirname, '..');
const read = (path: string) => readFileSync(join(root, path), 'utf8');

/** The native code for one system, as one text. */
function nativeCode(folder: string): string {
  const files = readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' });
  return files
    .filter((path) => /src.main.*\.(java|xml)$|\.(swift|m)$/.test(path))
    .map((path) => read(join(folder, path)))
    .join('\n');
}

const android = nativeCode('native/vault/android');
const ios = nativeCode('native/vault/ios');
const { t } = services;

test.each(Object.entries(kinds))('%s has a native field, and its error is shown below it', (name, kind) => {
  expect(android).toContain(`"${kind.android}"`);
  expect(ios).toContain(`FIELD(${kind.ios}, ${name})`);
  const text = new RegExp(`"${name}",\\s+(?:\\w+: )?"([^"]+)"`).exec(ios)?.[1] ?? '';
  const errors = {
    ...getIDPVgsFieldErrors([text], t, name),
    ...getDebitCardFormVGSFieldErrors([text], t),
  };
  expect(errors).toHaveProperty(name);
  if (['firstName', 'middleName', 'lastName', 'ssn'].includes(name))
    expect(getKycFormVGSFieldErrors(text, t)).toHaveProperty(name);
});

test('the native code has the names that the app uses', () => {
  const types = read('src/platform/vault/types.ts');
  const properties = [...android.matchAll(/@ReactProp\(name = "(\w+)"/g)].map(([, name]) => name);
  expect(properties).toContain('fieldName');
  expect(properties.filter((name) => !types.includes(` ${name}?: `))).toEqual([]);
  for (const name of ['VGSCollect', 'VGSCollectOnVGSResponse', 'vgsResponse', 'Field is valid'])
    expect(android).toContain(`"${name}"`);
  expect(android).toContain('void submitAsync()');

  expect(ios).toContain('@implementation VGSManager');
  const operations = [...ios.matchAll(/RCT_EXPORT_METHOD\((\w+)/g)].map(([, name]) => name);
  expect(operations.sort()).toEqual([
    'clearAndUnsubscribeAllVGSFields',
    'setPrefilledText',
    'showOrHideSSN',
    'submitData',
    'submitSignupField',
  ]);
  // The form submits again after this text.
  expect(ios).toContain('"Something went wrong."');
});

test('the native code reads the settings that the build writes', () => {
  const plugin = read('plugins/withVault.ts');
  for (const name of ['kivo_vault_id', 'kivo_vault_environment']) {
    expect(plugin).toContain(`${name}: `);
    expect(android).toContain(`R.string.${name}`);
    expect(android).toContain(`<string name="${name}"`);
  }
  for (const name of ['KivoVaultId', 'KivoVaultEnvironment']) {
    expect(plugin).toContain(`${name}: `);
    expect(ios).toContain(`"${name}"`);
  }
});
