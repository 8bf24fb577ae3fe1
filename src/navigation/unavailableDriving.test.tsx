import { act, render, screen } from '@testing-library/react-native';
import { enterDrive } from '../domains/drive/enterDrive';
import * as alerts from '../platform/alert';
import { CarInsurance } from '../screens/drive/CarInsurance';
import { enrol } from '../screens/drive/enrol';
import { services } from '../services/services';
import { stores } from '../stores/stores';
import { openLink } from './links/linkService';

// Like releases, the tests run without the sandbox that simulates the recording of drives.
const ask = jest.spyOn(alerts, 'showAlert').mockResolvedValue(true);
const push = jest.spyOn(services.nav, 'push').mockReturnValue();
const navigate = jest.spyOn(services.nav, 'navigate').mockReturnValue();

const mockUser = { featuresExplored: { zendrive: false } };
jest.mock('../domains/user/useUserData', () => ({ useUserData: () => ({ data: mockUser }) }));
const mockFetch = jest.fn();
jest.mock('../hooks/useSharedFetch', () => ({ useSharedFetch: () => mockShared }));
const mockShared = () => mockFetch;
jest.mock('../hooks/useParams', () => ({ useParams: () => ({}) }));
jest.mock('../domains/drive/useEnterDrive', () => ({ useEnterDrive: () => jest.fn() }));

beforeEach(() => {
  jest.clearAllMocks();
  stores.session.setIsAuthenticated(true);
});

const open = (path: string) => () => openLink(`kivo://${path}`);
const enter = (step: string) => () => enterDrive(step, 'Banner card');
test.each([
  ['the introduction', false, enter('EXPLAINER')],
  ['the start page', false, enter('KIVODRIVE')],
  ['the terms', false, enter('TERMS_OF_SERVICE')],
  ['the page of drivers', true, enter('HOMEPAGE')],
  ['a link to the introduction', false, open('drive-carousel')],
  ['a link to the start page', false, open('kivo-drive-start')],
  ['a link to the terms', false, open('terms-of-services-kivo-drive')],
  ['a link to the page of drivers', true, open('kivo-drive-home')],
  ['a link to car insurance', true, open('kivo-drive-car-insurance')],
])('where no drives are recorded, %s opens: %s', (_, opens, go) => {
  go();
  expect(push.mock.calls.length + navigate.mock.calls.length).toBe(opens ? 1 : 0);
  expect(ask).toHaveBeenCalledTimes(opens ? 0 : 1);
});

test('where no drives are recorded, nobody can join', async () => {
  const fetch = jest.fn();
  expect(await enrol(fetch)).toMatchObject({ kind: 'failed', message: /isn’t available/ });
  expect(fetch).not.toHaveBeenCalled();
});

const driver = { getKivodriverStatus: { driverId: 'driver' } };
test.each([
  ['a user who never saw the program', false, driver, false],
  ['a driver', true, driver, true],
  ['a user who has left, or only read the introduction', true, { getKivodriverStatus: {} }, false],
  ['a user whose status doesn’t load', true, undefined, true],
])('where no drives are recorded, the card of the program for %s', async (_, isExplored, data, isShown) => {
  mockUser.featuresExplored.zendrive = isExplored;
  mockFetch.mockResolvedValue(data && { data });
  render(<CarInsurance />);
  await act(async () => undefined);
  expect(screen.getByText('View quotes')).toBeTruthy();
  expect(screen.queryAllByText('Start driving')).toHaveLength(isShown ? 1 : 0);
});
