import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { preSignedUrlQuery } from '../../operations/user';
import * as alerts from '../../platform/alert';
import { camera } from '../../platform/camera';
import { links } from '../../platform/links';
import { Nav } from '../../services/Nav';
import { getBlob, handleChoosePhoto, uploadPhoto } from './photo';

jest.mock('../../platform/camera', () => ({ camera: { ask: jest.fn(), takePhoto: jest.fn() } }));

test.each([
  ['granted', 'Account', { opens: 'CameraPreview' }],
  // The user has opened another screen before the photo was taken.
  ['granted', 'Home', {}],
  ['denied', 'Account', {}],
  ['blocked', 'Account', { offersSettings: true }],
] as const)('camera permission %s, with the screen %s in front', async (permission, front, expected) => {
  jest.mocked(camera.ask).mockResolvedValue(permission);
  jest.mocked(camera.takePhoto).mockResolvedValue('file:///me.jpg');
  const ask = jest.spyOn(alerts, 'showAlert').mockClear().mockResolvedValue(true);
  const settings = jest.spyOn(links, 'openAppSettings').mockClear().mockResolvedValue();
  const nav = new Nav();
  jest.spyOn(nav, 'front').mockReturnValue(front);
  const push = jest.spyOn(nav, 'push').mockReturnValue();

  await handleChoosePhoto(nav);
  const { opens, offersSettings = false }: { opens?: string; offersSettings?: boolean } = expected;
  expect(push.mock.calls).toEqual(
    opens ? [['PostAuth', { screen: opens, params: { imageUri: 'file:///me.jpg' } }]] : [],
  );
  expect([ask, settings].map(({ mock }) => mock.calls.length > 0)).toEqual([offersSettings, offersSettings]);
});

test('a photo that the phone has deleted isn’t uploaded', async () => {
  const response = new Response('File not found', { status: 404 });
  jest.spyOn(global, 'fetch').mockResolvedValue(response);
  await expect(getBlob('file:///me.jpg')).rejects.toThrow();
});

test('a slow upload doesn’t replace a newer photo', async () => {
  jest.spyOn(global, 'fetch').mockImplementation(async () => new Response('photo'));
  const savedImages: unknown[] = [];
  let sign = () => {};
  const signed = {
    data: { getPreSignedUrl: { signedRequest: 'https://up.test', url: 'https://up.test/me' } },
  };
  const backend = (wait?: Promise<void>) =>
    (async (document: unknown, { variables }: { variables: { input: { profileImage: string } } }) => {
      if (document !== preSignedUrlQuery) {
        savedImages.push(variables.input.profileImage);
        return { data: { updateProfileImage: { profileImage: { medium: 'https://up.test/me' } } } };
      }
      await wait;
      return signed;
    }) as unknown as GraphQLFetch;
  const slow = uploadPhoto(backend(new Promise((resolve) => (sign = resolve))), 'ann', 'file:///old.jpg');
  expect(await uploadPhoto(backend(), 'ann', 'file:///new.jpg')).toBe('done');
  sign();
  expect(await slow).toBe('replaced');
  expect(savedImages).toHaveLength(1);
});
