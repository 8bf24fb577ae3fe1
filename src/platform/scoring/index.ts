import { NativeModules } from 'react-native';

/** The service that calculates a score from data on the phone. Some builds don't include it. */
export const scoring = {
  /** Resolves with JSON that contains `scorevalue`, `scoreid` and `probability`. */
  async getScore(): Promise<string> {
    const module = NativeModules.ProsperasModule as { getScore(): Promise<string> } | undefined;
    if (!module) throw new Error('There is no scoring on this phone');
    return module.getScore();
  },
};
