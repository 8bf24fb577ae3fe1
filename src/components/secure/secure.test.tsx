import { Collector } from '../../platform/vault/collector';
import { services } from '../../services/services';
import { getAddressErrors, runningValidationForUSZip } from './addressErrors';
import {
  getDebitCardFormVGSFieldErrors,
  getIDPVgsFieldErrors,
  getKycFormVGSFieldErrors,
} from './fieldErrors';

const { t } = services;

const answer = (status: number, body: object = {}) =>
  ({ ok: status === 200, status, json: async () => body }) as unknown as Response;

function collectorWith(fields: Record<string, string>) {
  const collector = new Collector();
  for (const [name, text] of Object.entries(fields)) {
    collector.register(name as 'ssn', name !== 'middleName');
    collector.type(name as 'ssn', text);
  }
  return collector;
}

describe('what is typed into secure fields', () => {
  const fetch = jest.spyOn(globalThis, 'fetch');
  beforeEach(() => fetch.mockReset());

  it('goes to the vault in one call, which answers with aliases', async () => {
    fetch.mockResolvedValue(answer(200, { firstName: 'tok_1', ssn: 'tok_2' }));
    const collector = collectorWith({ firstName: ' Ann ', middleName: '', ssn: '512-34-6789' });
    await expect(collector.submit()).resolves.toEqual({ aliases: { firstName: 'tok_1', ssn: 'tok_2' } });
    expect(JSON.parse(String(fetch.mock.calls[0]?.[1]?.body))).toEqual({
      firstName: 'Ann',
      middleName: '',
      ssn: '512346789',
    });
  });

  it('stays where it is when something is wrong, and the wrong fields are named', async () => {
    const collected = await collectorWith({ firstName: '', lastName: 'Lee', ssn: '000-12-3456' }).submit();
    expect(collected).toEqual({
      invalid: expect.stringMatching(/firstName is not a valid.*ssn is not a valid/),
    });
    expect(fetch).not.toHaveBeenCalled();
  });

  it('is sent three times when the vault’s gateway fails, then given up', async () => {
    fetch.mockResolvedValue(answer(502));
    await expect(collectorWith({ email: 'ann@kivo.test' }).submit()).resolves.toEqual({ hasFailed: true });
    expect(fetch).toHaveBeenCalledTimes(3);
  });
});

test('an answer leads to the message of the field that it names', () => {
  const first = 'Please enter a valid First name.';
  expect(getKycFormVGSFieldErrors('FirstName is Invalid', t)).toEqual({ firstName: first });
  expect(getKycFormVGSFieldErrors('missing: address1, missing: state', t)).toEqual({
    address1: 'Please enter Home Address Line 1',
  });
  expect(getKycFormVGSFieldErrors('Something else', t)).toEqual({});
  expect(
    getDebitCardFormVGSFieldErrors(['CARD_NUMBER_VALIDATION_ERROR', 'EXPIRATION_DATE_VALIDATION_ERROR'], t),
  ).toEqual({ cardNumber: 'Enter a valid card number', cardExp: 'Enter a valid expiry date' });
  expect(getIDPVgsFieldErrors('FirstName is Invalid', t, 'creditCard')).toEqual({
    cardFirstName: 'Enter a valid first name',
  });
  expect(getIDPVgsFieldErrors('FirstName is Invalid', t, 'passport')).toEqual({ firstName: first });
});

test('addresses', () => {
  const address = { address1: '1 Main St', address2: '', city: 'Austin', state: 'TX', zipCode: '78701' };
  const wrong = (change: object) => Object.keys(getAddressErrors({ ...address, ...change }, t)).sort();
  expect(wrong({})).toEqual([]);
  expect(wrong({ state: 'ZZ' })).toEqual(['state']);
  expect(wrong({ state: 'ZZ', address1: '' })).toEqual(['address1']);
  expect(Object.keys(getAddressErrors(undefined, t)).sort()).toEqual([
    'address1',
    'city',
    'state',
    'zipCode',
  ]);
  for (const zipCode of ['787', '00000', '78701-', '78701-12345'])
    expect(wrong({ zipCode })).toEqual(['zipCode']);
  for (const zipCode of ['787011234', '78701 1234', '78701--1234', '00000-1234'])
    expect(wrong({ zipCode })).toEqual([]);
  for (const [typed, isPossible] of [
    ['', true],
    ['787', true],
    ['78701-12', true],
    ['787012', false],
    ['78a', false],
  ] as const)
    expect(runningValidationForUSZip(typed)).toBe(isPossible);
});
