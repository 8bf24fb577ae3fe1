import { copyText } from '../clipboard';
import { askUser } from '../prompt/askUser';
import type { SharedPicture, SharingApp } from './apps';

/** Returns false if the browser has no share sheet. Rejects if the user closes it. */
async function openShareSheet(data: ShareData): Promise<boolean> {
  if (!navigator.canShare?.(data)) return false;
  await navigator.share(data);
  return true;
}

/** Without a share sheet, the text is copied. */
export async function shareText(message: string): Promise<'shared' | 'copied'> {
  if (await openShareSheet({ text: message })) return 'shared';
  await copyText(message);
  return 'copied';
}

/** Without a share sheet, the picture is downloaded and the text copied. */
export async function sharePicture({ picture, name, text, title }: SharedPicture): Promise<void> {
  const file = new File([await (await fetch(picture)).blob()], `${name}.jpg`, { type: 'image/jpeg' });
  if (await openShareSheet({ files: [file], text, title })) return;
  const link = document.createElement('a');
  link.href = picture;
  link.download = file.name;
  link.click();
  if (text) await copyText(text);
}

const names: Record<SharingApp, string> = { facebook: 'Facebook', twitter: 'Twitter', linkedin: 'LinkedIn' };

/** Browsers can't check this, so the user is asked. */
export const isInstalled = (app: SharingApp): Promise<boolean> =>
  askUser({ title: `Is ${names[app]} on this phone?`, accept: 'Yes', refuse: 'No' });

/** Simulates the other app with a dialog. */
export async function shareInto(app: SharingApp, text: string): Promise<void> {
  const opens = await askUser({ title: names[app], message: text, accept: 'Post', refuse: 'Doesn’t open' });
  if (!opens) throw new Error(`${names[app]} didn’t open`);
}
