import type { View } from 'react-native';
import { sharePicture } from '../../platform/sharing';
import type { SharedPicture } from '../../platform/sharing/apps';
import { pictureOf } from '../../platform/snapshot';
import { within } from '../../utils/within';
import { Captured, capturedPicturesLoaded } from '../image/Captured';
import { showToast } from '../toast/showToast';
import { Stack, type StackProps } from '../ui/Stack';

/** A capture that never ends must not hold up the next one. */
const CAPTURE_MS = 10_000;

/** A box that `shareView` can turn into a picture. Give it a background: what is clear turns black. */
export const Shareable = (props: StackProps) => (
  <Captured value>
    {/* React Native would flatten a box that only does layout, and leave nothing to capture. */}
    <Stack {...props} collapsable={false} />
  </Captured>
);

/** Shares a `Shareable` as a picture. */
export async function shareView(view: View | null, about: Omit<SharedPicture, 'picture'>): Promise<void> {
  await capturedPicturesLoaded();
  const picture = view && (await within(CAPTURE_MS, () => pictureOf(view)));
  if (!picture)
    return showToast({ type: 'error', message: 'The picture couldn’t be made. Please try again.' });
  // Whoever closes the share sheet has changed their mind.
  await sharePicture({ ...about, picture }).catch(() => undefined);
}
