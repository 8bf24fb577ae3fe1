import * as toast from '../components/toast/showToast';
import { telematics } from '../platform/telematics';
import * as telemetry from '../telemetry/PushEvent';
import { listenToDrives } from './driveEvents';

test.each([
  ['on-drive-start', '(KA) Zendrive Drive Started', 'Your Kivo Drive trip has started!'],
  ['on-drive-resume', '(KA) Zendrive Drive Resumed', undefined],
  ['on-boot', undefined, undefined],
  ['constructor', undefined, undefined],
])('%s', (kind, action, message) => {
  const show = jest.spyOn(toast, 'showToast').mockClear().mockImplementation();
  const report = jest.spyOn(telemetry, 'PushEvent').mockClear().mockImplementation();
  const stop = listenToDrives();
  const event = { kind, trip: 't1' };
  telematics.emit(event);
  stop();
  telematics.emit(event);
  expect(report.mock.calls.map(([sent]) => [sent?.action, sent?.additionalData])).toEqual(
    action ? [[action, event]] : [],
  );
  expect(show.mock.calls.map(([shown]) => shown.message)).toEqual(message ? [message] : []);
});
