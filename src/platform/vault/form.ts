import { NO_RESPONSE } from '../../constants/messages';
import { RESPONSE_TIMEOUT_MS } from '../../utils/fetchWithin';
import { within } from '../../utils/within';
import { layer } from './layer';
import type { Aliases, SecureFieldName, VaultResponse } from './types';

/**
 * The result of a submission: the aliases, the vault's message about invalid fields, or an error message for the user.
 */
export type Collected = { aliases: Aliases } | { invalid: VaultResponse } | { problem: string };

/** The vault's gateway fails sometimes, so a submission is retried up to three times after these delays. */
const DELAYS_MS = [0, 1000, 2000, 4000];

const FAILED = { problem: NO_RESPONSE };
const RETRY = 'again';
const GATEWAY_ERROR = /^.{6}50[24]/;
const WRONG_FIELD = /^$|is Invalid|is not a valid|VALIDATION_ERROR/;

/** Without the vault's native code, the secure fields don't exist. */
export const isVaultIncluded = (): boolean => !!(layer.VGSCollect ?? layer.VGSManager);

function readAliases(text: string): Collected {
  try {
    return { aliases: JSON.parse(text) };
  } catch {
    return FAILED;
  }
}

/** Ends the previous submission, because its events can't be distinguished from those of the next one. */
let endPrevious = () => {};

function submitByEvents(): Promise<Collected | typeof RETRY> {
  return new Promise((resolve) => {
    const end = (outcome: Collected | typeof RETRY) => {
      for (const subscription of subscriptions) subscription.remove();
      resolve(outcome);
    };
    endPrevious();
    endPrevious = () => end(FAILED);
    const subscriptions = [
      layer.listen('vgsResponse', (text) => end(readAliases(text))),
      layer.listen('VGSCollectOnVGSResponse', (text) => {
        if (text === 'Field is valid') return;
        if (GATEWAY_ERROR.test(text)) end(RETRY);
        else end(text.includes('Code: 1001') ? { invalid: text } : FAILED);
      }),
    ];
    layer.VGSCollect?.submitAsync();
  });
}

type Submit = 'submitData' | 'submitSignupField';

const submitByCallback = (operation: Submit): Promise<Collected | typeof RETRY> =>
  new Promise((resolve) => {
    layer.VGSManager?.[operation]((response) => {
      if (response.includes('Something went wrong.')) resolve(RETRY);
      else if (typeof response === 'string' && response.startsWith('{')) resolve(readAliases(response));
      else resolve(WRONG_FIELD.test(String(response)) ? { invalid: response } : FAILED);
    });
  });

/** The secure fields of one form, on all of its pages. */
export interface VaultForm {
  /** Registers a field. Returns a function that removes it. */
  hold(name: SecureFieldName): () => void;
  /** Sends the fields' texts directly to the vault. */
  submit(): Promise<Collected>;
  /** Has to be called when another screen covers the form, and when it no longer does. */
  cover(isCovered: boolean): void;
  /** Has to be called when the form is closed. Clears its fields. */
  close(): void;
}

export function createVaultForm(operation: Submit): VaultForm {
  let isCovered = false;
  let isClosed = false;
  const fields = new Set<SecureFieldName>();

  /** On phones, the vault also returns the fields of forms on the screens under this one. */
  const ownFieldsOnly = (aliases: Aliases): Aliases =>
    Object.fromEntries(Object.entries(aliases).filter(([name]) => fields.has(name as SecureFieldName)));

  return {
    hold(name) {
      fields.add(name);
      return () => fields.delete(name);
    },
    async submit() {
      for (const wait of DELAYS_MS) {
        if (wait) await new Promise((resolve) => setTimeout(resolve, wait));
        // The vault sends the fields of the form in front, which may be another one after the delay.
        if (isClosed || isCovered) return FAILED;
        const outcome = await within(RESPONSE_TIMEOUT_MS, () =>
          layer.VGSCollect ? submitByEvents() : submitByCallback(operation),
        );
        if (outcome === RETRY) continue;
        return outcome && 'aliases' in outcome
          ? { aliases: ownFieldsOnly(outcome.aliases) }
          : (outcome ?? FAILED);
      }
      return FAILED;
    },
    cover(isCoveredNow) {
      isCovered = isCoveredNow;
    },
    close() {
      isClosed = true;
      // Otherwise the registered fields belong to the form in front.
      if (!isCovered) layer.VGSManager?.clearAndUnsubscribeAllVGSFields();
    },
  };
}
