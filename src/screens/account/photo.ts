import { dataOf } from '../../api/dataOf';
import { isUnknown } from '../../api/graphQLFetcher';
import { showToast } from '../../components/toast/showToast';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { preSignedUrlQuery, updateProfileImageMutation } from '../../operations/user';
import { showAlert } from '../../platform/alert';
import { camera } from '../../platform/camera';
import { links } from '../../platform/links';
import type { Nav } from '../../services/Nav';
import { fetchWithin, RESPONSE_TIMEOUT_MS } from '../../utils/fetchWithin';

export const reportFailure = () =>
  showToast({ type: 'error', message: 'Unable to upload profile picture. Please try again.' });

async function offerSettings() {
  const message = 'Kivo may not use your camera. You can allow it in the settings of your phone.';
  if (await showAlert('App Camera Permission', message, 'Open settings', 'Cancel')) {
    await links.openAppSettings().catch(() => undefined);
  }
}

let isChoosing = false;

/** Takes a photo and opens its preview, unless the user has left the account's screen since. */
export async function handleChoosePhoto(nav: Nav): Promise<void> {
  if (isChoosing) return;
  isChoosing = true;
  try {
    const permission = await camera.ask();
    if (permission === 'blocked') return await offerSettings();
    const imageUri = permission === 'granted' ? await camera.takePhoto() : undefined;
    if (imageUri && nav.front() === 'Account') {
      nav.push('PostAuth', { screen: 'CameraPreview', params: { imageUri } });
    }
  } catch {
    // The phone has no camera, or the file is not a picture.
    reportFailure();
  } finally {
    isChoosing = false;
  }
}

/** The signed URL only accepts the content type that it was signed for, so the blob has to declare it. */
export async function getBlob(uri: string): Promise<Blob> {
  const file = await fetch(uri);
  // For a file that the phone has deleted, `fetch` returns an error page, which would be uploaded as the picture.
  if (!file.ok) throw new Error('The photo is gone');
  return new Blob([await file.blob()], { type: 'image/jpeg' });
}

/** Uploads a file and returns its public address. */
export async function submitPhoto(uri: string, uploadUrl: string, publicUrl: string): Promise<string> {
  const body = await getBlob(uri);
  // A response that breaks off is an error, so it has to be read to the end.
  const readWhole = async (response: Response) => {
    await response.text();
    return response;
  };
  const { ok, status, statusText } = await fetchWithin(RESPONSE_TIMEOUT_MS, uploadUrl, readWhole, {
    method: 'PUT',
    body,
  });
  if (!ok) throw new Error(`${status}: ${statusText}`);
  return publicUrl;
}

let latestUpload = 0;

/**
 * Uploads a photo and makes it the user's profile picture. "refused": the backend doesn't accept the picture. "failed":
 * the same photo can be sent again. "replaced": the user has sent a newer photo during the upload, which stays.
 */
export async function uploadPhoto(
  fetch: GraphQLFetch,
  userId: string | null | undefined,
  uri: string,
): Promise<'done' | 'refused' | 'failed' | 'replaced'> {
  if (!userId) return 'failed';
  latestUpload += 1;
  const uploadNumber = latestUpload;
  const fileName = `${userId}-profile-${Date.now()}.jpg`;
  const signed = await fetch(preSignedUrlQuery, {
    variables: { input: { fileName, fileType: 'image/jpeg' } },
  });
  const { signedRequest, url = '' } = dataOf(signed)?.getPreSignedUrl || {};
  const isSent = !!signedRequest && !!(await submitPhoto(uri, signedRequest, url).catch(() => ''));
  if (uploadNumber !== latestUpload) return 'replaced';
  if (!isSent) return 'failed';
  const input = { userId, profileImage: fileName };
  const saved = await fetch(updateProfileImageMutation, { variables: { input } });
  if (!saved || isUnknown(saved)) return 'failed';
  return dataOf(saved)?.updateProfileImage?.profileImage?.medium ? 'done' : 'refused';
}
