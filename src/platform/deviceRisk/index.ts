import { bytesToHex } from '@noble/ciphers/utils.js';
import { tell } from '../outside/tell';
import { randomBytes } from '../random';

/** Takes a fingerprint of the phone for the risk service and gives the session under which it is kept. */
export const deviceRisk = {
  async fingerprint(key: string, context: string): Promise<{ deviceSessionId: string }> {
    if (!key) throw new Error('The device-risk service has no key');
    const deviceSessionId = bytesToHex(randomBytes(16));
    tell('deviceRisk', 'fingerprint', { context, deviceSessionId });
    return { deviceSessionId };
  },
};
