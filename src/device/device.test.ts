import { config } from '../config/config';
import { version } from '../constants/build';
import { outsideCalls } from '../platform/outside/outsideCalls';
import * as telemetry from '../telemetry/PushEvent';
import { getDeviceInfo, getDeviceIpAddress } from './getDeviceInfo';
import {
  getSardineSessionKey,
  getSocureSessionId,
  initSocure,
  setupSardine,
  submitEvent,
  trackTextChange,
} from './riskSignals';

jest.mock('../config/config', () => ({
  config: { isTestBuild: true, publicIpUrls: ['https://first.test', 'https://second.test'] },
}));
jest.mock('../platform/device', () => ({
  appPlatform: 'ios',
  deviceFacts: {
    osVersion: '19.1',
    deviceCompany: 'Apple',
    deviceModel: 'iPhone',
    appName: 'Kivo',
    appBuild: '7',
  },
  getUniqueId: async () => 'id',
}));

const http = jest.spyOn(globalThis, 'fetch');
const report = jest.spyOn(telemetry, 'PushEvent').mockImplementation(() => undefined);
const respond = (text: string) => async () => new Response(text);

let hours = 0;
beforeEach(() => {
  // The IP address is cached, so each test starts an hour later.
  hours += 1;
  jest.spyOn(Date, 'now').mockReturnValue(hours * 3_600_000);
  http.mockReset();
  report.mockClear();
});

test.each([
  ['the first service that responds', [respond('198.51.100.4')], '198.51.100.4'],
  [
    'the next service if one is down',
    [() => Promise.reject(new Error('Down')), respond('198.51.100.4')],
    '198.51.100.4',
  ],
  [
    'the next service if one returns no address',
    [respond('<html>'), respond('198.51.100.4')],
    '198.51.100.4',
  ],
  ['no service', [respond('2001:db8::1'), respond('999.1.1.1')], '0.0.0.0'],
])('the public IP address comes from %s', async (_, services, address) => {
  for (const service of services) http.mockImplementationOnce(service);
  expect(await getDeviceIpAddress()).toBe(address);
  const isUnknown = address === '0.0.0.0';
  expect(report).toHaveBeenCalledTimes(isUnknown ? 1 : 0);
  if (isUnknown) {
    const additionalData = { error: expect.any(Error) };
    expect(report.mock.calls[0]![0]).toMatchObject({ category: 'error', additionalData });
  }
});

test('the device information has the format that the backend expects', async () => {
  http.mockImplementation(respond('198.51.100.4'));
  jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(300);
  expect(await getDeviceInfo()).toEqual({
    platform: 'ios',
    uuid: 'id',
    token: '',
    osVersion: '19.1',
    deviceCompany: 'Apple',
    deviceModel: 'iPhone',
    appName: 'Kivo',
    appVersion: version,
    appLanguage: 'en-US',
    ipAddress: '198.51.100.4',
    appBuild: '7',
    timezone: expect.any(String),
    locale: 'en',
    offset: 300,
  });
  expect(await getDeviceInfo('push-token')).toMatchObject({ token: 'push-token' });
});

test('a fingerprint needs a key; its session id is returned and tracked', async () => {
  expect(await getSocureSessionId('login')).toBeNull();
  expect(report).not.toHaveBeenCalled();
  initSocure('key');
  const session = await getSocureSessionId();
  expect(report.mock.calls[0]![0]).toMatchObject({ additionalData: { socureSessionId: session } });
  expect(outsideCalls.at(-1)!.details).toEqual([{ context: '', deviceSessionId: session }]);
  // Release builds don't include the SDK.
  Object.assign(config, { isTestBuild: false });
  expect(await getSocureSessionId()).toBeNull();
  Object.assign(config, { isTestBuild: true });
});

test('fraud signals have one random session key, and never contain typed text', async () => {
  expect(getSardineSessionKey()).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  expect(getSardineSessionKey()).toBe(getSardineSessionKey());
  trackTextChange('address1', '1 Main St');
  await submitEvent();
  expect(outsideCalls.at(-1)).toEqual({
    service: 'fraudSignals',
    call: 'submit',
    details: [{ address1: 1 }],
  });
  // Release builds don't include the SDK, so the analytics must not hear that it's ready. Forms still call it.
  Object.assign(config, { isTestBuild: false });
  report.mockClear();
  trackTextChange('address1', '1 Main St');
  await expect(submitEvent()).rejects.toThrow('not included');
  await expect(setupSardine('id')).rejects.toThrow('not included');
  expect(report).not.toHaveBeenCalled();
  Object.assign(config, { isTestBuild: true });
});
