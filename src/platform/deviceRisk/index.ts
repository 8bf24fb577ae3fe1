import { bytesToHex } from '@noble/ciphers/utils.js';
import { config } from '../../config/config';
import { tell } from '../outside/tell';
import { randomBytes } from '../random';

/**
 * Takes a fingerprint of the phone for the risk service and gives the session under which it is kept. That takes the
 * service's own kit, which this project doesn't include: only the sandbox knows what to do with a session made up here.
 */
export const deviceRisk = {
  async fingerprint(key: string, context: string): Promise<{ deviceSessionId: string }> {
    if (!key) throw new Error('The device-risk service has no key');
    if (!config.isTestBuild) throw new Error('The kit of the device-risk service is not included');
    const deviceSessionId = bytesToHex(randomBytes(16));
    tell('deviceRisk', 'fingerprint', { context, deviceSessionId });
    return { deviceSessionId };
  },
};
