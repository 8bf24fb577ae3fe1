/** @jest-environment node */
import { testSandbox } from '../../../test/sandbox';

const ask = 'query getPreSignedUrl($input: MediaInput) { getPreSignedUrl(input: $input) }';
const update =
  'mutation updateProfileImage($input: UserInput) { updateProfileImage(input: $input) { profileImage } }';
const photo = Buffer.from('a photo');

const sandbox = testSandbox();

test('a photo is uploaded to a signed address, and the profile shows it', async () => {
  const token = await sandbox.tokenOf('ann@kivo.test');
  const { userId } = await sandbox.read(token, '{ getUser { userId } }');
  const file = { fileName: `${userId}-profile-1.jpg`, fileType: 'image/jpeg' };
  const { signedRequest, url } = await sandbox.send(ask, file, { token });
  const chosen = { userId, profileImage: file.fileName };
  expect((await sandbox.send(update, chosen, { token })).error?.message).toMatch('not arrived');

  expect(await sandbox.put(url, photo)).toHaveProperty('message');
  expect(await sandbox.put(signedRequest, photo)).toEqual({});
  const { profileImage } = await sandbox.send(update, chosen, { token });
  expect(await sandbox.get(profileImage.medium)).toBe(String(photo));
  expect(await sandbox.read(token, '{ getUser { profileImage } }')).toEqual({ profileImage });

  // Another user can use neither the address nor the photo, and the address expires.
  const other = await sandbox.tokenOf('ben@kivo.test');
  expect((await sandbox.send(ask, file, { token: other })).error).toBeTruthy();
  expect((await sandbox.send(update, chosen, { token: other })).error).toBeTruthy();
  await sandbox.post('/sandbox/clock', { seconds: 301 });
  expect(await sandbox.put(signedRequest, photo)).toHaveProperty('message');
});
