import { config } from '../../config/config';
import { reportCall } from '../outside/outsideCalls';

/** Not available in browsers. Test builds return a fixed score. */
export const scoring = {
  async getScore(): Promise<string> {
    if (!config.isTestBuild) throw new Error('There is no scoring in browsers');
    reportCall('scoring', 'getScore');
    return JSON.stringify({ scorevalue: 612.5, scoreid: 4711, probability: 0.18 });
  },
};
