import { showAlert } from '../../platform/alert';
import { telematics } from '../../platform/telematics';

export const DRIVE_UNAVAILABLE = 'Kivo Drive isn’t available at the moment.';

/** The screens that lead into the driving program, or promise it for later. */
const JOINING_SCREENS = [
  'ZendriveCarousel',
  'KivoDriveStart',
  'TermsOfServicesKivoDrive',
  'KivoDriveNotAvailable',
];

/**
 * If this build can't record drives, nobody can join the driving program. This then tells the user instead of opening one
 * of the screens for joining, and returns true. Drivers can still open their own screen, for example to leave the program.
 */
export function refuseJoining(screen: string): boolean {
  if (telematics.canRecord() || !JOINING_SCREENS.includes(screen)) return false;
  showAlert('Kivo Drive', DRIVE_UNAVAILABLE).catch(() => undefined);
  return true;
}
