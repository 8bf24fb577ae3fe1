import { NO_ANSWER } from '../../constants/messages';
import { ANSWER_MS } from '../../utils/fetchWithin';
import { within } from '../../utils/within';
import { layer } from './layer';
import type { Aliases, SecureFieldName, VaultAnswer } from './types';

/** What became of a submission: aliases, an answer that names wrong fields, or the message to show. */
export type Collected = { aliases: Aliases } | { invalid: VaultAnswer } | { problem: string };

/** The vault's gateway fails at times: one try, and three more after these waits. */
const WAITS = [0, 1000, 2000, 4000];

const FAILED = { problem: NO_ANSWER };
const AGAIN = 'again';
const GATEWAY_ERROR = /^.{6}50[24]/;
const WRONG_FIELD = /^$|is Invalid|is not a valid|VALIDATION_ERROR/;

/** Without the vault's code nobody can type into a secure field. */
export const isVaultIncluded = (): boolean => !!(layer.VGSCollect ?? layer.VGSManager);

function readAliases(text: string): Collected {
  try {
    return { aliases: JSON.parse(text) };
  } catch {
    return FAILED;
  }
}

/** Gives up the submission before: its answer is no longer told from that of the next one. */
let endPrevious = () => {};

function submitByEvents(): Promise<Collected | typeof AGAIN> {
  return new Promise((resolve) => {
    const end = (outcome: Collected | typeof AGAIN) => {
      for (const subscription of subscriptions) subscription.remove();
      resolve(outcome);
    };
    endPrevious();
    endPrevious = () => end(FAILED);
    const subscriptions = [
      layer.listen('vgsResponse', (text) => end(readAliases(text))),
      layer.listen('VGSCollectOnVGSResponse', (text) => {
        if (text === 'Field is valid') return;
        if (GATEWAY_ERROR.test(text)) end(AGAIN);
        else end(text.includes('Code: 1001') ? { invalid: text } : FAILED);
      }),
    ];
    layer.VGSCollect?.submitAsync();
  });
}

type Submit = 'submitData' | 'submitSignupField';

const submitByCallback = (operation: Submit): Promise<Collected | typeof AGAIN> =>
  new Promise((resolve) => {
    layer.VGSManager?.[operation]((answer) => {
      if (answer.includes('Something went wrong.')) resolve(AGAIN);
      else if (typeof answer === 'string' && answer.startsWith('{')) resolve(readAliases(answer));
      else resolve(WRONG_FIELD.test(String(answer)) ? { invalid: answer } : FAILED);
    });
  });

/** The secure fields of one form, pages that are out of view included. */
export interface VaultForm {
  /** A field stands in the form, until the returned function says that it is gone. */
  hold(name: SecureFieldName): () => void;
  /** Sends what was typed straight to the vault. */
  submit(): Promise<Collected>;
  /** Another page covers the form, or no longer. */
  cover(isCovered: boolean): void;
  /** The form is gone, and with it what was typed. */
  close(): void;
}

export function createVaultForm(operation: Submit): VaultForm {
  let isCovered = false;
  let isClosed = false;
  const fields = new Set<SecureFieldName>();

  /** Phones send what stands in the forms beneath this one along. */
  const withoutOthers = (aliases: Aliases): Aliases =>
    Object.fromEntries(Object.entries(aliases).filter(([name]) => fields.has(name as SecureFieldName)));

  return {
    hold(name) {
      fields.add(name);
      return () => fields.delete(name);
    },
    async submit() {
      for (const wait of WAITS) {
        if (wait) await new Promise((resolve) => setTimeout(resolve, wait));
        // By now the fields of another form may be the ones that would be sent.
        if (isClosed || isCovered) return FAILED;
        const outcome = await within(ANSWER_MS, () =>
          layer.VGSCollect ? submitByEvents() : submitByCallback(operation),
        );
        if (outcome === AGAIN) continue;
        return outcome && 'aliases' in outcome
          ? { aliases: withoutOthers(outcome.aliases) }
          : (outcome ?? FAILED);
      }
      return FAILED;
    },
    cover(isNow) {
      isCovered = isNow;
    },
    close() {
      isClosed = true;
      // What is registered now belongs to the form in front.
      if (!isCovered) layer.VGSManager?.clearAndUnsubscribeAllVGSFields();
    },
  };
}
