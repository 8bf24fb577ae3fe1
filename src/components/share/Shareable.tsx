import type { View } from 'react-native';
import { sharePicture } from '../../platform/sharing';
import type { SharedPicture } from '../../platform/sharing/apps';
import { pictureOf } from '../../platform/snapshot';
import { within } from '../../utils/within';
import { Captured, capturedPicturesLoaded } from '../image/Captured';
import { showToast } from '../toast/showToast';
import { Stack, type StackProps } from '../ui/Stack';

/** A capture can hang. After this time it counts as failed, so that the user can try again. */
const CAPTURE_MS = 10_000;

/** Content that `shareView` can capture as a picture. It needs a background: transparent areas turn black. */
export const Shareable = (props: StackProps) => (
  <Captured value>
    {/* React Native removes views that only do layout, and there would be nothing to capture. */}
    <Stack {...props} collapsable={false} />
  </Captured>
);

export async function shareView(view: View | null, about: Omit<SharedPicture, 'picture'>): Promise<void> {
  await capturedPicturesLoaded();
  const picture = view && (await within(CAPTURE_MS, () => pictureOf(view)));
  if (!picture)
    return showToast({ type: 'error', message: 'The picture couldn’t be made. Please try again.' });
  // The promise also rejects if the user closes the share sheet, which is no error.
  await sharePicture({ ...about, picture }).catch(() => undefined);
}
