import { dataOf } from '../../api/dataOf';
import { isUnknown } from '../../api/graphQLFetcher';
import { showToast } from '../../components/toast/showToast';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { preSignedUrlQuery, updateProfileImageMutation } from '../../operations/shared';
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

/** Takes a photo and shows it. Whoever has left the account meanwhile isn't called back. */
export async function handleChoosePhoto(nav: Nav): Promise<void> {
  if (isChoosing) return;
  isChoosing = true;
  try {
    const answer = await camera.ask();
    if (answer === 'blocked') return await offerSettings();
    const imageUri = answer === 'granted' ? await camera.takePhoto() : undefined;
    if (imageUri && nav.front() === 'Account') {
      nav.push('PostAuth', { screen: 'CameraPreview', params: { imageUri } });
    }
  } catch {
    // No camera, or a file that is no picture.
    reportFailure();
  } finally {
    isChoosing = false;
  }
}

/** Signed addresses take a file only as what they were signed for. */
export async function getBlob(uri: string): Promise<Blob> {
  const file = await fetch(uri);
  // Phones answer for a file that they have cleared away too, and would send that answer as the picture.
  if (!file.ok) throw new Error('The photo is gone');
  return new Blob([await file.blob()], { type: 'image/jpeg' });
}

/** Sends a file of the phone, and returns the address under which everybody finds it. */
export async function submitPhoto(uri: string, uploadUrl: string, publicUrl: string): Promise<string> {
  const body = await getBlob(uri);
  // An answer that breaks off is none.
  const whole = async (answer: Response) => {
    await answer.text();
    return answer;
  };
  const { ok, status, statusText } = await fetchWithin(RESPONSE_TIMEOUT_MS, uploadUrl, whole, {
    method: 'PUT',
    body,
  });
  if (!ok) throw new Error(`${status}: ${statusText}`);
  return publicUrl;
}

let newest = 0;

/**
 * Makes a photo the person's picture. "refused" is the backend's last word, after which the account shows what it has;
 * after "failed" the same photo can be sent again. "replaced": the person has sent another one meanwhile, which stays.
 */
export async function uploadPhoto(
  fetch: GraphQLFetch,
  userId: string | null | undefined,
  uri: string,
): Promise<'done' | 'refused' | 'failed' | 'replaced'> {
  if (!userId) return 'failed';
  newest += 1;
  const own = newest;
  const fileName = `${userId}-profile-${Date.now()}.jpg`;
  const signed = await fetch(preSignedUrlQuery, {
    variables: { input: { fileName, fileType: 'image/jpeg' } },
  });
  const { signedRequest, url = '' } = dataOf(signed)?.getPreSignedUrl || {};
  const isSent = !!signedRequest && !!(await submitPhoto(uri, signedRequest, url).catch(() => ''));
  if (own !== newest) return 'replaced';
  if (!isSent) return 'failed';
  const input = { userId, profileImage: fileName };
  const saved = await fetch(updateProfileImageMutation, { variables: { input } });
  if (!saved || isUnknown(saved)) return 'failed';
  return dataOf(saved)?.updateProfileImage?.profileImage?.medium ? 'done' : 'refused';
}
