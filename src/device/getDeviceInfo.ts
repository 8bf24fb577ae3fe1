import { config } from '../config/config';
import { version } from '../constants/build';
import { appPlatform, deviceFacts, getUniqueId } from '../platform/device';
import { preferredLocales, timeZone } from '../platform/locale';
import { PushEvent } from '../telemetry/PushEvent';

const IPV4 = /^(?:(?:25[0-5]|2[0-4]\d|1?\d?\d)(?:\.(?!$)|$)){4}$/;
const LOOKUP_MS = 3000;
const GOOD_FOR_MS = 10_000;

async function lookUp(url: string): Promise<string> {
  const response = await fetch(url, { signal: AbortSignal.timeout(LOOKUP_MS) });
  const address = (await response.text()).trim();
  if (!IPV4.test(address)) throw new Error('No public address in the answer');
  return address;
}

let known: { address: Promise<string>; at: number } | undefined;

async function findIpAddress(): Promise<string> {
  let error: unknown;
  for (const url of config.publicIpUrls) {
    try {
      return await lookUp(url);
    } catch (failure) {
      error = failure;
    }
  }
  known = undefined;
  const action = '(KA) Error fetching IP address';
  PushEvent({ category: 'error', action, label: action, additionalData: { error } });
  return '0.0.0.0';
}

/** The phone's public address; the empty one when nobody can tell it. Whoever asks again at once hears the same. */
export function getDeviceIpAddress(): Promise<string> {
  const now = Date.now();
  if (!known || Math.abs(now - known.at) > GOOD_FOR_MS) known = { address: findIpAddress(), at: now };
  return known.address;
}

/** What sign-in and sign-up tell the backend of this phone. */
export async function getDeviceInfo(token = '') {
  // Nothing else waits for the address: the time zone alone takes a slow phone a while to tell.
  const ipAddress = getDeviceIpAddress();
  const { osVersion, deviceCompany, deviceModel, appName, appBuild } = deviceFacts;
  const place = {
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
    ...place,
  };
}
