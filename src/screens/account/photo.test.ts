import * as alerts from '../../platform/alert';
import { camera } from '../../platform/camera';
import { links } from '../../platform/links';
import { Nav } from '../../services/Nav';
import { getBlob, handleChoosePhoto } from './photo';

jest.mock('../../platform/camera', () => ({ camera: { ask: jest.fn(), takePhoto: jest.fn() } }));

test.each([
  ['granted', 'Account', { opens: 'CameraPreview' }],
  // Whoever has gone elsewhere meanwhile stays there.
  ['granted', 'Home', {}],
  ['denied', 'Account', {}],
  ['blocked', 'Account', { offersSettings: true }],
] as const)('a camera that is %s, with %s in front', async (answer, front, expected) => {
  jest.mocked(camera.ask).mockResolvedValue(answer);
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

test('a photo that the phone has cleared away isn’t sent', async () => {
  const answer = new Response('File not found', { status: 404 });
  jest.spyOn(global, 'fetch').mockResolvedValue(answer);
  await expect(getBlob('file:///me.jpg')).rejects.toThrow();
});
