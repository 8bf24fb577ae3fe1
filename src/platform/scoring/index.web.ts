import { config } from '../../config/config';
import { tell } from '../outside/tell';

/** Browsers can't score anybody; test builds act as a phone that can. */
export const scoring = {
  async getScore(): Promise<string> {
    if (!config.isTestBuild) throw new Error('There is no scoring in browsers');
    tell('scoring', 'getScore');
    return JSON.stringify({ scorevalue: 612.5, scoreid: 4711, probability: 0.18 });
  },
};
