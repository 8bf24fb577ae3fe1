import { telematics } from '../../platform/telematics';
import { PushEvent } from '../../telemetry/PushEvent';
import { lookUp } from '../../utils/records';

const kinds: Record<string, [action: `(KA) ${string}`, label: string]> = {
  'on-drive-start': ['(KA) Zendrive Drive Started', 'Drive started'],
  'on-drive-resume': ['(KA) Zendrive Drive Resumed', 'Drive resumed'],
  'on-drive-end': ['(KA) Zendrive Drive Ended', 'Drive ended'],
  'on-drive-analyzed': ['(KA) Zendrive Drive Analyzed', 'Drive analyzed'],
  'on-potential-accident': ['(KA) Zendrive Potential Accident', 'Potential accident detected'],
};

let isListening = false;

/**
 * Sends an analytics event for each drive from now on, also after the drive home has closed. `app/driveEvents.ts` sends
 * events about drives as well.
 */
export function reportDrives(): void {
  if (isListening) return;
  isListening = true;
  telematics.onEvent(({ kind }) => {
    const event = lookUp(kinds, kind);
    if (event) PushEvent({ category: 'submitted', action: event[0], label: event[1] });
  });
}
