import type { ComponentType } from 'react';
import { config } from '../../../config/config';
import { kinds } from '../kinds';
import type { FieldManager, SecureFieldName, VaultLayer, VaultViewProps } from '../types';
import { registered } from './fields';
import { VaultInput } from './VaultInput';

type Listener = (text: string) => void;
const listeners = { VGSCollectOnVGSResponse: new Set<Listener>(), vgsResponse: new Set<Listener>() };
const emit = (event: keyof typeof listeners, text: string) => {
  for (const listener of [...listeners[event]]) listener(text);
};

/**
 * Sends all registered fields to the vault. Resolves with the aliases as JSON, or with a text that starts with "Code: "
 * and an error code.
 */
async function submit(): Promise<string> {
  const fields = [...registered];
  const invalid = fields.filter((field) => !field.isValid());
  if (invalid.length)
    return `Code: 1001 ${invalid.map(({ name }) => `Field ${name} is not a valid`).join('; ')}`;
  const body = JSON.stringify(Object.fromEntries(fields.map((field) => [field.name, field.normalized()])));
  const headers = { 'Content-Type': 'application/json' };
  try {
    const response = await fetch(`${config.vaultUrl}/vault/collect`, { method: 'POST', headers, body });
    return response.ok ? await response.text() : `Code: ${response.status} The vault refused`;
  } catch {
    return 'Code: 0 The vault did not answer';
  }
}

async function submitWith(callback: (response: string) => void) {
  const response = await submit();
  callback(/^Code: 50[24]/.test(response) ? 'Something went wrong.' : response);
}

const names = Object.keys(kinds) as SecureFieldName[];
const fieldsOf = (name: SecureFieldName) => [...registered].filter((field) => field.name === name);

const managers = Object.fromEntries(
  names.map((name): [string | undefined, FieldManager] => [
    kinds[name].manager,
    {
      setPrefilledText: (text) => {
        for (const field of fieldsOf(name)) field.write(text);
      },
      ...(name === 'ssn' && {
        showOrHideSSN: () => {
          for (const field of fieldsOf(name)) field.toggle();
        },
      }),
    },
  ]),
);

const viewOf =
  (defaultName: SecureFieldName) =>
  ({ fieldName = defaultName, ...props }: VaultViewProps) => <VaultInput {...props} fieldName={fieldName} />;
const views: Record<string, ComponentType<VaultViewProps>> = Object.fromEntries(
  names.flatMap((name) => [
    [kinds[name].ios, viewOf(name)],
    [kinds[name].android, viewOf(name)],
  ]),
);

/** The vault for browsers, with the same interface as the native code on phones. */
export const browserVault: VaultLayer = {
  VGSCollect: {
    async submitAsync() {
      const result = await submit();
      if (result.startsWith('Code: ')) return emit('VGSCollectOnVGSResponse', result);
      emit('VGSCollectOnVGSResponse', 'Field is valid');
      emit('vgsResponse', result);
    },
  },
  VGSManager: {
    submitData: submitWith,
    submitSignupField: submitWith,
    clearAndUnsubscribeAllVGSFields() {
      for (const field of registered) field.write('');
      registered.clear();
    },
  },
  manager: (name) => managers[name],
  view: (name) => views[name]!,
  listen(event, listener) {
    listeners[event].add(listener);
    return { remove: () => listeners[event].delete(listener) };
  },
};
