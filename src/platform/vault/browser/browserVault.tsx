import type { ComponentType } from 'react';
import { config } from '../../../config/config';
import { kinds } from '../kinds';
import type { FieldManager, SecureFieldName, VaultLayer, VaultViewProps } from '../types';
import { registered } from './fields';
import { VaultInput } from './VaultInput';

type Listener = (text: string) => void;
const listeners = { VGSCollectOnVGSResponse: new Set<Listener>(), vgsResponse: new Set<Listener>() };
const emit = (event: keyof typeof listeners, text: string) => {
  for (const heard of [...listeners[event]]) heard(text);
};

/** Sends every registered field. Gives the aliases as JSON, or a text with the code of what went wrong. */
async function submit(): Promise<string> {
  const fields = [...registered];
  const wrong = fields.filter((field) => !field.isValid());
  if (wrong.length) return `Code: 1001 ${wrong.map(({ name }) => `Field ${name} is not a valid`).join('; ')}`;
  const body = JSON.stringify(Object.fromEntries(fields.map((field) => [field.name, field.plain()])));
  const headers = { 'Content-Type': 'application/json' };
  try {
    const answer = await fetch(`${config.vaultUrl}/vault/collect`, { method: 'POST', headers, body });
    return answer.ok ? await answer.text() : `Code: ${answer.status} The vault refused`;
  } catch {
    return 'Code: 0 The vault did not answer';
  }
}

async function submitWith(callback: (answer: string) => void) {
  const answer = await submit();
  callback(/^Code: 50[24]/.test(answer) ? 'Something went wrong.' : answer);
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
  (own: SecureFieldName) =>
  ({ fieldName = own, ...props }: VaultViewProps) => <VaultInput {...props} fieldName={fieldName} />;
const views: Record<string, ComponentType<VaultViewProps>> = Object.fromEntries(
  names.flatMap((name) => [
    [kinds[name].ios, viewOf(name)],
    [kinds[name].android, viewOf(name)],
  ]),
);

/** The vault in a browser: speaks as both phones' native code does, with fields of the page itself. */
export const browserVault: VaultLayer = {
  VGSCollect: {
    async submitAsync() {
      const answer = await submit();
      if (answer.startsWith('Code: ')) return emit('VGSCollectOnVGSResponse', answer);
      emit('VGSCollectOnVGSResponse', 'Field is valid');
      emit('vgsResponse', answer);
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
  listen(event, heard) {
    listeners[event].add(heard);
    return { remove: () => listeners[event].delete(heard) };
  },
};
