import { config } from '../../config/config';

export interface OutsideCall {
  service: string;
  call: string;
  details: unknown[];
}

const KEPT = 500;

/** The last calls to outside services, oldest first; development and test builds read them back. */
export const outsideCalls: OutsideCall[] = [];

/**
 * Hands a call to an outside service. The services' own kits are not part of this project: development and test
 * builds tell the sandbox in their place, other builds tell nobody.
 */
export function tell(service: string, call: string, ...details: unknown[]): void {
  if (!config.isTestBuild) return;
  outsideCalls.push({ service, call, details });
  if (outsideCalls.length > KEPT) outsideCalls.shift();
}
