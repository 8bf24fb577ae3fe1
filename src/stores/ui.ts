import { restartApp } from '../platform/restart';
import { createStore } from './createStore';
import { storage } from './persist';

const languages: Record<string, string> = { English: 'en', Russian: 'ru', Hindi: 'hi' };

/** The new look or language loads from the start. The choice is saved once its action has ended, so wait for both. */
const restart = () => void Promise.resolve().then(storage.flush).then(restartApp);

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
      restart();
    },
    setLanguage(choice: 'System' | 'English' | 'Russian' | 'Hindi') {
      this.isSystemLanguage = choice === 'System';
      this.language = languages[choice] ?? 'en';
      restart();
    },
  },
  { key: 'UI', fields: ['appLaunches', 'isSystemAppearance', 'appearance', 'isSystemLanguage', 'language'] },
);
