import { NativeModules } from 'react-native';

/** The outside service that scores a person by what their phone tells. Not every build includes it. */
export const scoring = {
  /** JSON with `scorevalue`, `scoreid` and `probability`. */
  async getScore(): Promise<string> {
    const module = NativeModules.ProsperasModule as { getScore(): Promise<string> } | undefined;
    if (!module) throw new Error('There is no scoring on this phone');
    return module.getScore();
  },
};
