import { config } from '../config/config';
import { version } from '../constants/build';
import { appPlatform, deviceFacts, getUniqueId } from '../platform/device';
import { preferredLocales, timeZone } from '../platform/locale';
import { PushEvent } from '../telemetry/PushEvent';

const IPV4 = /^(?:(?:25[0-5]|2[0-4]\d|1?\d?\d)(?:\.(?!$)|$)){4}$/;
const LOOKUP_MS = 3000;

async function lookUp(url: string): Promise<string> {
  const response = await fetch(url, { signal: AbortSignal.timeout(LOOKUP_MS) });
  const address = (await response.text()).trim();
  if (!IPV4.test(address)) throw new Error('No public address in the answer');
  return address;
}

/** The phone's public address; the empty one when nobody can tell it. */
export async function getDeviceIpAddress(): Promise<string> {
  let error: unknown;
  for (const url of config.publicIpUrls) {
    try {
      return await lookUp(url);
    } catch (failure) {
      error = failure;
    }
  }
  const action = '(KA) Error fetching IP address';
  PushEvent({ category: 'error', action, label: action, additionalData: { error } });
  return '0.0.0.0';
}

/** What sign-in and sign-up tell the backend of this phone. */
export async function getDeviceInfo(token = '') {
  const uuid = await getUniqueId();
  const { osVersion, deviceCompany, deviceModel, appName, appBuild } = deviceFacts;
  return {
    platform: appPlatform,
    uuid,
    token,
    osVersion,
    deviceCompany,
    deviceModel,
    appName,
    appVersion: version,
    appLanguage: 'en-US',
    ipAddress: await getDeviceIpAddress(),
    appBuild,
    timezone: timeZone(),
    locale: preferredLocales()[0]?.languageCode ?? 'en',
    offset: new Date().getTimezoneOffset(),
  };
}
