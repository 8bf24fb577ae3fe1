import type { Locator, Page } from '@playwright/test';
import type { Testing } from '../src/app/testing';
import {
  button,
  consoleErrors,
  currentScreen,
  expect,
  expectUsable,
  openHome,
  openScreen,
  press,
  pressTwice,
  requestAs,
  type Sandbox,
  sentRequests,
  setLock,
  test,
  waitForScreen,
} from './app';
import { codeFor, enterCode } from './signUp';

declare const kivo: Testing;

/** What the phone allows, as its settings would say. */
const allow = (page: Page, kind: 'location' | 'motion', standing: 'granted' | 'blocked' = 'granted') =>
  page.evaluate(([name, value]) => localStorage.setItem(name!, value!), [`kivo-${kind}`, standing]);

/** What outside services heard. */
interface Told {
  call: string;
  details: { driverId?: string }[];
}

/** Whose drives the phone was told to notice. */
async function driversSetUp(sandbox: Sandbox) {
  const told = await sandbox.get<Told[]>('/sandbox/outside?service=telematics');
  return [...new Set(told.map(({ details }) => details[0]?.driverId).filter(Boolean))];
}

/** Back from another app. */
const returnToApp = (page: Page) =>
  page.evaluate(() => void document.dispatchEvent(new Event('visibilitychange')));

const drive = (sandbox: Sandbox, email: string, miles: number) =>
  sandbox.post<{ isCounted: boolean }>('/sandbox/drive', { email, miles });

const UPDATE_AD_USER = 'mutation updateAdUserDetails($input: JSON) { updateAdUserDetails(input: $input) }';

test('Ann joins, drives 2.4 miles, and has a score and a trip; later she gets to them at once', async ({
  page,
  sandbox,
}) => {
  await openHome(page, sandbox);
  await page.getByText('Car insurance').last().click();
  await press(page, 'Start driving');
  await waitForScreen(page, 'ZendriveCarousel');
  await press(page, 'Skip');
  await waitForScreen(page, 'KivoDriveStart');
  // The second click beside the question leaves it open for the keyboard.
  await pressTwice(page, 'Back', 100);
  const question = page.getByRole('dialog');
  await expect(question).toContainText('Are you sure you want to discontinue?');
  await page.keyboard.press('Escape');
  await expect(question).toHaveCount(0);
  await press(page, 'Start');
  await waitForScreen(page, 'TermsOfServicesKivoDrive');
  await press(page, 'Agree  &  continue');
  await waitForScreen(page, 'InsuranceProvider');
  await page.getByRole('radio', { name: 'GEICO' }).click();
  await button(page, 'Continue').dblclick();
  await waitForScreen(page, 'KivoDrive');
  await press(page, 'Allow');
  await press(page, 'Allow Permission');
  await press(page, 'Allow');
  await expect(page.getByText('Drive at least 1 mile to get your driving score')).toBeVisible();
  expect(await sentRequests(sandbox, 'createKivodriver', 'activateKivodriver')).toHaveLength(2);

  const driven = drive(sandbox, 'ann@kivo.test', 2.4);
  await expect(page.getByText('Your Kivo Drive trip has started!')).toBeVisible();
  await expect(page.getByText('Your Kivo Drive trip has ended!')).toBeVisible();
  expect(await driven).toEqual({ isCounted: true });
  await expect(page.getByRole('img', { name: 'Your driving score is 74, GOOD' })).toBeVisible();
  await expect(page.getByRole('button', { name: /^Trip on .*, 2.4 Miles, 9 Mins$/ })).toHaveCount(1);
  // The terms are behind her.
  await press(page, 'Back');
  await waitForScreen(page, 'CarInsurance');

  await openHome(page, sandbox);
  await page.evaluate(() => kivo.links.open('kivo://kivo-drive-car-insurance'));
  await press(page, 'Start driving');
  await waitForScreen(page, 'KivoDrive');
  await expect(page.getByRole('img', { name: /^Your driving score/ })).toBeVisible();
});

test('of three trips the second is deleted: the others stay as they were, and the old one for good', async ({
  page,
  sandbox,
}) => {
  await openDriveHome(page, sandbox, 'dario');
  // Only cards in sight are drawn.
  await page.setViewportSize({ width: 390, height: 2400 });
  const trips = page.getByRole('button', { name: /^Trip on/ });
  await expect(trips).toHaveCount(3);
  const [first, , third] = await trips.evaluateAll((cards) => cards.map((card) => card.outerHTML));
  const score = await page.getByRole('img', { name: /^Your driving score/ }).getAttribute('aria-label');

  await page.getByRole('button', { name: 'Delete Trip' }).nth(1).click();
  await button(page, 'Delete').dblclick();
  await expect(trips).toHaveCount(2);
  await expect(page.getByText('9.6', { exact: true })).toBeVisible();
  await expect(page.getByRole('img', { name: /^Your driving score/ })).not.toHaveAttribute(
    'aria-label',
    score!,
  );
  expect(await trips.evaluateAll((cards) => cards.map((card) => card.outerHTML))).toEqual([first, third]);
  expect(await sentRequests(sandbox, 'deleteKivodriverTrip')).toHaveLength(1);

  await page.getByRole('button', { name: 'Not the Driver' }).nth(1).click();
  await press(page, 'Delete');
  await expect(page.getByText('Trips can only be deleted within 7 days of completion.')).toBeVisible();
  await expect(trips).toHaveCount(2);
});

/** Opens the terms as somebody whose insurer is known: the button there does everything. */
async function openTerms(page: Page, sandbox: Sandbox) {
  await requestAs(sandbox, 'ann@kivo.test', UPDATE_AD_USER, { currentInsuranceProvider: 'GEICO' });
  await openHome(page, sandbox);
  await allow(page, 'motion');
  await allow(page, 'location');
  await openScreen(page, 'TermsOfServicesKivoDrive');
}

for (const operation of [
  'updateAdUserDetails',
  'getKivodriveSupportedStateDetails',
  'createKivodriver',
  '/outside/driver',
  'activateKivodriver',
]) {
  test(`joining without ${operation}: a way on each time, and one driver in the end`, async ({
    page,
    sandbox,
  }) => {
    await page.clock.install();
    const isAsked = operation === 'updateAdUserDetails';
    const label = isAsked ? 'Continue' : 'Agree  &  continue';
    await openTerms(page, sandbox);
    if (isAsked) {
      await openScreen(page, 'InsuranceProvider', { fromZendrive: true });
      await page.getByRole('radio', { name: 'USAA' }).click();
    }
    const start = await currentScreen(page);
    for (const outcome of ['refuse', 'hang', 'lose'] as const) {
      await sandbox.post('/sandbox/next', { operation, outcome });
      await button(page, label).dblclick();
      const message = page.getByRole('alert').last();
      const isIn = () => page.evaluate(() => kivo.services.nav.front() === 'KivoDrive');
      // Second by second: a message is gone after a while. What was done though its answer got lost has taken her in.
      while (!(await message.isVisible()) && !(await isIn())) await page.clock.runFor(1000);
      if (await isIn()) break;
      await expect(button(page, label)).toHaveAttribute('aria-busy', 'false');
      await message.click();
      await expect(page.getByRole('alert')).toHaveCount(0);
      expect(await currentScreen(page)).toBe(start);
    }
    if ((await currentScreen(page)) !== 'KivoDrive') await press(page, label);
    await waitForScreen(page, 'KivoDrive');
    await expect(page.getByText('Drive at least 1 mile to get your driving score')).toBeVisible();
    await expect.poll(() => driversSetUp(sandbox)).toEqual(['driver-user-01']);
  });
}

const openDriveHome = async (page: Page, sandbox: Sandbox, person: string) => {
  await openHome(page, sandbox, person);
  await allow(page, 'motion');
  await allow(page, 'location');
  await openScreen(page, 'KivoDrive');
};
const expectDriveHome = (page: Page) =>
  expect(page.getByRole('img', { name: /^Your driving score/ })).toBeVisible();

test('location and motion, refused, allowed and withdrawn: what is missing shows, and back leads out', async ({
  page,
  sandbox,
}) => {
  await openDriveHome(page, sandbox, 'dario');
  await expectDriveHome(page);
  const missing = {
    location: page.getByRole('dialog', { name: 'Allow location access' }),
    motion: page.getByText('Motion permission is required', { exact: true }),
  };
  for (const kind of ['location', 'motion'] as const) {
    await allow(page, kind, 'blocked');
    await returnToApp(page);
    await expect(missing[kind]).toBeVisible();
    // Whoever doesn't want to be located any more can still leave the programme.
    await press(page, 'Help');
    await press(page, 'Leave program');
    await press(page, 'No');
    await press(page, 'Back');
    await expect(missing[kind]).toBeVisible();
    await page.keyboard.press('Escape');
    await allow(page, kind);
    if (kind === 'location') await openScreen(page, 'KivoDrive');
    else await returnToApp(page);
    await expectDriveHome(page);
    await expect(missing[kind]).toHaveCount(0);

    // The system no longer asks: its settings open.
    await allow(page, kind, 'blocked');
    await returnToApp(page);
    await press(page, 'Allow Permission');
    await press(page, 'Don’t allow');
    await expect(missing[kind]).toBeVisible();
    await press(page, 'Back');
    await waitForScreen(page, 'Home');
    await allow(page, kind);
    await openScreen(page, 'KivoDrive');
    await expectDriveHome(page);
  }
});

test('a drive home that doesn’t load says so; what had come stays, and drives that aren’t recorded are told', async ({
  page,
  sandbox,
}) => {
  await sandbox.post('/sandbox/next', { operation: 'getKivodriverTrips', outcome: 'lose' });
  await openDriveHome(page, sandbox, 'dario');
  await expectDriveHome(page);
  await expect(page.getByText('We couldn’t load your trips.')).toBeVisible();
  await sandbox.post('/sandbox/next', { operation: '/outside/driver', outcome: 'refuse' });
  await press(page, 'Try again');
  await expect(page.getByRole('button', { name: /^Trip on/ }).first()).toBeVisible();
  await expect(page.getByText('Your drives aren’t recorded right now.')).toBeVisible();
  await press(page, 'Try again');
  await expect(page.getByText('Your drives aren’t recorded right now.')).toHaveCount(0);

  await sandbox.post('/sandbox/next', { operation: 'getKivodriverStatus', outcome: 'refuse', times: 2 });
  await returnToApp(page);
  await expect(page.getByText('We couldn’t load this right now.')).toBeVisible();
  await expectDriveHome(page);
  await press(page, 'Back');
  await openScreen(page, 'KivoDrive');
  await expect(page.getByText('We couldn’t load this right now.')).toBeVisible();
  await expect(page.getByRole('img', { name: /^Your driving score/ })).toHaveCount(0);
  await press(page, 'Try again');
  await expectDriveHome(page);
});

test('leaving from a trip: refused, drives count on; accepted, there are the tabs and nothing beneath', async ({
  page,
  sandbox,
}) => {
  await openDriveHome(page, sandbox, 'dario');
  await page
    .getByRole('button', { name: /^Trip on/ })
    .first()
    .click();
  await waitForScreen(page, 'TripInfo');
  const leave = async () => {
    await press(page, 'Leave the program');
    await button(page, 'Leave').dblclick();
  };
  await sandbox.post('/sandbox/next', {
    operation: 'deactivateKivodriver',
    outcome: 'refuse',
    error: { message: 'Not today.' },
  });
  await leave();
  await expect(page.getByText('Not today.')).toBeVisible();
  expect(await drive(sandbox, 'dario@kivo.test', 1)).toEqual({ isCounted: true });
  const teardowns = async () =>
    (await sandbox.get<Told[]>('/sandbox/outside?service=telematics')).filter(
      ({ call }) => call === 'teardown',
    );
  expect(await teardowns()).toEqual([]);

  await sandbox.post('/sandbox/next', { operation: 'deactivateKivodriver', outcome: 'lose' });
  await leave();
  await waitForScreen(page, 'Home');
  expect(await page.evaluate(() => kivo.services.nav.canGoBack())).toBe(false);
  await expect.poll(teardowns).toHaveLength(1);
  expect(await drive(sandbox, 'dario@kivo.test', 1)).toEqual({ isCounted: false });
});

test('a logout ends the recording until they sign in again; a session that expires doesn’t', async ({
  page,
  sandbox,
}) => {
  const signIn = async (phone: string) => {
    await press(page, 'Get Started');
    await page.getByLabel('Phone number').last().fill(phone);
    await press(page, 'Send code');
    await enterCode(page, await codeFor(sandbox, `+1${phone}`));
    await waitForScreen(page, 'BiometricRegister');
  };
  const isCounted = async (person: string) => (await drive(sandbox, `${person}@kivo.test`, 1)).isCounted;
  await openDriveHome(page, sandbox, 'dario');
  await expectDriveHome(page);
  await page.evaluate(() => kivo.links.open('kivo://wallet/profile'));
  await press(page, 'Logout');
  await waitForScreen(page, 'Auth');
  expect(await isCounted('dario')).toBe(false);

  await signIn('6025550101');
  expect(await isCounted('dario')).toBe(true);
  await sandbox.post('/sandbox/clock', { seconds: 3700 });
  await setLock(page, 'PIN');
  await waitForScreen(page, 'Auth');
  expect(await isCounted('dario')).toBe(true);

  await signIn('6025550103');
  expect(await isCounted('hugo')).toBe(true);
  expect(await isCounted('dario')).toBe(false);
});

test('everybody can use the pages and sheets of the programme, on small phones too', async ({
  page,
  sandbox,
}) => {
  const errors = consoleErrors(page);
  /** What opens by a press, and how it goes again. */
  const lookAt = async (opener: Locator, shown: string | RegExp, way: 'Escape' | 'Back') => {
    await opener.click();
    await expect(page.getByText(shown).last()).toBeVisible();
    await expectUsable(page, String(shown));
    if (way === 'Back') return press(page, 'Back');
    await page.keyboard.press('Escape');
    await expect(page.getByRole('dialog')).toHaveCount(0);
  };
  await openDriveHome(page, sandbox, 'hugo');
  await expectDriveHome(page);
  await expectUsable(page, 'the drive home');
  await lookAt(button(page, 'How to get eligible'), /^When do I get eligible/, 'Escape');
  await lookAt(button(page, 'See my offer'), 'For drivers with a score like yours', 'Back');
  await lookAt(button(page, 'View score details'), /^Laying off the hard cornering/, 'Back');
  const trip = page.getByRole('button', { name: /^Trip on/ }).first();
  await lookAt(page.getByRole('button', { name: 'Delete Trip' }).first(), 'Delete trip?', 'Escape');
  await trip.click();
  await waitForScreen(page, 'TripInfo');
  await expectUsable(page, 'a trip');
  await lookAt(button(page, 'What are the events?'), /^A dangerous speed raise/, 'Escape');
  await lookAt(button(page, 'Leave the program'), 'Leave the program?', 'Escape');

  for (const [screen, params, shown] of [
    ['CarInsurance', undefined, 'Personalized insurance quotes for you!'],
    ['ZendriveCarousel', undefined, 'Save money on Car Insurance'],
    ['KivoDriveStart', undefined, 'Drive as you normally do'],
    ['TermsOfServicesKivoDrive', undefined, 'OPT-IN REQUIRED DISCLAIMER:'],
    ['InsuranceProvider', { fromZendrive: true }, '21st Century'],
    ['InsuranceProvider', undefined, 'I have no insurance'],
    ['KivoDriveNotAvailable', undefined, 'Kivo drive not available in your area!'],
    ['ReviewZipCode', undefined, 'Atlanta'],
  ] as const) {
    await openScreen(page, screen, params);
    await expect(page.getByText(shown).last()).toBeVisible();
    await expectUsable(page, screen);
  }
  for (const screen of ['InsuranceOnboard', 'InsuranceQuotes'] as const) {
    await page.evaluate((name) => kivo.services.nav.push('Loose', { screen: name }), screen);
    await expect(page.getByRole('heading').last()).toBeVisible();
    await expectUsable(page, screen);
  }
  await allow(page, 'location', 'blocked');
  await openScreen(page, 'KivoDrive');
  await expect(page.getByRole('dialog', { name: 'Allow location access' })).toBeVisible();
  await expectUsable(page, 'the question for the location');
  await allow(page, 'motion', 'blocked');
  await returnToApp(page);
  await expect(page.getByText('Motion permission is required', { exact: true }).last()).toBeVisible();
  await expectUsable(page, 'the question for motion');
  expect(errors).toEqual([]);
});

test('whoever isn’t covered, broke off or has driven too little ends where they belong', async ({
  page,
  sandbox,
}) => {
  const begin = async (person: string) => {
    await openHome(page, sandbox, person);
    await allow(page, 'motion');
    await allow(page, 'location');
    await openScreen(page, 'CarInsurance');
    await press(page, 'Start driving');
  };
  const oneMile = page.getByText('Drive at least 1 mile to get your driving score');

  await requestAs(sandbox, 'inga@kivo.test', UPDATE_AD_USER, { currentInsuranceProvider: 'AAA' });
  await begin('inga');
  await press(page, 'Skip');
  await waitForScreen(page, 'KivoDriveStart');
  await page.goBack();
  await press(page, 'Leave');
  await waitForScreen(page, 'CarInsurance');
  await press(page, 'Start driving');
  await press(page, 'Start');
  await press(page, 'Agree  &  continue');
  await waitForScreen(page, 'KivoDriveNotAvailable');
  expect(await sentRequests(sandbox, 'createKivodriver')).toEqual([]);
  await press(page, 'Return to home');
  await waitForScreen(page, 'Home');
  await begin('inga');
  await waitForScreen(page, 'KivoDriveNotAvailable');

  await begin('jorin');
  await waitForScreen(page, 'TermsOfServicesKivoDrive');
  await press(page, 'Agree  &  continue');
  await expect(oneMile).toBeVisible();
  await expect.poll(() => driversSetUp(sandbox)).toEqual(['driver-jorin']);

  await begin('greta');
  await expect(oneMile).toBeVisible();
  await page.goBack();
  await waitForScreen(page, 'CarInsurance');
  await press(page, 'Back');
  await waitForScreen(page, 'Home');
});

test('an answer that comes late pulls nobody along: neither into the programme nor back among their drives', async ({
  page,
  sandbox,
}) => {
  await openDriveHome(page, sandbox, 'dario');
  const hang = (operation: string) => sandbox.post('/sandbox/next', { operation, outcome: 'hang', ms: 1500 });
  const answerTo = (operation: string) =>
    page.waitForResponse((answer) => !!answer.request().postData()?.includes(operation));

  await openScreen(page, 'CarInsurance');
  await hang('getKivodriveUser');
  const place = answerTo('getKivodriveUser');
  await press(page, 'Start driving');
  await press(page, 'View quotes');
  await waitForScreen(page, 'InsuranceOnboard');
  await press(page, 'Back');
  await waitForScreen(page, 'CarInsurance');
  await place;
  await press(page, 'Back');
  await waitForScreen(page, 'KivoDrive');

  await page
    .getByRole('button', { name: /^Trip on/ })
    .first()
    .click();
  await hang('deactivateKivodriver');
  const left = answerTo('deactivateKivodriver');
  await press(page, 'Leave the program');
  await press(page, 'Leave');
  await press(page, 'Back');
  await press(page, 'Help');
  await waitForScreen(page, 'HelpAndSupport');
  await left;
  await press(page, 'Back');
  await waitForScreen(page, 'Home');
});

test('no link enrols anybody', async ({ page, sandbox }) => {
  await openHome(page, sandbox);
  await page.evaluate(() => kivo.links.open('kivo://insurance-provider?fromZendrive=true'));
  await waitForScreen(page, 'InsuranceProvider');
  await page.getByRole('radio', { name: 'Fairway Mutual' }).click();
  await press(page, 'Continue');
  await waitForScreen(page, 'ReviewZipCode');
  expect(await sentRequests(sandbox, 'updateAdUserDetails', 'createKivodriver')).toEqual([]);
});
