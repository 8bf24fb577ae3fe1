import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { Image as SystemImage, type View } from 'react-native';
import { sharePicture } from '../../platform/sharing';
import { pictureOf } from '../../platform/snapshot';
import { ProgressiveImage } from '../image/ProgressiveImage';
import { RenderIcon } from '../image/RenderIcon';
import { toast } from '../toast/showToast';
import { Shareable, shareView } from './Shareable';

jest.mock('../../platform/snapshot');
jest.mock('../../platform/sharing');

const view = {} as View;

test('a shared view shows its pictures with React Native’s `Image`, and is captured when they have loaded or failed', async () => {
  // The time limit for slow pictures must not end the wait in this test.
  jest.useFakeTimers();
  jest.mocked(pictureOf).mockResolvedValue('data:image/jpeg;base64,AAAA');
  jest.mocked(sharePicture).mockResolvedValue();
  render(
    <Shareable>
      <RenderIcon url="icons/a" />
      <ProgressiveImage source="https://cdn.test/b.png" />
    </Shareable>,
  );
  expect(screen.UNSAFE_queryAllByType(Image)).toHaveLength(0);
  const [icon, photo] = screen.UNSAFE_getAllByType(SystemImage);
  expect(icon?.props.source.uri).toContain('/image/upload/f_png/');

  const shared = shareView(view, { name: 'insight' });
  act(() => fireEvent(icon!, 'loadEnd'));
  expect(pictureOf).not.toHaveBeenCalled();
  act(() => fireEvent(photo!, 'error', { nativeEvent: { error: 'Not found' } }));
  await shared;
  jest.useRealTimers();
  expect(sharePicture).toHaveBeenCalledWith({ name: 'insight', picture: 'data:image/jpeg;base64,AAAA' });
});

test('a failed capture shows an error, a closed share sheet does not', async () => {
  jest.mocked(pictureOf).mockResolvedValue('data:image/jpeg;base64,AAAA');
  jest.mocked(sharePicture).mockRejectedValue(new Error('User did not share'));
  await shareView(view, { name: 'insight' });
  expect(toast.get()).toBeUndefined();
  jest.mocked(pictureOf).mockRejectedValue(new Error('Software rendering doesn’t support hardware bitmaps'));
  await shareView(view, { name: 'insight' });
  expect(toast.get()?.type).toBe('error');
});
