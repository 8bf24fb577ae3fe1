import { createStore } from './createStore';
import { saveAndRestart } from './persist';

const languages: Record<string, string> = { English: 'en', Russian: 'ru', Hindi: 'hi' };

export const ui = createStore(
  {
    appLaunches: 0,
    isSystemAppearance: true,
    appearance: 'light' as 'light' | 'dark',
    isSystemLanguage: true,
    language: 'en',

    incAppLaunces(count = 1) {
      this.appLaunches += count;
    },
    setAppearanceMode(choice: 'System' | 'Light' | 'Dark') {
      this.isSystemAppearance = choice === 'System';
      this.appearance = choice === 'Light' ? 'light' : 'dark';
      saveAndRestart();
    },
    setLanguage(choice: 'System' | 'English' | 'Russian' | 'Hindi') {
      this.isSystemLanguage = choice === 'System';
      this.language = languages[choice] ?? 'en';
      saveAndRestart();
    },
  },
  { key: 'UI', fields: ['appLaunches', 'isSystemAppearance', 'appearance', 'isSystemLanguage', 'language'] },
);
