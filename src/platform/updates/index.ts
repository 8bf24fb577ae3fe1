import { hexToBytes } from '@noble/ciphers/utils.js';
import { config } from '../../config/config';
import { version } from '../../constants/build';
import { fetchWithin } from '../../utils/fetchWithin';
import { appPlatform } from '../device';
import { canInstall, install, installedPackage } from './install';

/** A newer version of the app's JavaScript, in the update service's format. */
export interface UpdatePackage {
  id: string;
  isMandatory: boolean;
  description?: string;
  /** The URL of the code, and the signature of that code. */
  url: string;
  signature: string;
}

export type UpdateStatus = 'checking' | 'downloading' | 'installing' | 'upToDate' | 'installed' | 'failed';

/** A request fails if the service sends nothing for this long. A slow download that makes progress can take longer. */
const MAX_SILENCE_MS = 30_000;

/**
 * Returns the update for this build, if there is one. Builds that can't install updates ignore them, because a
 * mandatory one would lock the user out.
 */
export async function checkForUpdate(): Promise<UpdatePackage | null> {
  if (!config.updateUrl || !canInstall) return null;
  const url = `${config.updateUrl}?platform=${appPlatform}&version=${version}`;
  const available = await fetchWithin<UpdatePackage | null>(MAX_SILENCE_MS, url, (response) =>
    response.status === 200 ? response.json() : null,
  );
  return available && available.id !== (await installedPackage()) ? available : null;
}

function download(url: string, onProgress: (received: number, total: number) => void): Promise<Uint8Array> {
  return new Promise((resolve, reject) => {
    // Unlike `fetch`, it reports the progress on all platforms.
    const request = new XMLHttpRequest();
    let silenceTimer: ReturnType<typeof setTimeout> | undefined;
    const restartTimer = () => {
      clearTimeout(silenceTimer);
      silenceTimer = setTimeout(() => request.abort(), MAX_SILENCE_MS);
    };
    request.open('GET', url);
    request.responseType = 'arraybuffer';
    request.onprogress = ({ loaded, total }) => {
      restartTimer();
      onProgress(loaded, total);
    };
    request.onload = () =>
      request.status === 200 ? resolve(new Uint8Array(request.response)) : reject(new Error('No package'));
    request.onerror = request.onabort = () => reject(new Error('The download broke off'));
    request.onloadend = () => clearTimeout(silenceTimer);
    restartTimer();
    request.send();
  });
}

/** Only code that was signed with our own key may be installed. */
async function isSignedByUs(code: Uint8Array, signature: string): Promise<boolean> {
  const { ed25519 } = await import('@noble/curves/ed25519.js');
  try {
    return !!config.updateKey && ed25519.verify(hexToBytes(signature), code, hexToBytes(config.updateKey));
  } catch {
    return false;
  }
}

/** Downloads, verifies and installs the available update. */
export async function syncUpdate(
  onStatus: (status: UpdateStatus) => void,
  onProgress: (received: number, total: number) => void,
): Promise<void> {
  try {
    onStatus('checking');
    const available = await checkForUpdate();
    if (!available) return onStatus('upToDate');
    onStatus('downloading');
    const code = await download(available.url, onProgress);
    if (!(await isSignedByUs(code, available.signature))) throw new Error('The package is not ours');
    onStatus('installing');
    await install(available.id, code);
    onStatus('installed');
  } catch {
    onStatus('failed');
  }
}
