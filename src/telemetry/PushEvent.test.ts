import { marketing } from '../platform/marketing';
import { outsideCalls } from '../platform/outside/tell';
import { type AnalyticsEvent, PushEvent, pushAccordionEvent } from './PushEvent';
import { initMixpanel, mixpanel } from './productAnalytics';

const viewed: AnalyticsEvent = { category: 'viewed', action: '(KA) Viewed Kivo Home', label: 'Home' };

/** What the services heard of an event, in the order in which they heard it. */
function heard(event: AnalyticsEvent | undefined, iterable = false) {
  outsideCalls.length = 0;
  PushEvent(event, { iterable });
  return outsideCalls.map(({ service, call, details }) => ({ service, call, details }));
}
const tracked = (event: AnalyticsEvent) =>
  (heard(event).find(({ call }) => call === 'event')!.details[0] as { properties: object }).properties;

beforeEach(() => initMixpanel('token'));
afterEach(() => jest.restoreAllMocks());

test('one event is one breadcrumb and one tracked event with the version, and marketing hears it on request', () => {
  const event = { ...viewed, additionalData: { cards: 2 } };
  const crumb = { message: viewed.action, level: 'info', category: 'message', data: { cards: 2 } };
  const properties = { category: 'viewed', label: 'Home', otaVersion: '4.0.120', cards: 2 };
  const expected = [
    { service: 'crashReporter', call: 'addBreadcrumb', details: [expect.objectContaining(crumb)] },
    { service: 'productAnalytics', call: 'event', details: [{ event: viewed.action, properties }] },
  ];
  expect(heard(event)).toEqual(expected);
  const details = ['ViewedKivoHome', { category: 'viewed', additionalData: { cards: 2 } }];
  expect(heard(event, true)).toEqual([...expected, { service: 'marketing', call: 'trackEvent', details }]);
});

test.each<[string, AnalyticsEvent['category'], object | undefined, string]>([
  ['an error with what went wrong', 'error', { error: new Error('No answer') }, 'captureException'],
  ['an error that holds it elsewhere', 'error', { exception: { statusCode: 502 } }, 'addBreadcrumb'],
  ['another event with an error', 'debug', { error: 'No answer' }, 'addBreadcrumb'],
])('%s', (_, category, additionalData, call) => {
  const event = { ...viewed, category, additionalData } as AnalyticsEvent;
  expect(heard(event).map((entry) => entry.call)).toEqual([call, 'event']);
});

test("the caller's own properties win over the hub's", () => {
  const own = { category: 'food', label: 'Lunch', otaVersion: '1' };
  expect(tracked({ ...viewed, additionalData: own })).toEqual(own);
});

test.each<[AnalyticsEvent['action'], string | undefined]>([
  ['(KA) Send & Receive Clicked Send on Kivo Home', 'Send&ReceiveClickedSendonKivoHome'],
  ['(KA) Opened (new) Feed', 'OpenedFeed'],
  ['(KA) ', undefined],
])('marketing knows "%s" as %s', (action, name) => {
  const event = heard({ ...viewed, action }, true).find(({ service }) => service === 'marketing');
  expect(event?.details[0]).toBe(name);
});

test('a sink that fails keeps neither its caller nor the other sinks from going on', () => {
  jest.spyOn(mixpanel.client!, 'track').mockImplementation(() => {
    throw new Error('Broken');
  });
  jest.spyOn(marketing, 'trackEvent').mockImplementation(() => {
    throw new Error('Broken');
  });
  const broken = {
    get cards() {
      throw new Error('Broken');
    },
  };
  expect(heard(viewed, true).map(({ service }) => service)).toEqual(['crashReporter']);
  expect(() => PushEvent({ ...viewed, additionalData: broken })).not.toThrow();
  expect(heard(undefined)).toEqual([]);
});

test('sections tell whether they were opened or closed', () => {
  outsideCalls.length = 0;
  pushAccordionEvent('Credit', true);
  pushAccordionEvent('Credit', false, { score: 700 });
  const events = outsideCalls.filter(({ call }) => call === 'event').map(({ details }) => details[0]);
  const otaVersion = '4.0.120';
  expect(events).toEqual([
    { event: '(KA) Expand Credit', properties: { category: 'expanded', otaVersion } },
    { event: '(KA) Collapsed Credit', properties: { category: 'collapsed', otaVersion, score: 700 } },
  ]);
});

test.each([
  [
    'Variable "$input" got invalid value { uuid: "a1b2" }; Field "x" is not defined',
    'Variable "$input" [hidden]',
  ],
  ['ann@kivo.test has an account already', '[hidden] has an account already'],
  ['We sent a code to +1 (202) 555-0101', 'We sent a code to [hidden]'],
  ['You can send $1,000 in 30 days', 'You can send $1,000 in 30 days'],
])('of the message "%s" the sinks read "%s"', (message, told) => {
  expect(tracked({ ...viewed, additionalData: { exception: { message } } })).toMatchObject({
    exception: { message: told },
  });
  const [captured] = heard({ ...viewed, category: 'error', additionalData: { error: message } });
  expect(captured?.details[0]).toBe(told);
});

test('no sink reads who somebody is or what lets them in, however deep it lies', () => {
  const secret = 'top secret';
  const personal = {
    idToken: secret,
    socureToken: secret,
    uuid: secret,
    kivoPIN: secret,
    otp: secret,
    code: '4711',
    PhoneNumberEmail: secret,
    enteredEmail: secret,
    user: { phoneNumber: secret, accounts: [{ account_number: secret, ssn: secret }] },
    enteredDOB: secret,
    AptHouse: secret,
    StreetArea: secret,
    zipCode: secret,
    startingPoint: { latitude: secret },
    destination: { latitude: secret },
    startLocation: { latitude: secret },
    wayPoints: [secret],
    whereDoYouWork: secret,
    feedBack: secret,
    enteredField: secret,
    nid: secret,
    deep_link_value: 'kivo://home?nid=4711&campaign=1',
    verifiedZipCode: secret,
    error: { email: secret },
  };
  const told = JSON.stringify([
    heard({ ...viewed, additionalData: personal }, true),
    heard({ ...viewed, category: 'error', additionalData: personal }, true),
  ]);
  expect(told).not.toMatch(/top secret|4711/);

  const harmless = {
    code: 'DUES_PENDING',
    screenName: 'Home',
    emailVerified: true,
    bankName: 'First',
    pinned: 1,
  };
  expect(tracked({ ...viewed, additionalData: harmless })).toMatchObject(harmless);
});
