import { type Context, caller, type Input } from '../../context';
import type { Driving } from '../../people/drives';
import type { Person } from '../../people/person';
import { pictureAt } from '../../pictures/address';
import { Refusal } from '../../refusal';
import { DAY } from '../../time';
import { isCovered, metricsOf, offerFrom } from './driverMetrics';
import { getInsuranceQuotes, updateAdUserDetails } from './quotes';
import { tripOf } from './trips';

/** Trips can be deleted for this long. */
const DELETABLE_MS = 7 * DAY;
/** The app may only set the first screens. The later ones follow from the driver's state. */
const SETTABLE_SCREENS = ['KIVODRIVE', 'TERMS_OF_SERVICE'];

function drivingOf(person: Person): Driving {
  person.drive ??= { drives: [] };
  return person.drive;
}

const activeDriverOf = ({ drive }: Person) => (drive?.driver?.isActive ? drive.driver : undefined);

function pageOf(person: Person): string {
  if (activeDriverOf(person)) return 'HOMEPAGE';
  const page = person.drive?.page ?? 'EXPLAINER';
  // The user may have moved to another state since.
  return page === 'NOT_AVAILABLE' && isCovered(person) ? 'EXPLAINER' : page;
}

export const drive = {
  getInsuranceQuotes,
  updateAdUserDetails,

  /** Which screen of the programme the app opens. */
  getKivodriveUser(_: unknown, context: Context) {
    const person = caller(context);
    const driver = person.drive?.driver;
    return { screen: pageOf(person), ...(driver && { currentDriver: { id: driver.id } }) };
  },
  updateKivodriveUserScreen({ input }: Input<{ screen: string }>, context: Context) {
    const screen = input?.screen ?? '';
    if (!SETTABLE_SCREENS.includes(screen)) throw new Refusal(`The app can’t set the screen "${screen}".`);
    drivingOf(caller(context)).page = screen;
    return { success: true };
  },
  getKivodriveSupportedStateDetails(_: unknown, context: Context) {
    const person = caller(context);
    const isSupportedState = isCovered(person);
    if (!isSupportedState) drivingOf(person).page = 'NOT_AVAILABLE';
    return { isSupportedState };
  },

  /** Users have at most one driver. Those who already have one get an empty response. */
  createKivodriver(_: unknown, context: Context) {
    const person = caller(context);
    const driving = drivingOf(person);
    if (driving.driver || !isCovered(person)) return {};
    driving.driver = { id: `driver-${person.detail.userId}`, isActive: false };
    return { currentDriver: { id: driving.driver.id } };
  },
  activateKivodriver(_: unknown, context: Context) {
    const { drive: driving, detail } = caller(context);
    if (!driving?.driver) throw new Refusal('There is no driver to activate.');
    driving.driver.isActive = true;
    detail.featuresExplored = { ...(detail.featuresExplored as object), zendrive: true };
    return { status: 'active' };
  },
  /** Also succeeds for users who aren't in the programme. */
  deactivateKivodriver(_: unknown, context: Context) {
    caller(context).drive = undefined;
    return { success: true };
  },

  /** The response is empty for users without an active driver. */
  getKivodriverStatus(_: unknown, context: Context) {
    const person = caller(context);
    const driver = activeDriverOf(person);
    if (!driver) return {};
    const metrics = metricsOf(drivingOf(person).drives, context.world.now());
    return {
      driverId: driver.id,
      metrics,
      ...(metrics.offerAvailable && { adUnit: offerFrom(context.origin) }),
    };
  },
  getKivodriverTrips({ input }: Input<{ limit: number }>, context: Context) {
    const drives = caller(context).drive?.drives ?? [];
    const picture = pictureAt(context.origin, 'images/drive-trip.png');
    return { trips: drives.slice(0, input?.limit ?? 10).map((one) => tripOf(one, picture)) };
  },
  deleteKivodriverTrip({ input }: Input<{ tripId: string }>, context: Context) {
    const driving = drivingOf(caller(context));
    const found = driving.drives.find(({ id }) => id === input?.tripId);
    if (!found || found.startedAt + DELETABLE_MS < context.world.now()) return { status: false };
    driving.drives = driving.drives.filter((other) => other !== found);
    return { status: true };
  },
};
