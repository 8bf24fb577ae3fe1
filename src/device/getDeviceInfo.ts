import { config } from '../config/config';
import { version } from '../constants/build';
import { appPlatform, deviceFacts, getUniqueId } from '../platform/device';
import { preferredLocales, timeZone } from '../platform/locale';
import { PushEvent } from '../telemetry/PushEvent';

const IPV4 = /^(?:(?:25[0-5]|2[0-4]\d|1?\d?\d)(?:\.(?!$)|$)){4}$/;
const LOOKUP_MS = 3000;
const CACHE_MS = 10_000;

async function lookUp(url: string): Promise<string> {
  const response = await fetch(url, { signal: AbortSignal.timeout(LOOKUP_MS) });
  const address = (await response.text()).trim();
  if (!IPV4.test(address)) throw new Error('No public address in the answer');
  return address;
}

let cached: { address: Promise<string>; at: number } | undefined;

async function findIpAddress(): Promise<string> {
  let error: unknown;
  for (const url of config.publicIpUrls) {
    try {
      return await lookUp(url);
    } catch (failure) {
      error = failure;
    }
  }
  cached = undefined;
  const action = '(KA) Error fetching IP address';
  PushEvent({ category: 'error', action, label: action, additionalData: { error } });
  return '0.0.0.0';
}

/** The phone's public IP address, or "0.0.0.0" if no service returns one. Cached for a few seconds. */
export function getDeviceIpAddress(): Promise<string> {
  const now = Date.now();
  if (!cached || Math.abs(now - cached.at) > CACHE_MS) cached = { address: findIpAddress(), at: now };
  return cached.address;
}

export async function getDeviceInfo(token = '') {
  // Requested before everything else, because reading the time zone alone takes a while on slow phones.
  const ipAddress = getDeviceIpAddress();
  const { osVersion, deviceCompany, deviceModel, appName, appBuild } = deviceFacts;
  const region = {
    timezone: timeZone(),
    locale: preferredLocales()[0]?.languageCode ?? 'en',
    offset: new Date().getTimezoneOffset(),
  };
  return {
    platform: appPlatform,
    uuid: await getUniqueId(),
    token,
    osVersion,
    deviceCompany,
    deviceModel,
    appName,
    appVersion: version,
    appLanguage: 'en-US',
    ipAddress: await ipAddress,
    appBuild,
    ...region,
  };
}
