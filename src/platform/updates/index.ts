import { hexToBytes } from '@noble/ciphers/utils.js';
import { config } from '../../config/config';
import { version } from '../../constants/build';
import { fetchWithin } from '../../utils/fetchWithin';
import { appPlatform } from '../device';
import { canInstall, install, installedPackage } from './install';

/** A newer package of the app's own code, as the update service describes it. */
export interface UpdatePackage {
  id: string;
  isMandatory: boolean;
  description?: string;
  /** Where its code lies, and the signature of that code. */
  url: string;
  signature: string;
}

export type UpdateStatus = 'checking' | 'downloading' | 'installing' | 'upToDate' | 'installed' | 'failed';

/** How long the service may stay silent: a download takes as long as it needs while it moves. */
const SILENT_MS = 30_000;

/** The package that waits for this build, if any. One that can't be installed would only shut people out. */
export async function checkForUpdate(): Promise<UpdatePackage | null> {
  if (!config.updateUrl || !canInstall) return null;
  const url = `${config.updateUrl}?platform=${appPlatform}&version=${version}`;
  const waiting = await fetchWithin<UpdatePackage | null>(SILENT_MS, url, (answer) =>
    answer.status === 200 ? answer.json() : null,
  );
  return waiting && waiting.id !== (await installedPackage()) ? waiting : null;
}

function download(url: string, onProgress: (received: number, total: number) => void): Promise<Uint8Array> {
  return new Promise((resolve, reject) => {
    // Unlike fetch it tells on every platform how far it is.
    const request = new XMLHttpRequest();
    let silence: ReturnType<typeof setTimeout> | undefined;
    const hear = () => {
      clearTimeout(silence);
      silence = setTimeout(() => request.abort(), SILENT_MS);
    };
    request.open('GET', url);
    request.responseType = 'arraybuffer';
    request.onprogress = ({ loaded, total }) => {
      hear();
      onProgress(loaded, total);
    };
    request.onload = () =>
      request.status === 200 ? resolve(new Uint8Array(request.response)) : reject(new Error('No package'));
    request.onerror = request.onabort = () => reject(new Error('The download broke off'));
    request.onloadend = () => clearTimeout(silence);
    hear();
    request.send();
  });
}

/** Code that our own key didn't sign is never installed. */
async function isGenuine(code: Uint8Array, signature: string): Promise<boolean> {
  const { ed25519 } = await import('@noble/curves/ed25519.js');
  try {
    return !!config.updateKey && ed25519.verify(hexToBytes(signature), code, hexToBytes(config.updateKey));
  } catch {
    return false;
  }
}

/** Fetches the waiting package, checks it and puts it in place. */
export async function syncUpdate(
  onStatus: (status: UpdateStatus) => void,
  onProgress: (received: number, total: number) => void,
): Promise<void> {
  try {
    onStatus('checking');
    const waiting = await checkForUpdate();
    if (!waiting) return onStatus('upToDate');
    onStatus('downloading');
    const code = await download(waiting.url, onProgress);
    if (!(await isGenuine(code, waiting.signature))) throw new Error('The package is not ours');
    onStatus('installing');
    await install(waiting.id, code);
    onStatus('installed');
  } catch {
    onStatus('failed');
  }
}
