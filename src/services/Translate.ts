import { preferredLocales } from '../platform/locale';
import { stores } from '../stores/stores';
import { en } from './texts/en';

interface Texts {
  [key: string]: string | Texts;
}

/** Russian and Hindi have no texts yet, so the English ones are shown. */
const tables: Record<string, Texts> = { en, ru: {}, hi: {} };

function find(table: Texts | undefined, key: string): string | undefined {
  let found: string | Texts | undefined = table;
  for (const step of key.split('.')) found = typeof found === 'object' ? found[step] : undefined;
  return typeof found === 'string' ? found : undefined;
}

export class Translate {
  inited = false;
  locale = 'en';

  async init(): Promise<void> {
    if (!this.inited) this.setup();
    this.inited = true;
  }

  setup(): void {
    const { language, isSystemLanguage } = stores.ui;
    this.locale = language || (isSystemLanguage && preferredLocales()[0]?.languageCode) || 'en';
  }

  /** Returns the text of a key, with "{1}", "{2}" … replaced by the arguments. */
  do(key: string, args: readonly (string | number)[] = []): string {
    const text = find(tables[this.locale], key) ?? find(tables.en, key) ?? en.error.fallback.technical;
    return args.reduce<string>(
      (filled, arg, index) => filled.replaceAll(`{${index + 1}}`, () => String(arg)),
      text,
    );
  }
}
