/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const refresh = 'mutation refreshJWTToken($input: cognitoInput) { refreshJWTToken(input: $input) }';
const signOut = 'mutation cognitoSignOut($input: cognitoInput) { cognitoSignOut(input: $input) }';
const register = 'mutation userLogin($input: DeviceTokenInput) { userLogin(input: $input) { userId } }';
const byDevice =
  'mutation autoLoginWithDevice($input: DeviceTokenInput) { autoLoginWithDevice(input: $input) }';
const readUser = '{ getUser { email } }';
const DAY = 24 * 3600;

const sandbox = testSandbox();

test('a refresh token renews an expired session once, unless it is too old or the user has signed out', async () => {
  const email = 'ann@kivo.test';
  const first = await sandbox.post('/sandbox/session', { email });
  const renew = (refreshToken?: string) => sandbox.send(refresh, { refreshToken });
  await sandbox.post('/sandbox/clock', { seconds: 3601 });
  expect((await sandbox.send(readUser, undefined, { token: first.IdToken })).error?.message).toBe(
    'jwt expired',
  );

  const { AuthenticationResult: next } = await renew(first.RefreshToken);
  expect(await sandbox.send(readUser, undefined, { token: next.IdToken })).toMatchObject({ email });
  for (const token of [first.RefreshToken, 'refresh_made_up', undefined])
    expect((await renew(token)).error?.extensions?.code).toBe('SESSION_EXPIRED');

  await sandbox.send(signOut, { accessToken: next.AccessToken }, { token: next.IdToken });
  expect((await renew(next.RefreshToken)).error).toBeTruthy();
  const old = await sandbox.post('/sandbox/session', { email });
  await sandbox.post('/sandbox/clock', { seconds: 31 * DAY });
  expect((await renew(old.RefreshToken)).error).toBeTruthy();
});

test('only the last user of a phone can sign in without a code', async () => {
  for (const email of ['ann@kivo.test', 'cara@kivo.test', 'ann@kivo.test']) {
    const { IdToken: token } = await sandbox.post('/sandbox/session', { email });
    await sandbox.send(register, { uuid: 'shared-phone' }, { token });
    expect((await sandbox.send(byDevice, { uuid: 'shared-phone' })).userDetail).toMatchObject({ email });
  }
});
