import { config } from '../../config/config';
import { isConnected } from '../connectivity';

export interface OutsideCall {
  service: string;
  call: string;
  details: unknown[];
}

const KEPT = 500;
const POST_MS = 500;

/** The last calls to outside services, oldest first; development and test builds read them back. */
export const outsideCalls: OutsideCall[] = [];

let unsent: string[] = [];
let isDue = false;

function written({ service, call, details }: OutsideCall): string {
  try {
    return JSON.stringify({ service, call, details });
  } catch {
    // One that can't be written down must not hold up the others.
    return JSON.stringify({ service, call, details: [] });
  }
}

/** What doesn't get through waits for the next call. */
async function post() {
  isDue = false;
  const calls = unsent;
  unsent = [];
  try {
    if (!(await isConnected())) throw new Error('Offline');
    await fetch(config.outsideUrl!, { method: 'POST', body: `[${calls.join()}]` });
  } catch {
    unsent = [...calls, ...unsent].slice(-KEPT);
  }
}

/**
 * Hands a call to an outside service. The services' own kits are not part of this project: development and test
 * builds tell the sandbox in their place, other builds tell nobody.
 */
export function tell(service: string, call: string, ...details: unknown[]): void {
  if (!config.isTestBuild) return;
  const entry = { service, call, details };
  outsideCalls.push(entry);
  if (outsideCalls.length > KEPT) outsideCalls.shift();
  if (!config.outsideUrl) return;
  unsent.push(written(entry));
  if (!isDue) setTimeout(post, POST_MS);
  isDue = true;
}
