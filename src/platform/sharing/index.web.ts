import { copyText } from '../clipboard';

/** Browsers that have no share sheet copy the text instead. */
export async function shareText(message: string): Promise<'shared' | 'copied'> {
  if (!navigator.share) {
    await copyText(message);
    return 'copied';
  }
  await navigator.share({ text: message });
  return 'shared';
}
