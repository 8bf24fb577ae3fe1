/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';
import { dayOf } from '../../time';

const PHONE = '+12025550170';
const NORA = '+12025550180';
const vault = { path: '/vault/graphql' };

const document = (kind: 'query' | 'mutation', name: string, type: string, fields = '') =>
  `${kind} ${name}($input: ${type}) { ${name}(input: $input) ${fields} }`;
const savePhone = document('mutation', 'savePhoneAndSendOtp', 'cognitoInput');
const checkPhone = document('mutation', 'phoneOTPverification', 'cognitoInput');
const saveDob = document('mutation', 'saveDobAndPrefill', 'UserInput');
const createUser = document('mutation', 'createVarnUser', 'UserInput', '{ success userId emailOtpResponse }');
const checkFirstEmail = document('mutation', 'emailOTPverification', 'cognitoInput');
const saveEmail = document('mutation', 'saveEmailAndSendOtp', 'cognitoInput');
const checkEmail = document('mutation', 'verifyEmailOtp', 'cognitoInput');
const checkNewPhone = document('mutation', 'verifyPhoneOtp', 'cognitoInput');
const joinList = document(
  'mutation',
  'addUserToWaitlist',
  'UserInput',
  '{ success userId emailOtpResponse userLoanStatus waitListNumber }',
);
const existing = document('query', 'checkExistingEmailPhone', 'EmailPhone');
const signInCode = document('mutation', 'cognitoSigninCode', 'cognitoInput');
const readUser =
  '{ getUser { userId email phoneNumber tokenizePhoneNumber firstName emailVerified isKycCompleted kycCheck userLoanStatus signupDate meta } }';

const sandbox = testSandbox();

const tokenize = (values: Record<string, string>) => sandbox.post('/vault/collect', values);
const uuid = 'own-phone';
const person = { firstName: 'Rosa', lastName: 'Marsh', dob: '1990-02-03', email: 'rosa@mail.test', uuid };

async function provePhone(phoneNumber: string) {
  await sandbox.send(savePhone, { phoneNumber });
  const check = await sandbox.send(checkPhone, { phoneNumber, otp: await sandbox.codeFor(phoneNumber) });
  expect(check.success).toBe(true);
}

test('a phone number is new, known, closed or invalid, and only a new one gets a code', async () => {
  const [ann] = await sandbox.get('/sandbox/people');
  const cases = [
    [PHONE, { phoneFound: false, blocked: false, phoneNumber: PHONE }, true],
    [ann.phoneNumber, { phoneFound: true }, false],
    ['+12025550199', { phoneFound: false, blocked: true }, false],
    ['202555017', { error: { message: 'Please enter a valid phone number.' } }, false],
  ] as const;
  for (const [phoneNumber, expected, isCodeSent] of cases) {
    const alias = await tokenize({ phoneNumber });
    expect(await sandbox.send(savePhone, alias, vault)).toMatchObject(expected);
    expect(!!(await sandbox.codeFor(phoneNumber))).toBe(isCodeSent);
  }
});

test('without a verified phone there is no account, no prefilled data and no wait-list number', async () => {
  await sandbox.send(savePhone, { phoneNumber: PHONE });
  const code = await sandbox.codeFor(PHONE);
  const wrong = code === '0000' ? '1111' : '0000';
  expect(await sandbox.send(checkPhone, { phoneNumber: PHONE, otp: wrong })).toMatchObject({
    success: false,
  });
  const before = (await sandbox.get('/sandbox/people')).length;
  for (const document of [saveDob, createUser, joinList]) {
    const response = await sandbox.send(document, { ...person, phoneNumber: PHONE });
    expect(response.error?.message).toBe('Please verify your phone number first.');
  }
  expect(await sandbox.get('/sandbox/people')).toHaveLength(before);

  // A wrong attempt doesn't invalidate the code, but ten minutes do.
  await sandbox.post('/sandbox/clock', { seconds: 601 });
  expect(await sandbox.send(checkPhone, { phoneNumber: PHONE, otp: code })).toMatchObject({ success: false });
});

test('a new user gets one account, and can sign in by e-mail once it is verified', async () => {
  await provePhone(PHONE);
  const { uuid: _, ...typed } = person;
  const aliases = await tokenize({ ...typed, phoneNumber: PHONE, ssn: '512346789' });
  const { ssn, ...names } = aliases;
  const input = { ...names, uuid, dob: person.dob, idDoc: { type: 'ssn', value: ssn } };

  // The account is created, but the response is lost, so the app sends the request again.
  await sandbox.post('/sandbox/next', { operation: 'createVarnUser', outcome: 'lose' });
  await expect(sandbox.send(createUser, input, vault)).rejects.toThrow();
  const created = await sandbox.send(createUser, input, vault);
  expect(created).toMatchObject({ success: true, emailOtpResponse: { success: true, email: person.email } });
  const people: { phoneNumber: string }[] = await sandbox.get('/sandbox/people');
  expect(people.filter(({ phoneNumber }) => phoneNumber === PHONE)).toHaveLength(1);

  const otp = await sandbox.codeFor(person.email);
  const contact = { email: person.email, phoneNumber: PHONE };
  expect(await sandbox.send(checkFirstEmail, { ...contact, otp: `${otp}0` })).toMatchObject({
    success: false,
  });
  const { loginResponse } = await sandbox.send(checkFirstEmail, { ...contact, otp });
  const token = loginResponse.AuthenticationResult.IdToken;
  expect(await sandbox.send(readUser, undefined, { token })).toMatchObject({
    userId: created.userId,
    firstName: 'Rosa',
    emailVerified: true,
    isKycCompleted: true,
    kycCheck: 'qualified',
    userLoanStatus: 2,
    signupDate: dayOf(Date.now()),
  });
  expect((await sandbox.send(createUser, input, vault)).error?.message).toMatch('already has an account');

  const calls: { endpoint: string; variables: unknown }[] = await sandbox.get('/sandbox/calls');
  const plain = calls.filter(({ variables }) => /Rosa|512346789/.test(JSON.stringify(variables) ?? ''));
  expect(new Set(plain.map(({ endpoint }) => endpoint))).toEqual(new Set(['/vault/collect']));
});

test('the right birth date returns the known identity; another one or an unknown phone does not', async () => {
  await provePhone(NORA);
  const wrong = await sandbox.send(saveDob, { uuid, phoneNumber: NORA, dob: '1988-03-15' });
  expect(wrong).toEqual({ error: undefined, prefillError: 'dob mismatch' });
  const right = await sandbox.send(saveDob, { uuid, phoneNumber: NORA, dob: '1988-03-14' });
  expect(right).toMatchObject({ prefillData: { firstName: 'Nora', ssn: '512-34-6789' } });
  expect(JSON.stringify(right.prefillDataTokenized)).not.toMatch(/"Nora|"512/);
  const token = right.loginResponse.AuthenticationResult.IdToken;
  const begun = await sandbox.send(readUser, undefined, { token });
  expect(begun).toMatchObject({ isKycCompleted: false, meta: { lastOnboardedStep: 'dobScreen' } });

  const email = 'nora@work.test';
  expect(await sandbox.send(saveEmail, { email }, { token })).toMatchObject({ kycCheck: 'pending', email });
  const otp = await sandbox.codeFor(email);
  expect(await sandbox.send(checkEmail, { email, otp }, { token })).toMatchObject({ success: true });
  const done = await sandbox.send(readUser, undefined, { token });
  expect(done).toMatchObject({ userId: begun.userId, email, kycCheck: 'qualified', isKycCompleted: true });

  await provePhone(PHONE);
  const unknown = await sandbox.send(saveDob, { uuid, phoneNumber: PHONE, dob: '1988-03-14' });
  expect(unknown.prefillError).toBeTruthy();
  expect(unknown.loginResponse).toBeUndefined();
});

test('a code continues an unfinished sign-up on one device, until the next code; it never opens an existing account', async () => {
  const sendToPhone = document('mutation', 'sendOTPtoPhone', 'cognitoInput');
  const people: { email: string; phoneNumber: string }[] = await sandbox.get('/sandbox/people');
  const phoneOf = (name: string) => people.find(({ email }) => email === `${name}@kivo.test`)!.phoneNumber;
  const look = (phoneNumber: string, device: string) =>
    sandbox.send(saveDob, { phoneNumber, dob: '1990-04-01', uuid: device });
  const unproven = { error: { message: 'Please verify your phone number first.' } };
  async function prove(phoneNumber: string) {
    await sandbox.send(sendToPhone, { phoneNumber });
    await sandbox.send(checkPhone, { phoneNumber, otp: await sandbox.codeFor(phoneNumber) });
  }

  const kim = phoneOf('kim');
  await prove(kim);
  // The verification is still valid twelve hours later.
  await sandbox.post('/sandbox/clock', { seconds: 12 * 3600 });
  const found = await look(kim, uuid);
  expect(found.prefillData).toMatchObject({ firstName: 'Kim' });
  expect(await look(kim, 'other-phone')).toMatchObject(unproven);
  await sandbox.send(sendToPhone, { phoneNumber: kim });
  expect(await look(kim, uuid)).toMatchObject(unproven);

  await prove(kim);
  const { AccessToken: accessToken, IdToken: token } = (await look(kim, 'other-phone')).loginResponse
    .AuthenticationResult;
  await sandbox.send(document('mutation', 'cognitoSignOut', 'cognitoInput'), { accessToken }, { token });
  expect(await look(kim, 'other-phone')).toMatchObject(unproven);

  const ann = phoneOf('ann');
  await prove(ann);
  expect((await look(ann, uuid)).error?.message).toMatch('already has an account');
});

test('new users can join the wait-list; users with an account are refused', async () => {
  await provePhone(PHONE);
  const taken = await sandbox.send(joinList, { ...person, phoneNumber: PHONE, email: 'ann@kivo.test' });
  expect(taken.error?.extensions?.code).toBe('EMAIL_EXISTS');
  const first = await sandbox.send(joinList, { ...person, phoneNumber: PHONE });
  expect(first).toMatchObject({ success: true, userLoanStatus: 9, waitListNumber: expect.any(Number) });
  const again = await sandbox.send(joinList, { ...person, phoneNumber: PHONE });
  expect(again).toMatchObject({ userId: first.userId, waitListNumber: first.waitListNumber });
  const otp = await sandbox.codeFor(person.email);
  const checked = await sandbox.send(checkFirstEmail, { phoneNumber: PHONE, email: person.email, otp });
  const token = checked.loginResponse.AuthenticationResult.IdToken;
  expect(await sandbox.send(readUser, undefined, { token })).toMatchObject({
    emailVerified: true,
    isKycCompleted: false,
    userLoanStatus: 9,
  });

  // Ann verifies her phone number to reset her PIN. That must not allow a sign-up to replace her account.
  const [ann] = await sandbox.get('/sandbox/people');
  const { phoneNumber } = ann;
  await sandbox.send(document('mutation', 'sendOTPtoPhone', 'cognitoInput'), { phoneNumber });
  await sandbox.send(checkPhone, { phoneNumber, otp: await sandbox.codeFor(phoneNumber) });
  const refused = await sandbox.send(joinList, { ...person, email: 'other@mail.test', phoneNumber });
  expect(refused.error?.message).toMatch('already has an account');
  expect(await sandbox.send(readUser, undefined, { token: await sandbox.tokenOf(ann.email) })).toMatchObject({
    email: ann.email,
    firstName: 'Ann',
    userLoanStatus: 3,
  });
});

test('a changed phone or e-mail is saved with its code, unless another user has it', async () => {
  const [ann, ben] = await sandbox.get('/sandbox/people');
  const token = await sandbox.tokenOf(ann.email);
  const sendToEmail = document('mutation', 'sendOTPtoEmail', 'cognitoInput');
  const sendToPhone = document('mutation', 'sendOTPtoPhone', 'cognitoInput');
  expect(await sandbox.send(existing, { email: ben.email, phone: '' })).toMatchObject({ emailFound: true });
  expect(await sandbox.send(existing, { phone: ben.phoneNumber })).toMatchObject({ phoneFound: true });
  expect(await sandbox.send(existing, { phone: PHONE })).toMatchObject({ phoneFound: false, blocked: false });
  const closed = await sandbox.send(existing, { phone: '2025550199' });
  expect(closed).toMatchObject({ phoneFound: false, blocked: true });
  const phoneToken = await tokenize({ phoneNumber: ann.phoneNumber.replace('+1', '') });
  expect((await sandbox.send(readUser, undefined, { token })).tokenizePhoneNumber).toBe(
    phoneToken.phoneNumber,
  );

  const email = 'ann.new@mail.test';
  const typed = 'Ann.New@mail.test';
  await sandbox.send(sendToEmail, { email: typed }, { token });
  const otp = await sandbox.codeFor(typed);
  expect(await sandbox.send(checkEmail, { email, otp }, { token })).toMatchObject({ success: true });
  expect((await sandbox.send(signInCode, { username: email })).Session).toBeTruthy();
  const old = await sandbox.send(signInCode, { username: ann.email });
  expect(old.error?.extensions?.code).toBe('USER_NOT_FOUND');

  const change = async (phoneNumber: string) => {
    await sandbox.send(sendToPhone, { phoneNumber }, { token });
    return sandbox.send(checkNewPhone, { phoneNumber, otp: await sandbox.codeFor(phoneNumber) }, { token });
  };
  expect((await change(ben.phoneNumber)).error?.message).toMatch('already has an account');
  expect(await change(PHONE)).toMatchObject({ success: true });
  expect(await sandbox.send(readUser, undefined, { token })).toMatchObject({ email, phoneNumber: PHONE });
});

test('one request can verify the phone and look up the identity, only with the right code', async () => {
  const verify = document('mutation', 'verifyOtpAndPrefill', 'PrefillInput');
  await sandbox.send(savePhone, { phoneNumber: NORA });
  const otp = await sandbox.codeFor(NORA);
  const input = { uuid, phoneNumber: NORA, dob: '1988-03-14' };
  const wrong = await sandbox.send(verify, { ...input, otp: otp === '0000' ? '1111' : '0000' });
  expect(wrong).toEqual({ success: false });
  const { loginResponse, ...found } = await sandbox.send(verify, { ...input, otp });
  expect(found).toMatchObject({ success: true, prefillData: { firstName: 'Nora' } });
  const token = loginResponse.AuthenticationResult.IdToken;
  expect(await sandbox.send(readUser, undefined, { token })).toMatchObject({ phoneNumber: NORA });
});

test('a tag is free, taken or the user’s own', async () => {
  const check = document('query', 'checkVarnHandle', 'VarnHandleInput');
  const token = await sandbox.tokenOf('ann@kivo.test');
  const cases = [
    ['Ann', undefined, true],
    ['ann', token, false],
    ['DEV', token, true],
    ['nobody_yet', token, false],
  ] as const;
  for (const [varnHandle, as, varnHandleFound] of cases)
    expect(await sandbox.send(check, { varnHandle }, { token: as })).toMatchObject({ varnHandleFound });
  expect((await sandbox.send(check, { varnHandle: 'a b' })).error).toBeTruthy();
});

test('phone numbers with a country code have another token in the vault, and the backend refuses them', async () => {
  await sandbox.send(savePhone, { phoneNumber: PHONE });
  const otp = await sandbox.codeFor(PHONE);
  const whole = await tokenize({ phoneNumber: PHONE });
  const ten = await tokenize({ phoneNumber: PHONE.replace('+1', '') });
  expect(whole.phoneNumber).not.toBe(ten.phoneNumber);
  expect(await sandbox.send(checkPhone, { ...whole, otp })).toMatchObject({ success: false });
  expect(await sandbox.send(checkPhone, { ...ten, otp })).toMatchObject({ success: true });
});

test('tests can switch to flags as text and to new tokens for equal texts, and users are still found', async () => {
  const email = 'ann@kivo.test';
  await sandbox.post('/sandbox/answers', { hasTextFlags: true, hasNewAliases: true });
  const [first, second] = [await tokenize({ email }), await tokenize({ email })];
  expect(first.email).not.toBe(second.email);
  for (const input of [first, second])
    expect(await sandbox.send(existing, input, vault)).toMatchObject({ emailFound: true });
  const token = await sandbox.tokenOf(email);
  expect(await sandbox.send(readUser, undefined, { token })).toMatchObject({ emailVerified: 'true' });
});
